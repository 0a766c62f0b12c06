namespace Longball.Game.Ball;

// Pitches in matches with fielders, and pitches rebuilt from recorded values.
public sealed partial class TBParameter
{
    /// <summary>The tick at which the simulated pitch leaves the hand, in milliseconds.</summary>
    public int THROW_TIME { get; set; }

    /// <summary>Rotates an offset, given relative to a player who faces the target, into the axes of the field.</summary>
    public static Vector3 CalcAdvancePosition(Vector3 v3Pos, Vector3 v3TargetPos, Vector3 v3Advance) =>
        Maths.LookRotation(v3TargetPos - v3Pos).Rotate(v3Advance);

    /// <summary>Seconds from the release until the catcher starts to follow the pitch's break.</summary>
    public float CalcPitcherFirstRateTime() => CalcPitchRateValue() * SPEED;

    /// <summary>
    /// Builds the pitch to the current batter. If no kind is chosen, picks a random one, if possible not a fastball. The flag
    /// <paramref name="bUseCornerRandom"/> corrects the aim for the pitch's break. With the methods AUTO, STRIKE and BALL, the
    /// flag also replaces the given target by a random one.
    /// </summary>
    public void CalcThrow(TBAEPlayInfo TPLAY_INFO, Vector2 v2AdjustPos, bool bUseCornerRandom, CALC_THROW_METHOD eThrowMethod)
    {
        var pitcher = TPLAY_INFO.DEFENSE_TEAM.CURR_PITCHER;
        if (BALL_TYPE_ID < 0)
        {
            ChoosePitch(pitcher, pitcher.PLAYER_CARD.GetPitchingBallType(), PITCH_RELEASE);
        }

        TBAETeam batting = TPLAY_INFO.ATTACK_TEAM;
        (batting.CURR_DERBY_BATTER ?? batting.CURR_BATTER)?.PLAYER_CARD.AddPitchAdaptationCount(BALL_TYPE);
        bool ownCorner = bUseCornerRandom
            && eThrowMethod is CALC_THROW_METHOD.eCTM_AUTO or CALC_THROW_METHOD.eCTM_STRIKE or CALC_THROW_METHOD.eCTM_BALL;
        ADJ_PITCH_POS = ownCorner ? CalcCorner(TPLAY_INFO, eThrowMethod) : v2AdjustPos;
        CalcThrowRTPlayBuild(pitcher, eThrowMethod, v2AdjustPos);
        if (bUseCornerRandom)
        {
            PITCH_POS += PITCH_POS - FIN_POS.AsVector2();
            BuildCurve(BALL_DATA!, pitcher.THROW_POS);
        }
    }

    /// <summary>A lesson's pitch, aimed at a given point. With a BAD release, it goes down the middle instead.</summary>
    public void CalcThrowForTutorial(TBAEPlayInfo TPLAY_INFO, Vector2 v2AdjustPos) =>
        CalcThrow(TPLAY_INFO, v2AdjustPos, bUseCornerRandom: false, CALC_THROW_METHOD.eCTM_AUTO);

    /// <summary>Sets the computer's pitch: a random kind, if possible not a fastball, released BAD and down the middle.</summary>
    public void BuildAIThrowParam2(TBAEPlayInfo TPLAY_INFO)
    {
        var pitcher = TPLAY_INFO.DEFENSE_TEAM.CURR_PITCHER;
        ChoosePitch(pitcher, pitcher.PLAYER_CARD.GetPitchingBallType(), QRZ7_AI.CalcAIPitherRelease());
        ADJ_PITCH_POS = RTPlayAICalcThrowPos(TPLAY_INFO, PITCH_RELEASE);
    }

    /// <summary>Returns BAD if the computer pitches, or if the turn is simulated. Otherwise returns no grade.</summary>
    public static PITCHER_RELEASE UpdatePitherRelease(TBAEPlayInfo TPLAY_INFO) =>
        TPLAY_INFO.USE_TBE || TPLAY_INFO.MY_TEAM.IS_ATTACK_TEAM
            ? TPLAY_INFO.DEFENSE_TEAM.CURR_PITCHER.PLAYER_CARD.CalcPitcherRandomRelease()
            : PITCHER_RELEASE.ePR_NONE;

