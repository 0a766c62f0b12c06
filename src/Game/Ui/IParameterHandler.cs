namespace Longball.Game.Ui;

/// <summary>Values sent to, and asked of, a screen or a match player by kind.</summary>
public interface IParameterHandler
{
    void SendParameter(IPARAM_TYPE iParamType, int value) { }

    void SendParameter(IPARAM_TYPE iParamType, Vector3 v3Value) { }

    int RetriveParameter(IPARAM_TYPE iParamType, int iKind) => 0;
}
