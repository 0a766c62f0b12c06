namespace Longball.Game.Players;

// Unused ways to aim a pitch at a cell of the strike zone, and to time it.
public sealed partial class TBAEPlayer
{
    /// <summary>Returns the middle cell for a hit batter, walk or pitch-out; else a random cell, never the lower right.</summary>
    public static THROW_COURSE CalcPitcherThrowCourse(CALC_THROW_METHOD eThrowMethod) =>
        eThrowMethod <= CALC_THROW_METHOD.eCTM_BALL ? (THROW_COURSE)Rng.Range(0, (int)THROW_COURSE.eTC_RD) : THROW_COURSE.eTC_C;

    public static THROW_COURSE CalcHDerbyThrowCourse(DB_TPOS_TYPE ePos = DB_TPOS_TYPE.eDTT_RANDON) => ePos switch
    {
        DB_TPOS_TYPE.eDTT_RANDON => (THROW_COURSE)Rng.Range(0, (int)THROW_COURSE.eTC_MAX),
        DB_TPOS_TYPE.eDTT_CORNER => (THROW_COURSE)(Rng.Range(0, 2) * 2 + Rng.Range(0, 2) * (int)THROW_COURSE.eTC_LD),
        _ => THROW_COURSE.eTC_C,
    };

    /// <summary>The centre of the middle cell, or a random point of any other cell.</summary>
    public static Vector2 CalcPitchingPositionByPractice(THROW_COURSE pCourcse)
    {
        PlateArea cell = PlateArea.StrikeZone.Cell(pCourcse);
        return pCourcse == THROW_COURSE.eTC_C ? cell.Center : cell.RandomPoint();
    }

    public static Vector2 CalcPitchingPositionByPatchPractice() => PlateArea.StrikeZone.Center;

    /// <summary>The cell of the strike zone that a point lies in; <c>eTC_MAX</c> outside.</summary>
    public static THROW_COURSE GetThrowCourse(Vector2 vPos)
    {
        int course = Array.IndexOf(BBMath.ZONE_INDEX, ZoneIndexOf(vPos));
        return course < 0 ? THROW_COURSE.eTC_MAX : (THROW_COURSE)course;
    }

    /// <summary>The column of the strike zone in which a point lies: 0 to 2 from -x. Other values are beside the zone.</summary>
    public static int GetThrowPosX(Vector2 vPos) => (int)ZoneIndexOf(vPos).x;

    /// <summary>
    /// A random point in a cell widened on all sides: by 5 cm with the worst control and, oddly, by 12.5 cm with the best.
    /// </summary>
    public Vector2 CalcPitchingPosition(THROW_COURSE pCourse)
    {
        float spread = 0.1f + 0.15f * PLAYER_CARD.GetPhysicsStatRate(NMPLAYER_STAT.E_CONTROL);
        var reach = new Vector2(spread / 2);
        return PlateArea.StrikeZone.Cell(pCourse).RandomPoint() + new PlateArea(-reach, reach).RandomPoint();
    }

    /// <summary>
    /// Returns a random target at most <c>fControlWidth</c> metres inside or outside the strike zone's edge, at the given cell.
    /// But strikes aimed at the top edge stay at least that far below it. The middle cell always gives its centre.
    /// </summary>
    public static Vector2 CalcPitchingPositionByConner(
        THROW_COURSE pCourcse, float fControlWidth, PITCHER_THROWPOS_TYPE PosType) =>
        CalcEdgePosition(pCourcse, new Vector2(fControlWidth), PosType);

    /// <summary>Sizes of the perfect, good and normal parts of the release ring, by the pitcher's control.</summary>
    public Vector3 CalcPitcherReleaseRate()
    {
        SIPITCHER_RULE first = SIPITCHER_RULE.eSPR_PCONTROL_GRADE1_PERFECT_SIZE + 3 * ControlGrade;
        return new(PlayRules.Of(first), PlayRules.Of(first + 1), PlayRules.Of(first + 2));
    }

    /// <summary>Seconds in which the release ring closes: fewer with poor control, when tired, and with men on base.</summary>
    public float CalcPitcherReleaseSpeed(int runnerCount)
    {
        float seconds = Maths.Lerp(
            PlayRules.Of(SI_RULE_DEFINE.eSRD_RELEASE_BASIC_SPEED_MIN),
            PlayRules.Of(SI_RULE_DEFINE.eSRD_RELEASE_BASIC_SPEED_MAX),
            PLAYER_CARD.GetPhysicsStatRate(NMPLAYER_STAT.E_CONTROL));
        float tired = Maths.Clamp01(1 - PLAYER_CARD.m_Strength / 100f);
        seconds *= 1 - PlayRules.Of(SI_RULE_DEFINE.eSRD_RELEASE_GAUGESPEED_UP_BYSTR3) / 100 * tired;
        float pressure = Maths.Lerp(
            PlayRules.Of(SI_RULE_DEFINE.eSRD_RELEASE_GAUGESPEED_UP_BYRUNNER_STATMIN),
            PlayRules.Of(SI_RULE_DEFINE.eSRD_RELEASE_GAUGESPEED_UP_BYRUNNER_STATMAX),
            PLAYER_CARD.GetPhysicsStatRate(NMPLAYER_STAT.E_MENTAL));
        return seconds * (1 - pressure / 100 * Math.Max(0, runnerCount));
    }

    /// <summary>Flight time of a pitch by its kind and stat value, whatever the pitcher's tiredness and release.</summary>
    public static float CalcDerbyBallSpeed(PLAYER_PITCH eBallType, SIBallData? ballData, float fStat, out float fKMSpeed)
    {
        const float Lob = 110;
        float rate = PlayerCard.GetStat2Rate(fStat);
        float speed = ballData is null ? Lob : Maths.Lerp(ballData.m_fMinSpeed, ballData.m_fMaxSpeed, rate);
        return CalcFlightTime(eBallType, rate, speed, out fKMSpeed);
    }

    // A point on the border of two cells belongs to the right or upper one.
    private static STRIKE_ZONE_INDEX ZoneIndexOf(Vector2 point)
    {
        PlateArea zone = PlateArea.StrikeZone;
        Vector2 thirds = (point - zone.Min) / zone.Size * 3;
        return new(MathF.Floor(thirds.X), MathF.Floor(thirds.Y));
    }
}
