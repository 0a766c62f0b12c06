/*
 * Runs a pitch in stages driven by the match's events and updates. Pitch stores the swing and
 * starts the wind-up; the throw event then releases the ball, updates check whether it is time to
 * swing, and the hit-start event passes the stored values to Hit. Steal shares the wind-up but
 * leaves m_Swing null, so the batter lets the ball pass.
 */
namespace Longball.Simulation;

// One pitch, and the swing that meets it.
public sealed partial class NinePlayerMatch
{
    private const float Settling = 0.25f;

    /// <summary>
    /// Null when no hit is pending: StartPlay clears it for steals and pick-offs, and MeetPitch
    /// clears it just before the hit.
    /// </summary>
    private (float Elevation, float Direction, float Force)? m_Swing;

    private TBAEPlayer Pitcher => TPLAY_INFO.DEFENSE_TEAM.CURR_PITCHER;

    /// <summary>
    /// Pitches a ball that the batter hits with these values, as in <see cref="Hit"/>, while the given runners steal.
    /// </summary>
    public void Pitch(float elevation, float direction, float force, params ReadOnlySpan<RUNNER_TYPE> runners)
    {
        m_Swing = (elevation, direction, force);
        LeadOff(runners);
        StartPitch();
        Runners.ActiveStealBase(Pitcher);
    }

    private void StartPitch()
    {
        const PLAYER_MOTION_TYPE windUp = PLAYER_MOTION_TYPE.ePMT_P_THROW_1;
        Pitcher.CalcPitcherThrowPos(windUp);
        KOV.TB_PARAM.CalcThrowForNewDerby(TPLAY_INFO, Pitcher);
        Pitcher.PitcherThrowStart(windUp);
        UP_MANAGER.PreparePitch();
        KOV.CROWD_MANAGER?.React(CrowdMoment.Pitch);
    }

    private void ReleasePitch()
    {
        KOV.BALL_MANAGER.DestroyAllBall();
        KOV.BALL_MANAGER.CreatePitcherThrowBall().Initialize(KOV.TB_PARAM, BALL_UPDATE_TYPE.e_BUT_NORMAL);
        Runners.GetRunner(RUNNER_TYPE.eRT_BATTER)!.BatterReady(KOV.TB_PARAM.SPEED);
        if (m_Swing is null)
        {
            Catcher.TBA_PLAYER!.CatcherPracticeCatchEnd(KOV.TB_PARAM.SPEED);
        }
    }

    private void SwingAtPitch()
    {
        // The swing waits until the ball's time reaches ZTIME: with a ZTIME of 0.4, a ball at 0.39
        // gets no swing yet.
        if (m_Swing is not null && KOV.BALL_MANAGER.PTHROW_BALL is { BACTIVE: true } ball && ball.CUR_TIME >= KOV.TB_PARAM.ZTIME)
        {
            Runners.GetRunner(RUNNER_TYPE.eRT_BATTER)!.BatterSwingStart(ball.GetPosition());
        }
    }

    private void MeetPitch()
    {
        if (m_Swing is var (elevation, direction, force))
        {
            m_Swing = null;
            Hit(elevation, direction, force);
        }
    }

    /// <summary>Leaves the pitcher where the follow-through has carried him, facing the plate.</summary>
    private void PitcherReposition()
    {
        const PLAYER_MOTION_TYPE followThrough = PLAYER_MOTION_TYPE.ePMT_P_THROW_END1;
        // Hit can also be called without a pitch, so the pitcher is moved only if the
        // follow-through was his last motion.
        if (Pitcher.LAST_MOTION == followThrough)
        {
            Pitcher.LookAt(Vector3.Zero);
            Vector3 carried = Pitcher.GetRepositionData(followThrough);
            Pitcher.POBJECT?.ApplyReposition(Pitcher.PLAYER_CARD.IS_LEFT_PITCHER ? BodySide.Left.Mirror(carried) : carried);
            Pitcher.CrossFade(PLAYER_MOTION_TYPE.ePMT_DI_DEFENSE_WAIT, Settling);
            Pitcher.TBA_PLAYER!.RecordPlace();
        }
    }
}
