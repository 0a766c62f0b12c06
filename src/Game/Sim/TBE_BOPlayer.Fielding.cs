/*
 * Plays back what the fielders do in a computed turn. ShowFielding handles stances and runs, and
 * passes catches, throws and tags to ShowCatch, ShowThrow and ShowTag, and the rest to ShowPitch.
 * A run begins in RunToPost or RunFromHere, and ReachPost ends a run to a post, where a catch
 * motion held in m_eReach may start. m_eNCommand carries a force play or tag from one message to
 * the next. The last thrower and receiver in Fielding are shared by the fielders, so a throw must
 * start before its receiver can turn to the thrower.
 */
using static Longball.Game.Players.NOTIFY_COMMAND;
using static Longball.Game.Players.PLAYER_MOTION_TYPE;
using static Longball.Game.Sim.TBE_MSG;

namespace Longball.Game.Sim;

// The fielders in the playback of a computed turn.
public sealed partial class TBE_BOPlayer
{
    // The motion with which a running fielder will catch a throw once he has arrived.
    private PLAYER_MOTION_TYPE m_eReach;

    private void ShowFielding(TBEMessage tMsg)
    {
        switch (tMsg.eTMsg)
        {
            case eTMSG_DEF_MOVE_WAIT:
                TakeStance();
                break;
            case eTMSG_DEF_MOTION_MOVE:
                if (tMsg.eNotify == eNC_FORCEPLAY_READY)
                {
                    // While this is set, ReachForThrow does nothing and ExpectThrow does not
                    // replace it, so the fielder keeps his force play pose until the ball arrives.
                    // The start of a tag clears it.
                    m_eNCommand = eNC_FORCEPLAY_READY;
                }

                RunToPost(ePMT_DC_RUN);
                break;
            // A run of one unit or less gets no running motion: a distance of 0.8 passes
            // ePMT_NONE, a distance of 3 passes ePMT_DC_RUN. The post is taken over in both cases.
            case eTMSG_DEF_MOVE or eTMSG_DEF_MOVE_AF or eTMSG_DEF_CATCH_MOTION_MOVE
                or eTMSG_DEF_CATCHTRY_MOVE or eTMSG_DEF_CATCHTRY_GROUND_MOVE or eTMSG_DEF_OTF_CATCH_MOTION_MOVE:
                RunToPost(Vector3.Distance(Data.moveData.v3Start, Data.moveData.v3End) > 1 ? ePMT_DC_RUN : ePMT_NONE);
                break;
            case eTMSG_DEF_BLEND_MOVE or eTMSG_DEF_BLEND_SPLINE_MOVE:
                RunToPost(ePMT_DC_RUN_BLEND);
                break;
            case eTMSG_DEF_SLOW_MOVE:
                RunToPost(ePMT_DC_RUN_SLOW);
                break;
            case eTMSG_DEF_SLOW_TARGET_MOVE or eTMSG_DEF_FBMAN_POSITION:
                // Unlike RunToPost, this neither takes a role from the message nor registers the
                // fielder at a base.
                RunFromHere(ePMT_DC_RUN_SLOW);
                break;
            case eTMSG_DEF_MOVE_END or eTMSG_DEF_BLEND_MOVE_END or eTMSG_DEF_BLEND_SPLINE_MOVE_END:
                ReachPost(tMsg.eNotify);
                break;
            case eTMSG_DEF_SLOW_MOVE_END:
                PLAYER.SetPosition(Data.moveData.v3End);
                // With no last receiver, Watch gets null and the fielder simply fades into the
                // waiting motion.
                Watch(Fielding.LAST_RECVPLAYER?.GetPosition());
                break;
            case eTMSG_DEF_SLOW_TARGET_MOVE_END:
                PLAYER.SetPosition(Data.moveData.v3End);
                PLAYER.LookAt(Vector3.Zero, bSmooth: true);
                PLAYER.CrossFade(ePMT_DC_WAIT_00_C, Settling);
                break;
            case eTMSG_DEF_FBMAN_POSITION_END:
                PLAYER.SetPosition(Data.moveData.v3End);
                PLAYER.CrossFade(ePMT_DI_DEFENSE_WAIT, Settling);
                PLAYER.LookAt(Vector3.Zero, bSmooth: true);
                break;
            case eTMSG_DEF_MOVE_AF_MOTION_END:
                FacePlayer(Data.targetData.iTarget);
                break;
            case eTMSG_DEF_MOVE_STOP:
                // Only a fielder who is still shown running needs the stopping motion. Any other
                // last motion is left alone.
                if (PLAYER.LAST_MOTION is ePMT_DC_RUN or ePMT_DC_RUN_BLEND)
                {
                    Play(ePMT_DC_RUNSTOP);
                }

                break;
            case eTNSG_DEF_SLOWRUN_STOP or eTNSG_DEF_SLOWRUN_STOP_FOR_RECV:
                Watch(KOV.BALL_MANAGER.GetBallDistance(out Vector3 ball) ? ball : null);
                break;
            case eTMSG_DEF_RETURN_WAIT_TIME:
                PLAYER.LookAt(Vector3.Zero, bSmooth: true);
                break;
            // Accepts only the bases before home, since the target is cast to BASE_ROLE. With
            // another target the message passes on to the labels below.
            case eTMSG_DEF_PICKOFF_SET_POSITION when Data.targetData.iTarget is >= 0 and < (int)BASE_ROLE.eBR_HOME_BASE:
                PLAYER.SetPosition(PlayRules.Of((BASE_ROLE)Data.targetData.iTarget));
                PLAYER.LookAt(BBMath.Mound);
                break;
            case eTMSG_DEF_MOTION_MOVE_END:
                // The end point comes from motionMoveSimData here, not from moveData as for the
                // plain runs.
                PLAYER.SetPosition(Data.motionMoveSimData.v3Target);
                Play(tMsg.MOTION, force: true);
                break;
            // The three ranges here depend on the order of TBE_MSG. A kind added inside a range
            // goes to that helper, and is dropped there if the helper has no case for it, without
            // reaching ShowPitch.
            case >= eTMSG_DEF_CATCH_WAIT and <= eTMSG_DEF_CATCHTRY_GROUND_MOTION_MOVE_FIN_END:
                ShowCatch(tMsg);
                break;
            case >= eTMSG_DEF_THROW_START and <= eTMSG_DEF_RECV_FIN:
                ShowThrow(tMsg);
                break;
            case >= eTMSG_DEF_TAG_WAIT and <= eTMSG_DEF_TAG_END:
                ShowTag(tMsg);
                break;
            case eTMSG_DEF_CATCH_START_MOTION_END:
                KOV.BALL_MANAGER.DestroyAndAttachBall(PLAYER, E_ATTACH_TYPE.eAT_RECV);
                break;
            case eTMSG_DEF_WAIT or eTMSG_CAT_STAND or eTMSG_DEF_CATCH_START_MOTION or eTMSG_CAT_STEALBASE_THROW_READY
                or eTMSG_PIT_DODGE or eTMSG_PIT_DODGE_FIN or eTMSG_CAT_ITN_4BALL_STAND
                or eTMSG_MOTION_PLAY or eTMSG_DEF_MOVE_AF_MOTION:
                Play(tMsg.MOTION, force: true);
                break;
            default:
                ShowPitch(tMsg);
                break;
        }
    }

