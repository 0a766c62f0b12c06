using Command = Longball.Game.Ui.TPUI2_COMMAND;
using Event = Longball.Game.Ui.UI2_EVENT;
using Id = Longball.Game.Ui.TPUI2_GROUP;

namespace Longball.Game.Ui;

// Every way from one screen to another.
public sealed partial class TPUI2Manager
{
    private const float MusicFade = 0.3f;

    /// <summary>The screens that open from the lobby with a bar of their own, and lead back to it.</summary>
    private static readonly Section[] s_sections =
    [
        new(Event.eUE_MAIN_2_REVIEW, Event.eUE_REVIEW_2_MAIN, Id.eT2G_REVIEW, Id.eT2G_BOTTOMBAR_REVIEW),
        new(Event.eUE_MAIN_2_SETTING, Event.eUE_SETTING_2_MAIN, Id.eT2G_SETTING, Id.eT2G_BOTTOMBAR_SETTING),
        new(Event.eUE_MAIN_2_ACHIEVE, Event.eUE_ACHIVE_2_MAIN, Id.eT2G_ACHIEVEMENT, Id.eT2G_BOTTOMBAR_ACHIEVE),
        new(Event.eUE_MAIN_2_PLAYER_MAN, Event.eUE_PLAYER_MAN_2_MAIN, Id.eT2G_PLAYER_MAN, Id.eT2G_BOTTOMBAR_TEAM),
        new(Event.eUE_MAIN_2_SHOP, Event.eUE_SHOP_2_MAIN, Id.eT2G_SHOP, Id.eT2G_BOTTOMBAR_SHOP),
        new(Event.eUE_MAIN_2_MAILBOX, Event.eUE_MAILBOX_2_MAIN, Id.eT2G_MAILBOX, Id.eT2G_BOTTOMBAR_MAILBOX),
        new(Event.eUE_MAIN_2_ATTENDANCE, Event.eUE_ATTENDANCE_2_MAIN, Id.eT2G_ATTENDANCE, Id.eT2G_BOTTOMBAR_ATTENDANCE),
        new(Event.eUE_MAIN_2_RANKING, Event.eUE_RANKING_2_MAIN, Id.eT2G_RANKING, Id.eT2G_BOTTOMBAR_RANK),
        new(Event.eUE_ADS_REWARD_POPUP_OPEN, Event.eUE_ADS_REWARD_POPUP_CLOSE, Id.eT2G_ADS_REWARD_POPUP, Id.eT2G_BOTTOMBAR_ADS),
    ];

