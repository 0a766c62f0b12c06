namespace Longball.Game.Match;

/// <summary>A state machine with a queue. Each update first enters all queued states in order.</summary>
public abstract partial class TModule
{
    private const float SkipSeconds = 20;

    private readonly Queue<MD_STRUCT> m_MSGQueue = new();
    private CustomTimer m_StateTimer;
    private CustomTimer m_ModuleTimer;
    private VornBehaviourExt? m_MonoModule;

    public TMATCHPLAYER_STATE MD_STATE { get; private set; }

    public TMATCHPLAYER_STATE PUSHED_MD_STATE { get; private set; }

    /// <summary>Seconds of game time in the current state.</summary>
    public float MD_STATE_TIME => m_StateTimer.TIME;

    /// <summary>The state's length in seconds, from the module-time table unless OnEnter replaces it.</summary>
    public float MD_STATE_TIME_LENGTH { get; set; }

    public float MD_TIME => m_ModuleTimer.TIME;

    /// <summary>True from a push until the state is entered.</summary>
    public bool IsLeavingState => m_MSGQueue.Count > 0;

    /// <param name="receiver">Is told of every state after the module itself has entered it.</param>
    public void PrepareModule(VornBehaviourExt? receiver)
    {
        m_MonoModule = receiver;
        m_StateTimer.ACTIVE = true;
        m_ModuleTimer.ACTIVE = true;
    }

    public void PushState(TMATCHPLAYER_STATE eState, bool bClearTimer = true)
    {
        PUSHED_MD_STATE = eState;
        m_MSGQueue.Enqueue(new MD_STRUCT(eState, bClearTimer));
    }

    public bool CheckPossible2Push(TMATCHPLAYER_STATE eState) => eState != MD_STATE && eState != PUSHED_MD_STATE;

    public bool WaitTime() => WaitTime(MD_STATE_TIME_LENGTH);

    public bool WaitTime(float fWaitTime) => MD_STATE_TIME > fWaitTime;

    public void PassedTime(float fTime, TMATCHPLAYER_STATE eState)
    {
        if (WaitTime(fTime))
        {
            PushState(eState);
        }
    }

    public void ResetStateTime() => m_StateTimer.ResetTimer();

    /// <summary>Whether a new second of the state has begun since the last call.</summary>
    public bool CheckAndClearChangeSec() => m_StateTimer.CheckAndClearChangeSec();

    /// <summary>Resets the current state to none, and drops the queued ones.</summary>
    public void ForceClearPushedState()
    {
        MD_STATE = PUSHED_MD_STATE = TMATCHPLAYER_STATE.eTPS_NONE;
        m_MSGQueue.Clear();
    }

    public void AddModuleTimeForSkip() => m_StateTimer.TIME += SkipSeconds;

    public void Update(float fDelta)
    {
        m_StateTimer.TIME += fDelta;
        m_ModuleTimer.TIME += fDelta;

        bool crowded = m_MSGQueue.Count > 1;
        if (crowded)
        {
            Log.Error($" ModuleState Change Error!! Message Count :{m_MSGQueue.Count}");
        }

        while (m_MSGQueue.TryDequeue(out MD_STRUCT change))
        {
            MD_STATE = change.eMDState;
            if (crowded)
            {
                Log.Error($" ModuleState Change Error!! Process State = {MD_STATE}");
            }

            if (change.bClearTimer)
            {
                m_StateTimer.ACTIVE = true;
                MD_STATE_TIME_LENGTH = FindTimeLength(MD_STATE);
            }

            OnEnter();
            m_MonoModule?.OnEnterModule(change.eMDState);
        }

        OnUpdate();
    }

    protected abstract float FindTimeLength(TMATCHPLAYER_STATE eState);

    protected abstract void OnEnter();

    protected abstract void OnUpdate();

    private readonly record struct MD_STRUCT(TMATCHPLAYER_STATE eMDState, bool bClearTimer);
}
