using Plan = Longball.Game.Ball.AI_DERBY_BATTER_CALC_RESULT;

namespace Longball.Game.Match;

// The pitches of both sides, and how the computer bats.
public sealed partial class TMatchPlayQRZ7VXVSPlay_AI
{
    /// <summary>The computer's plan for its next swing, made as the ball leaves the hand.</summary>
    public Plan BATTER_CALC_RESULT { get; private set; }

    /// <summary>Builds only the computer's pitch. The user's is built at its release, so that he can aim until then.</summary>
    protected override void BuildPitch()
    {
        if (UserBats)
        {
            Param.CalcThrowForNewDerby(PlayInfo, Pitcher);
        }
    }

    /// <summary>Returns whether the bat meets the ball. The computer only misses if it has decided to.</summary>
    protected override bool BuildHit(Vector3 ball) => UserBats
        ? base.BuildHit(ball)
        : BATTER_CALC_RESULT != Plan.eABCR_HUTSWING_RESULT && Param.BuildHitParameterAI(
            Batter, PlayInfo, ball, ball.AsVector2(), BATTER_CALC_RESULT, Derby.CheckApplyStrength());

    /// <summary>The overall-rating group of a card; the lowest if it is in none.</summary>
    private static int OverallLevel(PlayerCard card)
    {
        var groups = KOV.TBL.Get<SI2OverallGroupTBL>();
        return Math.Max(1, groups.FindIndex(card.GetOverAll()));
    }

    /// <summary>Plans a high, middle or low hit at random, by these weights. Some middle hits become perfect hits.</summary>
    private static Plan DrawPlan(AI_BATTER_RULE_DATA rule, float high, float middle, float low, bool mayFoul)
    {
        float draw = Rng.Range(0, high + middle + low);
        Plan plan = draw < high ? Plan.eABCR_HIGH_BALL_RESULT
            : draw > high + middle ? Plan.eABCR_LOW_BALL_RESULT
            : BBMath.CalcRandomPer100(rule.fPerfectBallRate) ? Plan.eABCR_PERFECT_BALL_RESULT
            : Plan.eABCR_MID_BALL_RESULT;
        return mayFoul ? plan : plan + 1;
    }

    private void CalcOVRLevel()
    {
        Derby.BATTER_OVR_LEVEL = OverallLevel(BatterCard);
        Derby.PITCHER_OVR_LEVEL = OverallLevel(Pitcher.PLAYER_CARD);
    }

    private void CalcThrow()
    {
        if (!UserBats)
        {
            NET_THROW_PARAM pitch = Versus.THROW_PARAM;
            Param.CalcThrowForVSPlayDerby(Pitcher, pitch.BallType, pitch.Release, pitch.Aim);
        }
    }

    private void CalcAIAttackStrategyByThrow()
    {
        if (UserBats)
        {
            return;
        }

        AI_BATTER_RULE_DATA rule = KOV.TBL.Get<SI2AIBatterRuleTBL>().GetData(Derby.BATTER_OVR_LEVEL);
        AI_BATTER_RULE_P_DATA lead =
            KOV.TBL.Get<SI2AIBatterRule_P_TBL>().GetData(Derby.BATTER_OVR_LEVEL - Derby.PITCHER_OVR_LEVEL);
        bool fever = Derby.IS_FEVER_MODE;
        bool mayMiss = fever
            ? Derby.FEVER_HUTSWING_COUNT < rule.btFeverMaxHutswingCount
            : Derby.HUTSWING_COUNT < rule.btMaxHutswingCount;
        float miss = fever ? rule.fFeverHutSwingRate + lead.fFeverHutSwingRate : rule.fHutSwingRate + lead.fHutSwingRate;
        if (mayMiss && BBMath.CalcRandomPer100(MathF.Max(0, miss)))
        {
            BATTER_CALC_RESULT = Plan.eABCR_HUTSWING_RESULT;
        }
        else if (Derby.IS_POWER_MODE)
        {
            BATTER_CALC_RESULT = Plan.eABCR_PERFECT_BALL_RESULT_NOT_FOUL;
        }
        else
        {
            float high = fever ? rule.fFeverHiBallRate + lead.fFeverHiBallRate : rule.fHiBallRate + lead.fHiBallRate;
            float middle = fever ? rule.fFeverMidBallRate + lead.fFeverMidBallRate : rule.fMidBallRate + lead.fMidBallRate;
            float low = fever ? rule.fFeverLowBallRate + lead.fFeverLowBallRate : rule.fLowBallRate + lead.fLowBallRate;
            BATTER_CALC_RESULT = DrawPlan(
                rule, MathF.Max(0, high), MathF.Max(0, middle), MathF.Max(0, low), Derby.FOUL_COUNT < rule.btMaxFoulCount);
        }
    }

    /// <summary>Lets the computer swing at every ball, in the frame in which it reaches the plate.</summary>
    private void OnPthrowUpdate()
    {
        if (!UserBats && Balls.PTHROW_BALL?.CUR_TIME + KOV.UPDATE_TIME >= Param.ZTIME)
        {
            Show(TPUI2_COMMAND.eTU2C_STICK_HIDE_BY_SWING);
            StartSwing(new Vector3(0, BBMath.ZoneCenterY, 0));
        }
    }

    private void CountMiss()
    {
        if (Derby.IS_FEVER_MODE)
        {
            Derby.AddFeverHutSwingCount();
        }
        else
        {
            Derby.AddHutSwingCount();
        }
    }

    private void CountFoul()
    {
        if (Derby.si_result == SI_RESULT.eSI_FOULBALL)
        {
            Derby.AddFoulCountCount();
        }
    }
}
