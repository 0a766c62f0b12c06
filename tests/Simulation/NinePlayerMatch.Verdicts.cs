namespace Longball.Simulation;

// Fouls, home runs and ground-rule doubles: the ball decides them, unless it is caught in the air.
public sealed partial class NinePlayerMatch
{
    private DTEAM_RESULT m_Verdict;
    private float m_VerdictTime;

    private static (DTEAM_RESULT Verdict, float Seconds) Judge(BBHitBall ball)
    {
        if (BBMath.CalcFoulBall2(ball, PlayRules.Of(BASE_ROLE.eBR_1BASE)))
        {
            return (DTEAM_RESULT.eDR_CALL_FOUL_BALL, BBMath.CalcFoulCallTime(ball));
        }

        if (BBMath.CheckHomeRun(ball))
        {
            return (DTEAM_RESULT.eDR_HOME_RUN, ball.GetFirstImpactTime());
        }

        return BBMath.Check2BaseRun(ball) ? (DTEAM_RESULT.eDR_2BASE, ball.GetLastImpactTime()) : default;
    }

    /// <summary>
    /// Applies the verdict once it is due. True if it ends the play; a foul caught in the air is an out, and play goes on.
    /// </summary>
    private bool ApplyVerdict()
    {
        if (m_IsTrotting)
        {
            return Trot();
        }

        bool foul = m_Verdict == DTEAM_RESULT.eDR_CALL_FOUL_BALL;
        bool caught = TPLAY_INFO.DEFENSE_TEAM.BallResult == BALL_RESULT.eBR_FLY_CATCH_RESULT;
        bool pickedUp = foul && HasBall;
        if (m_Verdict == DTEAM_RESULT.eDR_NORMAL || caught || (KOV.FIXED_TIME < m_VerdictTime && !pickedUp))
        {
            return false;
        }

        TPLAY_INFO.DEFENSE_TEAM.DR_RESULT = m_Verdict;
        StopFielders();
        CallVerdict();
        switch (m_Verdict)
        {
            case DTEAM_RESULT.eDR_HOME_RUN:
                StartTrot();
                return false;
            case DTEAM_RESULT.eDR_2BASE:
                Runners.UpdateRunnersFrom2Base();
                break;
            default:
                Runners.AllATKPlayerFoulAnimation();
                TPLAY_INFO.AddFoulCount(TPLAY_INFO.IsBuntSwing());
                bool struckOut = TPLAY_INFO.STRIKE_COUNT >= 3;
                if (struckOut)
                {
                    TPLAY_INFO.AddKKKCount();
                }

                Runners.RunnerFoulReset(struckOut);
                break;
        }

        return true;
    }
}
