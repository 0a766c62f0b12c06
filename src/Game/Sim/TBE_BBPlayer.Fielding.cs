/*
 * Sends fielders to their posts and handles what happens on arrival. After the reaction wait,
 * DefenderMoveStart chooses a task from the player's role and order, and a helper sends a timed
 * message with the start, the end and the role of the run. When it ends, OnEnterDefenseMove puts
 * the player on the end point, and ReachPost has him throw, play at his base or catch. A fielder
 * who goes for the ball is passed on to the catching methods. Points on the timeline are in
 * milliseconds, durations in seconds.
 */
using static Longball.Game.Players.PLAYER_MOTION_TYPE;
using static Longball.Game.Players.PROCESS_ROLE;
using static Longball.Game.Sim.TBE_MSG;

namespace Longball.Game.Sim;

// A fielder's runs to his post.
public sealed partial class TBE_BBPlayer
{
    /// <summary>
    /// He stays at his own place if PLAYER_AI has no target for him. The target is worked out
    /// afresh at each use.
    /// </summary>
    private Vector3 Target => PLAYER_AI.DefenceMoveStartPos(m_tPlayer, DefenseTeam, out Vector3 target) ? target : Place;

    public void DefenderMoveStart() => DefenderMoveStart(Now);

    /// <summary>Drops the fielder's pending messages, and stops him where he is.</summary>
    public void DEFMoveStop()
    {
        // Whether he runs and where he is now are settled while his messages still stand. Place is
        // then the spot where he stops.
        bool runs = IsMove(m_NowMessage.eTMsg);
        UpdatePosition(Now);
        Recorder.RemoveAllMessage(ROLE_INDEX);
        if (!runs)
        {
            return;
        }

        // A slow run ends without a stopping motion. A full run is given the time of one, and its
        // message starts and ends at the same place, so he does not slide on.
        if (m_tPlayer.LAST_MOTION == ePMT_DC_RUN_SLOW)
        {
            Send(eTNSG_DEF_SLOWRUN_STOP_FOR_RECV, Now);
        }
        else
        {
            Send(eTMSG_DEF_MOVE_STOP, Now, TimeOf(ePMT_DC_RUNSTOP)).Carry(new TBE_MOVE(Place, Place, ePR_NONE));
        }
    }

    /// <summary>Stops the fielder if he is on a run that may be interrupted.</summary>
    public void DefInfielderStop()
    {
        // Other tasks go on undisturbed, among them an outfielder's curved run to a catch and the
        // step onto a base.
        if (m_NowMessage.eTMsg is eTMSG_DEF_MOVE or eTMSG_DEF_MOVE_AF or eTMSG_DEF_CATCH_MOTION_MOVE
            or eTMSG_DEF_BLEND_MOVE or eTMSG_DEF_BLEND_SPLINE_MOVE)
        {
            DEFMoveStop();
        }
    }

    /// <summary>Stops the fielder, because another one takes over his base.</summary>
    public void DEFChangedRoleAndMoveStop()
    {
        // The stop comes first because it drops his pending messages, and would drop the notice of
        // the new role too.
        DEFMoveStop();
        m_tPlayer.PR_ROLE = ePR_NONE;
        Send(eTMSG_NOTIFY_ROLE_CHANGE, Now).Carry(new TBE_MOVE(Vector3.Zero, Vector3.Zero, ePR_NONE));
    }

    /// <summary>
    /// A fielder who is still reacting needs the rest of his wait as well: with 400 ms of it left
    /// and a run of 2 s, the answer is 2.4 s.
    /// </summary>
    public float CalcTimeToMove(float fDist) => m_tPlayer.CalcRunTime(fDist)
        + (m_NowMessage.eTMsg == eTMSG_DEF_MOVE_WAIT ? MathF.Max(m_NowMessage.End - Now, 0) * 0.001f : 0);

    /// <summary>
    /// The caller sets the duration, which need not match the player's own speed. He is then locked
    /// for a throw.
    /// </summary>
    public void SendMoveMessage(float fDur, Vector3 v3TargetPos)
    {
        Run(eTMSG_DEF_MOVE, Now, v3TargetPos, fDur);
        m_tPlayer.LOCKSTATE = LOCK_SATTE.eLS_THROW_LOCK;
    }

