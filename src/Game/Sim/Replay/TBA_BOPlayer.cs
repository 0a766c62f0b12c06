/*
 * Replays one player's recorded actions on a figure, one status at a time. ShowMessage closes the
 * status held in m_TBAStatus, copies the next one over it and opens that, and Update then carries
 * the figure along it in every frame. Some effects belong to the opening of an action, such as
 * placing the figure and starting its motion; others, such as taking a received ball, wait for its
 * close. Initialize must come before any action, and Join before one that faces another player.
 */
using static Longball.Game.Actions.TBA_STATUS;
using static Longball.Game.Players.PLAYER_MOTION_TYPE;

namespace Longball.Game.Sim;

/// <summary>
/// Shows the recorded actions of one player on a figure: where it stands and looks, its motions, and the balls that it throws,
/// hits and catches. Pooled; the replay owns it.
/// </summary>
public sealed class TBA_BOPlayer : ShownPlayer
{
    // Seconds. Shorter moves and waits for a ball get no animation of their own.
    private const float Noticeable = 0.1f;

    /// <summary>
    /// Holds a copy instead of the popped status itself, because TMatchReplayer pushes that object
    /// to the cache right after showing it.
    /// </summary>
    private readonly TBAStatus m_TBAStatus = new();
    private TBAPlayer m_Others = null!;
    /// <summary>
    /// Kept from eTBA_DEF_THROW_START to eTBA_DEF_THROW_FIN, which has to look at the same point
    /// but reads no role from its own data.
    /// </summary>
    private Vector3 m_Receiver;

    /// <summary>
    /// Relies on the order of SIPLAYER_ROLE, in which the fielders come before the batter and the
    /// runners.
    /// </summary>
    private bool IsFielder => PLAYER.PLAYER_ROLE < SIPLAYER_ROLE.eSR_BATTER;

    public override void Initialize(TBAEPlayer tPlayer)
    {
        base.Initialize(tPlayer);
        // The object is pooled, and the first ShowMessage closes whatever status it finds. Without
        // this reset it would close the last action of an earlier replay on the new figure.
        m_TBAStatus.m_eStatus = eTBA_NONE;
    }

    public void Join(TBAPlayer others) => m_Others = others;

    public override void Destroy()
    {
        base.Destroy();
        m_Others = null!;
    }

    /// <summary>Ends the current action and begins the next.</summary>
    public void ShowMessage(TBAStatus status)
    {
        // Must run before Copy, because closing an action reads its data from m_TBAStatus.
        OnLeaveShowMessage();
        m_TBAStatus.Copy(status);
        OnEnterShowMessage();
    }

    public override void Update(float fActionTime)
    {
        float length = m_TBAStatus.DURATION;
        // Passes the elapsed share of the action: with a start at 12.0 s and a duration of 0.5 s,
        // time 12.2 gives 0.4. The clamp holds the figure at the end until the next action comes,
        // and a duration of zero puts it there at once.
        PLAYER.Follow(m_TBAStatus, length > 0 ? Maths.Clamp01((fActionTime - m_TBAStatus.m_fStartTime) / length) : 1);
    }

