namespace Longball.Game.Actions;

// At-bats that the computer plays without a user.
public static partial class PLAYER_AI
{
    /// <summary>A random result for a turn at bat. With the bases loaded, half of the results are strikeouts.</summary>
    public static SI_RESULT BuildSIResult(int RunnerCount)
    {
        bool loaded = RunnerCount >= 3;
        if (BBMath.CalcRandomPer100(loaded ? 50 : 25))
        {
            return BBMath.CalcRandomPer100(loaded ? 50 : 60) ? SI_RESULT.eSI_HUTSWING_OUT : SI_RESULT.eSI_LOOKING_OUT;
        }

        if (loaded || BBMath.CalcRandomPer100(90))
        {
            return SI_RESULT.eSI_HIT;
        }

        return BBMath.CalcRandomPer100(90) ? SI_RESULT.eSI_BASE_ON_BALLS : SI_RESULT.eSI_DEAD_BALL;
    }

    /// <summary>Builds a computer's pitch, and returns whether the batter swings at it.</summary>
    public static SI_RESULT BuildSIResultFromBallByBall(TBAEPlayInfo TPLAYINFO)
    {
        KOV.TB_PARAM.CalcThrow(TPLAYINFO, Vector2.Zero, bUseCornerRandom: true, CALC_THROW_METHOD.eCTM_AUTO);
        var answer = BuildBatterResult(TPLAYINFO, KOV.TB_PARAM, CP_SWING_TYPE.eCST_NORMAL_SWING);
        return answer == AIBATTER_CALC_RESULT.eABCR_SWING ? SI_RESULT.eSI_HIT : SI_RESULT.eSI_LOOKING;
    }

    /// <summary>Whether the batter swings at a strike, by chance according to the count.</summary>
    public static bool CalcHitByBallCount(int strikeCount, int ballCount)
    {
        // The rule rows are in the order of STRIKE_BALL_TYPE.
        bool possible = strikeCount is >= 0 and <= 2 && ballCount is >= 0 and <= 3;
        return possible && BBMath.CalcRandomPer100(
            PlayRules.Of(BATTER_RULE.eBR_NOTHING_RATE + (int)QRZ7_AI.CalcBatterStrikeZone(strikeCount, ballCount)));
    }

    /// <summary>Whether the computer batter carries out his planned swing at the pitch.</summary>
    public static AIBATTER_CALC_RESULT BuildBatterResult(
        TBAEPlayInfo TPLAY_INFO, TBParameter thBallParam, CP_SWING_TYPE eSwingType)
    {
        if (!BBMath.CalcInSideStrikeZone(thBallParam.FIN_POS) || eSwingType == CP_SWING_TYPE.eCST_LOOKING)
        {
            return AIBATTER_CALC_RESULT.eABCR_LOOKING;
        }

        bool determined = eSwingType >= CP_SWING_TYPE.eCST_POWER_SWING;
        return determined || CalcHitByBallCount(TPLAY_INFO.STRIKE_COUNT, TPLAY_INFO.BALL_COUNT)
            ? AIBATTER_CALC_RESULT.eABCR_SWING
            : AIBATTER_CALC_RESULT.eABCR_LOOKING;
    }

    /// <summary>Returns the outcome of the computer's swing at the current pitch. Builds the flight of a hit ball.</summary>
    public static AIBATTER_RESULT CalcBatterResultByBall(TBAEPlayInfo TPLAY_INFO, BBHitBall hitBall, bool bBunt)
    {
        TBAEPlayer batter = TPLAY_INFO.ATTACK_TEAM.CURR_BATTER!;
        Vector2 expected = TBAEPlayer.CalcAIHitPredictPosition();
        KOV.OBJ_MANAGER.SetBatterPredictPosition(expected);
        var swing = new Swing(batter, TPLAY_INFO.DEFENSE_TEAM.CURR_PITCHER, KOV.TB_PARAM.FIN_POS with { Z = 0 }, expected)
        {
            Mode = bBunt ? BATTER_SWING_MODE.eBST_BUNT_SWING : BATTER_SWING_MODE.eBST_NORMAL_SWING,
            Type = bBunt ? BATTER_SWING_TYPE.eBST_BUNT_SWING : BATTER_SWING_TYPE.eBST_SWING,
        };
        if (!KOV.TB_PARAM.BuildHitParameter_Auto(swing))
        {
            return AIBATTER_RESULT.eABR_HUT_SWING;
        }

        KOV.TB_PARAM.BuildPhysicParameter(hitBall);
        return BBMath.CalcFoulBall2(hitBall, PlayRules.Of(BASE_ROLE.eBR_1BASE))
            ? AIBATTER_RESULT.eABR_FOUL
            : AIBATTER_RESULT.eABR_HIT;
    }
}