    public void SendMotionMoveMessage(Vector3 v3TargetPos, PLAYER_MOTION_TYPE ePMType)
    {
        // The run ends where the motion begins, and StepOntoBase covers the rest when this message
        // is over.
        Vector3 end = m_tPlayer.CalcMotionMovePosition(v3TargetPos, ePMType, out _);
        Send(eTMSG_DEF_MOTION_MOVE, Now, m_tPlayer.CalcRunTime(end)).Carry(Way(end, v3TargetPos, ePMType));
        m_tPlayer.LookAt(v3TargetPos);
    }

    public void MakeRoom(Vector3 target, float seconds) => DefenderSlowMove(eTMSG_DEF_SLOW_MOVE, Now, target);

    private void DEFWaitForReaction(int tLine)
    {
        // A base player whose run would take 0.01 s or less counts as being there. He reports it
        // now, without a reaction wait or a run.
        bool there = m_tPlayer.IsBasePlayer && m_tPlayer.PR_ROLE is >= ePR_BASE1 and <= ePR_BASE_HOME
            && m_tPlayer.CalcRunTime(Target) <= 0.01f;
        if (there)
        {
            m_tPlayer.NCommand = NOTIFY_COMMAND.eNC_DEF_BASE_REACHED;
            return;
        }

        // The end of this wait calls DefenderMoveStart, so his role and target are looked at again
        // then.
        Send(eTMSG_DEF_MOVE_WAIT, tLine, m_tPlayer.CalcDEFWaitTime()).Carry(new TBE_MOVE(Place, Vector3.Zero, m_tPlayer.PR_ROLE));
    }

    /// <summary>Starts the fielder's current task.</summary>
    private void DefenderMoveStart(int tLine)
    {
        switch (m_tPlayer.PR_ROLE)
        {
            // The cases that return have a start of their own. The rest go on to the choice of a
            // run below.
            case >= ePR_IF_CATCHTRY_BASE_1B and <= ePR_IF_CATCHTRY_COVER_3B:
                DefCatchTry(tLine);
                return;
            case ePR_DEF_WAIT:
                DefenderStartDefWait(tLine);
                return;
            case ePR_CATCH_PLAYER:
                DefMoveStartCatchPlayer(tLine);
                return;
            case ePR_DEF_DODGE_CALC when m_tPlayer.PR_NEXT_ROLE == ePR_DEF_WAIT:
                DefenderStartDefWait(tLine);
                return;
            // The dodge is over, so he takes up his next role and starts on it straight away.
            case ePR_DEF_DODGE_CALC:
                m_tPlayer.SetNextProcessRole();
                break;
        }

        if (m_tPlayer.PLAYER_ROLE == SIPLAYER_ROLE.eSR_CATCHER)
        {
            // The catcher has to get up first. His run starts when this motion ends.
            Perform(eTMSG_CAT_STAND, tLine, ePMT_C_STAND).Carry(new TBE_TARGET { ePMotion = ePMT_C_STAND });
        }
        else if (!PLAYER_AI.DefenceMoveStartPos(m_tPlayer, DefenseTeam, out Vector3 target))
        {
            DefenderStartDefWait(tLine);
        }
        else if (m_tPlayer.NCommand == NOTIFY_COMMAND.eNC_SLOW_MOVE)
        {
            DefenderSlowMove(eTMSG_DEF_SLOW_MOVE, tLine, target);
        }
        else if (m_tPlayer.IS_INFIELDER)
        {
            // An infielder runs straight, an outfielder on a curve, and both report through
            // ReachPost when they arrive.
            DefenderBlendMove(eTMSG_DEF_BLEND_MOVE, tLine, target);
        }
        else
        {
            DefenderBlendSplineMove(tLine, target);
        }
    }

    /// <summary>
    /// He is put on his base without a run, so his place changes as soon as this is called.
    /// </summary>
    private void DefenderPickOffSetPosition(int tLine)
    {
        Send(eTMSG_DEF_PICKOFF_SET_POSITION, tLine).Carry(new TBE_TARGET { iTarget = (int)m_tPlayer.BaseRole });
        m_tPlayer.SetPosition(PlayRules.Of(m_tPlayer.BaseRole));
    }

