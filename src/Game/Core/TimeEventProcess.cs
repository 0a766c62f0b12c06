namespace Longball.Game.Core;

/// <summary>Runs queued states one after another, each for its own time. The default value means no state.</summary>
/// <param name="start">Called with each state that begins.</param>
/// <param name="end">Called with each state whose time is over. A state queued here can begin at once.</param>
public sealed class TimeEventProcess<TState>(Action<TState>? start = null, Action<TState>? end = null) where TState : struct
{
    private readonly Queue<(TState State, float WaitTime)> m_EVTQueue = new();
    private (TState State, float WaitTime) m_Current;

    public TState EV_STATE => m_Current.State;

    /// <summary>Seconds since the state began.</summary>
    public float EV_TIME { get; set; }

    private bool IsIdle => EqualityComparer<TState>.Default.Equals(EV_STATE, default);

    public void PushEVState(TState eState, float fWaitTime) => m_EVTQueue.Enqueue((eState, fWaitTime));

    public bool CheckHaveEvent() => m_EVTQueue.Count > 0;

    /// <summary>Ends the current state at the next update.</summary>
    public void CutShort() => m_Current.WaitTime = 0;

    /// <summary>Drops the current state and the queued ones.</summary>
    public void ForceClearEVStatus()
    {
        m_Current = default;
        m_EVTQueue.Clear();
    }

    public void Update(float seconds)
    {
        EV_TIME += seconds;
        if (!IsIdle)
        {
            if (EV_TIME < m_Current.WaitTime)
            {
                return;
            }

            end?.Invoke(EV_STATE);
        }

        if (m_EVTQueue.TryDequeue(out m_Current))
        {
            EV_TIME = 0;
            start?.Invoke(EV_STATE);
        }
    }
}
