using static Longball.Game.Players.PLAYER_MOTION_TYPE;
using static Longball.Game.Sim.TBE_MSG;

namespace Longball.Game.Sim;

// A fielder's throws, and how he receives throws and tags runners.
public sealed partial class TBE_BBPlayer
{
    private static BBThrowBall ThrowBall =>
        (BBThrowBall)Match.CURR_MATCH!.RetriveParameterObject(IPARAM_TYPE.eIPT_TBE_THROWBALL)!;

    public void ThrowStartMessage(TBAEPlayer receiver, PLAYER_MOTION_TYPE ePThrowMotion)
    {
        Throw(eTMSG_DEF_THROW_START, TimeOf(ePThrowMotion), receiver, ePThrowMotion, TBAEPlayer.CalcThrowSpeed(ePThrowMotion));
        m_tPlayer.LOCKSTATE = LOCK_SATTE.eLS_THROW_LOCK;
    }

    /// <summary>Holds the ball for the given time, then throws it.</summary>
    public void ThrowWaitMessage(TBAEPlayer receiver, PLAYER_MOTION_TYPE ePThrowMotion, float fWaitTime) =>
        Throw(eTMSG_DEF_THROW_WAIT, fWaitTime, receiver, ePThrowMotion, THROW_BALL_SPEED_TYPE.eTBS_NORMAL);

    /// <summary>Throws to a team-mate, who stops running if he covers no base.</summary>
    public void InitThrow2Infielder(TBAEPlayer receiver, PLAYER_MOTION_TYPE ePMotionType, THROW_BALL_SPEED_TYPE eTBSpeedType)
    {
        PLAYER_MOTION_TYPE motion = ePMotionType == ePMT_NONE ? m_tPlayer.CalcThrowMotion(receiver) : ePMotionType;
        Throw(eTMSG_DEF_THROW_START, TimeOf(motion), receiver, motion, eTBSpeedType);
        if (!receiver.IsBasePlayer)
        {
            receiver.TBE_PLAYER?.DEFMoveStop();
        }
    }

    /// <summary>Throws with an outfielder's motion.</summary>
    public void DefOutFielderThrowReady(TBAEPlayer tPlayer) =>
        InitThrow2Infielder(tPlayer, ePMT_DO_RUNCATCH_THROW, THROW_BALL_SPEED_TYPE.eTBS_NORMAL);

    public void DefWaitThrowCalc(float fWaitTime) => Send(eTMSG_DEF_NEXT_THROW_CALC, Now, fWaitTime);

    public void RecvMovingThrow()
    {
        UpdatePosition(Now);
        Recorder.RemoveAllMessage(ROLE_INDEX);
        m_tPlayer.NCommand = NOTIFY_COMMAND.eNC_FORCEPLAY_READY;
        SendMotionMoveMessage(PlayRules.Of(m_tPlayer.BaseRole), ePMT_DI_FORCEPLAY_READY);
    }

    /// <summary>Has the catcher get up to throw out a runner who steals.</summary>
    public void CatcherStealbaseThrow()
    {
        if (m_tPlayer.IsUpForThrow)
        {
            Send(eTMSG_CAT_STEALBASE_THROW_READY, Now, 0.01f).Carry(new TBE_TARGET { ePMotion = ePMT_C_PITCHOUT_END });
            return;
        }

        const PLAYER_MOTION_TYPE up = ePMT_C_STEEL_STAND;
        float seconds = TimeOf(up) / m_tPlayer.CalcStandUpRate();
        Send(eTMSG_CAT_STEALBASE_THROW_READY, Now + (int)(seconds * 1000)).Carry(new TBE_TARGET { ePMotion = up });
    }

    /// <summary>Starts to tag a runner. While the runner is still on his way, blocks the base.</summary>
    public void BaseTagStart(TBAEPlayer taRunner)
    {
        PLAYER_MOTION_TYPE motion = ChooseTag(taRunner);
        m_tPlayer.NCommand = NOTIFY_COMMAND.eNC_TAG_START;
        Send(eTMSG_DEF_TAG_START, Now, TimeOf(motion)).Carry(new TBE_THROW { ePMotion = motion, fDistance = TimeOf(motion) });
    }

    /// <summary>Holds the ball for this many seconds, and then ends the play.</summary>
    public void RecvFin(float fDur) => Send(eTMSG_DEF_RECV_FIN, Now, fDur);

    public void RecvFinActionComplete()
    {
        m_tPlayer.LOCKSTATE = LOCK_SATTE.eLS_NONE;
        Send(eTMSG_NOTIFY_DEF_RECV_FIN_ACTION_COMPLETE, Now);
    }

    /// <summary>Judges a runner who has come to the base where this fielder waits with the ball.</summary>
    public void ProcessTagResult()
    {
        bool comes = Runners.GetExistRunner(m_tPlayer.BaseRole) is not null;
        Runners.OnBaseJudge(m_tPlayer);
        m_tPlayer.NCommand = NOTIFY_COMMAND.eNC_TAG_COMPLETE;
        if (comes)
        {
            Send(eTMSG_NOTIFY_TAG_RESULT, Now);
        }

        DecideThrow();
    }