    /// <summary>What each event does. An event without a line here is one that screens keep to themselves.</summary>
    private static readonly Dictionary<Event, Action<TPUI2Manager, uint>> s_routes = new()
    {
        [Event.eUE_UI_HIDE_DESTROY_ACTION_COMPLETE] = (ui, screen) => ui.DestroyUIGroup((Id)screen),
        [Event.eUE_RELOGIN_ACCOUNT_LOGOUT] = (ui, _) => ui.LogOut(),

        [Event.eUE_CREATETEAM_SELECT_TEAM_STEP1] = (ui, _) => ui.LeaveTitleForCreation(),
        [Event.eUE_CREATETEAM_SELECT_TEAM_STEP2] = (ui, _) => ui.OpenCreation(Command.eTU2C_CREATETEAM_BUILD_UNIQUE_KEY),
        [Event.eUE_LOGO_CREATETEAM_MAKE_VIEW] = (ui, _) => ui.FadeIntoCreation(),
        [Event.eUE_CREATETEAM_2_MAIN] = (ui, _) => ui.CreationToLobby(),
        [Event.eUE_LOGO_2_MAIN] = (ui, _) => ui.TitleToLobby(),

        [Event.eUE_MAKE_PHOTO_FOR_LOGO_START] = (_, _) => TakePhotos(CORUTINE_WORKER2.eCW_LOGO_PHOTO_MAKE),
        [Event.eUE_CREATETEAM_MAKE_PHOTO_START] = (_, _) => TakePhotos(CORUTINE_WORKER2.eCW_CREATETEAM_PHOTO_MAKE),
        [Event.eUE_MAKE_PHOTO_FOR_LINEUP] = (_, _) => TakePhotos(CORUTINE_WORKER2.eCW_PLAYER_PHOTO_MAKE),
        [Event.eUE_LOGO_PHOTO_MAKE_COMPLETE] = (ui, _) => ui.TitlePhotosTaken(),
        [Event.eUE_CREATETEAM_PHOTO_MAKE_COMPLETE] = (ui, _) => ui.TeamPhotosTaken(),

        [Event.eUE_HOMERUN_DERBY_SINGLE_START] = (ui, _) => ui.LobbyToMap(),
        [Event.eUE_SHOW_SINGLE_TO_MAIN] = (ui, screen) => ui.MapToLobby((Id)screen),
        [Event.eUE_SINGLE_STAGE_INFO_CLOSE] = (ui, _) => ui.CloseStagePopup(Id.eT2G_SINGLE_STAGE_INFO_POPUP),
        [Event.eUE_SINGLE_STAGE_INFO_PLAY] =
            (ui, _) => ui.PlayStage(Id.eT2G_SINGLE_STAGE_INFO_POPUP, Event.eUE_SINGLE_POPUP_FADEOUT),
        [Event.eUE_SINGLE_START] = (ui, _) => ui.MapToMatch(CORUTINE_WORKER2.eCW_SCENE_HOMERUN_DERBY_SINGLE),
        [Event.eUE_HDERBY_SINGLE_GAME_END_COMPLETE] = (ui, _) => ui.MatchToMap(),
        [Event.eUE_HDERBY_SINGLE_GAME_GIVEUP_COMPLETE] = (ui, _) => ui.MatchToMap(),
        [Event.eUE_HDERBY_BATTLE_GAME_END_COMPLETE] = (ui, _) => ui.MatchToMap(),
        [Event.eUE_HDERBY_GAME_END_COMPLETE] = (ui, _) => ui.MatchToMap(),
        [Event.eUE_HDERBY_PRACTICE_GAME_END_COMPLETE] = (ui, _) => ui.MatchToLobby(),
        [Event.eUE_HDERBY_PRACTICE_GAME_GIVEUP_COMPLETE] = (ui, _) => ui.MatchToLobby(),
    };

    /// <summary>Ways that buttons ask for and that have no route yet.</summary>
    private static readonly Event[] s_unbuilt =
        [Event.eUE_SINGLE_2_PLAYER_MAN, Event.eUE_HOMERUN_DERBY_START, Event.eUE_MAIN_2_VSPLAY_CONNECT];

    public static bool IsBuilt(Id screen) => TPUI2CacheManager.Screens.ContainsKey(screen);

    /// <summary>False for a way that would only say that it is not open yet.</summary>
    public static bool IsBuilt(Event way) =>
        !s_unbuilt.Contains(way) && s_sections.All(section => section.Enter != way || IsBuilt(section.Screen));

    /// <summary>Carries out a navigation event at once.</summary>
    public void OnUIEvent(Event eUIEvent, uint evParam = 0)
    {
        if (!IsBuilt(eUIEvent))
        {
            KOV.UI_GLOBAL.POPUP.ShowNotYet();
        }
        else if (s_routes.TryGetValue(eUIEvent, out Action<TPUI2Manager, uint>? route))
        {
            route(this, evParam);
        }
        else if (Array.Find(s_sections, section => section.Enter == eUIEvent) is { } entered)
        {
            Enter(entered);
        }
        else if (Array.Find(s_sections, section => section.Leave == eUIEvent) is { } left)
        {
            Leave(left);
        }
    }

