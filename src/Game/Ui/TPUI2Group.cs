namespace Longball.Game.Ui;

/// <summary>
/// A screen. The object is kept for the whole run, its layout only while the screen is open. A closed screen gets no clicks and
/// no packets.
/// </summary>
public abstract class TPUI2Group : LayoutOwner
{
    /// <summary>The usual length of a screen's fade, in seconds.</summary>
    public const float FadeTime = 0.2f;

    private readonly Queue<(UI2_EVENT Event, uint Param)> m_MSGQueue = new();
    private readonly List<(Func<bool> IsDue, UI2_EVENT Event)> m_FollowUps = [];
    private bool m_bFadingIn;

    public TPUI2_GROUP UI_GROUP { get; set; }

    /// <summary>False while the screen waits in the cache.</summary>
    public bool EnableState { get; internal set; } = true;

    /// <summary>Whether the screen is fading out to be closed. Showing it again cancels that.</summary>
    public bool IsClosing { get; private set; }

    /// <summary>The event being handled; between events, the last one.</summary>
    public UI2_EVENT CUI_EVENT { get; private set; }

    public uint UI_PARAM { get; private set; }

    public UI2_EVENT PUSHED_UI_EVENT { get; private set; }

    protected static TPUI2Manager UI => KOV.UI_MANAGER;

    public static uint ConvUIParam2Float(float fTime) => (uint)(fTime * 1000);

    /// <summary>Resets the state of the last use before the screen is opened again.</summary>
    public virtual void ReSet_Init() { }

    /// <summary>Builds the layout, binds it and opens the screen.</summary>
    public void Initialize(SceneObject parent, string prefabName, int sIndex)
    {
        if (HDATA.IF.LoadObject(prefabName, parent) is not { } root)
        {
            Log.Error($"LoadResource null !! prefabName = {prefabName}");
            return;
        }

        root.SiblingIndex = sIndex;
        IsClosing = false;
        Bind(root);
        OnOpen();
    }

    /// <summary>Shows a screen that is already open. If it is fading out, it fades in again, without its popups.</summary>
    public virtual void Show(TPUI2G_ACTION_EVENT eEvent)
    {
        Root.SetActive(true);
        if (IsClosing)
        {
            IsClosing = false;
            ClosePopups();
            Root.GetOrAdd<ScreenFade>().Return();
        }
    }

    /// <summary>
    /// Hides the screen at once, or fades it out and has the manager close it. Closes its popups, but those in its own layout
    /// fade with it, or what they cover would flash up.
    /// </summary>
    public virtual void Hide(TPUI2G_ACTION_EVENT eEvent)
    {
        IsClosing = eEvent == TPUI2G_ACTION_EVENT.eTAE_HIDE_AND_DESTORY_ACTION;
        ClosePopups(inLayout: !IsClosing);
        if (!IsClosing)
        {
            Root.SetActive(false);
        }
        else if (IsShow())
        {
            Root.GetOrAdd<ScreenFade>().Play(1, 0, FadeTime);
            PushUIEvent(UI2_EVENT.eUE_UI_HIDE_DESTROY_ACTION, ConvUIParam2Float(FadeTime));
        }
        else
        {
            UI.PushUIEvent(UI2_EVENT.eUE_UI_HIDE_DESTROY_ACTION_COMPLETE, (uint)UI_GROUP);
        }
    }

    public virtual bool IsShow() => IsLoaded && Root.ActiveSelf;

    /// <summary>Releases what the screen holds besides its layout, which is still loaded.</summary>
    public virtual void Release() { }

    public void Destroy() => Root.Alive()?.DestroyNow();

    public virtual void OnClick(BTC_TYPE2 iButton) { }

    public virtual void OnClick(BTC_TYPE2 iButton, int iValue) { }

    public virtual void OnValueChange(BTC_TYPE2 iControl, bool bOn) { }

    public virtual void OnValueChange(BTC_TYPE2 iControl, int iValue) { }

    public virtual void OnValueChange(BTC_TYPE2 iControl, float fValue) { }

    public virtual void OnValueChange(BTC_TYPE2 iControl, string text) { }

    public virtual void OnUIEvent(UI2_EVENT eUIEvent, uint evParam = 0) { }

    public virtual void OnEnterModule(TMATCHPLAYER_STATE eState) { }

    public virtual void OnPlayEvent(PLAY_EVENT ePEvent, object? tbeObj) { }

    public virtual void ExecuteUICommand(TPUI2_COMMAND eUICommand, int iParam = 0) { }

    /// <summary>Returns whether the screen has handled the packet.</summary>
    public virtual bool OnProcessPacket(PACKET_TYPE ePacketType) => false;

