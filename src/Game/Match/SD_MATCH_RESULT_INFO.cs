/*
 * Keeps the scores, the winner and the rewards of a match, and tells from them how it ended for a
 * given user. A draw is judged by the two total scores and a win by m_Winner and the user index of
 * that side, so these must be filled in before the result is asked for. Initialize empties the
 * object for the next match.
 */
namespace Longball.Game.Match;

/// <summary>How a match ended.</summary>
public enum E_MATCH_RESULT_TYPE
{
    eMRT_BEFORE_MATCH,
    eMRT_DRAW,
    eMRT_AWAY_WIN,
    eMRT_HOME_WIN,
}

/// <summary>The line score of one side.</summary>
public sealed class SD_TEAM_MATCH_RESULT
{
    public uint m_UserIndex;
    public uint m_TeamTableUID;
    public string m_TeamName = "";
    public byte m_TeamLogo;
    public int m_PlayInningCnt;
    public int m_TotalScore;
    /// <summary>
    /// Holds twelve innings, so an index must be from 0 to 11.
    /// </summary>
    public readonly int[] m_InningScore = new int[12];
    public int m_HitsCount, m_ErrorsCount, m_BallsCount, m_StealCount, m_StrikeOutCount, m_HomerunCount;
}

/// <summary>The outcome of a match and its rewards. The match owns it.</summary>
public sealed class SD_MATCH_RESULT_INFO
{
    /// <summary>Both sides, by <see cref="TEAM_TYPE"/>.</summary>
    public SD_TEAM_MATCH_RESULT[] m_TeamMatchResult = [new(), new()];
    public string m_WinPitcher = "", m_SavePitcher = "", m_LosePitcher = "";
    /// <summary>
    /// Names a side even before the match and after a draw, so it counts only when IsDraw is false.
    /// </summary>
    public TEAM_TYPE m_Winner;
    public E_MATCH_RESULT_TYPE m_ResultType;
    public readonly uint[] m_RewardItemID = new uint[3];
    public readonly uint[] m_RewardItemCount = new uint[3];
    public readonly byte[] m_RewardItemGrade = new byte[3];
    public byte m_RecvRewardItemType, m_RecvRewardItemGrade;
    public uint m_RecvRewardItemID;
    public bool m_IsGiveUpMatch;
    public bool m_bGameEnd;
    public uint m_nTargetTeamIndex;
    public int m_nMy_score, m_nTarget_score;
    public bool m_bRecv_Server_Game_End;

    public void Initialize()
    {
        // Creates new sides instead of clearing the old ones, so anyone still holding an old side
        // keeps its scores.
        m_TeamMatchResult = [new(), new()];
        m_WinPitcher = m_SavePitcher = m_LosePitcher = "";
        m_Winner = TEAM_TYPE.eTM_AWAY;
        m_ResultType = E_MATCH_RESULT_TYPE.eMRT_BEFORE_MATCH;
        Array.Clear(m_RewardItemID);
        Array.Clear(m_RewardItemCount);
        Array.Clear(m_RewardItemGrade);
        m_RecvRewardItemType = m_RecvRewardItemGrade = 0;
        m_RecvRewardItemID = m_nTargetTeamIndex = 0;
        m_nMy_score = m_nTarget_score = 0;
        m_IsGiveUpMatch = m_bGameEnd = m_bRecv_Server_Game_End = false;
    }

    /// <summary>
    /// Looks at the scores alone, so a match that has not begun, at 0 to 0, also counts as a draw.
    /// </summary>
    public bool IsDraw() => m_TeamMatchResult[0].m_TotalScore == m_TeamMatchResult[1].m_TotalScore;

    /// <summary>
    /// Index 0 never wins, because a side without a user has 0 as well.
    /// </summary>
    public bool IsMyTeamWin(uint userIndex) =>
        !IsDraw() && userIndex != 0 && m_TeamMatchResult[(int)m_Winner].m_UserIndex == userIndex;

    /// <summary>Returns a win for any match that was given up, whichever user is asked about.</summary>
    public GAME_RESULT_TYPE GetMatchResult(uint userIndex)
    {
        if (m_IsGiveUpMatch || IsMyTeamWin(userIndex))
        {
            return GAME_RESULT_TYPE.eGRT_WIN;
        }

        // At 2 to 2 this gives a draw; at 3 to 2, with the other side as m_Winner, a loss.
        return IsDraw() ? GAME_RESULT_TYPE.eGRT_DRAW : GAME_RESULT_TYPE.eGRT_LOSE;
    }
}
