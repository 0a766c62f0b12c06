namespace Longball.Game.Ball;

// Swings that are not aimed: the calculator picks a random height for the bat.
public sealed partial class TBParameter
{
    // The gap is the pitch's value minus the batter's contact. These limits divide it into seven ranges, one table row each.
    private static ReadOnlySpan<int> StatGapSteps => [70, 30, 10, -10, -30, -70];

    public bool BuildHitParameter_Auto(in Swing swing)
    {
        if (!IsMet(swing))
        {
            return false;
        }

        HIT_LHVALUE = BuildLHValue_Auto(swing, swing.Ball.Y - BuildBatY3(swing), out float attenuation);
        HIT_LRVALUE = swing.Batter.CalcPushPullAngleFromHitIndex3(HIT_INDEX, out float sideForce);
        float force = swing.IsSoloDerby
            ? m_Swing.BuildHitForce2(HIT_LHVALUE, CalcAutoPower(swing))
            : BuildHitForce_withPithcer(swing);
        Launch(swing, attenuation * force, sideForce);
        return true;
    }

    public bool BuildHitParameter_AI_Auto(in Swing swing, AI_DERBY_BATTER_CALC_RESULT eAIResult)
    {
        if (!IsMet(swing))
        {
            return false;
        }

        var rings = CalcRings(swing, applyStrength: true);
        HIT_LHVALUE = m_Swing.BuildLHValue(rings, -DrawBatOffset(rings, eAIResult), swing.IsBunt);
        HIT_LRVALUE = swing.Batter.CalcPushPullAngleFromHitRangeAI(HIT_LHVALUE, eAIResult, out float sideForce);
        Launch(swing, BuildHitForce_withPithcer(swing), sideForce);
        return true;
    }

    // Tiredness does not make the bat smaller here.
    private bool IsMet(in Swing swing) => swing.Batter.CalcContactInside(
        swing.Contact, swing.Ball.AsVector2(), CalcContactScale(swing), bApplayStrength: false);

    /// <summary>How far above the ball the computer holds the bat to get the planned outcome.</summary>
    private static float DrawBatOffset(ContactRings rings, AI_DERBY_BATTER_CALC_RESULT plan)
    {
        float High() => Rng.Range(-rings.Inner, -rings.Outer / 2);
        float Low() => Rng.Range(rings.Inner, rings.Outer / 2);
        float Within(float radius) => Rng.Range(-radius / 2, radius / 2);

        return plan switch
        {
            AI_DERBY_BATTER_CALC_RESULT.eABCR_HIGH_BALL_RESULT
                or AI_DERBY_BATTER_CALC_RESULT.eABCR_HIGH_BALL_RESULT_NOT_FOUL => High(),
            AI_DERBY_BATTER_CALC_RESULT.eABCR_MID_BALL_RESULT
                or AI_DERBY_BATTER_CALC_RESULT.eABCR_MID_BALL_RESULT_NOT_FOUL => Within(rings.Inner),
            AI_DERBY_BATTER_CALC_RESULT.eABCR_PERFECT_BALL_RESULT
                or AI_DERBY_BATTER_CALC_RESULT.eABCR_PERFECT_BALL_RESULT_NOT_FOUL => Rng.Range(-rings.Mid, -rings.Mid / 2),
            AI_DERBY_BATTER_CALC_RESULT.eABCR_LOW_BALL_RESULT
                or AI_DERBY_BATTER_CALC_RESULT.eABCR_LOW_BALL_RESULT_NOT_FOUL => Low(),
            _ => (BBMath.CalcRandomPer100(30), BBMath.CalcRandomPer100(50)) switch
            {
                (false, true) => High(),
                (false, false) => Low(),
                (true, false) => Within(rings.Mid),
                (true, true) => Within(rings.Inner),
            },
        };
    }

    /// <summary>The bat's height: the better the batter against this pitch, the nearer to the ball.</summary>
    private float BuildBatY3(in Swing swing)
    {
        float contact = CalcAutoContact(swing);
        float pitchValue = swing.Pitcher.PLAYER_CARD.GetPitcherStat(BALL_TYPE_ID);
        float error = (pitchValue >= 1 ? pitchValue / contact * 0.1f : 1)
            + PlayRules.Of(BATTER_RULE.eBT_BATY_MAX)
            - (contact - PlayerCard.MinStat) * PlayRules.Of(BATTER_RULE.eBT_BATY_MIN) / 60;
        int pitcherLead = Math.Clamp(swing.Pitcher.PLAYER_CARD.CUR_GRADE - swing.Batter.PLAYER_CARD.CUR_GRADE, -4, 4);
        var evenGrades = BATTER_RULE.eDR_BATTER_AUTO_HIT_GRADE_DIFF_0;
        return swing.Ball.Y
            + Rng.Range(PlayRules.Of(evenGrades + pitcherLead) - error, PlayRules.Of(evenGrades - pitcherLead) + error);
    }