    private void ShowCatch(TBEMessage tMsg)
    {
        switch (tMsg.eTMsg)
        {
            // A wait no longer than the blend time Settling is skipped, and the fielder stays in
            // his current motion.
            case eTMSG_DEF_CATCH_WAIT when tMsg.fDur > Settling:
                PLAYER.LookAt(KOV.BALL_MANAGER.GetBallDistance(out Vector3 ball) ? ball : Vector3.Zero, bSmooth: true);
                Play(ePMT_DC_WAIT_00_C);
                break;
            case eTMSG_DEF_CATCHTRY_GROUND_MOTION_MOVE_FIN_END:
                Play(ePMT_DC_WAIT_00_C);
                break;
            case eTMSG_DEF_CATCH_WAIT_END or eTMSG_DEF_CATCH_IMT_STAND or eTMSG_DEF_CATCH_IMT or eTMSG_DEF_CATCH_RUN_END
                or eTMSG_DEF_CATCHTRY_MOTION_MOVE or eTMSG_DEF_CATCHTRY_GROUND_MOTION_MOVE:
                Reach(Data.motionMoveSimData);
                break;
            case eTMSG_DEF_CATCH:
                // Recorded even when the duration is zero, because the end of a slow run turns the
                // fielder to this player.
                Fielding.LAST_RECVPLAYER = PLAYER;
                // A duration of zero starts no new motion here, so the one already playing carries
                // on.
                if (tMsg.fDur > 0)
                {
                    Reach(Data.motionMoveSimData);
                }

                break;
            case eTMSG_DEF_CATCH_END:
                KOV.BALL_MANAGER.DestroyAndAttachBall(PLAYER, E_ATTACH_TYPE.eAT_RECV);
                break;
            case eTMSG_DEF_CATCH_END_MOTION or eTMSG_DEF_CATCHTRY_GROUND_MOTION_MOVE_FIN:
                Play(tMsg.MOTION, force: true);
                break;
            case eTMSG_DEF_CATCH_END_MOTION_END:
                PLAYER.SetPosition(Data.targetData.v3Target);
                break;
            // Only a fielder whose next motion would be the running stop is changed here. Others
            // stay as they are.
            case eTMSG_DEF_CATCH_END_WAIT when PLAYER.CalcNextMotion() == ePMT_DC_RUNSTOP:
                Play(ePMT_DC_RUNSTOP);
                break;
        }
    }

