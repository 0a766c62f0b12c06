namespace Longball.Game.MatchState;

/// <summary>Where the nine fielders of a side stand.</summary>
public sealed class SIFormationData
{
    public uint m_UID;
    public string m_Desc = "";

    /// <summary>Positions by role, from the catcher on.</summary>
    public Vector3[] m_Position = new Vector3[TBDTeam.LineupSize];

    public void SetPosition(SIPLAYER_ROLE aiPlayerRole, Vector3 place) => m_Position[(int)aiPlayerRole] = place;

    public Vector3 GetPosition(SIPLAYER_ROLE aiPlayerRole) => m_Position[(int)aiPlayerRole];
}