    /// <summary>
    /// Returns a random target for the computer's pitch, scattered by the pitcher's control. With a BAD release it is always the
    /// middle of the strike zone.
    /// </summary>
    public Vector2 RTPlayAICalcThrowPos(TBAEPlayInfo TPLAY_INFO, PITCHER_RELEASE pRelease)
    {
        PITCH_POS = CalcCorner(TPLAY_INFO, CALC_THROW_METHOD.eCTM_AUTO);
        return TPLAY_INFO.DEFENSE_TEAM.CURR_PITCHER.AdjustPitchPosition(pRelease, PITCH_POS);
    }

    /// <summary>
    /// Chooses a random kind of pitch, if possible not a fastball, and returns a random target for it, scattered by the pitcher's
    /// control. The target comes from the batting team's table, not the pitching team's.
    /// </summary>
    public Vector2 RTPlayAICalcThrowPos(TBAEPlayInfo TPLAY_INFO, byte leagueLV, PITCHER_RELEASE pRelease)
    {
        var pitcher = TPLAY_INFO.DEFENSE_TEAM.CURR_PITCHER;
        ChoosePitch(pitcher, pitcher.PLAYER_CARD.GetPitchingBallType(), pRelease);
        PITCH_POS = pitcher.CalcPitchingPositionByConner2(
            CalcCourse(TPLAY_INFO.ATTACK_TEAM), fControlLevel: 1, pRelease, QRZ7_AI.CalcAIPitchingPosType(leagueLV));
        return pitcher.AdjustPitchPosition(pRelease, PITCH_POS);
    }

    /// <summary>Rebuilds a recorded pitch with the speed and the break that it had.</summary>
    public void CalcThrowFromMsg(TBAEPlayer tPitcher, TBE_TBPARAM tbParam)
    {
        (BALL_TYPE, BALL_TYPE_ID) = ((PLAYER_PITCH)tbParam.BallType, tbParam.BallTypeID);
        (PITCH_RELEASE, PITCH_POS) = (tbParam.ePitcherRelease, tbParam.v2PitchPos);
        (SPEED, QUALITY) = (tbParam.fSPMeter, tbParam.fBQuality);

        // The formula is its own inverse: given the flight time, it returns the speed.
        float rate = tPitcher.PLAYER_CARD.GetPitcherPitchRate_BallSpeed(BALL_TYPE_ID);
        m_fKmPerHour = BBMath.CalcFlightTime(BALL_TYPE, SPEED, rate);
        var hand = CalcAdvancePosition(BBMath.Mound, Vector3.Zero, BBMath.GetThrowPos(tPitcher.PLAYER_CARD.GetPitcherHand()));
        BuildCurve(FindBallData(tPitcher), hand + tPitcher.GetPosition());
    }

    /// <summary>Rebuilds the current pitch so that it starts at this player's hand.</summary>
    public void RebuildThrow(TBAEPlayer tPlayer) => BuildCurve(FindBallData(tPlayer), tPlayer.THROW_POS);

    private Vector2 CalcCorner(TBAEPlayInfo play, CALC_THROW_METHOD method) =>
        play.DEFENSE_TEAM.CURR_PITCHER.CalcPitchingPositionByConner2(
            CalcCourse(play.DEFENSE_TEAM), PlayerCard.GetPitcherControlLevel(), PITCH_RELEASE,
            TBAEPlayer.CalcPitcherThrowPosType(play.STRIKE_COUNT, play.BALL_COUNT, method));

    // A team's table says how often pitches of this kind go to each part of the zone.
    private THROW_COURSE CalcCourse(TBAETeam team) => KOV.TBL.Get<SI2BallCourseTBL>().GetThrowCourseAI(
        KOV.TBL.Get<SI2BallCourseGroupTBL>().GetThrowCourseAI(team.TEAM_DATA.BALL_COURSE_ID, BALL_TYPE));
}