    /// <summary>Returns a hit's elevation in degrees, from the ball's height above the bat; −90 if the ball is too far.</summary>
    private float BuildLHValue_Auto(in Swing swing, float fDeltaY, out float fOutAtten)
    {
        const int Above = (int)E_AUTO_CONTACT.e0_UP;
        const int Below = (int)E_AUTO_CONTACT.e0_DN;
        var rows = KOV.TBL.Get<SI2AutoContactTBL>().GetAllData();
        bool derby = swing.Match.IsDerby();
        float widening = CalcBatterTypeChangeValue(swing.Batter.PLAYER_CARD);
        float distance = MathF.Abs(fDeltaY);
        float innerEdge = 0;
        for (int ring = 0; ring <= Above; ring++)
        {
            float edge = (rows[Above - ring].fSize + (ring < Above ? widening : 0)) / 2;
            if (distance <= edge)
            {
                float across = (distance - innerEdge) / (edge - innerEdge);
                var (from, to, rate) = (ring, fDeltaY > 0) switch
                {
                    (0, true) => (Below, Above, 0.5f + across / 2),
                    (0, false) => (Below, Above, across / 2),
                    (_, true) => (Below - ring, Above - ring, across),
                    (_, false) => (Above + ring, Below + ring, across),
                };
                fOutAtten = derby && ring > 0 ? 1 : BBMath.Lerp(rows[from].fAtten, rows[to].fAtten, rate);
                return derby
                    ? BBMath.Lerp(rows[from].fDerbyAngle, rows[to].fDerbyAngle, rate)
                    : BBMath.Lerp(rows[from].fAngle, rows[to].fAngle, rate);
            }

            innerEdge = edge;
        }

        fOutAtten = 1;
        return -90;
    }

    /// <summary>The change in size of all contact rings but the outermost, for the batter's type and the release grade.</summary>
    private float CalcBatterTypeChangeValue(PlayerCard batter)
    {
        float lean = batter.GetStat(NMPLAYER_STAT.E_CONTACT, true) - batter.GetStat(NMPLAYER_STAT.E_POWER, true);
        var type = MathF.Abs(lean) <= PlayRules.Of(BATTER_RULE.eBT_BATTER_TYPE_CHECK_UNIT)
            ? BATTER_RULE.eBT_NORMAL_TYPE_CHANGE_VALUE
            : lean > 0 ? BATTER_RULE.eBT_CONTACT_TYPE_CHANGE_VALUE
            : BATTER_RULE.eBT_POWER_TYPE_CHANGE_VALUE;
        return PlayRules.RowOffset(PITCH_RELEASE) is { } offset
            ? PlayRules.Of(type) + PlayRules.Of(BATTER_RULE.eBT_PRELEASE_PERFECT_CONTACT_CHANGE_VALUE + offset)
            : PlayRules.Of(type);
    }

    /// <summary>
    /// Returns the force for the elevation, minus a random loss. The loss grows with the pitcher's rating for this pitch, and
    /// shrinks with the batter's contact. Bonuses to the pitch's break count towards the rating, because an automatic swing
    /// ignores the curve itself.
    /// </summary>
    private float BuildHitForce_withPithcer(in Swing swing)
    {
        float force = m_Swing.BuildHitForce2(HIT_LHVALUE, CalcAutoPower(swing));
        PlayerCard pitcher = swing.Pitcher.PLAYER_CARD;
        float gap = pitcher.GetPitcherStat(BALL_TYPE_ID) + pitcher.GetMovementBonus(BALL_TYPE_ID) - CalcAutoContact(swing);
        var relief = BATTER_RULE.eDR_BATTER_AC_CALCPOWER_STATDIFF_1_ADJVALUE;
        foreach (int step in StatGapSteps)
        {
            relief += gap < step ? 1 : 0;
        }

        return Rng.Range(force - PlayRules.Of(BATTER_RULE.eDR_BATTER_AC_CALCPOWER_UNIT) + PlayRules.Of(relief), force);
    }

    private float CalcAutoContact(in Swing swing) =>
        swing.Batter.PLAYER_CARD.GetStat(NMPLAYER_STAT.E_CONTACT, true)
        * CalcBadReleaseBonus(swing, BATTER_RULE.eDR_BATTER_GRADE1_RELEASE_BAD_ADD_CONTACT);

    private float CalcAutoPower(in Swing swing) =>
        CalcPower(swing) * CalcBadReleaseBonus(swing, BATTER_RULE.eDR_BATTER_GRADE1_RELEASE_BAD_ADD_POWER);

    /// <summary>
    /// Returns the batter's bonus factor against a BAD release, and 1 against any other. The first five table rows are for
    /// batters of grades 1 to 5, the sixth for all other grades except 8, and the seventh for grade 8.
    /// </summary>
    private float CalcBadReleaseBonus(in Swing swing, BATTER_RULE firstRow)
    {
        if (PITCH_RELEASE != PITCHER_RELEASE.ePR_BAD)
        {
            return 1;
        }

        int grade = swing.Batter.PLAYER_CARD.CUR_GRADE;
        return 1 + PlayRules.Of(firstRow + grade switch
        {
            >= 1 and <= 5 => grade - 1,
            8 => 6,
            _ => 5,
        });
    }
}