    private void ShowThrow(TBEMessage tMsg)
    {
        switch (tMsg.eTMsg)
        {
            case eTMSG_DEF_THROW_START:
                StartThrow(Data.throwData);
                break;
            case eTMSG_DEF_THROW_START_END when m_Group.GetPlayer((SIPLAYER_ROLE)Data.throwData.RoleIndex) is { } receiver:
                // This throw needs the end of a normal throw played first. The turn after the
                // throw is still worked out from the original throwing motion.
                if (Data.throwData.ePMotion == ePMT_DC_GROUNDCATCH_BACKTHROW)
                {
                    Play(ePMT_DO_THROW_NORMAL_END, force: true);
                }

                PLAYER.ThrowMotionLookAtEnd(receiver.GetPosition(), Data.throwData.ePMotion);
                break;
            case eTMSG_DEF_CREATE_THROW_BALL:
                KOV.BALL_MANAGER.Rethrow(PLAYER, Data.ballData, BALL_UPDATE_TYPE.e_BUT_TBEPLAYER);
                break;
            case eTMSG_DEF_THROW_FIN or eTMSG_DEF_THROW_FIN_MOTION:
                if (tMsg.MOTION is ePMT_P_PICKOFF1B_THROW or ePMT_P_PICKOFF2B_THROW or ePMT_P_PICKOFF3B_THROW)
                {
                    // The division by two turns motion values that lie two apart into consecutive
                    // events: an offset of 0 gives the first base event, 2 the next one and 4 the
                    // one after that.
                    KOV.TMATCH_MANAGER.OnPlayEvent(
                        PLAY_EVENT.ePE_TBO_PICKOFF_1B_THROW + (tMsg.MOTION - ePMT_P_PICKOFF1B_THROW) / 2, PLAYER);
                }

                Play(tMsg.MOTION, force: true);
                break;
            case eTMSG_DEF_NEXT_THROW_CALC:
                Relax(playIsOver: false);
                break;
            case eTMSG_DEF_RECV_START:
                ReachForThrow(tMsg.MOTION);
                break;
            case eTMSG_DEF_RECV:
                // Ends the tracking of the ball by head and glove that ExpectThrow may have set
                // up, before the catch is played.
                PLAYER.StopIK();
                // ReachForThrow plays nothing for a force play, so the fielder is still in the
                // ready pose and needs the catch that belongs to it.
                Play(PLAYER.LAST_MOTION == ePMT_DI_FORCEPLAY_READY ? ePMT_DI_FORCEPLAY_CATCH : tMsg.MOTION);
                KOV.BALL_MANAGER.DestroyAndAttachBall(PLAYER, E_ATTACH_TYPE.eAT_RECV);
                break;
        }
    }

    private void ShowTag(TBEMessage tMsg)
    {
        switch (tMsg.eTMsg)
        {
            case eTMSG_DEF_TAG_WAIT:
                PLAYER.CrossFade(ePMT_DI_BASECATCH_WAIT, Settling);
                break;
            case eTMSG_DEF_TAG_START:
                // Drops a force play or receiving order left from before, so that it cannot affect
                // the tag or a later throw.
                m_eNCommand = eNC_NONE;
                if (PLAYER.PLAYER_ROLE == SIPLAYER_ROLE.eSR_CATCHER)
                {
                    PLAYER.LookAt(PlayRules.Of(BASE_ROLE.eBR_2BASE));
                }

                Play(tMsg.MOTION);
                break;
            case eTMSG_DEF_TAG_END:
                m_eNCommand = eNC_TAG_COMPLETE;
                Play(MOTION_CONVERT.GetNext(tMsg.MOTION));
                break;
        }
    }

