namespace Longball.Game.Players;

// Targets are points in the plane of home plate: x across it, y up.
public sealed partial class TBAEPlayer
{
    private const float MoundHeight = 0.3f;

    // Metres by which each edge of the strike zone is moved inwards when a pitch is scattered.
    private static readonly Vector2 s_zoneMarginLow = new(0.01f, 0.01f);
    private static readonly Vector2 s_zoneMarginHigh = new(0.01f, 0.02f);

    /// <summary>Where in the field the next pitch leaves the pitcher's hand.</summary>
    public Vector3 THROW_POS { get; set; }

    private int Control => PLAYER_CARD.GetStat(NMPLAYER_STAT.E_CONTROL, false);

    /// <summary>The grade of the pitcher's control, from 0 (best) to 3.</summary>
    private int ControlGrade
    {
        get
        {
            int grade = 0;
            while (grade < 3 && Control < Threshold(grade))
            {
                grade++;
            }

            return grade;
        }
    }

    public void PitcherThrowStart(PLAYER_MOTION_TYPE ePMType) => TBA_PLAYER?.PitcherThrowStart(ePMType);

    public void PitcherThrowEnd() => TBA_PLAYER?.PitcherThrowEnd();

    /// <summary>Sends the pitcher back to the mound for the next pitch.</summary>
    public void PitcherReturn(bool bFirst) => TBA_PLAYER?.PitcherReturn(bFirst);

    public int GetPitcherPitchType(PLAYER_PITCH pitch) => TBD_PLAYER.GetPitcherPitchType(pitch);

    /// <summary>
    /// Sets the release point for a delivery. The table gives it relative to the pitcher, who faces home plate.
    /// </summary>
    public void CalcPitcherThrowPos(PLAYER_MOTION_TYPE ePMType) =>
        THROW_POS = MOTION_CONVERT.GetThrowPosition(this, ePMType) * new Vector3(-1, 1, -1)
            + new Vector3(0, MoundHeight, BBMath.MoundDistance);

    /// <summary>
    /// Returns a random target just inside or just outside the strike zone's edge, at the given cell. The better the release, the
    /// nearer the edge. But a strike aimed at the top edge keeps a distance from it. The middle cell always gives its centre.
    /// </summary>
    public Vector2 CalcPitchingPositionByConner2(
        THROW_COURSE pCourcse, int fControlLevel, PITCHER_RELEASE pRelease, PITCHER_THROWPOS_TYPE PosType)
    {
        float slack = pRelease switch
        {
            PITCHER_RELEASE.ePR_PERFECT => 0.2f,
            PITCHER_RELEASE.ePR_GOOD => 0.4f,
            PITCHER_RELEASE.ePR_NICE => 0.6f,
            _ => 1,
        };
        var cell = PlateArea.StrikeZone.Cell(pCourcse);
        return CalcEdgePosition(pCourcse, cell.Size / 4 * MathF.Min(0.6f * fControlLevel + slack, 4), PosType);
    }

    private static Vector2 CalcEdgePosition(THROW_COURSE pCourcse, Vector2 strip, PITCHER_THROWPOS_TYPE PosType)
    {
        var cell = PlateArea.StrikeZone.Cell(pCourcse);
        if (pCourcse == THROW_COURSE.eTC_C)
        {
            return cell.Center;
        }

        var (column, row) = BBMath.ZONE_INDEX[(int)pCourcse];
        bool sideEdge = column != 1 && (row == 1 || BBMath.CalcRandomPer100(50));
        bool inside = PosType == PITCHER_THROWPOS_TYPE.ePTT_INSIDE;
        var (min, max) = cell;
        if (sideEdge)
        {
            bool leftEdge = column == 0;
            float edge = leftEdge ? min.X : max.X;
            bool rightOfEdge = leftEdge == inside;
            min.X = rightOfEdge ? edge : edge - strip.X;
            max.X = min.X + strip.X;
        }
        else if (row == 2 && inside)
        {
            // High strikes keep away from the top edge instead of hugging it.
            max.Y -= strip.Y;
        }
        else
        {
            min.Y = row == 2 ? max.Y : min.Y - (inside ? 0 : strip.Y);
            max.Y = min.Y + strip.Y;
        }

        return new PlateArea(min, max).RandomPoint();
    }

    /// <summary>Scatters an aimed pitch by the pitcher's control and the release. A bad release goes down the middle.</summary>
    public Vector2 AdjustPitchPosition(PITCHER_RELEASE pitchRelease, Vector2 v2TargetPoint)
    {
        if (pitchRelease == PITCHER_RELEASE.ePR_BAD)
        {
            return new Vector2(0, BBMath.ZoneCenterY);
        }

        int millimetres = Math.Max((int)(CalcPitcherControlError() * CalcPitcherReleaseWidth(pitchRelease) * 1000), 0);
        return CalcSZoneInsideRandPosition(v2TargetPoint, Rng.Range(0, millimetres) * 0.001f);
    }

