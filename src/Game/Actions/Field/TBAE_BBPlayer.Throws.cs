namespace Longball.Game.Actions;

// A fielder's throws, and how the receiver catches them and tags.
public sealed partial class TBAE_BBPlayer
{
    /// <summary>Throws to a team-mate. If the receiver covers no base, he stops running.</summary>
    public void InitThrow2Infielder(TBAEPlayer receiver, PLAYER_MOTION_TYPE ePMotionType, THROW_BALL_SPEED_TYPE eTBSpeedType)
    {
        var motion = ePMotionType == PLAYER_MOTION_TYPE.ePMT_NONE ? m_tPlayer.CalcThrowMotion(receiver) : ePMotionType;
        Throw(TBA_STATUS.eTBA_DEF_THROW_START, receiver, motion, eTBSpeedType);
        if (!receiver.IsBasePlayer)
        {
            receiver.TBA_PLAYER?.DEFMoveStop();
        }
    }

    public void ThrowStartMessage(TBAEPlayer receiver, PLAYER_MOTION_TYPE ePThrowMotion)
    {
        Throw(TBA_STATUS.eTBA_DEF_THROW_START, receiver, ePThrowMotion, TBAEPlayer.CalcThrowSpeed(ePThrowMotion));
        m_tPlayer.LOCKSTATE = LOCK_SATTE.eLS_THROW_LOCK;
    }

    /// <summary>Holds the ball for this time, and then throws it to the receiver.</summary>
    public void ThrowWaitMessage(TBAEPlayer receiver, PLAYER_MOTION_TYPE ePThrowMotion, float fWaitTime)
    {
        m_PlayerTeam.LAST_RECVPLAYER = receiver;
        m_tPlayer.LookAt(receiver.GetPosition(), bSmooth: true);
        PushStatus(TBA_STATUS.eTBA_DEF_THROW_WAIT, fWaitTime).Carry(
            new TBE_THROW { RoleIndex = (int)receiver.PLAYER_ROLE, ePMotion = ePThrowMotion });
    }

    /// <summary>Makes an outfielder get ready, and then throw to this team-mate.</summary>
    public void DefOutFielderThrowReady(TBAEPlayer tPlayer)
    {
        m_tPlayer.LookAt(tPlayer.GetPosition(), bSmooth: true);
        Perform(TBA_STATUS.eTBA_DEF_OF_THROWREADY, PLAYER_MOTION_TYPE.ePMT_DO_RUNCATCH_THROW_READY)
            .D.targetData.iTarget = (int)tPlayer.PLAYER_ROLE;
    }

    /// <summary>Makes the fielder decide about his throw again after a while.</summary>
    public void DefWaitThrowCalc(float fWaitTime) => PushStatus(TBA_STATUS.eTBA_DEF_WAIT_THROW_CALC, fWaitTime);

    /// <summary>Runs to a point, to carry the ball there or to take over a base.</summary>
    public void SendMoveMessage(float fDur, Vector3 v3TargetPos)
    {
        RunTo(v3TargetPos, TBA_STATUS.eTBA_DEF_MOVE, fDur);
        m_tPlayer.LOCKSTATE = LOCK_SATTE.eLS_THROW_LOCK;
    }

    /// <summary>Runs up to a base, and then steps onto it with this motion.</summary>
    public void SendMotionMoveMessage(Vector3 v3TargetPos, PLAYER_MOTION_TYPE ePMType)
    {
        var end = m_tPlayer.CalcMotionMovePosition(v3TargetPos, ePMType, out _);
        PushStatus(TBA_STATUS.eTBA_DEF_MOTION_MOVE, m_tPlayer.CalcRunTime(end), TBA_STATUS_APPLY_TYPE.eTSAT_REPLACE)
            .Carry(new TBE_MOTION_MOVE(Place, end, v3TargetPos, PROCESS_ROLE.ePR_NONE, ePMType, AI_COMMAND.eAC_NONE));
        m_tPlayer.LookAt(v3TargetPos, bSmooth: true);
        m_tPlayer.PlayAnimation(PLAYER_MOTION_TYPE.ePMT_DC_RUN);
    }

    /// <summary>Sends the fielder to his base, ready for a toss from a team-mate who runs towards it with the ball.</summary>
    public void RecvMovingThrow() =>
        SendMotionMoveMessage(PlayRules.Of(m_tPlayer.BaseRole), PLAYER_MOTION_TYPE.ePMT_DI_FORCEPLAY_READY);

    /// <summary>Makes the fielder step aside for a team-mate who takes over his base.</summary>
    public void MakeRoom(Vector3 v3TargetPos, float fDur) =>
        RunTo(v3TargetPos, TBA_STATUS.eTBA_DEF_SLOW_MOVE, fDur, PLAYER_MOTION_TYPE.ePMT_DC_RUN_SLOW);

