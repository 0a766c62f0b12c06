namespace Longball.Game.Match;

// Timed events beside the states, one after the other. They run on real time, also while the game stands still.
public abstract partial class TModule
{
    private readonly Queue<EV_WAIT_STRUCT> m_EVQueue = new();
    private EV_WAIT_STRUCT m_CurrEvent;
    private float m_fEventStart;

    /// <summary>The event that runs; 0 without one.</summary>
    public int EV_STATE => m_CurrEvent.eEVState;

    /// <summary>Real seconds since it began.</summary>
    public float EV_TIME
    {
        get => Clock.RealTime - m_fEventStart;
        set => m_fEventStart = Clock.RealTime - value;
    }

    /// <summary>Whether another event is to follow.</summary>
    public bool CheckHaveEvent() => m_EVQueue.Count > 0;

    public void PushEVState(int eState, float fWaitTime) => m_EVQueue.Enqueue(new EV_WAIT_STRUCT(eState, fWaitTime));

    /// <summary>Forgets all events; the one that runs does not end, it is gone.</summary>
    public void ForceClearEVStatus()
    {
        m_CurrEvent = default;
        m_EVQueue.Clear();
    }

    public void RealTimeUpdate()
    {
        if (EV_STATE != 0)
        {
            if (EV_TIME < m_CurrEvent.fWaitTime)
            {
                return;
            }

            OnEVEnd();
            m_CurrEvent = default;
            EV_TIME = 0;
        }

        if (m_EVQueue.TryDequeue(out EV_WAIT_STRUCT next))
        {
            m_CurrEvent = next;
            EV_TIME = 0;
            OnEVStart();
        }
    }

    protected abstract void OnEVStart();

    protected abstract void OnEVEnd();

    private readonly record struct EV_WAIT_STRUCT(int eEVState, float fWaitTime);
}
