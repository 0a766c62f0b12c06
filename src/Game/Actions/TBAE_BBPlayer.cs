namespace Longball.Game.Actions;

/// <summary>
/// Plays one player's actions. Its methods queue timed statuses, and may start motions at once. Each update applies the whole
/// queue in order, and ends the current status when it is due; its end decides what follows. Pooled; its player owns it.
/// </summary>
public sealed partial class TBAE_BBPlayer : TBAECacheObject, IFieldActions
{
    private readonly Queue<TBAStatus> m_TBAStatusList = [];

    private TBAEPlayer m_tPlayer = null!;
    private TBAETeam m_PlayerTeam = null!;
    private TBAStatus? m_TBAStaus;

    public TBA_STATUS CURR_STATUS => m_TBAStaus?.m_eStatus ?? TBA_STATUS.eTBA_NONE;

    public void Initialize(TBAETeam team, TBAEPlayer player)
    {
        m_PlayerTeam = team;
        m_tPlayer = player;
    }

    public override void Destroy()
    {
        ClearAllStatus();
        m_PlayerTeam = null!;
        m_tPlayer = null!;
    }

    /// <summary>Queues a status without a payload. Its duration counts from now.</summary>
    public TBAStatus PushStatus(
        TBA_STATUS action, float duration = 0, TBA_STATUS_APPLY_TYPE applyType = TBA_STATUS_APPLY_TYPE.eTSAT_NORMAL)
    {
        var status = TakeStatus(action, duration, applyType);
        m_TBAStatusList.Enqueue(status);
        return status;
    }

    /// <summary>Ends the current status at the next update, with all that follows from its end.</summary>
    public void ForceClearStatus() => Interrupt(TBA_STATUS.eTBA_NONE);

    /// <summary>Drops the current status, the queue and the notice of a coming throw, without calling exit handlers.</summary>
    public void ClearAllStatus()
    {
        HandOver();
        DeleteNotifStatus();
        while (m_TBAStatusList.TryDequeue(out var status))
        {
            KOV.TBAE_CACHE.PushTBAECache(status);
        }
    }

    /// <summary>Applies all queued statuses, including those that are added meanwhile.</summary>
    public void UpdateStatusList()
    {
        while (m_TBAStatusList.TryDequeue(out var status))
        {
            SetTBAStatus(status);
        }
    }

    public void UpdateAction()
    {
        UpdateStatusList();
        if (m_TBAStaus is not { m_eStatus: not TBA_STATUS.eTBA_NONE } current)
        {
            return;
        }

        if (current.m_fTargetTime <= KOV.FIXED_TIME)
        {
            SetTBAStatus(TakeStatus(TBA_STATUS.eTBA_NONE, 0, TBA_STATUS_APPLY_TYPE.eTSAT_NORMAL));
        }
        else if (current.m_eStatus is TBA_STATUS.eTBA_BATTER_READY or TBA_STATUS.eTBA_BUNT_START)
        {
            if (KOV.BALL_MANAGER.PTHROW_BALL is not null)
            {
                Raise(PLAY_EVENT.ePE_TBA_PTHROW_UPDATE);
            }
        }
        else
        {
            Move(current);
        }
    }

    /// <param name="bForce">Skips what would have followed the player's current action.</param>
    /// <param name="bUseMotionTime">Keeps the player busy until the motion is over.</param>
    public void PlayerMotionStatus(PLAYER_MOTION_TYPE motion, bool bForce, bool bUseMotionTime = false)
    {
        var applyType = bForce ? TBA_STATUS_APPLY_TYPE.eTSAT_REPLACE : TBA_STATUS_APPLY_TYPE.eTSAT_IGNORE_TIME;
        PushStatus(TBA_STATUS.eTBA_PLAYER_MOTION, bUseMotionTime ? TimeOf(motion) : 0, applyType)
            .Carry(new TBE_TARGET { ePMotion = motion });
        if (bForce || bUseMotionTime)
        {
            m_tPlayer.PlayAnimationForce(motion);
        }
        else
        {
            m_tPlayer.PlayAnimation(motion);
        }
    }

    private static void Raise(PLAY_EVENT playEvent, object? subject = null) =>
        KOV.TPLAY_MANAGER?.OnPlayEvent(playEvent, subject);

