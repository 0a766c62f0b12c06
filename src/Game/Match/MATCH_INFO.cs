namespace Longball.Game.Match;

/// <summary>The description of one match: what is played, by which match player, and the two sides.</summary>
public sealed class MATCH_INFO
{
    public readonly MATCH_TEAM_INFO[] m_TeamInfo = [new(), new()];
    public uint m_MatchUID;
    public MATCH_TYPE m_MatchType;
    public EVENT_MATCH_TYPE m_EventMatchType;
    public TPMATCHPLAYER_TYPE m_eMatchPlayerType;
    public int m_eLoadStadiumType;
    public int m_Stadium_No = 10000;
    public bool m_IsGameEnd;
    public byte m_MatchLv;
    public byte m_PlayInningCount;

    public uint UID => m_MatchUID;

    public E_GAME_MODE GAME_MODE { get; set; } = E_GAME_MODE.eGM_NONE;

    public PLAY_END_TYPE GAME_END_TYPE { get; set; }

    public int GAME_END_RESULT { get; set; }

    public MATCH_TEAM_INFO AWAY_TEAM => GetTeamInfo(TEAM_TYPE.eTM_AWAY);

    public MATCH_TEAM_INFO HOME_TEAM => GetTeamInfo(TEAM_TYPE.eTM_HOME);

    public MATCH_TEAM_INFO GetTeamInfo(TEAM_TYPE eType) => m_TeamInfo[(int)eType];

    public uint GetPartsGroupID(TEAM_TYPE eType) => GetTeamInfo(eType).m_PartsGroupID;

    public uint GetTeamUID(TEAM_TYPE eType) => GetTeamInfo(eType).m_TeamTableUID;

    public TEAM_TYPE GetMyTeamType() => AWAY_TEAM.CONTROL_TYPE == CONTROL_TYPE.eCT_USER ? TEAM_TYPE.eTM_AWAY : TEAM_TYPE.eTM_HOME;

    public TEAM_TYPE GetOtherTeamType() => GetMyTeamType() == TEAM_TYPE.eTM_AWAY ? TEAM_TYPE.eTM_HOME : TEAM_TYPE.eTM_AWAY;
}