    private void OnEnterThrow(TBEMessage tMsg)
    {
        switch (tMsg.eTMsg)
        {
            case eTMSG_DEF_THROW_WAIT_END:
                Perform(eTMSG_DEF_THROW_START, tMsg.tLine, tMsg.D.throwData.ePMotion).Carry(tMsg.eDType, tMsg.D);
                break;
            case eTMSG_DEF_THROW_START_END:
                Release(tMsg.D.throwData);
                break;
            case eTMSG_DEF_THROW_FIN or eTMSG_DEF_THROW_FIN_MOTION:
                m_tPlayer.PlayAnimationAI(tMsg.D.targetData.ePMotion);
                break;
            case eTMSG_DEF_THROW_FIN_END:
                Send(eTMSG_DEF_THROW_FINEND_WAIT, tMsg.tLine, 0.3f);
                break;
            case eTMSG_DEF_THROW_FINEND_WAIT_END when m_tPlayer.IS_INFIELDER:
                PlayInfo.UpdateAllPositions(Now);
                m_tPlayer.CoverNearestBase();
                break;
        }
    }

    /// <summary>Handles the messages for receiving a throw and for tagging.</summary>
    private void OnEnterRecvTag(TBEMessage tMsg)
    {
        switch (tMsg.eTMsg)
        {
            case eTMSG_DEF_RECV:
                Receive(tMsg);
                break;
            case eTMSG_DEF_RECV_END or eTMSG_DEF_NEXT_THROW_CALC_END:
                DecideThrow();
                break;
            case eTMSG_DEF_RECV_FIN_END:
                RecvFinActionComplete();
                PlayInfo.CalcTurnEndMessage(m_tPlayer);
                break;
            case eTMSG_DEF_TAG_START:
                m_tPlayer.PlayAnimationAI(tMsg.D.throwData.ePMotion);
                Send(eTMSG_DEF_TAG_BLOCK_WAIT, tMsg.End, 5).Carry(tMsg.eDType, tMsg.D);
                break;
            case eTMSG_DEF_TAG_BLOCK_WAIT when Runners.GetExistRunner(m_tPlayer.BaseRole) is not null:
                m_tPlayer.NCommand = NOTIFY_COMMAND.eNC_TAG_BLOCK;
                break;
            case eTMSG_DEF_TAG_BLOCK_WAIT:
                Send(eTMSG_DEF_TAG_END, tMsg.After(tMsg.D.throwData.fDistance)).Carry(tMsg.eDType, tMsg.D);
                break;
            case eTMSG_DEF_TAG_END:
                ProcessTagResult();
                break;
        }
    }

    /// <summary>Has the fielder throw, tag or run to a base. If nothing is left to do, ends the play and returns false.</summary>
    private bool DecideThrow()
    {
        PlayInfo.UpdateAllPositions(Now);
        m_tPlayer.LOCKSTATE = LOCK_SATTE.eLS_NONE;
        return m_tPlayer.CalcThrow();
    }

    private void Throw(TBE_MSG kind, float seconds, TBAEPlayer receiver, PLAYER_MOTION_TYPE motion, THROW_BALL_SPEED_TYPE speed)
    {
        THROW_TYPE type = receiver.IsBasePlayer ? THROW_TYPE.eTT_BASE : THROW_TYPE.eTT_PLAYER;
        Vector3 target = receiver.ReceivingPlace;
        DefenseTeam.LAST_RECVPLAYER = receiver;
        m_tPlayer.LookAt(target);
        Send(kind, Now, seconds)
            .Carry(new TBE_THROW((int)receiver.PLAYER_ROLE, motion, type, Vector3.Distance(Place, target), speed));
    }