    /// <summary>Decides what the fielder does with a throw that he has caught. At a base he may put a runner out.</summary>
    public void CalcRecv()
    {
        BASE_ROLE place = m_tPlayer.BaseRole;
        if (!m_tPlayer.IsBasePlayer)
        {
            CalcNextActionFromRecv();
        }
        else if (m_PlayerTeam.DR_RESULT is >= DTEAM_RESULT.eDR_PICK_OFF_1B and <= DTEAM_RESULT.eDR_STEAL_BASE)
        {
            if (Runners.StealBaseRecvProcessTag(m_tPlayer) is { } thief)
            {
                BaseTagStart(thief);
            }
            else
            {
                m_tPlayer.CalcThrow();
            }
        }
        else if (Runners.GetExistRunner(place) is { } runner && !Runners.CalcforceOutBase(place))
        {
            BaseTagStart(runner);
        }
        else
        {
            Runners.OnBaseJudge(m_tPlayer);
            CalcNextActionFromRecv();
        }
    }

    /// <summary>Decides what to do next with a caught throw. Some catching motions are played to their end first.</summary>
    public void CalcNextActionFromRecv()
    {
        var last = m_tPlayer.LAST_MOTION;
        bool pivots = last is PLAYER_MOTION_TYPE.ePMT_DI_DOUBLEPLAY_READY or PLAYER_MOTION_TYPE.ePMT_DI_2B_DOUBLEPLAY_READY
            or PLAYER_MOTION_TYPE.ePMT_DI_SS_DOUBLEPLAY_READY;
        bool follows = last is PLAYER_MOTION_TYPE.ePMT_DC_RELAYCATCH_READY or PLAYER_MOTION_TYPE.ePMT_DI_BASECATCH_READY_1
            or PLAYER_MOTION_TYPE.ePMT_DI_BASECATCH_READY_2 or PLAYER_MOTION_TYPE.ePMT_DI_BASECATCH_READY_3
            or PLAYER_MOTION_TYPE.ePMT_DI_FORCEPLAY_READY or PLAYER_MOTION_TYPE.ePMT_DI_FORCEPLAY_CATCH;
        if (follows || (pivots && m_tPlayer.CalcPossible2ThrowBasePlayer() != BASE_ROLE.eBR_NONE))
        {
            FinishCatch(TBA_STATUS.eTBA_DEF_RECV_END, m_tPlayer.CalcNextMotion());
        }
        else
        {
            m_tPlayer.CalcThrow();
        }
    }

    /// <summary>Tags a runner who arrives. While the runner is still far away, the fielder blocks the base.</summary>
    public void BaseTagStart(TBAEPlayer taRunner)
    {
        var motion = ChooseTag(taRunner.RUN_STATE);
        float length = TimeOf(motion);
        float spare = taRunner.CalcRunnerBaseReachTIme() - 2 * length;
        if (spare > 0)
        {
            m_tPlayer.NCommand = NOTIFY_COMMAND.eNC_TAG_BLOCK;
            PushStatus(TBA_STATUS.eTBA_DEF_TAG_WAIT, spare).Carry(new TBE_THROW { ePMotion = motion });
        }
        else
        {
            m_tPlayer.NCommand = NOTIFY_COMMAND.eNC_TAG_START;
            StartTag(motion);
        }
    }

    /// <summary>Ends the fielder's part in the play. From first base, the ball may go back to the man who threw it.</summary>
    public void RecvFinActionComplete()
    {
        m_tPlayer.LOCKSTATE = LOCK_SATTE.eLS_NONE;
        bool over = PlayInfo.OUT_COUNT >= 3;
        if (m_tPlayer.BaseRole == BASE_ROLE.eBR_1BASE && !over && m_PlayerTeam.LAST_THROWPLAYER
            is { PLAYER_ROLE: SIPLAYER_ROLE.eSR_TBMAN or SIPLAYER_ROLE.eSR_SSMAN } thrower)
        {
            Throw(
                TBA_STATUS.eTBA_DEF_CLEAR_THROW, thrower, PLAYER_MOTION_TYPE.ePMT_DC_OUT_THROW,
                THROW_BALL_SPEED_TYPE.eTBS_CATCHBALL_SPEED);
            return;
        }

        var last = m_tPlayer.LAST_MOTION;
        var motion = last != PLAYER_MOTION_TYPE.ePMT_DC_RELAYCATCH || over || m_tPlayer.IsBasePlayer ? m_tPlayer.CalcNextMotion()
            : Runners.CalcLiveRunnerCount() > 0 ? PLAYER_MOTION_TYPE.ePMT_DC_RELAYCATCH_END
            : PLAYER_MOTION_TYPE.ePMT_DC_RELAYCATCH_WALKEND;
        if (motion == PLAYER_MOTION_TYPE.ePMT_NONE)
        {
            return;
        }

        m_tPlayer.CatchMotionLookAtEnd(last);
        m_tPlayer.CatchMotionLookAtEnd(motion);
        m_tPlayer.CrossFade(motion, Settling);
        PushStatus(TBA_STATUS.eTBA_DEF_RECV_FIN).Carry(new TBE_REPOSITION { ePMotion = motion });
    }