    /// <summary>Shows how the fielder stands before he moves.</summary>
    private void TakeStance()
    {
        // The pitcher is left as he is, and the catcher only changes his motion. The others are
        // also put at the start of their coming run.
        switch (PLAYER.PLAYER_ROLE)
        {
            case SIPLAYER_ROLE.eSR_PITCHER:
                break;
            case SIPLAYER_ROLE.eSR_CATCHER:
                Play(ePMT_C_STAND);
                break;
            default:
                PLAYER.LookAt(Vector3.Zero);
                PLAYER.SetPosition(Data.moveData.v3Start);
                Play(PLAYER.IS_INFIELDER ? ePMT_DI_DEFENSE_READY : ePMT_DO_DEFENSE_READY);
                break;
        }
    }

    /// <summary>Runs to where the fielder is needed. If that is a base, he covers it.</summary>
    private void RunToPost(PLAYER_MOTION_TYPE motion)
    {
        // Stored before the run starts, because ReachPost reads the role on arrival to tell
        // whether the fielder is a backup.
        PLAYER.PR_ROLE = m_NowMessage.TASK;
        if (PLAYER.PR_ROLE is >= PROCESS_ROLE.ePR_BASE1 and <= PROCESS_ROLE.ePR_BASE_HOME)
        {
            // The subtraction turns ePR_BASE1 into base 0, the next role into base 1 and so on, so
            // both enums must list the bases in the same order.
            Fielding.BASE_MANAGER.RegistBasePlayer((BASE_ROLE)(PLAYER.PR_ROLE - PROCESS_ROLE.ePR_BASE1), PLAYER);
        }

        Run(motion);
    }

    /// <summary>Called when the fielder has arrived. Has him reach for a throw, turn to a base or to the ball, or stop.</summary>
    private void ReachPost(NOTIFY_COMMAND order)
    {
        // Leaves everything untouched, including a catch motion waiting in m_eReach.
        if (PLAYER.StepsOnBase)
        {
            return;
        }

        PLAYER.SetPosition(Data.moveData.v3End);
        if (m_eReach != ePMT_NONE)
        {
            // A waiting catch takes precedence over an order to throw, and both come before the
            // stop of a backup and the look at the ball.
            ReachForThrow(m_eReach);
        }
        else if (order is >= eNC_DEF_MOVE_THROW_1B and <= eNC_DEF_MOVE_THROW_HOME)
        {
            // The offset from the first base order is the base number, so these orders must follow
            // the order of BASE_ROLE.
            PLAYER.LookAt(PlayRules.Of((BASE_ROLE)(order - eNC_DEF_MOVE_THROW_1B)));
        }
        else if (PLAYER.PR_ROLE is PROCESS_ROLE.ePR_BACKUP
            or >= PROCESS_ROLE.ePR_BACKUP_L and <= PROCESS_ROLE.ePR_BACKUP_OTF_2INF_R)
        {
            Play(ePMT_DC_RUNSTOP);
        }
        else if (!PLAYER.LookBall())
        {
            // Reached only when LookBall returns false. Otherwise no stopping motion is started
            // here.
            PLAYER.CrossFade(ePMT_DC_RUN_STOP, Settling);
        }
    }

    private void Watch(Vector3? place)
    {
        // TurnTo is tried only when there is a place. If it returns false, the waiting motion is
        // used as well.
        if (place is null || !PLAYER.TurnTo(place.Value))
        {
            PLAYER.CrossFade(ePMT_DC_WAIT_00_C, Settling);
        }
    }

    /// <summary>Plays a catch, or an attempt at one. If time is short, the beginning of the motion is skipped.</summary>
    private void Reach(TBE_MOTION_MOVE_SIM way)
    {
        float length = MOTION_CONVERT.GetMotionTime(PLAYER, way.ePMotion);
        // The share of the motion to skip, from 0 to 1. A motion of 1 s with 0.6 s left starts at
        // 0.4, so its end still fits. With more time than the motion needs, or with a zero
        // duration or length, it starts at the beginning.
        float skipped = m_NowMessage.fDur > 0 && length > 0 ? Maths.Clamp01(1 - m_NowMessage.fDur / length) : 0;
        PLAYER.CatchReadyMotionLookAt(way.v3Target, way.ePMotion);
        // Only the height of the ball is passed on; the sideways value is fixed at 0.
        PLAYER.POBJECT?.SetIKCatchPos(new(0, way.v3BallPos.Y));
        PLAYER.PlayAnimationForce(way.ePMotion, skipped);
        PLAYER.SetPosition(way.v3Target);
    }