    /// <summary>Back to the title screen, after a lost connection or a logout.</summary>
    public void ReLoginProcess(bool bAccountClear)
    {
        CoRutineManager2.RemoveWorker();
        HIGH_UI_ROOT.GetInChildren<DesktopPanel>()?.Close(completed: false);
        if (KOV.TMATCH_MANAGER.CURR_MATCH is not null)
        {
            DestoryCurrMatch();
        }
        KOV.TIME_SCALE.ApplyTimeScale(E_TIME_SCALE.eTS_MAIN_UI);
        KOV.GROUND_MANAGER.DestoryMainLobby3D();
        SoundManager.Instance.StopAll();
        ClearUIEvent();
        DestroyUIGroup(Enum.GetValues<Id>());
        SetUILock(false);
        KOV.UI_GLOBAL.SetActiveSceneLoading(false);
        KOV.NET_CLIENT.ForceDisConnect();
        KOV.ForgetAccount(bAccountClear);
        KOV.GROUND_MANAGER.Destroy();
        FindAndAddUIGroupAndSetCurrent(Id.eT2G_LOGO_NETWORK);
    }

    public void DestoryCurrMatch()
    {
        KOV.TMATCH_MANAGER.DestoryCurrMatch();
        KOV.EFFECT.Clear();
        KOV.DERBY_MANAGER.DerbyPlayClear();
        KOV.BALL_MANAGER.MatchClear();
    }

    private static void TakePhotos(CORUTINE_WORKER2 job) => KOV.TPLAY_MANAGER.ExecuteUICommand(job);

    private void LogOut()
    {
        KOV.QOR_MANAGER.m_btSelected_First_LoginType = 0;
        ReLoginProcess(bAccountClear: true);
    }

    private void LeaveTitleForCreation()
    {
        DestroyUIGroup(Id.eT2G_LOGO_NETWORK);
        PushUIEvent(Event.eUE_CREATETEAM_SELECT_TEAM_STEP2);
    }

    private void FadeIntoCreation()
    {
        if (CURR_UI is { UI_GROUP: not Id.eT2G_CREATE_TEAM } leaving)
        {
            leaving.Hide(TPUI2G_ACTION_EVENT.eTAE_HIDE_AND_DESTORY_ACTION);
        }
        OpenCreation(Command.eTU2C_CREATETEAM_MAKE_VIEW);
    }

    private void OpenCreation(Command first)
    {
        Open(Id.eT2G_CREATE_TEAM, Id.eT2G_BOTTOMBAR_CREATETEAM);
        CURR_UI?.ExecuteUICommand(first);
    }

    private void TitlePhotosTaken()
    {
        SetUILock(false);
        PushUIEvent(Event.eUE_LOGO_2_MAIN);
    }

    private void TeamPhotosTaken()
    {
        SetUILock(false);
        if (CURR_UI?.UI_GROUP == Id.eT2G_CREATE_TEAM)
        {
            PushUIEvent(Event.eUE_CREATETEAM_2_MAIN);
            return;
        }
        RefreshTopbar(Command.eTU2C_REFRESH_TOPBAR_PROFILE);
        FindUI(Id.eT2G_PLAYER_MAN)?.ExecuteUICommand(Command.eTU2C_REFRESH_PLAYERMAN_PHOTO);
    }

    private void CreationToLobby()
    {
        Close(Id.eT2G_CREATE_TEAM);
        DestroyUIGroup(Id.eT2G_BOTTOMBAR_CREATETEAM);
        OpenLobby();
    }

    private void TitleToLobby()
    {
        DestroyUIGroup(Id.eT2G_LOGO_NETWORK);
        OpenLobby();
        FindAndAddUIGroup(Id.eTG_BROAD_CAST);
    }

    private void Enter(Section section)
    {
        HideUIGroup(Id.eT2G_MAIN_NETWORK, TPUI2G_ACTION_EVENT.eTAE_HIDE_ACTION);
        DestroyUIGroup(Id.eT2G_BOTTOMBAR_MAIN);
        Open(section.Screen, section.Bar);
    }

    private void Leave(Section section)
    {
        Close(section.Screen);
        DestroyUIGroup(section.Bar);
        OpenLobby();
        CURR_UI?.ExecuteUICommand(Command.eTU2C_BGM_SOUND_RELOAD);
    }

