namespace Longball.Game.Sim;

/// <summary>
/// A queue for the actions of one umpire, or for the calls that belong to no single umpire. One action is current, the others
/// wait. Actions that end are passed to the recorder.
/// </summary>
internal sealed class UmpireActions
{
    /// <summary>The player key of all umpires in a recording.</summary>
    public const ulong PlayerKey = 100;

    private readonly Queue<TBAStatus> m_TBAStatusList = [];

    public TBAStatus? Current { get; private set; }

    public bool HasNext => m_TBAStatusList.Count > 0;

    private static TBARecoder? Recorder => KOV.TMATCH_MANAGER?.CURR_MATCH?.MATCH_PLAYER?.RECORDER;

    public void Push(TBA_STATUS action, float seconds, TBA_STATUS_APPLY_TYPE applyType, TBE_UMPIRE call)
    {
        var status = KOV.TBAE_CACHE.PopTBAECache<TBAStatus>();
        status.m_eStatus = action;
        status.m_fStartTime = KOV.FIXED_TIME;
        status.SetDuration(seconds);
        status.m_PlayerKey = PlayerKey;
        status.m_ApplyType = applyType;
        status.Carry(call);
        Push(status);
    }

    public void Push(TBAStatus status) => m_TBAStatusList.Enqueue(status);

    public void TakeNext()
    {
        End();
        Current = m_TBAStatusList.Dequeue();
    }

    public void End()
    {
        if (Current is not null && Recorder is { } recorder)
        {
            recorder.PushStatus(Current);
        }
        else
        {
            KOV.TBAE_CACHE.PushTBAECache(Current);
        }

        Current = null;
    }

    /// <summary>Drops all actions without recording them.</summary>
    public void Clear()
    {
        KOV.TBAE_CACHE.PushTBAECache(Current);
        Current = null;
        while (m_TBAStatusList.TryDequeue(out TBAStatus? status))
        {
            KOV.TBAE_CACHE.PushTBAECache(status);
        }
    }
}
