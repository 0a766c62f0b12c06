using static Longball.Game.Players.PLAYER_MOTION_TYPE;
using static Longball.Game.Players.PROCESS_ROLE;
using static Longball.Game.Sim.TBE_MSG;

namespace Longball.Game.Sim;

// How a fielder gets the batted ball.
public sealed partial class TBE_BBPlayer
{
    partial void OnEnterCatch(TBEMessage tMsg)
    {
        PLAYER_MOTION_TYPE motion = tMsg.D.motionMoveSimData.ePMotion;
        switch (tMsg.eTMsg)
        {
            case eTMSG_DEF_CATCH_MOTION_MOVE_END or eTMSG_DEF_OTF_CATCH_MOTION_MOVE_END:
                ReachForBall(tMsg, motion);
                break;
            case eTMSG_DEF_CATCH_WAIT_END:
                m_tPlayer.PlayAnimationAI(motion);
                Send(eTMSG_DEF_CATCH, tMsg.tLine, TimeOf(motion)).Carry(tMsg.eDType, tMsg.D);
                break;
            case eTMSG_DEF_CATCH_IMT:
                m_tPlayer.SetPosition(tMsg.D.motionMoveSimData.v3Target);
                m_tPlayer.PlayAnimationAI(motion);
                break;
            case eTMSG_DEF_CATCH_IMT_END:
                Send(eTMSG_DEF_CATCH, tMsg.tLine).Carry(tMsg.eDType, tMsg.D);
                break;
            case eTMSG_DEF_CATCH_END:
                TakeBall();
                EndCatch(tMsg.tLine);
                break;
            case eTMSG_DEF_CATCH_END_MOTION:
                m_tPlayer.PlayAnimationAI(tMsg.D.repos.ePMotion);
                Send(eTMSG_DEF_CATCH_END_MOTION_END, tMsg.End)
                    .Carry(new TBE_TARGET { v3Target = m_tPlayer.GetAnimationReposition(tMsg.D.repos.ePMotion) });
                break;
            case eTMSG_DEF_CATCH_END_MOTION_END:
                m_tPlayer.SetPosition(tMsg.D.targetData.v3Target);
                DecideThrow();
                break;
            case eTMSG_DEF_CATCHTRY_MOVE_END:
                m_tPlayer.SetPosition(tMsg.D.motionMoveSimData.v3End);
                Vector3 stop = tMsg.D.motionMoveSimData.v3Target;
                Perform(eTMSG_DEF_CATCHTRY_MOTION_MOVE, tMsg.tLine, motion).Carry(Way(stop, stop, motion));
                break;
            case eTMSG_DEF_CATCHTRY_MOTION_MOVE_END:
                m_tPlayer.SetPosition(tMsg.D.motionMoveSimData.v3Target);
                DefCalcNextAI();
                break;
            case eTMSG_DEF_LINEDRIVE_CATCH_WAIT_END:
                m_tPlayer.PlayAnimationAI(tMsg.D.targetData.ePMotion);
                Send(eTMSG_DEF_CATCH_START_MOTION, tMsg.tLine, UntilCatch(tMsg.tLine)).Carry(tMsg.eDType, tMsg.D);
                break;
            case eTMSG_DEF_CATCH_START_MOTION_END:
                TakeBall();
                EndCatch(tMsg.tLine);
                break;
        }
    }

    /// <summary>Seconds until the ball can be in the glove; 0 when it can already.</summary>
    private static float UntilCatch(int tLine) => MathF.Max(DefenseTeam.BallCatchTime - tLine * 0.001f, 0);

    private void DefMoveStartCatchPlayer(int tLine)
    {
        const float atHand = 2.2f;
        TBAETeam side = DefenseTeam;
        Vector3 target = Target;
        bool near = m_tPlayer.IS_INFIELDER && Vector3.Distance(Place, target) < atHand;
        switch (side.AICOMMAND)
        {
            case AI_COMMAND.eAC_NONE or AI_COMMAND.eAC_POSITION_TRACE:
            case var _ when IsBallLost:
                Run(eTMSG_DEF_MOVE, tLine, target, m_tPlayer.CalcRunTime(target));
                break;
            case AI_COMMAND.eAC_GROUND_TRACE:
                RunToCatch(tLine, target, ePMT_DC_GROUNDCATCH_READY);
                break;
            case >= AI_COMMAND.eAC_MID_GROUND_CATCH_STAND and <= AI_COMMAND.eAC_MID_GROUND_CATCH_SLIDING when near:
                PLAYER_MOTION_TYPE motion = m_tPlayer.CalcLineDriveCatchReadyMotion(target);
                Send(eTMSG_DEF_LINEDRIVE_CATCH_WAIT, tLine, MathF.Max(UntilCatch(tLine) - TimeOf(motion), 0))
                    .Carry(new TBE_TARGET { ePMotion = motion });
                break;
            default:
                RunToCatch(tLine, target, m_tPlayer.DEFCalcGroundRunCatchReadyMotion(target, side.BALL_CATCH_Y));
                break;
        }
    }

