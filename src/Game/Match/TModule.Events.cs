namespace Longball.Game.Match;

// Timed events beside the states, one after the other. They run on clip time, also while the game stands still.
public abstract partial class TModule
{
    private readonly TimeEventProcess<int> m_Events;

    protected TModule() => m_Events = new(_ => OnEVStart(), _ => OnEVEnd());

    /// <summary>The event that runs; 0 without one.</summary>
    public int EV_STATE => m_Events.EV_STATE;

    /// <summary>Seconds since it began.</summary>
    public float EV_TIME
    {
        get => m_Events.EV_TIME;
        set => m_Events.EV_TIME = value;
    }

    /// <summary>Whether another event is to follow.</summary>
    public bool CheckHaveEvent() => m_Events.CheckHaveEvent();

    public void PushEVState(int eState, float fWaitTime) => m_Events.PushEVState(eState, fWaitTime);

    /// <summary>Forgets all events; the one that runs does not end, it is gone.</summary>
    public void ForceClearEVStatus() => m_Events.ForceClearEVStatus();

    /// <summary>To be called once a frame.</summary>
    public void RealTimeUpdate() => m_Events.Update(Clock.ClipDelta);

    protected abstract void OnEVStart();

    protected abstract void OnEVEnd();
}
