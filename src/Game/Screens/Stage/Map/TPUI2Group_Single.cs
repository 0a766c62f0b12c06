using Command = Longball.Game.Ui.TPUI2_COMMAND;
using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Stage;

/// <summary>The screen of the tour: the list of areas or the map of one, and the steps from a stage into its game.</summary>
[Screen(TPUI2_GROUP.eT2G_LOBBY_SINGLE, "_NR/UI/Prefabs/UIGroup/UIGroup_Single_new", Bar = TPUI2_GROUP.eT2G_BOTTOMBAR_SINGLE)]
public sealed class TPUI2Group_Single : TPUI2Group
{
    private const float MusicFade = 1;

    /// <summary>For each of the map's three popups, the UI events that lead from its start button to the match.</summary>
    private static readonly UI2_EVENT[][] s_waysToGames =
    [
        [
            UI2_EVENT.eUE_SINGLE_POPUP_FADEOUT, UI2_EVENT.eUE_SINGLE_BUILD_PLAYER_FADE,
            UI2_EVENT.eUE_SINGLE_BUILD_PLAYER_START, UI2_EVENT.eUE_SINGLE_START,
        ],
        [
            UI2_EVENT.eUE_BATTLE_POPUP_FADEOUT, UI2_EVENT.eUE_BATTLE_BUILD_PLAYER_FADE,
            UI2_EVENT.eUE_BATTLE_BUILD_PLAYER_START, UI2_EVENT.eUE_BATTLE_START,
        ],
        [
            UI2_EVENT.eUE_HDERBY_POPUP_FADEOUT, UI2_EVENT.eUE_HDERBY_BUILD_PLAYER_FADE,
            UI2_EVENT.eUE_HDERBY_BUILD_PLAYER_START, UI2_EVENT.eUE_HDERBY_START,
        ],
    ];

    [At("Contents")] private readonly TPU2_SingleContents m_ContentsUI = new();
    private readonly TPU2_MenuOpenPopup m_ContentsMenuOpenPopup = new();
    [At("RStarGroup")] private readonly RSTAR_GROUP m_stRStarGroup = new();

    /// <summary>The area whose map is open; null while the list is shown.</summary>
    public int? OpenLevel => m_ContentsUI.IsMapOpen ? Single.m_SelectLevel : null;

    public override Control BackButton =>
        m_ContentsUI.IsMapOpen ? Control.eBTC_SINGLE_SHOW_LEVEL_LIST : Control.eBTC_SINGLE_TO_MAIN;

    private static HSingleManager Single => KOV.SINGLE;

    public override void OnClick(Control iButton)
    {
        switch (iButton)
        {
            case Control.eBTC_BOTTOMBAR_BACK_SPACE: OnClick(BackButton); break;
            case Control.eBTC_SINGLE_TO_MAIN: UI.PushUIEvent(UI2_EVENT.eUE_SHOW_SINGLE_TO_MAIN, (uint)UI_GROUP); break;
            case Control.eBTC_SINGLE_SHOW_LEVEL_LIST: ShowLevelList(); break;
            case Control.eBTC_PLAYER_LEVELUP_NOTICE_POPUP_GOTO_TEAM: UI.PushUIEvent(UI2_EVENT.eUE_SINGLE_2_PLAYER_MAN); break;
        }
    }

    public override void OnClick(Control iButton, int iValue)
    {
        switch (iButton)
        {
            case Control.eBTC_SINGLE_SHOW_LEVEL: ChooseLevel(iValue); break;
            case Control.eBTC_SINGLE_SELECT_CURR_STAGE: ChooseStage(iValue); break;
            case Control.eBTC_SINGLE_PLAY_CURR_STAGE when Select(iValue) is not null: OpenStagePopup(); break;
            case Control.eBTC_VEXIL_PLAY_CURR_STAGE when Select(iValue) is not null: OpenBattlePopup(); break;
        }
    }

    public override void ExecuteUICommand(Command eUICommand, int iParam = 0)
    {
        switch (eUICommand)
        {
            case Command.eTU2C_SINGLE_LEVELLIST_POS when !m_ContentsUI.IsMapOpen: ShowLevelList(); break;
            case Command.eTU2C_SINGLE_SET_CURR_PAGE: ReturnToLevel(); break;
            case Command.eTU2C_SINGLE_LEVEL_REWARD_REFRESH: ShowLevel(); break;
            case Command.eTU2C_VXROAD_SHOW_LEVEL: RefreshHolders(); break;
            case Command.eTU2C_BGM_SOUND_RELOAD: PlayMusic(); break;
            case Command.eTU2C_CUSTOMIZE_BUY_POPUP_FORCE_CLOSE: m_ContentsUI.GoldBox.CloseQuestion(); break;
        }
    }