    /// <summary>Makes the pitcher dodge if the ball comes at him. Otherwise he reacts as the other fielders do.</summary>
    private void DEFPithcerDodgeCalc(int tLine)
    {
        const float close = 2;
        const float overhead = 2.5f;
        // The ball must pass within 2 of him and no higher than 2.5. One that passes 1.5 away at a
        // height of 3 goes over his head, and he reacts like the others.
        if (HitBall is { } ball && Vector3.Distance(Place, BBMath.GetFirstNearestPosition(ball, Place, out float time)) < close
            && ball.GetPosition(time).Y is var height && height <= overhead)
        {
            PitcherDodge(tLine, time, height);
        }
        else
        {
            DEFWaitForReaction(tLine);
        }
    }

    private void OnEnterDefenseMove(TBEMessage tMsg)
    {
        switch (tMsg.eTMsg)
        {
            case eTMSG_DEF_MOVE_WAIT_END:
                DefenderMoveStart(tMsg.tLine);
                break;
            // He is set on the exact end point before ReachPost, which uses his place for the
            // messages that follow.
            case eTMSG_DEF_MOVE_END or eTMSG_DEF_BLEND_MOVE_END or eTMSG_DEF_BLEND_SPLINE_MOVE_END:
                m_tPlayer.SetPosition(tMsg.D.moveData.v3End);
                ReachPost();
                break;
            // A slow run changes his place and nothing else: no arrival is reported, and no play
            // follows.
            case eTMSG_DEF_SLOW_MOVE_END or eTMSG_DEF_SLOW_TARGET_MOVE_END:
                m_tPlayer.SetPosition(tMsg.D.moveData.v3End);
                break;
            case eTMSG_DEF_MOVE_AF_END:
                m_tPlayer.SetPosition(tMsg.D.motionMoveSimData.v3Target);
                // He stops with a motion if the message was marked for it. Otherwise he is left at
                // the target.
                if (tMsg.eNotify == NOTIFY_COMMAND.eNC_DEF_MOVE_STOP)
                {
                    PullUp(tMsg.tLine, tMsg.D.motionMoveSimData.ePMotion);
                }

                break;
            case eTMSG_DEF_MOVE_AF_MOTION_END:
                m_tPlayer.SetPosition(tMsg.D.targetData.v3Target);
                break;
            case eTMSG_DEF_MOTION_MOVE_END:
                StepOntoBase(tMsg);
                break;
            // An outfielder who was stopped looks on for half a second, then goes back to his
            // usual position at a slow run. An infielder stays where he stopped.
            case eTMSG_DEF_MOVE_STOP_END when !m_tPlayer.IS_INFIELDER:
                Send(eTMSG_DEF_RETURN_WAIT_TIME, tMsg.tLine, 0.5f);
                break;
            case eTMSG_DEF_RETURN_WAIT_TIME_END:
                DefenderSlowMove(eTMSG_DEF_SLOW_TARGET_MOVE, tMsg.tLine, TBAETeam.GetDefencePosition(m_tPlayer.PLAYER_ROLE));
                break;
            case eTMSG_DEF_FBMAN_POSITION_WAIT_END:
                LeaveFirstBase();
                break;
            // He turns to face the origin once he has left the base.
            case eTMSG_DEF_FBMAN_POSITION_END:
                m_tPlayer.SetPosition(tMsg.D.moveData.v3End);
                m_tPlayer.LookAt(Vector3.Zero);
                break;
            // The catcher is on his feet and runs to where he is needed now, which may have
            // changed while he got up.
            case eTMSG_CAT_STAND_END:
                Run(eTMSG_DEF_MOVE, tMsg.tLine, Target, m_tPlayer.CalcRunTime(Target));
                break;
        }
    }

    /// <summary>Sends the first baseman, who has held the runner, off his base after 0.3 seconds.</summary>
    public void DEFFBManDefencePosition_Wait() =>
        Send(eTMSG_DEF_FBMAN_POSITION_WAIT, Now, 0.3f)
            .Carry(new TBE_TARGET { ePMotion = m_tPlayer.LAST_MOTION, v3Target = Place });