    private static TBAEPlayInfo PlayInfo => KOV.TMATCH_MANAGER.GetCurrMatchPlayInfo()!;

    private void Throw(TBA_STATUS action, TBAEPlayer receiver, PLAYER_MOTION_TYPE motion, THROW_BALL_SPEED_TYPE speed)
    {
        m_PlayerTeam.LAST_RECVPLAYER = receiver;
        m_tPlayer.ThrowMotionLookAt(receiver.ReceivingPlace, motion);
        Perform(action, motion).Carry(
            new TBE_THROW { RoleIndex = (int)receiver.PLAYER_ROLE, ePMotion = motion, eBSpeedType = speed });
    }

    /// <summary>Releases the ball, and notifies the receiver.</summary>
    private void ThrowBall(TBE_THROW toss)
    {
        var receiver = ReceiverOf(toss);
        m_PlayerTeam.LAST_RECVPLAYER = receiver;
        m_PlayerTeam.LAST_THROWPLAYER = m_tPlayer;
        KOV.BALL_MANAGER.DestroyAllBall();
        var ball = KOV.BALL_MANAGER.CreateThrowBall(m_tPlayer);
        var type = receiver.IsBasePlayer ? THROW_TYPE.eTT_BASE : THROW_TYPE.eTT_PLAYER;
        float distance = PLAYER_AI.BuildThrowBall(ball.BBall, m_tPlayer, type, receiver, toss.eBSpeedType);
        m_tPlayer.Throw(ball);
        m_PlayerTeam.DefenderTHrowBallEvent();
        receiver.TBA_PLAYER?.ExpectThrow(
            new(
                (int)m_tPlayer.PLAYER_ROLE, distance, false, PLAYER_MOTION_TYPE.ePMT_NONE,
                ball.BBall.GetPositionFromDistance(distance).Y),
            ball.BBall.GetReachTime(distance));
    }

    private void ExpectThrow(TBE_RECV toss, float seconds)
    {
        var notice = TakeStatus(TBA_STATUS.eTBA_NOTIFY_DEF_RECV, seconds, TBA_STATUS_APPLY_TYPE.eTSAT_NORMAL);
        notice.Carry(toss);
        PushNotify(notice);
    }

    private TBAEPlayer ReceiverOf(TBE_THROW toss) => m_PlayerTeam.GetDefenceLineup((DEFENSE_ROLE)toss.RoleIndex);

    /// <summary>Starts the motion of a tag. The fielder faces his base; the catcher faces third base.</summary>
    private void StartTag(PLAYER_MOTION_TYPE motion)
    {
        bool atHome = motion == PLAYER_MOTION_TYPE.ePMT_C_TAG;
        m_tPlayer.LookAt(PlayRules.Of(atHome ? BASE_ROLE.eBR_3BASE : m_tPlayer.BaseRole), bSmooth: true);
        Perform(TBA_STATUS.eTBA_DEF_TAG_START, motion);
    }

    /// <summary>The tagging motion to the side from which the runner comes.</summary>
    private PLAYER_MOTION_TYPE ChooseTag(RUNNER_STATE runner)
    {
        if (m_tPlayer.PLAYER_ROLE == SIPLAYER_ROLE.eSR_CATCHER)
        {
            return PLAYER_MOTION_TYPE.ePMT_C_TAG;
        }

        bool returns = runner.IsGoingBack() || runner == RUNNER_STATE.eRRE_1B;
        BASE_ROLE from = returns ? runner.Goal() + 1 : runner.Goal() - 1;
        Vector3 toBase = PlayRules.Of(m_tPlayer.BaseRole) - Place;
        return BBMath.CalcRelativePositionLR(toBase, PlayRules.Of(from) - Place) == TARGET_POS_TYPE.eTPT_LEFT
            ? PLAYER_MOTION_TYPE.ePMT_DI_BASECATCH_TAGL
            : PLAYER_MOTION_TYPE.ePMT_DI_BASECATCH_TAGR;
    }
}
