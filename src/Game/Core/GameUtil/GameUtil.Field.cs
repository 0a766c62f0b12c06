namespace Longball.Game.Core;

// Small rules of a match with nine fielders.
public static partial class GameUtil
{
    /// <summary>Whether a play at the plate deserves a camera of its own. False when nobody has gone for the ball.</summary>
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

    /// <summary>How well the user's own pitcher aims, 1 to 3, by his level.</summary>
    public static byte GetMyTeamPitcherBallCourseLevel(byte level) => level switch
    {
        < 10 => 1,
        < 20 => 2,
        _ => 3,
    };

    /// <summary>A computer batter guesses where the ball will come.</summary>
    public static void InitilaizeSwingMode(TBAEPlayInfo play, bool byComputer) =>
        play.BSWING_MODE = byComputer ? BATTER_SWING_MODE.eBST_PREDICT_SWING : BATTER_SWING_MODE.eBST_NORMAL_SWING;

    /// <summary>Gives a pitcher the control and the pitches of a derby's pitcher.</summary>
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
