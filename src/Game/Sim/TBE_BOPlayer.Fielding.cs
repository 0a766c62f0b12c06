using static Longball.Game.Players.PLAYER_MOTION_TYPE;
using static Longball.Game.Sim.TBE_MSG;

namespace Longball.Game.Sim;

// Pitcher, catcher and fielders in the playback.
public sealed partial class TBE_BOPlayer
{
    private void ShowFielding(TBEMessage tMsg)
    {
        switch (tMsg.eTMsg)
        {
            case eTMSG_SETUP:
                PLAYER.SetPosition(Data.tbSetInfo.v3Pos);
                PLAYER.LookAt(Data.tbSetInfo.v3Pos + Data.tbSetInfo.v3Forward);
                PLAYER.LastSampleAnimation(tMsg.MOTION);
                break;
            case eTMSG_PIT_TBPARAM:
                KOV.TB_PARAM.CalcThrowFromMsg(PLAYER, Data.tbParam);
                break;
            case eTMSG_PIT_THROW_START:
                StartPitch(tMsg.MOTION);
                break;
            case eTMSG_PIT_THROW:
                Play(ePMT_P_THROW_END1);
                KOV.BALL_MANAGER.DestroyAllBall();
                KOV.BALL_MANAGER.CreatePitcherThrowBall().Initialize(KOV.TB_PARAM, BALL_UPDATE_TYPE.e_BUT_TBEPLAYER);
                m_PlayInfo.ATTACK_TEAM.ATTACK_RUNNER.AllATKPlayerPThrowballIK();
                break;
            case eTMSG_PIT_THROW_END:
                m_PlayInfo.ATTACK_TEAM.ATTACK_RUNNER.AllATKPlayerStopIK();
                PLAYER.CatcherCatchMotion();
                KOV.BALL_MANAGER.DestroyAndAttachBall(PLAYER, E_ATTACH_TYPE.eAT_PTHROW_CATCHER_CATCH);
                break;

            case eTMSG_DEF_MOVE_WAIT:
                PLAYER.SetPosition(Data.moveData.v3Start);
                if (PLAYER.PLAYER_ROLE > SIPLAYER_ROLE.eSR_PITCHER)
                {
                    Play(PLAYER.IS_INFIELDER ? ePMT_DI_DEFENSE_READY : ePMT_DO_DEFENSE_READY);
                }

                break;
            case eTMSG_DEF_MOVE or eTMSG_DEF_MOVE_AF or eTMSG_DEF_MOTION_MOVE or eTMSG_DEF_CATCH_MOTION_MOVE
                or eTMSG_DEF_CATCHTRY_MOVE or eTMSG_DEF_CATCHTRY_GROUND_MOVE or eTMSG_DEF_OTF_CATCH_MOTION_MOVE:
                Run(Vector3.Distance(Data.moveData.v3Start, Data.moveData.v3End) > 1 ? ePMT_DC_RUN : ePMT_NONE);
                break;
            case eTMSG_DEF_BLEND_MOVE or eTMSG_DEF_BLEND_SPLINE_MOVE:
                Run(ePMT_DC_RUN_BLEND);
                break;
            case eTMSG_BUILD_MOVE_SPLINE:
                BuildCurve(Data.roundMove);
                break;
            case eTMSG_DEF_SLOW_MOVE or eTMSG_DEF_SLOW_TARGET_MOVE or eTMSG_DEF_FBMAN_POSITION or eTMSG_SLOW_RUN:
                Run(ePMT_DC_RUN_SLOW);
                break;
            case eTMSG_DEF_MOVE_END or eTMSG_DEF_BLEND_MOVE_END or eTMSG_DEF_BLEND_SPLINE_MOVE_END
                or eTMSG_DEF_SLOW_MOVE_END or eTMSG_DEF_SLOW_TARGET_MOVE_END or eTMSG_DEF_FBMAN_POSITION_END:
                PLAYER.SetPosition(Data.moveData.v3End);
                Watch();
                break;
            case eTMSG_DEF_MOVE_STOP when PLAYER.LAST_MOTION is ePMT_DC_RUN or ePMT_DC_RUN_BLEND:
                PLAYER.SetPosition(Data.moveData.v3End);
                Play(ePMT_DC_RUNSTOP);
                break;
            case eTNSG_DEF_SLOWRUN_STOP or eTNSG_DEF_SLOWRUN_STOP_FOR_RECV:
                Watch();
                break;
            case eTMSG_DEF_RETURN_WAIT_TIME:
                PLAYER.LookAt(Vector3.Zero, bSmooth: true);
                break;

            case eTMSG_DEF_CATCH_WAIT when tMsg.fDur > Settling:
                PLAYER.LookAt(Vector3.Zero, bSmooth: true);
                Play(ePMT_DC_WAIT_00_C);
                break;
            case eTMSG_DEF_CATCH_WAIT_END or eTMSG_DEF_CATCH_IMT_STAND or eTMSG_DEF_CATCH_IMT or eTMSG_DEF_CATCH_RUN_END
                or eTMSG_DEF_CATCHTRY_MOTION_MOVE or eTMSG_DEF_CATCHTRY_GROUND_MOTION_MOVE:
                Reach(Data.motionMoveSimData);
                break;
            case eTMSG_DEF_CATCH when tMsg.fDur > 0:
                Reach(Data.motionMoveSimData);
                break;
            case eTMSG_DEF_CATCH_END_MOTION_END:
                PLAYER.SetPosition(Data.targetData.v3Target);
                break;
            case eTMSG_DEF_MOTION_MOVE_END:
                PLAYER.SetPosition(Data.motionMoveSimData.v3Target);
                Play(Data.motionMoveSimData.ePMotion, force: true);
                break;
            case eTMSG_DEF_CATCH_END or eTMSG_DEF_CATCH_START_MOTION_END:
                KOV.BALL_MANAGER.DestroyAndAttachBall(PLAYER, E_ATTACH_TYPE.eAT_RECV);
                break;
            case eTMSG_DEF_THROW_START:
                StartThrow(Data.throwData);
                break;
            case eTMSG_DEF_CREATE_THROW_BALL:
                KOV.BALL_MANAGER.Rethrow(PLAYER, Data.ballData, BALL_UPDATE_TYPE.e_BUT_TBEPLAYER);
                break;
            case eTMSG_DEF_RECV_START:
                if (PLAYER.PLAYER_TEAM.LAST_THROWPLAYER is { } thrower)
                {
                    PLAYER.LookAt(thrower.GetPosition());
                }

                Play(tMsg.MOTION);
                break;
            case eTMSG_DEF_RECV:
                Play(tMsg.MOTION);
                KOV.BALL_MANAGER.DestroyAndAttachBall(PLAYER, E_ATTACH_TYPE.eAT_RECV);
                break;
            case eTMSG_DEF_CATCH_END_MOTION or eTMSG_DEF_TAG_START or eTMSG_DEF_THROW_FIN or eTMSG_DEF_WAIT or eTMSG_CAT_STAND
                or eTMSG_DEF_CATCH_START_MOTION or eTMSG_CAT_STEALBASE_THROW_READY or eTMSG_PIT_DODGE or eTMSG_PIT_DODGE_FIN
                or eTMSG_CAT_ITN_4BALL_STAND or eTMSG_MOTION_PLAY or eTMSG_DEF_MOVE_AF_MOTION or eTMSG_DEF_THROW_FIN_MOTION
                or eTMSG_DEF_CATCHTRY_GROUND_MOTION_MOVE_FIN:
                Play(tMsg.MOTION, force: true);
                break;
            case eTMSG_DEF_TAG_WAIT:
                PLAYER.CrossFade(ePMT_DI_BASECATCH_WAIT, Settling);
                break;
            case eTMSG_DEF_NEXT_THROW_CALC:
                Relax();
                break;
        }
    }

