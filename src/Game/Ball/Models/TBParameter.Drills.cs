namespace Longball.Game.Ball;

/// <summary>The speed of a derby pitch: in the middle, lowest or highest third of the pitch type's range.</summary>
public enum DB_SPEED
{
    eDBS_NORMAL,
    eDBS_SLOW,
    eDBS_FAST,
}

// Pitches for practice, lessons and derbies.
public sealed partial class TBParameter
{
    /// <summary>
    /// Builds a machine's pitch, which always breaks fully. Returns false, and changes nothing, for an unknown ball.
    /// </summary>
    public bool CalcThrowForPitchingMachine(
        Vector3 v3ThrowPos, PLAYER_PITCH BallType, int BallTypeID, float fThrowStat, Vector2 v2ThrowPos)
    {
        if (!KOV.TBL.Get<SI2BallDataTBL>().FindFromTBL((uint)BallTypeID, out var pitch))
        {
            return false;
        }

        (BALL_TYPE, BALL_TYPE_ID, PITCH_RELEASE, PITCH_POS) = (BallType, BallTypeID, PITCHER_RELEASE.ePR_PERFECT, v2ThrowPos);
        SPEED = CalcBallSpeed(BallType, pitch, PITCH_RELEASE, PlayerCard.GetStat2Rate(fThrowStat), out m_fKmPerHour);
        QUALITY = 1;
        BuildCurve(pitch, v3ThrowPos);
        return true;
    }

    /// <summary>Flight time in seconds of a pitching machine's pitch, stretched by a factor that depends on fStatRate.</summary>
    public static float CalcBallSpeed(
        PLAYER_PITCH eBallType, SIBallData ballData, PITCHER_RELEASE pitcherRelease, float fStatRate, out float fKMSpeed)
    {
        fKMSpeed = Maths.Lerp(ballData.m_fMinSpeed, ballData.m_fMaxSpeed, fStatRate)
            * (1 - CalcBallSpeedApplyReleaseTime(pitcherRelease) / 100);
        return BBMath.CalcFlightTime(eBallType, fKMSpeed, fStatRate);
    }

    /// <summary>The percentage by which a release grade slows the pitch.</summary>
    public static float CalcBallSpeedApplyReleaseTime(PITCHER_RELEASE pitcherRelease) =>
        PlayRules.Of(SI_RULE_DEFINE.eSRD_BALLSPEED_REDUCE_BYRELEASE_P, pitcherRelease);

    /// <summary>
    /// Builds a lesson's pitch: low if <paramref name="throwCnt"/> is 1, otherwise high. Sets <see cref="FIN_POS"/> to the aim,
    /// as if the pitch did not break.
    /// </summary>
    public void CalcThrowForOnlyTutorial(TBAEPlayer tPitcher, int throwCnt)
    {
        ChoosePitch(tPitcher, tPitcher.PLAYER_CARD.PITCHING_STYLE.GetPitchByOrder(0), PITCH_RELEASE);
        PITCH_POS = throwCnt == 1 ? new Vector2(0.13f, 0.55f) : new Vector2(-0.14f, 0.95f);
        BuildPath(tPitcher);
        FIN_POS = new Vector3(PITCH_POS, 0);
    }

    /// <summary>
    /// Builds the first pitch of the pitcher's repertoire, aimed 1 m high. It flies as if released NICE, but the stored release
    /// grade stays.
    /// </summary>
    public void CalcPracticeThrow(TBAEPlayer tPitcher)
    {
        PITCHER_RELEASE graded = PITCH_RELEASE;
        ChoosePitch(tPitcher, tPitcher.PLAYER_CARD.PITCHING_STYLE.GetPitchByOrder(0), PITCHER_RELEASE.ePR_NICE);
        PITCH_POS = Vector2.UnitY;
        BuildPath(tPitcher);
        PITCH_RELEASE = graded;
    }

    /// <summary>The ball data for a kind of pitch, as thrown with this pitcher's hand and delivery.</summary>
    public static SIBallData? CalcDerbyBallType(TBAEPlayer tPitcher, PLAYER_PITCH eDBBallType) =>
        KOV.TBL.Get<SI2BallDataTBL>().FindFromTBL(
            (uint)PlayerCard.PitchID(tPitcher.PLAYER_CARD.GetPitcherHand(), eDBBallType), out var ball) ? ball : null;

    /// <summary>A random flight time, 1.7 times as long if the user's team bats.</summary>
    public static float CalcDerbyBallSpeed(SIBallData ballData, DB_SPEED eDBSpeed, bool bMyTeamBats, out float fKMSpeed)
    {
        float third = (ballData.m_fMaxSpeed - ballData.m_fMinSpeed) / 3;
        float slowest = ballData.m_fMinSpeed + third * eDBSpeed switch
        {
            DB_SPEED.eDBS_SLOW => 0,
            DB_SPEED.eDBS_NORMAL => 1,
            _ => 2,
        };
        fKMSpeed = Rng.Range(slowest, slowest + third);
        return BBMath.cfPitcherThrowDistance / (fKMSpeed / 3.6f) * (bMyTeamBats ? 1.7f : 1);
    }

    public static float CalcDerbyBallQuality(DB_SPEED eDBSpeed) => eDBSpeed switch
    {
        DB_SPEED.eDBS_NORMAL => Rng.Range(0.3f, 0.7f),
        DB_SPEED.eDBS_SLOW => Rng.Range(0.2f, 0.5f),
        _ => Rng.Range(0.5f, 0.9f),
    };
}
