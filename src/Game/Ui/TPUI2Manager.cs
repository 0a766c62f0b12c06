namespace Longball.Game.Ui;

/// <summary>Owns the open screens, knows which one is current, and can block the input.</summary>
public sealed partial class TPUI2Manager
{
    private readonly TPUI2Group?[] m_UIGroupList = new TPUI2Group?[(int)TPUI2_GROUP.eT2G_MAX];
    private readonly Queue<(UI2_EVENT Event, uint Param)> m_UIEvent = new();

    /// <summary>The popups in the order of opening. Closed ones are removed when the next one opens.</summary>
    private readonly List<Popup> m_Popups = [];
    private TPUI2Group? m_CurrentUIGroup;
    private TPUI2Group? m_BottomBarUIGroup;
    private readonly HashSet<object> m_LockHolders = [];
    private readonly WaitSign m_WaitSign = new();
    private Action? m_PendingLeave;
    private SceneObject? m_Locker;

    /// <summary>The current screen; null between two screens, for example while a match is being built.</summary>
    public TPUI2Group? CURR_UI => IfOpen(m_CurrentUIGroup);

    public TPUI2Group? CURR_BOTTOM_UI => IfOpen(m_BottomBarUIGroup);

    public SceneObject LOWER_UI_ROOT { get; private set; } = null!;

    public SceneObject UPPER_UI_ROOT { get; private set; } = null!;

    public SceneObject HIGH_UI_ROOT { get; private set; } = null!;

    /// <summary>The control that the back key presses: that of the front popup, else that of the current screen.</summary>
    public BTC_TYPE2 BackButton => OpenPopups is [var front, ..] ? front.BackButton : CURR_UI?.BackButton ?? BTC_TYPE2.eBTC_NONE;

    public bool IsLocked => m_Locker is { ActiveSelf: true };

    /// <summary>The visible popups, the front one first.</summary>
    public Popup[] OpenPopups => [.. m_Popups.Where(popup => popup.IsShowing).Reverse()];

    public void Initialize(SceneObject lowerTR, SceneObject upperTR, SceneObject upperHigh)
    {
        LOWER_UI_ROOT = lowerTR;
        UPPER_UI_ROOT = upperTR;
        HIGH_UI_ROOT = upperHigh;
        m_Locker = upperHigh.Require<SceneObject>("Locker");
        SetUILock(false);
    }

    /// <summary>
    /// Blocks the input until every holder has released it. All calls without a holder count as one. The blocker covers
    /// everything on the screen except an open message box, which must stay usable.
    /// </summary>
    public void SetUILock(bool bLock, object? holder = null)
    {
        if (bLock)
        {
            m_LockHolders.Add(holder ?? this);
            m_Locker?.SetAsLastSibling();
            KOV.UI_GLOBAL?.POPUP.KeepInFront();
        }
        else
        {
            m_LockHolders.Remove(holder ?? this);
        }

        m_Locker?.SetActive(m_LockHolders.Count > 0);
    }

    public void PushUIEvent(UI2_EVENT eUIEvent, uint evParam = 0) => m_UIEvent.Enqueue((eUIEvent, evParam));

    /// <summary>Takes the oldest navigation event from the queue; null if there is none.</summary>
    public (UI2_EVENT Event, uint Param)? PopUIEvent() =>
        m_UIEvent.TryDequeue(out (UI2_EVENT Event, uint Param) next) ? next : null;

    public void ClearUIEvent()
    {
        Array.ForEach(m_UIGroupList, static screen => screen?.ClearEvent());
        m_UIEvent.Clear();
    }

    public TPUI2Group? FindUI(TPUI2_GROUP eGroup) => IfOpen(m_UIGroupList.ElementAtOrDefault((int)eGroup));

    public T? FindUI<T>() where T : TPUI2Group => m_UIGroupList.OfType<T>().FirstOrDefault();