    private void LobbyToMap()
    {
        KOV.GROUND_MANAGER.Execute(E_GROUND_COMMAND.eGC_HIDE_GROUND);
        DestroyUIGroup(Id.eT2G_MAIN_NETWORK, Id.eT2G_BOTTOMBAR_MAIN);
        Open(Id.eT2G_LOBBY_SINGLE, Id.eT2G_BOTTOMBAR_SINGLE);
    }

    private void MapToLobby(Id screen)
    {
        DestroyUIGroup(screen, Id.eT2G_BOTTOMBAR_SINGLE);
        SoundManager.Instance.Stop(SOUND_TYPE.eST_BGM, MusicFade);
        KOV.GROUND_MANAGER.Execute(E_GROUND_COMMAND.eGC_SHOW_GROUND);
        OpenLobby();
        CURR_UI?.ExecuteUICommand(Command.eTU2C_CHECK_REVIEW_POPUP);
        KOV.UI_GLOBAL.RaiseCurtain();
    }

    private void CloseStagePopup(Id popup)
    {
        Close(popup);
        SetCurrentUIGroup(Id.eT2G_LOBBY_SINGLE);
    }

    private void PlayStage(Id popup, Event fadeOut)
    {
        Close(popup);
        KOV.GROUND_MANAGER.DestoryMainLobby3D();
        OpenMap();
        CURR_UI?.OnUIEvent(fadeOut);
        KOV.UI_GLOBAL.SetActiveSceneLoading(true);
    }

    private void MapToMatch(CORUTINE_WORKER2 build)
    {
        DestroyUIGroup(Id.eT2G_TOPBAR, Id.eT2G_BOTTOMBAR_SINGLE, Id.eT2G_LOBBY_SINGLE);
        KOV.GROUND_MANAGER.DestoryMainLobby3D();
        KOV.UI_GLOBAL.SetActiveSceneLoading(true);
        KOV.TPLAY_MANAGER.ExecuteUICommand(build);
    }

    private void MatchToMap()
    {
        CloseMatch();
        OpenMap();
        CURR_UI?.ExecuteUICommand(Command.eTU2C_SINGLE_SET_CURR_PAGE);
        KOV.NET_CLIENT?.OnGameLeft();
        KOV.UI_GLOBAL.RaiseCurtain();
    }

    private void MatchToLobby()
    {
        CloseMatch();
        OpenLobby();
        KOV.NET_CLIENT?.OnGameLeft();
        KOV.UI_GLOBAL.RaiseCurtain();
    }

    private void CloseMatch()
    {
        SoundManager.Instance.StopAll();
        Id? screen = KOV.TMATCH_MANAGER.CURR_MATCH?.MATCH_PLAYER?.ScreenId;
        DestoryCurrMatch();
        if (screen is { } opened)
        {
            DestroyUIGroup(opened);
        }
    }

    private void OpenLobby()
    {
        FindAndAddUIGroup(Id.eT2G_TOPBAR);
        Open(Id.eT2G_MAIN_NETWORK, Id.eT2G_BOTTOMBAR_MAIN);
        KOV.GAME_CAMERA.ActiveCamera(E_CAMERA_TYPE2.ecT_MAIN_LOBBY);
    }

    private void OpenMap()
    {
        FindAndAddUIGroup(Id.eT2G_TOPBAR);
        Open(Id.eT2G_LOBBY_SINGLE, Id.eT2G_BOTTOMBAR_SINGLE);
    }

    private void Open(Id screen, Id bar)
    {
        FindAndAddUIGroup(bar);
        SetCurrentBottomUIGroup(bar);
        FindAndAddUIGroupAndSetCurrent(screen);
    }

    private void Close(Id screen) => HideUIGroup(screen, TPUI2G_ACTION_EVENT.eTAE_HIDE_AND_DESTORY_ACTION);

    private sealed record Section(Event Enter, Event Leave, Id Screen, Id Bar);
}