    private void OnEnterShowMessage()
    {
        TBE_DATA data = m_TBAStatus.D;
        switch (m_TBAStatus.m_eStatus)
        {
            case eTBA_DEF_MOTION_MOVE or eTBA_DEF_MOVE or eTBA_DEF_CATCH_MOTION_MOVE or eTBA_DEF_CATCHTRY_MOVE
                or eTBA_DEF_CATCHTRY_GROUND_MOVE or eTBA_DEF_CATCHTRY_SLIDING_MOVE or eTBA_DEF_CATCHTRY_MOTION_MOVE:
                Run(ePMT_DC_RUN);
                break;
            case eTBA_DEF_OTF_CATCH_MOTION_MOVE:
                Run(ePMT_DC_RUN);
                // Keeps a curve that already begins at this start, such as one laid by an earlier
                // eTBA_BUILD_MOVE_SPLINE. With no curve at all the comparison is also true, so one
                // is built.
                if (PLAYER.B4SPLINE?.P0 != data.moveData.v3Start)
                {
                    BuildCurve(new(data.moveData.v3Start, data.moveData.v3End, 1, 1, bLeft: true));
                }

                break;
            case eTBA_DEF_SLOW_MOVE or eTBA_DEF_FBMAN_POSITION:
                Run(ePMT_DC_RUN_SLOW);
                break;
            case eTBA_DEF_WALK_MOVE or eTBA_WALK:
                Run(ePMT_DC_WALK_1);
                break;
            case eTBA_DEF_BLEND_RUN or eTBA_DEF_BLEND_SPLINE_RUN or eTBA_DEF_CATCHTRY_MOVE_WAIT:
                Run(ePMT_DC_RUN_BLEND);
                break;
            case eTBA_BATTER_BASERUN or eTBA_BASE_RUN or eTBA_BASE_RUN_ROUND or eTBA_BASE_RUN_FLY_LEAD or eTBA_LEAD_RETURN:
                Run(ePMT_R_RUN);
                break;
            case eTBA_BATTER_ROUND_BASERUN:
                Run(ePMT_R_RUN);
                BuildCurve(data.roundMove);
                break;
            case eTBA_BUILD_MOVE_SPLINE:
                BuildCurve(data.roundMove);
                break;
            case eTBA_BATTER_HOMERUN_RUN or eTBA_BATTER_HOMERUN_RUN2 or eTBA_BATTER_HOMERUN_RUN3 or eTBA_LEAD_SLOW_RETURN:
                Run(ePMT_R_RUN_SLOW);
                break;
            case eTBA_SLOW_RUN:
                Run(IsFielder ? ePMT_DC_RUN_SLOW : ePMT_R_RUN_SLOW);
                break;

            case eTBA_SET_POSITION:
                TakePlace(data.repos);
                break;
            case eTBA_BASE_SLIDING or eTBA_RUNNER_OUT_BASE_SLIDING or eTBA_LEAD_RETURN_END or eTBA_LEAD_SLOW_RETURN_END:
                PLAYER.SetPosition(data.repos.v3Pos);
                Play(data.repos.ePMotion);
                break;
            case eTBA_DIRECTOR_SET_POSITION:
                PLAYER.SetPosition(data.repos.v3Pos);
                // If this motion was the last one played, only the position changes.
                if (data.repos.ePMotion != PLAYER.LAST_MOTION)
                {
                    Play(data.repos.ePMotion);
                }

                break;
            case eTBA_DEF_MOVE_END:
                // Turns before moving, since a figure that already stands on v3Target has no
                // direction left to look in.
                PLAYER.LookAt(data.motionMoveData.v3Target);
                PLAYER.SetPosition(data.motionMoveData.v3Target);
                Play(data.motionMoveData.ePMotion);
                break;
            case eTBA_BATTER_HOMERUN_RUN_END when m_TBAStatus.eDType == TBE_DATA_TYPE.eTDT_SETINFO:
                PLAYER.SetPosition(data.tbSetInfo.v3Pos);
                PLAYER.LookAt(data.tbSetInfo.v3Forward);
                Play(data.tbSetInfo.ePMotion);
                break;
            case eTBA_BASE_RUN_CAST or eTBA_LEAD_RETURN_CAST or eTBA_LEAD_RESET:
                PLAYER.SetPosition(data.targetData.v3Target);
                Play(data.targetData.ePMotion);
                break;

            case eTBA_DEF_CATCH_WAIT or eTBA_DEF_LINEDRIVE_CATCH_WAIT:
                PLAYER.SetPosition(data.motionMoveData.v3End);
                if (m_TBAStatus.DURATION > Noticeable)
                {
                    Play(ePMT_DC_WAIT_00_C);
                }

                break;
            case eTBA_DEF_RECV:
                PLAYER.SetPosition(data.motionMoveData.v3Start);
                // The ball goes to the hand when this action is closed, so the motion has to
                // finish at that moment.
                PlayEnd(data.motionMoveData.ePMotion);
                break;
            case eTBA_DEF_CATCH_IMT or eTBA_DEF_CATCH:
                Reach(data.motionMoveData);
                break;
            case eTBA_DEF_CATCH_END_MOTION or eTBA_DEF_CATCH_END_REDUCE:
                KOV.BALL_MANAGER.DestroyAndAttachBall(PLAYER, E_ATTACH_TYPE.eAT_NORMAL_CATCH);
                Play(data.repos.ePMotion);
                break;
            case eTBA_DEF_THROW_START:
                m_Receiver = PlaceOf(data.throwData.RoleIndex);
                PLAYER.ThrowMotionLookAt(m_Receiver, data.throwData.ePMotion);
                Play(data.throwData.ePMotion);
                break;
            case eTBA_DEF_THROW_FIN:
                // Uses the motion that was played last, so it must come before the finishing
                // motion is started.
                PLAYER.ThrowMotionLookAtEnd(m_Receiver, PLAYER.LAST_MOTION);
                Play(data.targetData.ePMotion);
                break;
            case eTBA_RUNNER_WAIT when data.repos.ePMotion != ePMT_NONE:
                PLAYER.CrossFade(data.repos.ePMotion, Settling);
                break;

            case eTBA_BATTER_WAIT:
                Play(ePMT_B_WAIT);
                break;
            case eTBA_BATTER_READY when PLAYER.LAST_MOTION != ePMT_B_BUNT_START:
                // Stretches or squeezes the motion to last ZTIME: a motion of 0.9 s with a ZTIME
                // of 0.45 s plays at rate 2.
                PLAYER.PlayAnimationRate(ePMT_B_READY, MOTION_CONVERT.GetMotionTime(PLAYER, ePMT_B_READY) / KOV.TB_PARAM.ZTIME);
                break;
            case eTBA_HIT_START:
                PLAYER.StopIK();
                PLAYER.PlayAnimationForce(ePMT_B_HIT_BLEND);
                break;
            case eTBA_HIT_SWING:
                PLAYER.StopIK();
                PLAYER.PlayAnimationForce(data.motionMoveData.ePMotion);
                break;
            case eTBA_BUNT_START:
                Play(ePMT_B_BUNT_START);
                break;
            case eTBA_BUNT_CANCEL or eTBA_BUNT_MODE_CANCEL:
                Play(ePMT_B_BUNT_CANCEL);
                break;
            case eTBA_BUNT_HIT_START:
                Play(ePMT_B_BUNT_HIT);
                break;

            case eTBA_PIT_TBPARAM:
                // Fills the shared KOV.TB_PARAM, which the pitch and the batter's ready motion
                // read, so this status has to be shown before theirs.
                KOV.TB_PARAM.CalcThrowFromMsg(PLAYER, data.tbParam);
                break;
            case eTBA_PIT_THROW:
                KOV.BALL_MANAGER.DestroyAllBall();
                // This update type makes TMatchReplayer.UpdateReplayEngine step the pitch itself
                // in every frame; the balls thrown or hit later get e_BUT_NORMAL and are not
                // stepped there.
                KOV.BALL_MANAGER.CreatePitcherThrowBall().Initialize(KOV.TB_PARAM, BALL_UPDATE_TYPE.e_BUT_TBAPLAYER);
                Play(ePMT_P_THROW_END1);
                break;
            case eTBA_CREATE_THROWBALL:
                KOV.BALL_MANAGER.Rethrow(PLAYER, data.ballData, BALL_UPDATE_TYPE.e_BUT_NORMAL);
                break;
            case eTBA_CREATE_HITBALL:
                KOV.BALL_MANAGER.Rehit(data.ballData, BALL_UPDATE_TYPE.e_BUT_NORMAL);
                break;
            case eTBA_CAT_CATCH_READY:
                Play(ePMT_C_CATCH_READY_5);
                break;
            case eTBA_CAT_STAND:
                Play(ePMT_C_STAND);
                break;

            // The player only waits: the motion begins later.
            case eTBA_DEF_THROW_WAIT or eTBA_DEF_TAG_WAIT or eTBA_DEF_RECV_CALC or eTBA_DEF_RECV_MOTION or eTBA_PIT_DODGE_WAIT
                or eTBA_CAT_4BALL_WAIT or eTBA_CAT_CATCH_WAIT or eTBA_CAT_BLENDTREE_STATUS:
                break;
            // Also reached by the guarded cases above when their condition fails, for example a
            // runner's wait without a motion in repos. Play ignores ePMT_NONE.
            default:
                Play(m_TBAStatus.MOTION);
                break;
        }
    }

