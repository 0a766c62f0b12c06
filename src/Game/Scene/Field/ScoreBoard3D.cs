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

/// <summary>One team's row of the line score.</summary>
public sealed class TeamScore
{
    private readonly byte[] m_Score = new byte[(int)SCORE_TYPE.eST_MAX];

    public void SetScore(SCORE_TYPE eType, byte btScore) => m_Score[(int)eType] = btScore;

    public byte GetScore(SCORE_TYPE eType) => m_Score[(int)eType];
}

/// <summary>The big screen of a park in a match with innings: what both sides have scored, the count and the outs.</summary>
public sealed class ScoreBoard3D : Component
{
    private const int InningsShown = 9;

    /// <summary>Indexed by <see cref="TEAM_TYPE"/>.</summary>
    public TeamScore[] m_TeamScore { get; } = [new(), new()];

    /// <summary>Returns null in a park without a big screen.</summary>
    public static ScoreBoard3D? Build() =>
        KOV.GROUND_MANAGER.GetGroundObject(E_GROUND_OBJECT_TYPE.eGOT_SCORE_BOARD) is { } anchor
            ? HDATA.IF.LoadObject("PreFabs/Canvas_LineScore", anchor)?.Get<ScoreBoard3D>()
            : null;

    public void Show(TBAEPlayInfo match)
    {
        int inning = match.CURR_INNING / 2;
        int first = Math.Max(0, inning - InningsShown + 1);
        for (int i = 0; i < InningsShown; i++)
        {
            Write("Innings", i, first + i + 1);
        }

        ShowLine("Away", match.AWAY_TEAM, first, inning);
        ShowLine("Home", match.HOME_TEAM, first, match.HOME_TEAM.IS_ATTACK_TEAM ? inning : inning - 1);
        Light("Balls", match.BALL_COUNT);
        Light("Strikes", match.STRIKE_COUNT);
        Light("Outs", match.OUT_COUNT);
    }

    private void ShowLine(string line, TBAETeam team, int first, int last)
    {
        TeamScore score = m_TeamScore[(int)team.TEAM_TYPE];
        foreach ((int inning, int runs) in team.TEAM_DATA.GetInningScore().Index())
        {
            score.SetScore((SCORE_TYPE)inning, (byte)runs);
        }

        score.SetScore(SCORE_TYPE.eST_RUNNER, (byte)team.TOTAL_SCORE);
        score.SetScore(SCORE_TYPE.eST_HIT, (byte)P12_GLOBAL.PLAYER_RECORD_MANAGER.GetTodayHitsCount(team.TeamDBKey));
        for (int i = 0; i < InningsShown; i++)
        {
            Write(line, i, first + i <= last ? score.GetScore((SCORE_TYPE)(first + i)) : null);
        }

        Write(line, "Runs", score.GetScore(SCORE_TYPE.eST_RUNNER));
        Write(line, "Hits", score.GetScore(SCORE_TYPE.eST_HIT));
        Write(line, "Name", team.TEAM_NAME);
        Owner.Find($"{line}/AtBat")!.SetActive(team.IS_ATTACK_TEAM);
    }

    private void Write(string line, object column, object? value) => Owner.Find<Text>($"{line}/{column}")!.Value = $"{value}";

    private void Light(string row, int count)
    {
        for (int i = 0; Owner.Find($"{row}/Lamps/{i}/On") is { } lamp; i++)
        {
            lamp.SetActive(i < count);
        }
    }
}