    /// <summary>The control that the back key presses while no popup is open; <c>eBTC_NONE</c> for none.</summary>
    public virtual BTC_TYPE2 BackButton => BTC_TYPE2.eBTC_NONE;

    /// <summary>The control that Enter and the space bar press while no popup is open; <c>eBTC_NONE</c> for none.</summary>
    public virtual BTC_TYPE2 EnterButton => BTC_TYPE2.eBTC_NONE;

    /// <summary>Queues an event. A hidden screen handles it when it is shown again.</summary>
    public void PushUIEvent(UI2_EVENT uiEvent, uint evParam = 0)
    {
        PUSHED_UI_EVENT = uiEvent;
        m_MSGQueue.Enqueue((uiEvent, evParam));
    }

    public void ClearEvent()
    {
        CUI_EVENT = UI2_EVENT.eUE_NONE;
        m_MSGQueue.Clear();
        ForgetFollowUps();
    }

    /// <summary>Handles every queued event, including those queued meanwhile, then updates the screen once.</summary>
    public void Update()
    {
        while (EnableState && m_MSGQueue.TryDequeue(out (UI2_EVENT Event, uint Param) next))
        {
            (CUI_EVENT, UI_PARAM) = next;
            OnLifeEvent(next.Event);
            OnUIEvent(next.Event, next.Param);
        }

        if (!EnableState)
        {
            return;
        }

        PushDueFollowUps();
        OnUpdate();
        UpdatePanels();
    }

    /// <summary>Called when the layout has been bound, to fill it. <see cref="Show"/> is not called for a new screen.</summary>
    protected virtual void OnOpen() { }

    /// <summary>Fades the screen in while input is blocked. The screen then gets <c>eUE_UI_INITIALIZE_END</c>.</summary>
    protected void FadeIn(float seconds = FadeTime)
    {
        m_bFadingIn = true;
        UI.SetUILock(true);
        Root.GetOrAdd<ScreenFade>().Play(0, 1, seconds);
        PushUIEvent(UI2_EVENT.eUE_UI_INITIALIZE, ConvUIParam2Float(seconds));
    }

    /// <summary>
    /// Queues <paramref name="next"/> after a delay. Without <paramref name="seconds"/>, the delay is the parameter of the
    /// current event, in milliseconds. Closing the screen drops the event. Another call for the same event replaces it.
    /// </summary>
    protected void Then(UI2_EVENT next, float? seconds = null)
    {
        double due = Clock.ClipTime + (seconds ?? GetUIParam2Float());
        ThenWhen(() => Clock.ClipTime > due, next);
    }

    /// <summary>Queues <paramref name="next"/> once the condition holds. It is checked in every update.</summary>
    protected void ThenWhen(Func<bool> isDue, UI2_EVENT next)
    {
        m_FollowUps.RemoveAll(planned => planned.Event == next);
        m_FollowUps.Add((isDue, next));
    }

    /// <summary>Logs a control that the screen does not handle.</summary>
    protected static void ReportUnhandled(BTC_TYPE2 iButton) => Log.Info($"버튼 핸들링이 없습니다. 버튼타입 = {iButton}");

    protected float GetUIParam2Float() => UI_PARAM * 0.001f;

    private void PushDueFollowUps()
    {
        int place = 0;
        while (place < m_FollowUps.Count)
        {
            (Func<bool> isDue, UI2_EVENT next) = m_FollowUps[place];
            if (isDue())
            {
                m_FollowUps.RemoveAt(place);
                PushUIEvent(next);
            }
            else
            {
                place++;
            }
        }
    }

    private void ForgetFollowUps()
    {
        m_FollowUps.Clear();
        if (m_bFadingIn)
        {
            ReleaseInput();
        }
    }

    private void ReleaseInput()
    {
        m_bFadingIn = false;
        UI.SetUILock(false);
    }

    private void OnLifeEvent(UI2_EVENT uiEvent)
    {
        switch (uiEvent)
        {
            case UI2_EVENT.eUE_UI_INITIALIZE: Then(UI2_EVENT.eUE_UI_INITIALIZE_END); break;
            case UI2_EVENT.eUE_UI_INITIALIZE_END: ReleaseInput(); break;
            case UI2_EVENT.eUE_UI_HIDE_DESTROY_ACTION:
                ForgetFollowUps();
                Then(UI2_EVENT.eUE_UI_HIDE_DESTROY_ACTION_COMPLETE);
                break;
            case UI2_EVENT.eUE_UI_HIDE_DESTROY_ACTION_COMPLETE: UI.PushUIEvent(uiEvent, (uint)UI_GROUP); break;
        }
    }
}