    private void OnNotifyFielder(TBEMessage tMsg)
    {
        if (tMsg.eTMsg == eTMSG_NOTIFY_DEF_RECV_FIN_ACTION_COMPLETE)
        {
            Relax();
        }
    }

    private void StartPitch(PLAYER_MOTION_TYPE motion)
    {
        PLAYER.CalcPitcherThrowPos(motion);
        PLAYER.SetPosition(new(0, 0, BBMath.MoundDistance));
        PLAYER.LookAt(Vector3.Zero);
        Play(motion, force: true);
        m_Group.GetPlayer(SIPLAYER_ROLE.eSR_CATCHER)?.Play(ePMT_C_CATCH_READY_5, force: true);
        m_Group.DefenseStart();
        Raise(PLAY_EVENT.ePE_TBO_PITCHER_THROW_START, PLAYER);
    }

    /// <summary>The motion that ends with the ball in his glove carries him to it. In a hurry he leaves out its beginning.</summary>
    private void Reach(TBE_MOTION_MOVE_SIM way)
    {
        float length = MOTION_CONVERT.GetMotionTime(PLAYER, way.ePMotion);
        float skipped = m_NowMessage.fDur > 0 && length > 0 ? Maths.Clamp01(1 - m_NowMessage.fDur / length) : 0;
        PLAYER.CatchReadyMotionLookAt(way.v3Target, way.ePMotion);
        PLAYER.POBJECT?.SetIKCatchPos(new(0, way.v3BallPos.Y));
        PLAYER.PlayAnimationForce(way.ePMotion, skipped);
        PLAYER.SetPosition(way.v3Target);
    }

    private void StartThrow(TBE_THROW toss)
    {
        if (m_Group.GetPlayer((SIPLAYER_ROLE)toss.RoleIndex)?.PLAYER is { } receiver)
        {
            (Fielding.LAST_THROWPLAYER, Fielding.LAST_RECVPLAYER) = (PLAYER, receiver);
            PLAYER.ThrowMotionLookAt(receiver.GetPosition(), toss.ePMotion);
            Raise(PLAY_EVENT.ePE_DPLAYER_INFO_RECV_PLAYER, receiver);
        }

        Play(toss.ePMotion, force: true);
    }

    /// <summary>He has arrived, and looks for the ball.</summary>
    private void Watch()
    {
        if (PLAYER.LAST_MOTION is ePMT_DI_FORCEOUT or ePMT_DI_FORCEPLAY_READY or ePMT_DI_FORCEOUT_SLOW)
        {
            return;
        }

        PLAYER.LookAt(KOV.BALL_MANAGER.GetBallDistance(out Vector3 ball) ? ball : m_Group.CATCH_POS, bSmooth: true);
        PLAYER.CrossFade(ePMT_DC_WAIT_00_C, Settling);
    }

    /// <summary>He need not throw any more.</summary>
    private void Relax()
    {
        PLAYER_MOTION_TYPE next = PLAYER.CalcNextMotion();
        PLAYER.CatchMotionLookAtEnd(PLAYER.LAST_MOTION);
        Play(next, force: next != ePMT_DC_WAIT_00_C);
    }
}