    /// <summary>
    /// Null when there is no current match or no hit ball in it. Callers have to handle that.
    /// </summary>
    private static BBHitBall? HitBall => Match.CURR_MATCH?.RetriveParameterObject(IPARAM_TYPE.eIPT_TBE_HITBALL) as BBHitBall;

    private void LeaveFirstBase()
    {
        // The place is worked out when the wait is over, not when it was started.
        Vector3 target = m_tPlayer.CalcFBManDefencePosition(out float seconds);
        Run(eTMSG_DEF_FBMAN_POSITION, Now, target, seconds);
    }

    private void PitcherDodge(int tLine, float arrival, float height)
    {
        PLAYER_MOTION_TYPE motion = height > 1 ? ePMT_P_DODGE_HIGHBALL : ePMT_P_DODGE_LOWBALL;
        // The dodge should be complete as the ball arrives: with 0.6 s to go and a motion of 0.4 s
        // he waits 0.2 s. With a motion of 0.8 s the wait would be negative, so he starts at once.
        float wait = arrival - TimeOf(motion);
        TBEMessage start = wait < 0
            ? Perform(eTMSG_PIT_DODGE, tLine, motion)
            : Send(eTMSG_PIT_DODGE_WAIT, tLine, wait);
        start.Carry(new TBE_TARGET { ePMotion = motion });
    }

    /// <summary>Has the fielder watch the play. A pitcher points at a high infield fly.</summary>
    private void DefenderStartDefWait(int tLine)
    {
        const float high = 15;
        // The pitcher points if an infielder is to catch a fly that rises to 15 or more. Without a
        // ball the comparison is false, and he waits like the others.
        bool shows = m_tPlayer.IsPitching
            && DefenseTeam is { BallResult: BALL_RESULT.eBR_FLY_RESULT, CatchPlayer.IS_INFIELDER: true }
            && HitBall?.GetFirstMaxBoudPosition() >= high;
        PLAYER_MOTION_TYPE motion = shows
            ? ePMT_P_FLYBALL_SIGN
            : m_tPlayer.IS_INFIELDER ? ePMT_DI_DEFENSE_END : ePMT_DO_DEFENSE_END;
        // The sign begins 100 ms later than a plain wait would.
        Send(shows ? eTMSG_MOTION_PLAY : eTMSG_DEF_WAIT, shows ? tLine + 100 : tLine, TimeOf(motion))
            .Carry(new TBE_TARGET { ePMotion = motion });
    }

    /// <summary>Stops the fielder, who then turns to the one who catches the ball.</summary>
    private void PullUp(int tLine, PLAYER_MOTION_TYPE motion)
    {
        // With nobody assigned to the catch, eSR_NONE is carried in place of a fielder.
        int catcher = (int)(DefenseTeam.CatchPlayer?.PLAYER_ROLE ?? SIPLAYER_ROLE.eSR_NONE);
        Send(eTMSG_DEF_MOVE_AF_MOTION, tLine, TimeOf(motion))
            .Carry(new TBE_TARGET(catcher, motion, false, m_tPlayer.GetAnimationReposition(motion)));
    }

    /// <summary>
    /// The start and the role are taken from the player as he is now, so a new role has to be set
    /// before the call.
    /// </summary>
    private void Run(TBE_MSG kind, int tLine, Vector3 target, float seconds)
    {
        Send(kind, tLine, seconds).Carry(new TBE_MOVE(Place, target, m_tPlayer.PR_ROLE));
        m_tPlayer.LookAt(target);
        m_tPlayer.PlayAnimationAI(ePMT_DC_RUN);
    }

    private void DefenderSlowMove(TBE_MSG kind, int tLine, Vector3 target)
    {
        Send(kind, tLine, TBAEPlayer.CalcSlowRunTime(Vector3.Distance(Place, target)))
            .Carry(new TBE_MOVE(Place, target, m_tPlayer.PR_ROLE));
        m_tPlayer.LookAt(target);
        m_tPlayer.PlayAnimationAI(ePMT_DC_RUN_SLOW);
    }

    /// <summary>Runs to a point. In the playback, the running motion fades out over the last quarter of the way.</summary>
    private void DefenderBlendMove(TBE_MSG kind, int tLine, Vector3 target)
    {
        // Unlike the other runs, this one does not turn him towards the target; the curved run
        // does so itself before it comes here.
        var way = new TBE_BLEND_MOVE();
        way.BuildMinMaxData(Place, target, m_tPlayer.PR_ROLE);
        Send(kind, tLine, m_tPlayer.CalcRunTime(target)).Carry(way);
        m_tPlayer.PlayAnimationAI(ePMT_DC_RUN);
    }