    public override void OnUIEvent(UI2_EVENT eUIEvent, uint evParam = 0)
    {
        switch (eUIEvent)
        {
            case UI2_EVENT.eUE_CONTENTS_OPEN_START: WaitFor(UI2_EVENT.eUE_CONTENTS_OPEN_END); break;
            case UI2_EVENT.eUE_CONTENTS_OPEN_END when Single.m_nNewOpenLevel == 0: OpenIconLetter(); break;
            case UI2_EVENT.eUE_CONTENTS_OPEN_END: Open(m_ContentsMenuOpenPopup).FillData(); break;
            case UI2_EVENT.eUE_CONTENTS_OPEN_OCCUPY_START: WaitFor(UI2_EVENT.eUE_CONTENTS_OPEN_OCCUPY_END); break;
            case UI2_EVENT.eUE_CONTENTS_OPEN_OCCUPY_END:
                Open(m_ContentsMenuOpenPopup, closed: AnnounceArea).FillDataOccupy();
                break;
            case UI2_EVENT.eUE_PLAYER_LEVELUP_CHECK_START: WaitFor(UI2_EVENT.eUE_PLAYER_LEVELUP_CHECK_END); break;
            case UI2_EVENT.eUE_PLAYER_LEVELUP_CHECK_END: UI.SetUILock(false); break;
            default: StepTowardsGame(eUIEvent); break;
        }
    }

    public override void Release() => KOV.GAME_CAMERA.SetActive(true);

    protected override void OnOpen()
    {
        SoundManager.Instance.Stop(SOUND_TYPE.eST_BGM);
        PlayMusic();
        KOV.GAME_CAMERA.SetActive(false);
        UI.SetUILock(false);
        UI.ExecuteUICommand(Command.eTU2C_BROADCAST_ADJUST_POS_ORIGINAL);
        ShowLevelList();
    }

    private static void PlayMusic() =>
        SoundManager.Instance.Play(SOUND_TYPE.eST_BGM, AUDIO_CLIP.bgm_single_loop, MusicFade, bLoop: true);

    private void ShowLevelList()
    {
        m_ContentsUI.ShowLevelList();
        UI.ExecuteUICommand(Command.eTU2C_BOTTOMBAR_SET_FIRST_MENU);
        FillAcePlayer();
    }

    private void FillAcePlayer()
    {
        if (KOV.PLAYERCARD_MANAGER.GetAcePlayerCard() is { } ace)
        {
            m_stRStarGroup.FillData(ace, onMap: m_ContentsUI.IsMapOpen);
        }
    }

    private void ChooseLevel(int level)
    {
        Single.m_SelectLevel = level;
        Single.m_iSelectStage = 0;
        FetchLevel();
    }

    /// <summary>Shows a map once its data is up to date: the ranking for the event, the stage holders for an area.</summary>
    private void FetchLevel()
    {
        byte level = (byte)Single.m_SelectLevel;
        if (level == Tour.EventLevel)
        {
            KOV.NET_CLIENT.REQ_VXROAD_RANK_LIST(this, _ => ShowLevel());
        }
        else if (KOV.BATTLE_TEAM.CheckNeedUpdate(level))
        {
            KOV.BATTLE_TEAM.REQ_VEXIL_OCCUPY_INFO(this, level, ShowLevel);
        }
        else
        {
            ShowLevel();
        }
    }

    /// <summary>Fills the map when the player returns to it, and then requests what may have changed.</summary>
    private void ReturnToLevel()
    {
        ShowLevel();
        byte level = (byte)Single.m_SelectLevel;
        if (level == Tour.EventLevel)
        {
            FetchLevel();
        }
        else if (KOV.BATTLE_TEAM.CheckNeedUpdate(level))
        {
            FetchHolders(level, () => { });
        }
    }

    /// <summary>Updates the open map if somebody may have taken one of its stages.</summary>
    private void RefreshHolders()
    {
        if (OpenLevel is { } level && KOV.BATTLE_TEAM.CheckNeedRefreshOccupyInfo((byte)level))
        {
            FetchHolders((byte)level, () => { });
        }
    }

    private void FetchHolders(byte level, Action then) => KOV.BATTLE_TEAM.REQ_VEXIL_OCCUPY_INFO(this, level, () =>
    {
        m_ContentsUI.RefreshHolders(level);
        then();
    });