    /// <summary>Releases the throw, and notifies the receiver.</summary>
    private void Release(TBE_THROW toss)
    {
        PlayInfo.UpdateAllPositions(Now);
        TBAETeam side = DefenseTeam;
        TBAEPlayer receiver = side.GetDefenceLineup((DEFENSE_ROLE)toss.RoleIndex);
        m_tPlayer.PlayAnimationAI(toss.ePMotion);
        bool onTheRun = toss.ePMotion is ePMT_DI_RUNCATCH1R_TURNTHROW or ePMT_DI_RUNCATCH1_THROW or ePMT_DI_RUNCATCH2R_TURNTHROW
            or ePMT_DI_RUNCATCH2_THROW or ePMT_DI_RUNCATCH3_THROW;
        if (!onTheRun)
        {
            m_tPlayer.LookAt(receiver.GetPosition());
        }

        BBThrowBall ball = ThrowBall;
        float distance = PLAYER_AI.BuildThrowBall(ball, m_tPlayer, toss.eTType, receiver, toss.eBSpeedType);
        TellMatch(PLAY_EVENT.ePE_TBE_CREATE_THROW_BALL, receiver);
        Match.CURR_MATCH!.SendParameter(IPARAM_TYPE.eIPT_TBE_THROWBALL_TIME, Now);
        Send(eTMSG_DEF_CREATE_THROW_BALL, Now).Carry(new TBE_BALL(
            TMSG_BALL_TTYPE.eTBT_NORMAL, ball.BLHDegree, ball.BLRDegree, ball.BForce, ball.BHitPos, ball.BEForce));
        (side.LAST_THROWPLAYER, side.LAST_RECVPLAYER) = (m_tPlayer, receiver);
        TBEMessage notice = Send(eTMSG_NOTIFY_DEF_RECV, Now);
        notice.RoleIndex = toss.RoleIndex;
        notice.Carry(new TBE_RECV(
            ROLE_INDEX, distance, receiver.IsBasePlayer, ePMT_NONE, ball.GetPositionFromDistance(distance).Y));
        PLAYER_MOTION_TYPE end = m_tPlayer.ThrowFinMotion();
        (TBE_MSG kind, float share) = TBAEPlayer.ThrowEndReduce(end)
            ? (eTMSG_DEF_THROW_FIN_MOTION, 1)
            : (eTMSG_DEF_THROW_FIN, 0.15f);
        Send(kind, Now, share * TimeOf(end)).Carry(new TBE_TARGET { ePMotion = end, v3Target = receiver.GetPosition() });
    }

    /// <summary>Receives a throw. At a base a runner may then be out, or has to be tagged.</summary>
    private void Receive(TBEMessage tMsg)
    {
        m_tPlayer.IsBallAttached = true;
        TellMatch(PLAY_EVENT.ePE_TBE_DESTROY_ALL_ABALL, m_tPlayer);
        PlayInfo.UpdateAllPositions(Now);
        bool chases = DefenseTeam.DR_RESULT is >= DTEAM_RESULT.eDR_PICK_OFF_1B and <= DTEAM_RESULT.eDR_STEAL_BASE;
        if (m_tPlayer.IsBasePlayer && (chases ? Runners.StealBaseRecvProcessTag(m_tPlayer) : FindRunnerToTag()) is { } runner)
        {
            BaseTagStart(runner);
            return;
        }

        if (m_tPlayer.IsBasePlayer && !chases)
        {
            Runners.OnBaseJudge(m_tPlayer);
        }

        PLAYER_MOTION_TYPE motion = tMsg.D.recvData.ePMotion;
        m_tPlayer.PlayAnimationAI(motion);
        Send(eTMSG_DEF_RECV_END, tMsg.After(TimeOf(motion)));
    }

    /// <summary>
    /// The runner who comes to this fielder's base and has to be tagged. If no runner is on his way, one who has only just
    /// arrived.
    /// </summary>
    private TBAEPlayer? FindRunnerToTag()
    {
        const int justNow = 650;
        BASE_ROLE place = m_tPlayer.BaseRole;
        if (Runners.CalcforceOutBase(place))
        {
            return null;
        }

        if (Runners.GetExistRunner(place) is { } coming)
        {
            return coming.RRCASE == RUNNER_RETURN_CASE.eRRC_FLYBALL ? null : coming;
        }

        return Runners.FindUnReachBase() == BASE_ROLE.eBR_NONE && Runners.GetExistReachRunner(place) is { } there
            && Now - there.LAST_MARK_TIME <= justNow ? there : null;
    }

    /// <summary>
    /// Called when the fielder has reached his base with the ball. A runner who is on his way there is out, or has to be tagged.
    /// </summary>
    private void PlayAtBase()
    {
        PlayInfo.UpdateAllPositions(Now);
        if (Runners.GetExistRunner(m_tPlayer.BaseRole) is { } runner)
        {
            DefenseTeam.LAST_THROWPLAYER = m_tPlayer;
            if (!Runners.CalcforceOutBase(m_tPlayer.BaseRole))
            {
                BaseTagStart(runner);
                return;
            }

            Runners.OnBaseJudge(m_tPlayer);
        }

        DecideThrow();
    }

    /// <summary>Chooses the tagging motion. Except for the catcher, it depends on where the runner comes from.</summary>
    private PLAYER_MOTION_TYPE ChooseTag(TBAEPlayer runner)
    {
        if (m_tPlayer.PLAYER_ROLE == SIPLAYER_ROLE.eSR_CATCHER)
        {
            return ePMT_C_TAG;
        }

        bool facesField = m_tPlayer.GetForward().Z > 0;
        bool left = runner.IsTagLeft(DefenseTeam.BASE_MANAGER.GetLastRunState(m_tPlayer.BaseRole));
        return left == facesField ? ePMT_DI_BASECATCH_TAGR : ePMT_DI_BASECATCH_TAGL;
    }
}
