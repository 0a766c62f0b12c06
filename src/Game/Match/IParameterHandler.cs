namespace Longball.Game.Match;

/// <summary>Values that are sent to a match, and asked of it, by kind.</summary>
public interface IParameterHandler
{
    void SendParameter(IPARAM_TYPE eType, int iValue) { }

    void SendParameter(IPARAM_TYPE eType, Vector3 value) { }

    int RetriveParameter(IPARAM_TYPE eType) => 0;

    /// <summary>A player or a ball; null for what the match does not have.</summary>
    /// <param name="eType">Which of them.</param>
    /// <param name="iKind">The role of a player.</param>
    object? RetriveParameterObject(IPARAM_TYPE eType, int iKind) => null;
}