    /// <summary>Runs to where the motion picks him up that ends with the ball in his glove, or as far as he gets by then.</summary>
    private void RunToCatch(int tLine, Vector3 target, PLAYER_MOTION_TYPE motion)
    {
        Vector3 end = m_tPlayer.CalcMotionMovePosition(target, motion, out float start);
        end = Vector3.Distance(Place, target) > start ? end : Place;
        float run = m_tPlayer.CalcRunTime(end);
        if (DefenseTeam.AICOMMAND != AI_COMMAND.eAC_GROUND_TRACE)
        {
            run = MathF.Min(run, UntilCatch(tLine));
            end = m_tPlayer.CalcRunnerPosition2TargetByTime(end, run);
        }

        Send(eTMSG_DEF_CATCH_MOTION_MOVE, tLine, run).Carry(Way(end, target, motion));
        m_tPlayer.LookAt(target);
        m_tPlayer.PlayAnimationAI(ePMT_DC_RUN);
    }

    /// <summary>He is near enough. He reaches for the ball so that his glove is there when it is, and not before.</summary>
    private void ReachForBall(TBEMessage tMsg, PLAYER_MOTION_TYPE motion)
    {
        float left = UntilCatch(tMsg.tLine);
        float length = TimeOf(motion);
        m_tPlayer.SetPosition(tMsg.D.motionMoveSimData.v3Target);
        if (DefenseTeam.AICOMMAND == AI_COMMAND.eAC_GROUND_TRACE)
        {
            m_tPlayer.PlayAnimationAI(motion);
            Send(eTMSG_DEF_CATCH, tMsg.tLine, MathF.Max(left, length)).Carry(tMsg.eDType, tMsg.D);
        }
        else if (left > length)
        {
            Send(eTMSG_DEF_CATCH_WAIT, tMsg.tLine, left - length).Carry(tMsg.eDType, tMsg.D);
        }
        else
        {
            Send(eTMSG_DEF_CATCH_IMT, tMsg.tLine, left).Carry(tMsg.eDType, tMsg.D);
        }
    }

    private void TakeBall()
    {
        m_tPlayer.IsBallAttached = true;
        DefenseTeam.SetCatchPlayer(m_tPlayer);
        TellMatch(PLAY_EVENT.ePE_TBE_DESTROY_ALL_ABALL, m_tPlayer);
        PlayInfo.UpdateAllPositions(Now);
        m_tPlayer.CalcFlyBallOut();
        DefenseTeam.DEFOutFielderStop(m_tPlayer);
    }

    /// <summary>Draws the ball in. Who has picked it up throws at once.</summary>
    private void EndCatch(int tLine)
    {
        PLAYER_MOTION_TYPE motion = m_tPlayer.CalcNextMotion();
        if (m_tPlayer.LAST_MOTION == ePMT_DC_GROUNDCATCH_READY || motion == ePMT_NONE)
        {
            DecideThrow();
        }
        else
        {
            Send(eTMSG_DEF_CATCH_END_MOTION, tLine, TimeOf(motion)).Carry(new TBE_REPOSITION(motion, Place));
        }
    }

    /// <summary>An infielder runs to where the ball passes, although another one has the better chance.</summary>
    private void DefCatchTry(int tLine)
    {
        if (HitBall is not { } ball)
        {
            return;
        }

        BBMath.GetNearestPosition(ball, Place, out Vector3 nearest, out float time);
        float left = MathF.Max(time - ball.CalcActionTime(tLine), 0);
        Vector3 end = m_tPlayer.CalcRunnerPosition2TargetByTime(BBMath.Flat(nearest), left);
        Vector3 stop = end + m_tPlayer.CalcMotionMoveEndDist(ePMT_DC_RUNSTOP) * (end - Place).Normalized();
        Send(eTMSG_DEF_CATCHTRY_MOVE, tLine, MathF.Min(left, m_tPlayer.CalcRunTime(end))).Carry(Way(end, stop, ePMT_DC_RUNSTOP));
        m_tPlayer.LookAt(nearest);
        m_tPlayer.PlayAnimationAI(ePMT_DC_RUN);
    }

    /// <summary>What he does after such a run that came to nothing.</summary>
    private void DefCalcNextAI()
    {
        PROCESS_ROLE role = m_tPlayer.PR_ROLE;
        switch (role)
        {
            case ePR_INFIELDER_BACKUP when DefenseTeam.BASE_MANAGER.GetEmptyBase() is var open and not BASE_ROLE.eBR_NONE:
                DefenderSlowMove(eTMSG_DEF_SLOW_MOVE, Now, PlayRules.Of(open));
                DefenseTeam.BASE_MANAGER.RegistBasePlayer(open, m_tPlayer);
                m_tPlayer.PR_ROLE = ePR_BASE1 + (int)open;
                break;
            case >= ePR_IF_CATCHTRY_BASE_1B and <= ePR_IF_CATCHTRY_BASE_3B when m_tPlayer.IsBasePlayer:
                m_tPlayer.PR_ROLE = ePR_BASE1 + (role - ePR_IF_CATCHTRY_BASE_1B);
                DefenderBlendMove(eTMSG_DEF_BLEND_MOVE, Now, Target);
                break;
            case >= ePR_IF_CATCHTRY_BASE_1B and <= ePR_IF_CATCHTRY_BASE_3B:
                m_tPlayer.CheckAndChangeBasemanForTag(BASE_ROLE.eBR_1BASE + (role - ePR_IF_CATCHTRY_BASE_1B));
                break;
            case >= ePR_IF_CATCHTRY_RELAY_1B and <= ePR_IF_CATCHTRY_RELAY_HOME:
                DefenderSlowMove(eTMSG_DEF_SLOW_MOVE, Now, PLAYER_AI.CalcRelayPlace(role, DefenseTeam));
                break;
        }
    }
}