    private TBAStatus TakeStatus(TBA_STATUS action, float duration, TBA_STATUS_APPLY_TYPE applyType)
    {
        var status = KOV.TBAE_CACHE.PopTBAECache<TBAStatus>();
        status.m_eStatus = action;
        status.m_fStartTime = KOV.FIXED_TIME;
        status.m_PlayerKey = m_tPlayer.PLAYER_KEY;
        status.m_ApplyType = applyType;
        status.eDType = TBE_DATA_TYPE.eTDT_NO_BODY;
        status.SetDuration(duration);
        return status;
    }

    private void SetTBAStatus(TBAStatus status)
    {
        if (m_TBAStaus is not null && status.m_ApplyType != TBA_STATUS_APPLY_TYPE.eTSAT_REPLACE)
        {
            // The exit handler raises play events. Their handlers may clear the current status.
            OnExitStatus(m_TBAStaus.m_eStatus, m_TBAStaus.D, status.m_eStatus);
        }

        HandOver();
        if (status.m_eStatus == TBA_STATUS.eTBA_NONE && m_TBAStatusList.Count == 0)
        {
            RecordPlace();
        }

        m_TBAStaus = status;
        OnEnterStatus(status);
    }

    private void OnEnterStatus(TBAStatus status)
    {
        switch (status.m_eStatus)
        {
            case TBA_STATUS.eTBA_BATTER_4BTHROW_READY when !StartedBunt:
                m_tPlayer.PlayAnimation(PLAYER_MOTION_TYPE.ePMT_B_READY);
                break;
            case TBA_STATUS.eTBA_DEF_MOVE or TBA_STATUS.eTBA_DEF_SLOW_MOVE
                or TBA_STATUS.eTBA_DEF_CATCHTRY_MOVE or TBA_STATUS.eTBA_DEF_CATCHTRY_SLIDING_MOVE:
                m_tPlayer.LookAt(status.D.moveData.v3End, bSmooth: true);
                break;
            case TBA_STATUS.eTBA_BASE_RUN:
                m_tPlayer.LookAt(status.D.moveData.v3End);
                m_tPlayer.PlayAnimation(PLAYER_MOTION_TYPE.ePMT_R_RUN);
                break;
            case TBA_STATUS.eTBA_BATTER_ROUND_BASERUN or TBA_STATUS.eTBA_BUILD_MOVE_SPLINE:
                var (start, end, bow1, bow2, left) = status.D.roundMove;
                m_tPlayer.B4SPLINE = B4Spline.Bowed(start, end, bow1, bow2, left);
                break;
            case TBA_STATUS.eTBA_DEF_MOVE_STOP:
                m_tPlayer.SetPosition(status.D.moveData.v3End);
                m_tPlayer.PlayAnimation(PLAYER_MOTION_TYPE.ePMT_DC_RUNSTOP);
                break;
            case TBA_STATUS.eTBA_DIRECTOR_SET_POSITION:
                m_tPlayer.SetPosition(status.D.repos.v3Pos);
                m_tPlayer.PlayAnimation(status.D.repos.ePMotion);
                break;
        }
    }

    private float TimeOf(PLAYER_MOTION_TYPE motion) => MOTION_CONVERT.GetMotionTime(m_tPlayer, motion);

    /// <summary>Seconds to wait before a motion so that it ends this many seconds from now.</summary>
    private float WaitBefore(PLAYER_MOTION_TYPE motion, float seconds) => MathF.Max(seconds - TimeOf(motion), 0);

    private TBAStatus Interrupt(TBA_STATUS action, float duration = 0) =>
        PushStatus(action, duration, TBA_STATUS_APPLY_TYPE.eTSAT_IGNORE_TIME);

    /// <summary>Plays a motion, and queues a status that lasts as long as the motion.</summary>
    private TBAStatus Perform(TBA_STATUS action, PLAYER_MOTION_TYPE motion)
    {
        m_tPlayer.PlayAnimation(motion);
        return Show(action, motion);
    }

    /// <summary>As <see cref="Perform"/>, but with <see cref="TBAEObject.PlayAnimationForce"/>.</summary>
    private TBAStatus PerformAtOnce(TBA_STATUS action, PLAYER_MOTION_TYPE motion)
    {
        m_tPlayer.PlayAnimationForce(motion);
        return Show(action, motion);
    }

    private TBAStatus Show(TBA_STATUS action, PLAYER_MOTION_TYPE motion)
    {
        TBAStatus status = PushStatus(action, TimeOf(motion));
        status.Carry(new TBE_TARGET { ePMotion = motion });
        return status;
    }
}