    private void ShowLevel()
    {
        UI.ExecuteUICommand(Command.eTU2C_BOTTOMBAR_SET_SECOND_MENU);
        m_ContentsUI.ShowLevel(Single.m_SelectLevel);
        FillAcePlayer();
    }

    /// <summary>Selects a stage. Returns null if the tables do not have it.</summary>
    private static SI_SINGLE_STAGE? Select(int number)
    {
        Single.m_iSelectStage = number;
        Single.FindStageData();
        return Single.m_SelectTeam is null ? null : Single.m_SelectStage;
    }

    private void ChooseStage(int number)
    {
        if (Select(number) is not { } stage)
        {
            return;
        }

        if (!Tour.CanBeHeld(stage) || Single.FindMapUnitData(stage.m_usTeamID)?.IsClear() != true)
        {
            OpenStagePopup();
        }
        else if (stage.GetDirty())
        {
            FetchHolders(stage.m_btLevel, REQ_VEXIL_STAGE_RANKING);
        }
        else
        {
            REQ_VEXIL_STAGE_RANKING();
        }
    }

    /// <summary>Requests the best scores of the selected stage, then opens the stage's popup.</summary>
    private void REQ_VEXIL_STAGE_RANKING()
    {
        if (Single.m_SelectTeam is { } team)
        {
            Ask<A_VEXIL_STAGE_RANKING>(new R_VEXIL_STAGE_RANKING((int)team.m_TeamID), ANS_VEXIL_STAGE_RANKING);
        }
    }

    /// <summary>Asks the server whether a stage can be held at all, and logs an error if not.</summary>
    public void REQ_VEXIL_STAGE_OCCUPY_INFO(uint stageUid) => Ask<A_VEXIL_STAGE_OCCUPY_INFO>(
        new R_VEXIL_STAGE_OCCUPY_INFO((int)stageUid), _ => { }, _ => Log.Error("오류!!"), (Result.AnyOther, null));

    /// <summary>Stores the best scores, and then opens the stage's popup.</summary>
    private static void ANS_VEXIL_STAGE_RANKING(A_VEXIL_STAGE_RANKING answer)
    {
        if (Tour.Stages.GetStage((uint)answer.StageUid) is { } stage)
        {
            stage.RankListClear();
            Array.ForEach(answer.Rows, row => stage.AddStageRankData(HRDerbyRankData.From(row)));
            if (Tour.IsBattle(stage))
            {
                OpenBattlePopup();
            }
            else
            {
                OpenStagePopup();
            }
        }
    }

    private static void OpenBattlePopup() => UI.FindAndAddUIGroupAndSetCurrent(TPUI2_GROUP.eT2G_BATTLE_STAGE_INFO_POPUP);

    private static void OpenStagePopup() => UI.FindAndAddUIGroupAndSetCurrent(
        Single.m_SelectTeam?.m_btMode == SI_SINGLE_TEAM.RankingMode
            ? TPUI2_GROUP.eT2G_HDERBY_STAGE_INFO_POPUP
            : TPUI2_GROUP.eT2G_SINGLE_STAGE_INFO_POPUP);

    /// <summary>Announces a new area if the last win opened one. Called after the popup that says battles are unlocked.</summary>
    private void AnnounceArea()
    {
        if (Single.m_nNewOpenLevel > 0)
        {
            Open(m_ContentsMenuOpenPopup).FillData();
        }
    }

    /// <summary>Opens the letter with the Icon, a special player, who joins once the last stage is won.</summary>
    private static void OpenIconLetter()
    {
        UI.SetUILock(false);
        if (KOV.MAIL.GetMailDataAll().Find(mail => mail.nItemUID == Icons.LetterOf(Feat.LastStage)) is { } letter)
        {
            KOV.ITEM_MANAGER.AddOpenPackage(OPEN_PACKAGE_REQ_TYPE.E_MAILDATA, wireNumber: 0, useGem: false, letter.nMailUID);
            UI.PushUIEvent(UI2_EVENT.eUE_OPENPACK_OPEN);
        }
    }

    private void WaitFor(UI2_EVENT next)
    {
        UI.SetUILock(true);
        Then(next);
    }

    private void StepTowardsGame(UI2_EVENT step)
    {
        UI2_EVENT[] way = Array.Find(s_waysToGames, way => way.Contains(step)) ?? [];
        switch (Array.IndexOf(way, step))
        {
            case 0:
                PushUIEvent(way[1], ConvUIParam2Float(FadeTime));
                break;
            case 1:
                WaitFor(way[2]);
                break;
            case 2:
                UI.SetUILock(false);
                UI.PushUIEvent(way[3]);
                break;
        }
    }
}
