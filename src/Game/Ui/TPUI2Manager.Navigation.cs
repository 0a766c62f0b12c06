using System.Reflection;
using System.Runtime;
using Command = Longball.Game.Ui.TPUI2_COMMAND;
using Event = Longball.Game.Ui.UI2_EVENT;
using Id = Longball.Game.Ui.TPUI2_GROUP;

namespace Longball.Game.Ui;

// Navigation from one screen to another. The folder Ways has a file with the steps for each part of the game.
public sealed partial class TPUI2Manager
{
    private static readonly Dictionary<Event, Action<TPUI2Manager, uint>> s_ways = FindWays();

    /// <summary>Carries out a navigation event at once. Ignores events that are meant for a single screen.</summary>
    public void OnUIEvent(Event eUIEvent, uint evParam = 0) => s_ways.GetValueOrDefault(eUIEvent)?.Invoke(this, evParam);

    /// <summary>Returns to the title screen, for example after a lost connection or a logout.</summary>
    public void ReLoginProcess(bool bAccountClear)
    {
        CoRutineManager2.RemoveWorker();
        HIGH_UI_ROOT.GetInChildren<DesktopPanel>()?.Close(completed: false);
        if (KOV.TMATCH_MANAGER.CURR_MATCH is not null)
        {
            DestoryCurrMatch();
        }

        KOV.TIME_SCALE.ApplyTimeScale(E_TIME_SCALE.eTS_MAIN_UI);
        DestroyForIngame();
        ClearAllUI();
        KOV.UI_GLOBAL.SetActiveSceneLoading(false);
        KOV.NET_CLIENT.ForceDisConnect();
        KOV.ForgetAccount(bAccountClear);
        KOV.GROUND_MANAGER.Destroy();
        Full_GC_Collect();
        FindAndAddUIGroupAndSetCurrent(Id.eT2G_LOGO_NETWORK);
    }

    /// <summary>
    /// Frees maps, pictures and unused meshes, which are reloaded when needed. Otherwise every visited area would stay in memory.
    /// This takes a moment, so call it while something covers the screen.
    /// </summary>
    public static void Full_GC_Collect()
    {
        Template.ReleaseFolder("_NR/Contents/Prefabs/Single");
        Texture.ReleaseFolder("Maps");
        Texture.ReleaseFolder("UIPrefabs/Texture");
        Texture.ReleaseFolder("Player/Logos");
        KOV.CUST_SYSTEM.FreeTablePhotos();
        GCSettings.LargeObjectHeapCompactionMode = GCLargeObjectHeapCompactionMode.CompactOnce;
        MeshFile.ReleaseUnused();
        NativeMemory.Trim();
    }

    /// <summary>
    /// Leaves a match for a screen that needs the connection. If that was lost a moment ago, waits for it to come back, since
    /// without it the player can only return to the title.
    /// </summary>
    private void LeaveMatch(Action leave)
    {
        m_PendingLeave = leave;
        SetUILock(true, m_WaitSign);
        FinishLeaving();
    }

    private void FinishLeaving()
    {
        bool waits = m_PendingLeave is not null && KOV.NET_CLIENT is { MayBeBackSoon: true };
        m_WaitSign.Update(waits);
        if (!waits && m_PendingLeave is { } leave)
        {
            m_PendingLeave = null;
            SetUILock(false, m_WaitSign);
            leave();
        }
    }

    /// <summary>Closes every screen at once, and drops all queued events.</summary>
    private void ClearAllUI()
    {
        m_PendingLeave = null;
        SetUILock(false, m_WaitSign);
        ClearUIEvent();
        DestroyUIGroup(Enum.GetValues<Id>());

        // Sounds are stopped only now, since closing the pack screen can start the lobby's music.
        SoundManager.Instance.StopAll();
        SetUILock(false);
    }

    /// <summary>Finds the method for each navigation event. The default methods are <c>Enter</c> and <c>Leave</c>.</summary>
    private static Dictionary<Event, Action<TPUI2Manager, uint>> FindWays()
    {
        Dictionary<Event, Action<TPUI2Manager, uint>> ways = [];
        foreach (MethodInfo method in typeof(TPUI2Manager).GetMethods(BindingFlags.Instance | BindingFlags.NonPublic))
        {
            foreach (WayAttribute way in method.GetCustomAttributes<WayAttribute>())
            {
                ways.Add(way.Way, StepsOf(method));
            }
        }

        foreach ((Id id, (_, ScreenAttribute place)) in TPUI2CacheManager.Screens)
        {
            if (place.Enter != Event.eUE_NONE)
            {
                ways.TryAdd(place.Enter, (ui, _) => ui.Enter(id));
                ways.TryAdd(place.Leave, (ui, _) => ui.Leave(id));
            }
        }

        return ways;
    }

    private static Action<TPUI2Manager, uint> StepsOf(MethodInfo method)
    {
        if (method.GetParameters().Length > 0)
        {
            return method.CreateDelegate<Action<TPUI2Manager, uint>>();
        }

        var steps = method.CreateDelegate<Action<TPUI2Manager>>();
        return (ui, _) => steps(ui);
    }

    /// <summary>Goes from the lobby to one of its sections.</summary>
    private void Enter(Id section)
    {
        HideUIGroup(Id.eT2G_MAIN_NETWORK, TPUI2G_ACTION_EVENT.eTAE_HIDE_ACTION);
        DestroyUIGroup(Id.eT2G_BOTTOMBAR_MAIN);
        Open(section);
    }

    /// <summary>Goes from a section back to the lobby.</summary>
    private void Leave(Id section)
    {
        Close(section);
        DestroyUIGroup(BarOf(section));
        OpenLobby();
        CURR_UI?.ExecuteUICommand(Command.eTU2C_BGM_SOUND_RELOAD);
    }

    private void OpenLobby()
    {
        FindAndAddUIGroup(Id.eT2G_TOPBAR);
        Open(Id.eT2G_MAIN_NETWORK);
        FindAndAddUIGroup(Id.eTG_BROAD_CAST);
        ExecuteUICommand(Command.eTU2C_BROADCAST_ADJUST_POS_ORIGINAL);
        KOV.GAME_CAMERA.ActiveCamera(E_CAMERA_TYPE2.ecT_MAIN_LOBBY);
    }

    /// <summary>Opens a screen with its bottom bar and makes both current.</summary>
    private void Open(Id screen)
    {
        if (BarOf(screen) is not default(Id) and var bar)
        {
            FindAndAddUIGroup(bar);
            SetCurrentBottomUIGroup(bar);
        }

        FindAndAddUIGroupAndSetCurrent(screen);
    }

    /// <summary>Fades a screen out and then closes it.</summary>
    private void Close(Id screen) => HideUIGroup(screen, TPUI2G_ACTION_EVENT.eTAE_HIDE_AND_DESTORY_ACTION);

    private static Id BarOf(Id screen) => TPUI2CacheManager.Screens[screen].Place.Bar;

    [Way(Event.eUE_UI_HIDE_DESTROY_ACTION_COMPLETE)]
    private void HideAndDestroy(uint screen)
    {
        if (m_UIGroupList.ElementAtOrDefault((int)screen) is { IsClosing: true })
        {
            DestroyUIGroup((Id)screen);
        }
    }
}