    private void StartThrow(TBE_THROW toss)
    {
        // If nobody holds the role, the last thrower and receiver keep their old values and no
        // event is raised, but the throwing motion below is still played.
        if (m_Group.GetPlayer((SIPLAYER_ROLE)toss.RoleIndex)?.PLAYER is { } receiver)
        {
            (Fielding.LAST_THROWPLAYER, Fielding.LAST_RECVPLAYER) = (PLAYER, receiver);
            PLAYER.ThrowMotionLookAt(receiver.ReceivingPlace, toss.ePMotion);
            Raise(PLAY_EVENT.ePE_DPLAYER_INFO_RECV_PLAYER, receiver);
        }

        Play(toss.ePMotion, force: true);
    }

    /// <summary>
    /// Prepares the fielder to receive a throw. If he is stopping or has reached his post, he turns to the thrower and follows
    /// the ball with his eyes and glove.
    /// </summary>
    private void ExpectThrow(TBE_RECV toss)
    {
        // A fielder in another action, such as a run, is not turned, so that he keeps facing where
        // he is going.
        if (m_NowMessage.eTMsg is eTMSG_DEF_MOVE_STOP or eTMSG_DEF_MOVE_END or eTMSG_DEF_BLEND_MOVE_END)
        {
            Transform? ball = KOV.BALL_MANAGER.THROW_BALL?.Transform;
            PLAYER.SetPlayerLookIK(ball, bHead: true);
            // The glove is on the left hand, except for a fielder who throws with his left.
            PLAYER.POBJECT?.SetPlayerHandIK(ball, bLeft: !PLAYER.PLAYER_CARD.IS_LEFT_DEFENDER);
            FacePlayer(toss.RoleIndex);
        }

        if (m_eNCommand != eNC_FORCEPLAY_READY)
        {
            m_eNCommand = eNC_RECV_BALL;
        }
    }

    private void ReachForThrow(PLAYER_MOTION_TYPE motion)
    {
        // Cleared before the force play check, so that a stored catch is used up even when nothing
        // is played and cannot start again on a later arrival.
        m_eReach = ePMT_NONE;
        if (m_eNCommand == eNC_FORCEPLAY_READY)
        {
            return;
        }

        // Without a recorded thrower, the fielder keeps his direction and still plays the catch.
        if (Fielding.LAST_THROWPLAYER is { } thrower)
        {
            PLAYER.LookAt(thrower.GetPosition());
        }

        Play(motion);
    }

    private void FacePlayer(int role)
    {
        if (m_Group.GetPlayer((SIPLAYER_ROLE)role) is { } other)
        {
            PLAYER.LookAt(other.GetPosition(), bSmooth: true);
        }
    }

    /// <summary>Ends the catching motion of a fielder who does not throw the ball at once.</summary>
    private void Relax(bool playIsOver)
    {
        PLAYER_MOTION_TYPE last = PLAYER.LAST_MOTION;
        // Once the play is over, these finished catches can stay as they are. During play, they go
        // on to the next motion.
        bool settled = playIsOver && last is ePMT_DI_CATCH_NORMAL_END or ePMT_DI_CATCH_NORMALL_END or ePMT_DI_CATCH_NORMALR_END;
        // While runners are live, a relay catch leads to its end motion, which a second call then
        // leaves alone. Without runners it leads to a wait, or to a walk if the play is over.
        PLAYER_MOTION_TYPE next = last switch
        {
            ePMT_DC_RELAYCATCH_END => ePMT_NONE,
            ePMT_DC_RELAYCATCH when m_PlayInfo.ATTACK_TEAM.ATTACK_RUNNER.CalcLiveRunnerCount() > 0 => ePMT_DC_RELAYCATCH_END,
            ePMT_DC_RELAYCATCH => playIsOver ? ePMT_DC_RELAYCATCH_WALKEND : ePMT_DC_WAIT_00_C,
            _ => PLAYER.CalcNextMotion(),
        };
        if (settled || next == ePMT_NONE)
        {
            return;
        }

        // Uses the motion that is ending, so it must run before the next one replaces it.
        PLAYER.CatchMotionLookAtEnd(last);
        // The wait is blended in, while any other motion is forced to start.
        if (next == ePMT_DC_WAIT_00_C)
        {
            PLAYER.CrossFade(next, Settling);
        }
        else
        {
            Play(next, force: true);
        }
    }
}
