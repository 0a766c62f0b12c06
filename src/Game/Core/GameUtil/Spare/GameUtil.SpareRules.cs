namespace Longball.Game.Core;

// Small rules of baseball that no match uses.
public static partial class GameUtil
{
    /// <summary>Curve, fork and change-up. The slider counts as neither a breaking nor a fast ball.</summary>
    public static bool IsBreakingBall(PLAYER_PITCH pitch) =>
        pitch is PLAYER_PITCH.eP_PITCH4_CURVE or PLAYER_PITCH.eP_PITCH5_FORK or PLAYER_PITCH.eP_PITCH8_CHANGE_UP;

    /// <summary>The direction of a pitch's break in degrees; -90 is straight down, and 0 stands for no break.</summary>
    public static float GetPitchRot(bool leftPitcher, PLAYER_PITCH pitch) => pitch switch
    {
        PLAYER_PITCH.eP_PITCH2_CUTTER => leftPitcher ? -30 : -150,
        PLAYER_PITCH.eP_PITCH3_SLIDER => leftPitcher ? -35 : -145,
        PLAYER_PITCH.eP_PITCH6_SINKER => leftPitcher ? -105 : -75,
        PLAYER_PITCH.eP_PITCH7_2SEAM => leftPitcher ? -150 : -30,
        _ => IsBreakingBall(pitch) ? -90 : 0,
    };

    public static int GetTwistValue(PLAYER_PITCH pitch) => pitch switch
    {
        PLAYER_PITCH.eP_PITCH4_CURVE => 4,
        PLAYER_PITCH.eP_PITCH3_SLIDER or PLAYER_PITCH.eP_PITCH5_FORK or PLAYER_PITCH.eP_PITCH6_SINKER => 3,
        _ => 2,
    };

    /// <summary>0 over the top, 1 side-arm, 2 under-arm.</summary>
    public static byte GetPitcherFormType(PITCHER_HAND arm) => (byte)(arm is > 0 and < PITCHER_HAND.ePH_MAX ? (int)arm % 3 : 0);

    public static int ConvertInning(int halfInning) => (halfInning / 2) + 1;

    /// <summary>Whether the camera changes for a runner who comes home; false if no fielder has gone for the ball.</summary>
    public static bool CheckChangeHomeINCamera(TBAEPlayInfo play) =>
        play.DEFENSE_TEAM.CatchPlayer is { } fielder && play.OUT_COUNT switch
        {
            1 => !fielder.IS_INFIELDER || !play.ATTACK_TEAM.ATTACK_RUNNER.IsExistRunner(RUNNER_TYPE.eRT_1ST_BASE),
            2 or 3 => false,
            _ => true,
        };

    /// <summary>The set of fielding motions for a hand.</summary>
    public static uint GetDefMotionIndex(PLAYER_HAND hand) =>
        hand is PLAYER_HAND.ePH_LTRH or PLAYER_HAND.ePH_LTLH or PLAYER_HAND.ePH_LTBH ? 100001u : 100000u;

    /// <summary>How well the pitchers of the user's team aim, 1 to 3, by level.</summary>
    public static byte GetMyTeamPitcherBallCourseLevel(byte level) => level switch
    {
        < 10 => 1,
        < 20 => 2,
        _ => 3,
    };

    /// <summary>Has a computer batter guess where the pitch will cross the plate.</summary>
    public static void InitilaizeSwingMode(TBAEPlayInfo play, bool byComputer) =>
        play.BSWING_MODE = byComputer ? BATTER_SWING_MODE.eBST_PREDICT_SWING : BATTER_SWING_MODE.eBST_NORMAL_SWING;

    /// <summary>Gives a pitcher the focus and the pitches that the rule table has for derby pitchers.</summary>
    public static void AddHDerbyPitcherStat(PlayerCard card)
    {
        card.ApplyHderbyPitcherStat(new()
        {
            iMental = Value(SIPITCHER_RULE.eSPR_HDERBY_PITCHER_CONTROL),
            iPitch1 = Value(SIPITCHER_RULE.eSPR_HDERBY_PITCHER_4FB),
            iPitch2 = Value(SIPITCHER_RULE.eSPR_HDERBY_PITCHER_CUT),
            iPitch3 = Value(SIPITCHER_RULE.eSPR_HDERBY_PITCHER_SLD),
            iPitch4 = Value(SIPITCHER_RULE.eSPR_HDERBY_PITCHER_CRV),
            iPitch5 = Value(SIPITCHER_RULE.eSPR_HDERBY_PITCHER_FRK),
            iPitch6 = Value(SIPITCHER_RULE.eSPR_HDERBY_PITCHER_SNK),
            iPitch7 = Value(SIPITCHER_RULE.eSPR_HDERBY_PITCHER_2FB),
            iPitch8 = Value(SIPITCHER_RULE.eSPR_HDERBY_PITCHER_CHG),
        });

        static int Value(SIPITCHER_RULE row) => (int)PlayRules.Of(row);
    }
}