    /// <summary>Runs in a curve to a point, since an outfielder does not turn on the spot.</summary>
    private void DefenderBlendSplineMove(int tLine, Vector3 target)
    {
        var (bend, left) = m_tPlayer.CalcBend(target);
        // The curve goes out before the run and for the same time. The run takes as long as
        // CalcRunTime gives for the target, with nothing added for the bend.
        Send(eTMSG_BUILD_MOVE_SPLINE, tLine).Carry(new TBE_ROUND_MOVE(Place, target, 0, bend, left));
        m_tPlayer.LookAt(target);
        DefenderBlendMove(eTMSG_DEF_BLEND_SPLINE_MOVE, tLine, target);
    }

    /// <summary>
    /// The end is where the run stops and the target is where the motion after it leads. The two
    /// are the same if no way is left to cover.
    /// </summary>
    private TBE_MOTION_MOVE_SIM Way(Vector3 end, Vector3 target, PLAYER_MOTION_TYPE motion) =>
        new(Place, end, target, DefenseTeam.BALL_CATCH_POS, m_tPlayer.PR_ROLE, motion, DefenseTeam.AICOMMAND);

    /// <summary>Has a fielder who has arrived throw the ball, make a play at his base, or catch the ball.</summary>
    private void ReachPost()
    {
        // An order to throw comes before his role. The base is counted from the first throw order,
        // so the orders must keep the order of BASE_ROLE.
        NOTIFY_COMMAND order = m_tPlayer.NCommand;
        if (order is >= NOTIFY_COMMAND.eNC_DEF_MOVE_THROW_1B and <= NOTIFY_COMMAND.eNC_DEF_MOVE_THROW_HOME)
        {
            m_tPlayer.InitThrow2BaseWithToss((BASE_ROLE)(order - NOTIFY_COMMAND.eNC_DEF_MOVE_THROW_1B));
        }
        else if (m_tPlayer.PR_ROLE is >= ePR_BASE1 and <= ePR_BASE_HOME)
        {
            // He counts as being on the base with or without the ball, but the play needs the ball
            // in his hand.
            m_tPlayer.NCommand = NOTIFY_COMMAND.eNC_DEF_BASE_REACHED;
            if (m_tPlayer.IsBallAttached)
            {
                PlayAtBase();
            }
        }
        else if (m_tPlayer.PR_ROLE == ePR_CATCH_PLAYER && !OnlyFollows)
        {
            // The catch lasts until the ball is due, or no time at all if it is late. His role is
            // then cleared, as the catching messages now carry him on.
            Send(eTMSG_DEF_CATCH, Now, UntilCatch(Now)).Carry(new TBE_MOVE(Place, Place, ePR_NONE));
            m_tPlayer.PR_ROLE = ePR_NONE;
            m_tPlayer.NCommand = NOTIFY_COMMAND.eNC_DEF_REACHED;
        }
    }

    /// <summary>Steps onto the base. The fielder has arrived as soon as the motion has put his foot down.</summary>
    private void StepOntoBase(TBEMessage tMsg)
    {
        var (_, _, target, _, _, motion, _) = tMsg.D.motionMoveSimData;
        // The foot is down after this part of the motion. With a motion of 1 s, he has arrived
        // after 0.16 s in a slow force-out, and after the full second when he gets ready for a
        // force play.
        float share = motion switch
        {
            ePMT_DI_FORCEOUT_SLOW => 0.16f,
            ePMT_DI_FORCEPLAY_READY => 1,
            _ => 0.08f,
        };
        m_tPlayer.SetPosition(target);
        m_tPlayer.PlayAnimationAI(motion);
        // The end of a move is sent directly, so the arrival takes the same path through ReachPost
        // as a run. Both points are the target, since that end sets his place again.
        Send(eTMSG_DEF_MOVE_END, tMsg.After(share * TimeOf(motion))).Carry(new TBE_MOVE(target, target, m_tPlayer.PR_ROLE));
    }
}