    /// <summary>
    /// Returns a random point of the strike zone, at most <c>fDist</c> metres from a target in x and in y. If the zone is farther
    /// away, returns a point between the target and the zone.
    /// </summary>
    private static Vector2 CalcSZoneInsideRandPosition(Vector2 v2TargetPoint, float fDist)
    {
        var reach = new Vector2(fDist);
        var zone = PlateArea.StrikeZone;
        return new PlateArea(
            Vector2.Max(v2TargetPoint - reach, zone.Min + s_zoneMarginLow),
            Vector2.Min(v2TargetPoint + reach, zone.Max - s_zoneMarginHigh)).RandomPoint();
    }

    private static float Threshold(int grade) => grade < 0 ? 100 : PlayRules.Of(SIPITCHER_RULE.eSPR_PCONTROL_GRADE1 + grade);

    /// <summary>
    /// The scatter of a pitch in metres, before the release's factor. Within each control grade it shrinks as the control rises.
    /// </summary>
    public float CalcPitcherControlError()
    {
        int grade = ControlGrade;
        float span = Threshold(grade - 1) - Threshold(grade);
        var least = SIPITCHER_RULE.eSPR_PCONTROL_GRADE1_ERROR_MIN + 2 * grade;
        return BBMath.Lerp(PlayRules.Of(least + 1), PlayRules.Of(least), span == 0 ? 0 : (Control - Threshold(grade)) / span);
    }

    public float CalcPitcherReleaseWidth(PITCHER_RELEASE pRelease) =>
        PlayRules.Of(SIPITCHER_RULE.eSPR_PCONTROL_PERFECT_ERROR + PlayRules.RowOffset(pRelease)
            ?? SIPITCHER_RULE.eSPR_PCONTROL_BAD_ERROR);

    /// <summary>Grades a release by the size of the aiming ring at that moment: the smaller, the better.</summary>
    public PITCHER_RELEASE CalcPitcherRelease(float fAimScale)
    {
        if (fAimScale > PlayRules.Of(SIPITCHER_RULE.eSPR_P_RELEASE_BAD_AREA_SIZE))
        {
            return PITCHER_RELEASE.ePR_BAD;
        }

        if (fAimScale > PlayRules.Of(SIPITCHER_RULE.eSPR_P_RELEASE_NICE_AREA_SIZE))
        {
            return PITCHER_RELEASE.ePR_NICE;
        }

        return fAimScale > PlayRules.Of(SIPITCHER_RULE.eSPR_P_RELEASE_GOOD_AREA_SIZE)
            ? PITCHER_RELEASE.ePR_GOOD
            : PITCHER_RELEASE.ePR_PERFECT;
    }

    /// <summary>Returns the flight time in seconds, slowed down for play, and the true speed in km/h.</summary>
    public float CalcBallSpeed(PLAYER_PITCH eBallType, SIBallData ballData, PITCHER_RELEASE pitcherRelease, out float fKMSpeed)
    {
        float rate = PLAYER_CARD.GetPitcherPitchRate_BallSpeed((int)ballData.m_UID);
        float speed = Maths.Lerp(ballData.m_fMinSpeed, ballData.m_fMaxSpeed, rate) * CalcShareKept(
            pitcherRelease, SI_RULE_DEFINE.eSRD_BALLSPEED_REDUCE_BYRELEASE_P, SI_RULE_DEFINE.eSRD_BALLSPEED_REDUCE_BYSTR1);
        return CalcFlightTime(eBallType, rate, speed, out fKMSpeed);
    }

    /// <summary>Flight time of a pitch whose true speed varies a little around the given one.</summary>
    private static float CalcFlightTime(PLAYER_PITCH eBallType, float rate, float speed, out float fKMSpeed)
    {
        float spread = PlayRules.Of(SIPITCHER_RULE.eSPR_P_BALLSPPED_RANDOM_RANGE_VALUE);
        fKMSpeed = Rng.Range(speed - spread, speed + spread);
        return BBMath.CalcFlightTime(eBallType, fKMSpeed, rate);
    }

    /// <summary>How fully the pitch breaks, 0 to 1.</summary>
    public float CalcBallQuality(PITCHER_RELEASE pitcherRelease, int ballTypeID)
    {
        float movement = (PLAYER_CARD.CalcPitcherPitchMovementValue_Plus_SkillStat(ballTypeID) - PlayerCard.MinStat) / 100f;
        return Maths.Clamp01(movement * CalcShareKept(
            pitcherRelease, SI_RULE_DEFINE.eSRD_BALLQUALITY_REDUCE_BYRELEASE_P, SI_RULE_DEFINE.eSRD_BALLQUALITY_REDUCE_BYSTR1));
    }

    /// <summary>The share of speed or break that remains after deductions for the release and the pitcher's tiredness.</summary>
    private float CalcShareKept(PITCHER_RELEASE release, SI_RULE_DEFINE byRelease, SI_RULE_DEFINE byStrength)
    {
        float strength = PLAYER_CARD.m_Strength;
        int tiredness = strength > PlayRules.Of(SI_RULE_DEFINE.eSRD_STR_GAUGE_1) ? 0
            : strength > PlayRules.Of(SI_RULE_DEFINE.eSRD_STR_GAUGE_2) ? 1
            : 2;
        return 1 - (PlayRules.Of(byRelease, release) + PlayRules.Of(byStrength + tiredness)) / 100;
    }
}
