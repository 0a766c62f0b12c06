namespace Longball.Game.Cards;

/// <summary>One match of a league's schedule, and how it ended.</summary>
public record struct SD_TEAM_MATCH_INFO()
{
    public int m_index = 0;

    /// <summary>-1 before the mode is chosen.</summary>
    public int m_PlayMode = -1;
    public MATCH_TYPE m_MatchType = MATCH_TYPE.eMT_NONE;
    public uint m_MatchCount = 0, m_AwayTeam = 0, m_HomeTeam = 0;

    /// <summary>The place of each team's starting pitcher in the rotation.</summary>
    public byte m_AwayTeamPitcherRot = 0, m_HomeTeamPitcherRot = 0;
    public uint m_AwayTeamScore = 0, m_HomeTeamScore = 0;
    public bool m_IsGameEnd = false;
    public uint m_WinPitcherID = 0, m_LosePitcherID = 0, m_SavePitcherID = 0;

    public void Init() => this = new();

    /// <summary>Resets the result so that the match can be played again.</summary>
    public void ReMatch()
    {
        m_WinPitcherID = m_LosePitcherID = m_SavePitcherID = 0;
        m_AwayTeamScore = m_HomeTeamScore = 0;
        m_IsGameEnd = false;
    }
}

/// <summary>The user's results in the current and the previous derby ranking, and his best ones.</summary>
public sealed class SD_HR_DERBY_MY_DATA
{
    public int m_StartRemainTime, m_RemainTime;
    public uint m_TotalUserCount, m_CurrentRank, m_CurrentScore;
    public byte m_ClearLevel, m_SizeLevel, m_CurrentDist;
    public uint m_PrevTotalUserCount, m_PrevRank, m_PrevScore;
    public byte m_PrevSizeLevel, m_PrevDist;
    public uint m_MyTopRank, m_MyTopScore;
    public byte m_MyTopDist;

    /// <summary>0 until the previous ranking's reward has been fetched.</summary>
    public byte m_RecvRewardState;

    /// <summary>Whether there is a reward to fetch.</summary>
    public bool IsReqReward() => m_RecvRewardState == 0 && m_PrevRank != 0;
}
