namespace Longball.Game.Ball;

/// <summary>The counts that a batter reacts to: strikes and balls.</summary>
public enum STRIKE_BALL_TYPE
{
    eSBT_NONE,
    eSBT_1B,
    eSBT_2B,
    eSBT_3B,
    eSBT_1S,
    eSBT_2S,
    eSBT_1S1B,
    eSBT_1S2B,
    eSBT_1S3B,
    eSBT_2S1B,
    eSBT_2S2B,
    eSBT_2S3B,
}

/// <summary>Decisions of the computer's team before a pitch.</summary>
public static class QRZ7_AI
{
    private static readonly STRIKE_BALL_TYPE[,] s_counts =
    {
        { STRIKE_BALL_TYPE.eSBT_NONE, STRIKE_BALL_TYPE.eSBT_1B, STRIKE_BALL_TYPE.eSBT_2B, STRIKE_BALL_TYPE.eSBT_3B },
        { STRIKE_BALL_TYPE.eSBT_1S, STRIKE_BALL_TYPE.eSBT_1S1B, STRIKE_BALL_TYPE.eSBT_1S2B, STRIKE_BALL_TYPE.eSBT_1S3B },
        { STRIKE_BALL_TYPE.eSBT_2S, STRIKE_BALL_TYPE.eSBT_2S1B, STRIKE_BALL_TYPE.eSBT_2S2B, STRIKE_BALL_TYPE.eSBT_2S3B },
    };

    public static PITCHER_RELEASE CalcAIPitherRelease() => PITCHER_RELEASE.ePR_BAD;

    /// <summary>Always aims inside the strike zone, in every league.</summary>
    public static PITCHER_THROWPOS_TYPE CalcAIPitchingPosType(byte leagueLV) => PITCHER_THROWPOS_TYPE.ePTT_INSIDE;

    /// <summary>Whether there is a runner besides the batter.</summary>
    public static bool BuildAIRunnerLead(TBAETeam teamData) => teamData.ATTACK_RUNNER.IsExistRunner();

    public static STRIKE_BALL_TYPE CalcBatterStrikeZone(int StrikeCount, int BallCount) =>
        StrikeCount >= 0 && BallCount is >= 0 and <= 3
            ? s_counts[Math.Min(StrikeCount, 2), BallCount]
            : STRIKE_BALL_TYPE.eSBT_NONE;
}
