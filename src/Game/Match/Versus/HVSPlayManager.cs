namespace Longball.Game.Match;

/// <summary>The state of the current versus contest, shared by its lobby, its connection and its match.</summary>
public sealed class HVSPlayManager
{
    private readonly uint[] m_TeamIndex = new uint[2];

    public uint MATCH_UID { get; set; }

    public VSPLAY_BATTLE_TYPE BATTLE_TYPE { get; set; }

    public VSPLAY_BATTLE_STATUS BATTLE_STATUS { get; set; }

    /// <summary>The channel that the user chose.</summary>
    public SIQuickMatchData? SELECTED_MATCH_DATA { get; set; }

    public GAME_RESULT_TYPE RESULT { get; set; }

    /// <summary>The opponent; refilled for every contest.</summary>
    public VEXIL_TEAM_INFO VSTEAM_INFO { get; } = new();

    public RankManager m_RankManager { get; } = new();

    public uint VSTEAM_DBKEY => VSTEAM_INFO.m_TeamDBKey;

    public uint GetTeamIndex(TEAM_TYPE eType) => m_TeamIndex[(int)eType];

    public void SetTeamIndex(TEAM_TYPE eType, uint teamIndex) => m_TeamIndex[(int)eType] = teamIndex;

    public void SetSelectDefaultMatchData() => SELECTED_MATCH_DATA = KOV.TBL.Get<SI2QuickMatchTBL>().GetData(1);

    /// <summary>Forgets the contest but keeps the chosen channel.</summary>
    public void ClearAll()
    {
        MATCH_UID = 0;
        BATTLE_TYPE = VSPLAY_BATTLE_TYPE.eVBT_VSPLAY_QUICK_AI;
        BATTLE_STATUS = VSPLAY_BATTLE_STATUS.eVBS_NONE;
        RESULT = GAME_RESULT_TYPE.eGRT_DRAW;
        Array.Clear(m_TeamIndex);
        VSTEAM_INFO.Clear();
    }
}
