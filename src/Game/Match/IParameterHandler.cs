namespace Longball.Game.Match;

/// <summary>Passes values to a match and reads values from it. An <see cref="IPARAM_TYPE"/> says which value.</summary>
public interface IParameterHandler
{
    void SendParameter(IPARAM_TYPE eType, int iValue) { }

    void SendParameter(IPARAM_TYPE eType, Vector3 value) { }

    int RetriveParameter(IPARAM_TYPE eType) => 0;

    /// <summary>Returns a player or a ball; null if the match has none.</summary>
    /// <param name="eType">Which player or ball to return.</param>
    /// <param name="iKind">The player's role, for types that need one.</param>
    object? RetriveParameterObject(IPARAM_TYPE eType, int iKind) => null;
}