    /// <summary>Shows the screen if it is open, else builds it.</summary>
    public void FindAndAddUIGroup(TPUI2_GROUP eGroup, TPUI2G_ACTION_EVENT eEvent = TPUI2G_ACTION_EVENT.eTAE_SHOW_CREATE)
    {
        if (m_UIGroupList[(int)eGroup] is not null)
        {
            ShowUIGroup(eGroup, eEvent);
        }
        else
        {
            AddUIGroup(eGroup);
        }
    }

    public void FindAndAddUIGroupAndSetCurrent(
        TPUI2_GROUP eGroup, TPUI2G_ACTION_EVENT eEvent = TPUI2G_ACTION_EVENT.eTAE_SHOW_CREATE)
    {
        FindAndAddUIGroup(eGroup, eEvent);
        SetCurrentUIGroup(eGroup);
    }

    public void ShowUIGroup(TPUI2_GROUP eGroup, TPUI2G_ACTION_EVENT eEvent) => FindUI(eGroup)?.Show(eEvent);

    public void HideUIGroup(TPUI2_GROUP eGroup, TPUI2G_ACTION_EVENT eEvent) => FindUI(eGroup)?.Hide(eEvent);

    /// <summary>Makes a screen current. Loads the 3D scene behind it, if it has one that is not loaded yet.</summary>
    public void SetCurrentUIGroup(TPUI2_GROUP eGroup)
    {
        if (FindUI(eGroup) is { } screen)
        {
            m_CurrentUIGroup = screen;
            KOV.GROUND_MANAGER?.SetGroundStatus(eGroup);
        }
    }

    public void SetCurrentBottomUIGroup(TPUI2_GROUP eGroup) => m_BottomBarUIGroup = FindUI(eGroup) ?? m_BottomBarUIGroup;

    public void DestroyUIGroup(params ReadOnlySpan<TPUI2_GROUP> groups)
    {
        foreach (TPUI2_GROUP eGroup in groups)
        {
            if (m_UIGroupList.ElementAtOrDefault((int)eGroup) is { } screen)
            {
                m_UIGroupList[(int)eGroup] = null;
                KOV.UI_CACHE.PushGroupCache(screen);
            }
        }
    }

    /// <summary>Carries out the queued navigation, then updates every visible screen in the order of their ids.</summary>
    public void OnUpdate()
    {
        while (PopUIEvent() is var (next, param))
        {
            OnUIEvent(next, param);
        }

        FinishLeaving();
        foreach (TPUI2Group? screen in m_UIGroupList)
        {
            if (screen is not null && screen.IsShow())
            {
                screen.Update();
            }
        }
    }

    internal void BringToFront(Popup popup)
    {
        m_Popups.RemoveAll(other => other == popup || !other.GetActive());
        m_Popups.Add(popup);
    }

    private static TPUI2Group? IfOpen(TPUI2Group? screen) => screen is { EnableState: true, IsLoaded: true } ? screen : null;

    /// <summary>Opens a screen. If that throws an exception, the half-built screen is removed.</summary>
    private void AddUIGroup(TPUI2_GROUP eGroup)
    {
        if (!TPUI2CacheManager.Screens.TryGetValue(eGroup, out var screen))
        {
            Log.Error($"CreateGroupUIObject 오류!! TPUI2_GROUP = {eGroup}");
            return;
        }

        SceneObject layer = screen.Place.Layer switch
        {
            UiLayer.Lower => LOWER_UI_ROOT,
            UiLayer.Upper => UPPER_UI_ROOT,
            _ => HIGH_UI_ROOT,
        };
        TPUI2Group added = KOV.UI_CACHE.PopGroupCache(eGroup);
        m_UIGroupList[(int)eGroup] = added;
        try
        {
            added.Initialize(layer, screen.Place.Layout, sIndex: int.MaxValue);
        }
        catch (Exception error)
        {
            Log.Error($"{eGroup} could not be opened.", error);
            KOV.EXCEPTION.SetException(WATCH_EXCEPTION.eWE_PLAY_SCENE_DETECT, error, $"{eGroup}");
            DestroyUIGroup(eGroup);
        }
    }
}