    /// <summary>
    /// Runs only when the player's next action arrives, so the last action of a recording is not
    /// closed. A status without a case here needs nothing at its end.
    /// </summary>
    private void OnLeaveShowMessage()
    {
        TBE_DATA data = m_TBAStatus.D;
        switch (m_TBAStatus.m_eStatus)
        {
            case eTBA_DEF_SLOWRUN_STOP:
                Play(ePMT_DC_WAIT_00_C);
                break;
            // Opening this status starts nothing; its duration is the delay before the player
            // turns to the other one and begins to receive.
            case eTBA_DEF_RECV_MOTION:
                PLAYER.LookAt(PlaceOf(data.recvData.RoleIndex));
                Play(data.recvData.ePMotion);
                break;
            case eTBA_DEF_RECV when KOV.BALL_MANAGER.THROW_BALL is not null:
                KOV.BALL_MANAGER.DestroyAndAttachBall(PLAYER, E_ATTACH_TYPE.eAT_RECV);
                break;
            case eTBA_DEF_FBMAN_POSITION:
                // The next action can arrive before a frame has shown the full distance, so the
                // end position is set outright.
                PLAYER.SetPosition(data.moveData.v3End);
                PLAYER.CrossFade(ePMT_DI_DEFENSE_WAIT, Settling);
                PLAYER.LookAt(Vector3.Zero, bSmooth: true);
                break;
            case eTBA_HIT_SWING:
                // TakePlace shows the bat again when a batting player is placed for a new replay.
                PLAYER.POBJECT?.ActiveEquip(ATTACH_EQUIP.eAE_BAT, false);
                break;
            case eTBA_CAT_BLENDTREE_STATUS:
                PLAYER.CatcherCatchMotion();
                KOV.BALL_MANAGER.DestroyAndAttachBall(PLAYER, E_ATTACH_TYPE.eAT_PTHROW_CATCHER_CATCH);
                break;
            case eTBA_CAT_CATCH_READY_WAIT:
                Play(ePMT_C_CATCH_WAIT_5);
                break;
            // Other sliding motions simply continue into the next action.
            case eTBA_RUNNER_OUT_BASE_SLIDING when data.repos.ePMotion == ePMT_R_SLIDING_2:
                Play(ePMT_R_SLIDING_2_OUT);
                break;
        }
    }

