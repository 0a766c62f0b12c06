using Command = Longball.Game.Ui.TPUI2_COMMAND;
using Event = Longball.Game.Ui.UI2_EVENT;
using Id = Longball.Game.Ui.TPUI2_GROUP;

namespace Longball.Game.Ui;

// Navigation between the lobby, the tour's maps, the popups of their stages, and the matches.
public sealed partial class TPUI2Manager
{
    private const float MusicFade = 0.3f;

    public void DestoryCurrMatch()
    {
        KOV.TMATCH_MANAGER.DestoryCurrMatch();
        KOV.EFFECT.Clear();
        KOV.DERBY_MANAGER.DerbyPlayClear();
        KOV.BALL_MANAGER.MatchClear();
        SoundManager.Instance.Clear_InGameSound();
    }

    /// <summary>Removes the 3D scene behind the screens. The next screen that needs one builds it again.</summary>
    public void DestroyForIngame() => KOV.GROUND_MANAGER.DestoryMainLobby3D();

    [Way(Event.eUE_HOMERUN_DERBY_SINGLE_START)]
    private void LobbyToMap()
    {
        KOV.GROUND_MANAGER.Execute(E_GROUND_COMMAND.eGC_HIDE_GROUND);
        DestroyUIGroup(Id.eT2G_MAIN_NETWORK, Id.eT2G_BOTTOMBAR_MAIN);
        Open(Id.eT2G_LOBBY_SINGLE);
    }

    [Way(Event.eUE_SHOW_SINGLE_TO_MAIN)]
    private void MapToLobby(uint screen)
    {
        DestroyUIGroup((Id)screen, Id.eT2G_BOTTOMBAR_SINGLE);
        SoundManager.Instance.Stop(SOUND_TYPE.eST_BGM, MusicFade);
        KOV.GROUND_MANAGER.Execute(E_GROUND_COMMAND.eGC_SHOW_GROUND);
        OpenLobby();
        CURR_UI?.ExecuteUICommand(Command.eTU2C_CHECK_REVIEW_POPUP);
        KOV.UI_GLOBAL.RaiseCurtain();
    }

    [Way(Event.eUE_SINGLE_STAGE_INFO_CLOSE)]
    private void CloseStage() => CloseStagePopup(Id.eT2G_SINGLE_STAGE_INFO_POPUP);

    [Way(Event.eUE_SINGLE_STAGE_INFO_PLAY)]
    private void PlayStage() => PlayFromPopup(Id.eT2G_SINGLE_STAGE_INFO_POPUP, Event.eUE_SINGLE_POPUP_FADEOUT);

    [Way(Event.eUE_SINGLE_START)]
    private void StageToMatch() => MapToMatch(CORUTINE_WORKER2.eCW_SCENE_HOMERUN_DERBY_SINGLE);

    [Way(Event.eUE_BATTLE_STAGE_INFO_CLOSE)]
    private void CloseBattle() => CloseStagePopup(Id.eT2G_BATTLE_STAGE_INFO_POPUP);

    [Way(Event.eUE_BATTLE_STAGE_INFO_PLAY)]
    private void PlayBattle() => PlayFromPopup(Id.eT2G_BATTLE_STAGE_INFO_POPUP, Event.eUE_BATTLE_POPUP_FADEOUT);

    [Way(Event.eUE_BATTLE_START)]
    private void BattleToMatch() => MapToMatch(CORUTINE_WORKER2.eCW_SCENE_HOMERUN_DERBY_BATTLE);

    [Way(Event.eUE_HDERBY_STAGE_INFO_CLOSE)]
    private void CloseDerbyNight() => CloseStagePopup(Id.eT2G_HDERBY_STAGE_INFO_POPUP);

    [Way(Event.eUE_HDERBY_STAGE_INFO_PLAY)]
    private void PlayDerbyNight() => PlayFromPopup(Id.eT2G_HDERBY_STAGE_INFO_POPUP, Event.eUE_HDERBY_POPUP_FADEOUT);

    [Way(Event.eUE_HDERBY_START)]
    private void DerbyNightToMatch() => MapToMatch(CORUTINE_WORKER2.eCW_SCENE_HOMERUN_DERBY_RANK);

    [Way(Event.eUE_HDERBY_SINGLE_GAME_END_COMPLETE)]
    [Way(Event.eUE_HDERBY_BATTLE_GAME_END_COMPLETE)]
    [Way(Event.eUE_HDERBY_GAME_END_COMPLETE)]
    private void MatchToMap() => LeaveMatch(GivenUpMatchToMap);

    /// <summary>Returns to the map even offline. If the server refunds the tickets, only a new login loads them.</summary>
    [Way(Event.eUE_HDERBY_SINGLE_GAME_GIVEUP_COMPLETE)]
    private void GivenUpMatchToMap()
    {
        CloseMatch();
        OpenMap();
        CURR_UI?.ExecuteUICommand(Command.eTU2C_SINGLE_SET_CURR_PAGE);
        KOV.NET_CLIENT?.OnGameLeft();
        KOV.UI_GLOBAL.RaiseCurtain();
    }

    [Way(Event.eUE_HOMERUN_DERBY_START)]
    [Way(Event.eUE_HDERBY_GAME_END_REAGAIN2)]
    private void LobbyToPractice() =>
        OpenMatch(CORUTINE_WORKER2.eCW_SCENE_HOMERUN_DERBY_PRACTICE, Id.eT2G_BOTTOMBAR_MAIN, Id.eT2G_MAIN_NETWORK);

    [Way(Event.eUE_HDERBY_GAME_END_REAGAIN1)]
    private void PracticeAgain()
    {
        CloseMatch();
        KOV.UI_GLOBAL.SetActiveSceneLoading(true);
        PushUIEvent(Event.eUE_HDERBY_GAME_END_REAGAIN2);
    }

    [Way(Event.eUE_HDERBY_PRACTICE_GAME_END_COMPLETE)]
    [Way(Event.eUE_HDERBY_PRACTICE_GAME_GIVEUP_COMPLETE)]
    private void MatchToLobby() => LeaveMatch(() =>
    {
        CloseMatch();
        OpenLobby();
        KOV.NET_CLIENT?.OnGameLeft();
        KOV.UI_GLOBAL.RaiseCurtain();
    });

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

    private void CloseStagePopup(Id popup)
    {
        Close(popup);
        SetCurrentUIGroup(Id.eT2G_LOBBY_SINGLE);
        CURR_UI?.ExecuteUICommand(Command.eTU2C_VXROAD_SHOW_LEVEL);
    }

    private void PlayFromPopup(Id popup, Event fadeOut)
    {
        Close(popup);
        DestroyForIngame();
        OpenMap();
        CURR_UI?.OnUIEvent(fadeOut);
        KOV.UI_GLOBAL.SetActiveSceneLoading(true);
    }

    private void MapToMatch(CORUTINE_WORKER2 build) => OpenMatch(build, Id.eT2G_BOTTOMBAR_SINGLE, Id.eT2G_LOBBY_SINGLE);

    /// <summary>Closes screens, and builds the match behind the loading screen.</summary>
    private void OpenMatch(CORUTINE_WORKER2 build, params Id[] from)
    {
        DestroyUIGroup([Id.eT2G_TOPBAR, .. from]);
        DestroyForIngame();
        KOV.UI_GLOBAL.SetActiveSceneLoading(true);
        KOV.TPLAY_MANAGER.ExecuteUICommand(build);
    }

    private void OpenMap()
    {
        FindAndAddUIGroup(Id.eT2G_TOPBAR);
        Open(Id.eT2G_LOBBY_SINGLE);
    }
}
