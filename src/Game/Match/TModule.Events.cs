namespace Longball.Game.Match;

// Timed events, which run one after another, independently of the states. They use clip time, so they go on during a pause.
public abstract partial class TModule
{
    private readonly TimeEventProcess<int> m_Events;

    protected TModule() => m_Events = new(_ => OnEVStart(), _ => OnEVEnd());

    /// <summary>The running event; 0 if there is none.</summary>
    public int EV_STATE => m_Events.EV_STATE;

    /// <summary>Seconds since the running event began.</summary>
    public float EV_TIME
    {
        get => m_Events.EV_TIME;
        set => m_Events.EV_TIME = value;
    }

    /// <summary>Whether another event is queued.</summary>
    public bool CheckHaveEvent() => m_Events.CheckHaveEvent();

    public void PushEVState(int eState, float fWaitTime) => m_Events.PushEVState(eState, fWaitTime);

    /// <summary>Drops all events. The running one is dropped without a call to OnEVEnd.</summary>
    public void ForceClearEVStatus() => m_Events.ForceClearEVStatus();

    /// <summary>Call it once a frame.</summary>
    public void RealTimeUpdate() => m_Events.Update(Clock.ClipDelta);

    protected abstract void OnEVStart();

    protected abstract void OnEVEnd();
}