    /// <summary>
    /// Starts a straight move; Update covers the distance. A move of 0.08 s still shifts the figure
    /// but keeps the motion it had.
    /// </summary>
    private void Run(PLAYER_MOTION_TYPE motion)
    {
        var (start, end, _) = m_TBAStatus.D.moveData;
        PLAYER.SetPosition(start);
        PLAYER.LookAt(end);
        if (m_TBAStatus.DURATION > Noticeable)
        {
            Play(motion);
        }
    }

    /// <summary>Puts the figure where the player stood when the recording began.</summary>
    private void TakePlace(TBE_REPOSITION place)
    {
        PLAYER.SetPosition(place.v3Pos);
        if (PLAYER.IsBatting)
        {
            PLAYER.POBJECT?.ActiveEquip(ATTACH_EQUIP.eAE_BAT, true);
        }

        // Needs the new position, from which the direction is taken. The runner on second faces
        // first base, the runner on third faces second, and all roles not named here face the
        // origin.
        PLAYER.LookAt(PLAYER.PLAYER_ROLE switch
        {
            SIPLAYER_ROLE.eSR_BATTER => BBMath.Mound,
            SIPLAYER_ROLE.eSR_2ST_RUNNER => PlayRules.Of(BASE_ROLE.eBR_1BASE),
            SIPLAYER_ROLE.eSR_3ST_RUNNER => PlayRules.Of(BASE_ROLE.eBR_2BASE),
            _ => Vector3.Zero,
        });
        if (place.ePMotion != ePMT_NONE)
        {
            PLAYER.LastSampleAnimation(place.ePMotion);
        }
    }

    /// <summary>Plays the motion that ends with the ball in the glove.</summary>
    private void Reach(TBE_MOTION_MOVE way)
    {
        PLAYER.SetPosition(way.v3Start);
        PLAYER.CatchReadyMotionLookAt(way.v3Target, way.ePMotion);
        PLAYER.POBJECT?.SetIKCatchPos(new(0, PLAYER.PLAYER_TEAM.BALL_CATCH_Y));
        PlayEnd(way.ePMotion);
    }

    /// <summary>Skips the beginning of a motion that is longer than the action, so that both end together.</summary>
    private void PlayEnd(PLAYER_MOTION_TYPE motion)
    {
        float length = MOTION_CONVERT.GetMotionTime(PLAYER, motion);
        // The second argument is the share of the motion to skip. A motion of 1.2 s in an action
        // of 0.3 s starts at 0.75, which leaves just 0.3 s. If the action is as long as the motion
        // or longer, it plays from its beginning, as does a motion without length.
        PLAYER.PlayAnimationForce(motion, length > 0 ? Maths.Clamp01(1 - m_TBAStatus.DURATION / length) : 0);
    }

    /// <summary>
    /// Gives the position at the moment of the call, not a recorded one. A role that nobody holds,
    /// or an index outside the list, gives the origin.
    /// </summary>
    private Vector3 PlaceOf(int role) => m_Others.GetPlayer((SIPLAYER_ROLE)role)?.PLAYER.GetPosition() ?? Vector3.Zero;
}
