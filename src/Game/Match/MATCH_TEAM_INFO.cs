namespace Longball.Game.Match;

/// <summary>One side of a match description.</summary>
public sealed partial class MATCH_TEAM_INFO
{
    /// <summary>The database key of the user's team, or a club's table id in a full game; otherwise a placeholder.</summary>
    public uint m_GameIndex;
    public uint m_TeamTableUID;
    public uint m_PartsGroupID;
    public byte m_TeamLogoNo;

    /// <summary>Index of the starting pitcher in the rotation of three.</summary>
    public byte m_PitcherRot;
    public ushort m_CountryCode;
    public byte m_LeagueLv;
    public byte m_Score;
    public int m_nNation_Buff_ID;
    public int m_nWorld_Buff_ID;
    public int m_nTeamSpecID;

    public string TEAM_NAME { get; set; } = "";

    public CONTROL_TYPE CONTROL_TYPE { get; set; }
}
