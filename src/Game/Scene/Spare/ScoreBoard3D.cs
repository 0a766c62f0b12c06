namespace Longball.Game.Scene;

/// <summary>The columns of a line score.</summary>
public enum SCORE_TYPE
{
    eST_01_INNING,
    eST_02_INNING,
    eST_03_INNING,
    eST_04_INNING,
    eST_05_INNING,
    eST_06_INNING,
    eST_07_INNING,
    eST_08_INNING,
    eST_09_INNING,
    eST_10_INNING,
    eST_11_INNING,
    eST_12_INNING,
    eST_RUNNER,
    eST_HIT,
    eST_ERROR,
    eST_BALL,
    eST_MAX,
}

/// <summary>One team's line.</summary>
public sealed class TeamScore
{
    private readonly byte[] m_Score = new byte[(int)SCORE_TYPE.eST_MAX];

    public void SetScore(SCORE_TYPE eType, byte btScore) => m_Score[(int)eType] = btScore;

    public byte GetScore(SCORE_TYPE eType) => m_Score[(int)eType];
}

/// <summary>The line score of a match with innings, as a board in the park would show it.</summary>
public sealed class ScoreBoard3D : Component
{
    /// <summary>By <see cref="TEAM_TYPE"/>.</summary>
    public TeamScore[] m_TeamScore { get; } = [new(), new()];
}
