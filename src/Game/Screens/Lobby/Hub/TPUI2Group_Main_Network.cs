using Longball.Game.Tools;
using Command = Longball.Game.Ui.TPUI2_COMMAND;
using Event = Longball.Game.Ui.UI2_EVENT;

namespace Longball.Game.Screens.Lobby;

/// <summary>The main lobby, in the clubhouse: game modes, packages, boosts, and buttons to the other screens.</summary>
[Screen(TPUI2_GROUP.eT2G_MAIN_NETWORK, "Jq_Sample/New/UIGroup_Main_Network4", Bar = TPUI2_GROUP.eT2G_BOTTOMBAR_MAIN)]
public sealed class TPUI2Group_Main_Network : TPUI2Group
{
    /// <summary>Seconds that the user's own player walks before the tour opens.</summary>
    private const float WalkTime = 1;

    /// <summary>The buttons that only open another screen or start practice.</summary>
    private static readonly Dictionary<BTC_TYPE2, Event> s_screenButtons = new()
    {
        [BTC_TYPE2.eBTC_GAME_START1] = Event.eUE_HOMERUN_DERBY_START,
        [BTC_TYPE2.eBTC_MAINS_MAILBOX_OPEN] = Event.eUE_MAIN_2_MAILBOX,
        [BTC_TYPE2.eBTC_ATTENDANCE_POPUP_OPEN] = Event.eUE_MAIN_2_ATTENDANCE,
        [BTC_TYPE2.eBTC_MAINS_PLAYER_MAN] = Event.eUE_MAIN_2_PLAYER_MAN,
        [BTC_TYPE2.eBTC_MAINS_SHOP] = Event.eUE_MAIN_2_SHOP,
        [BTC_TYPE2.eBTC_MAINS_ACHIEVE] = Event.eUE_MAIN_2_ACHIEVE,
        [BTC_TYPE2.eBTC_MAINS_RAKING] = Event.eUE_MAIN_2_RANKING,
        [BTC_TYPE2.eBTC_MAINS_SETTING] = Event.eUE_MAIN_2_SETTING,
    };

    [At("ContentsGroup/Root/MainContents/PackageGroup")] private readonly TPU2_RewardPackage m_RewardPackage = new();
    [At("ContentsGroup/Root/BuffList")] private readonly TPU2_Buff_Lobby m_BuffLobby = new();
    private readonly TPU2_BuffDetailPopup m_BuffDetailPopup = new();
    private readonly TPU2_VexilRankRewardPopup m_VXRankRewardPopup = new();
    private readonly Interval m_StartTimer = new(5);
    [At("ContentsGroup/Root/MainContents/PlayGroup/BtnVersus")] private readonly UICVSPlayMain m_VSPlayMain = null!;
    [At("ContentsGroup/Root/MainContents/PackageGroup/SideGroup/BtnMailbox/Img_Notice")]
    private readonly CountBadge m_MailBoxNotice = null!;
    [At("ContentsGroup/Root/MainContents/PlayGroup/BtnSingle/Hint")] private readonly Text m_Progress = null!;
    [At("ContentsGroup")] private readonly ClipPlayer m_Clips = null!;

    /// <summary>Whether the player has come from the tour, so that he may be asked for a review.</summary>
    private bool m_bCheckReview;

    private static SD_GAME_ACCOUNT_INFO Account => KOV.ACCOUNT.m_AccountInfo;

    /// <summary>Whether to ask for a review: at login counts divisible by 7, until the player has agreed to write one.</summary>
    public static bool IsReviewDue(SD_GAME_ACCOUNT_INFO account) =>
        account.IsMarketViewOpen() && account.m_LoginCount > 5 && account.m_LoginCount % 7 == 0;

    public override void Show(TPUI2G_ACTION_EVENT eEvent)
    {
        base.Show(eEvent);
        m_VSPlayMain.UpdateImage();
        CountMail();
        ShowClocks();
    }

    public override void OnClick(BTC_TYPE2 iButton)
    {
        switch (iButton)
        {
            case BTC_TYPE2.eBTC_TIMELINE_MAIN_CONTENTS_ANI_END: OnIntroEnd(); break;
            case BTC_TYPE2.eBTC_GAME_START_SINGLE: LeaveForTour(); break;
            case BTC_TYPE2.eBTC_AD_REWARD_FREE_OPEN_PACK when !KOV.ITEM_MANAGER.IsFreePackageReady: break;
            case BTC_TYPE2.eBTC_AD_REWARD_FREE_OPEN_PACK:
            case BTC_TYPE2.eBTC_ADS_REWARD_FREE_OPEN: RewardedAd.Show(iButton); break;
            case BTC_TYPE2.eBTC_OPEN_AD_PACK: OpenAdLadder(); break;
            case BTC_TYPE2.eBTC_MAINSLOBBY_BUFF_SHOW: ShowBuffDetails(); break;
            case BTC_TYPE2.eBTC_GAME_LOBBY_VSPLAY: KOV.NET_CLIENT.REQ_BATTLE_SERVER_INFO(this); break;
            case var button when s_screenButtons.TryGetValue(button, out Event way): UI.PushUIEvent(way); break;
            default: ReportUnhandled(iButton); break;
        }
    }

    public override void OnUIEvent(Event eUIEvent, uint evParam = 0)
    {
        switch (eUIEvent)
        {
            case Event.eUE_UI_INITIALIZE_END:
                KOV.UI_GLOBAL.SetActiveSceneLoading(false);
                break;
            case Event.eUE_HOMERUN_DERBY_SINGLE_PREPARE:
                KOV.GROUND_MANAGER.Execute(E_GROUND_COMMAND.eGC_GAME_START);
                Then(Event.eUE_HOMERUN_DERBY_SINGLE_START, WalkTime);
                break;
            case Event.eUE_HOMERUN_DERBY_SINGLE_START:
                UI.PushUIEvent(eUIEvent);
                break;
            case Event.eUE_REQ_MAIL_LIST:
                KOV.MAIL.ClearMailData();
                KOV.NET_CLIENT.REQ_MAIL_LIST(page: 1);
                break;
            case Event.eUE_ATTENDANCE_OPEN_POPUP:
                UI.PushUIEvent(Event.eUE_MAIN_2_ATTENDANCE);
                OnUIEvent(Event.eUE_REQ_MAIL_LIST);
                break;
            case Event.eUE_VEXIL_RANK_REWARD_OPEN:
                Open(m_VXRankRewardPopup);
                break;
        }
    }

    public override void ExecuteUICommand(Command eUICommand, int iParam = 0)
    {
        switch (eUICommand)
        {
            case Command.eTU2C_BGM_SOUND_RELOAD: SoundManager.Instance.PlayBGM_Lobby(); break;
            case Command.eTU2C_MAILBOX_UPDATE_COUNT: CountMail(); break;
            case Command.eTU2C_SINGLE_LEVELLIST_POS:
            case Command.eTU2C_VEXIL_RECV_REWARD_REFRESH:
                UI.FindUI<TPUI2Group_BottomBar_Main>()?.UpdateBadges();
                ShowProgress();
                ShowLatePrompt();
                break;
            case Command.eTU2C_CHECK_REVIEW_POPUP: m_bCheckReview = true; break;
            case Command.eTU2C_UPDATE_REVIEW_POPUP: CountReview(); break;
            case Command.eTU2C_MAIN_REFRESH_PREPARE: m_BuffLobby.RefreshPrepare(); break;
            case Command.eTU2C_MAIN_FREE_PACKAGE_REFRESH: m_RewardPackage.FillData(); break;
            case Command.eTU2C_ADS_REWARD_REFRESH: m_RewardPackage.FillData_ADPackage(); break;
            case Command.eTU2C_ADS_REWARD_FREE_OPEN_PACK when KOV.ITEM_MANAGER.IsFreePackageReady: OpenFreePackage(); break;
            case Command.eTU2C_SHOW_BUFF_LOBBY: m_BuffLobby.FillData(); break;
            case Command.eTU2C_UPDATE_SOCIAL_HEART when m_BuffDetailPopup.GetActive():
                m_BuffDetailPopup.ANS_SOCIAL_ADD(iParam);
                break;
        }
    }

    protected override void OnBind() => LoadTool(new TPU2_ToolLobby());

    protected override void OnOpen()
    {
        SoundManager.Instance.StopAllExceptBGM();
        SoundManager.Instance.PlayBGM_Lobby();

        m_RewardPackage.FillData();
        m_VSPlayMain.UpdateImage();
        CountMail();
        ShowProgress();
        m_StartTimer.Restart();
        UI.ExecuteUICommand(Command.eTU2C_TOPBAR_TICKET_BUY_ACTIVE);
        PushUIEvent(Event.eUE_UI_INITIALIZE_END);
    }

    protected override void OnUpdate()
    {
        if (m_StartTimer.Tick(out _))
        {
            ShowClocks();
            ShowProgress();
            KOV.NET_CLIENT.AskForNews();
            ShowLatePrompt();
        }
    }

    private static void OpenFreePackage()
    {
        const byte WireNumber = HItemManager.FREE_PACKAGE_SLOT + 1;
        KOV.ITEM_MANAGER.AddOpenPackage(OPEN_PACKAGE_REQ_TYPE.E_REWARD, WireNumber, useGem: false, id: 0);

        // Not queued, or the lobby would flash up after the ad.
        UI.OnUIEvent(Event.eUE_OPENPACK_OPEN);
    }

    private void OpenAdLadder()
    {
        AdsManager ladder = KOV.ADS.m_ADSManager;
        if (ladder.CheckCoolTimeEnd())
        {
            ladder.Initialize();
        }

        if (ladder.m_AdsRewardUID == 0)
        {
            ladder._REQ_ADS_REWARD_LIST(this, Texts.AdRewardsNotReady, () => UI.PushUIEvent(Event.eUE_ADS_REWARD_POPUP_OPEN));
        }
        else
        {
            UI.PushUIEvent(Event.eUE_ADS_REWARD_POPUP_OPEN);
        }
    }

    /// <summary>Updates the remaining times of packages and boosts. They also run down while the lobby is hidden.</summary>
    private void ShowClocks()
    {
        m_RewardPackage.UpdateRemainTime();
        m_BuffLobby.FillData();
        m_StartTimer.Restart();
    }

    private void CountMail() => m_MailBoxNotice.Show(KOV.MAIL.GetMailDataCount());

    /// <summary>Shows where to win the next star. With none or all won, shows how many stages and stars there are.</summary>
    private void ShowProgress() => m_Progress.Value =
        KOV.SINGLE.m_nTotalStar > 0 && Tour.NextStar() is var (stage, _)
            ? Texts.TourProgress.Format(Tour.NameOf(stage), KOV.SINGLE.m_nTotalStar)
            : Texts.TourSize;

    private void OnIntroEnd()
    {
        KOV.ADS.PreloadADS();
        FillBuffs();
        ShowPrompt();
    }

    /// <summary>
    /// Opens the next message or gift for the player, unless something else is open or the input is locked. Others follow when he
    /// is back in the lobby. The opened screen unlocks the input.
    /// </summary>
    private void ShowPrompt()
    {
        if (UI.IsLocked || UI.BackButton != BTC_TYPE2.eBTC_NONE || KOV.UI_GLOBAL.POPUP.GetActive())
        {
            return;
        }

        if (KOV.VSPLAY.HAS_UNTOLD_DEFEAT)
        {
            KOV.VSPLAY.HAS_UNTOLD_DEFEAT = false;
            KOV.UI_GLOBAL.POPUP.ShowPopup(Texts.MatchBrokeOff);
        }
        else if (Account.m_IsNewAccAttendanceItem || Account.m_IsNewConAttendanceItem)
        {
            UI.SetUILock(true);
            PushUIEvent(Event.eUE_ATTENDANCE_OPEN_POPUP);
        }
        else if (KOV.DERBY_MANAGER is { HRDERBY_PREV_RECV_REWARD: 0, HRDERBY_PREV_RECV_RANK: > 0 })
        {
            PushUIEvent(Event.eUE_VEXIL_RANK_REWARD_OPEN);
        }
        else if (m_bCheckReview && IsReviewDue(Account))
        {
            UI.SetUILock(true);
            UI.PushUIEvent(Event.eUE_MAIN_2_REVIEW);
        }
    }

    /// <summary>Raises the login count, so that no review is asked for until the count is a multiple of 7 again.</summary>
    private void CountReview()
    {
        m_bCheckReview = false;
        KOV.DB_MANAGER.UpdateLoginCount(++Account.m_LoginCount);
    }

    /// <summary>
    /// Opens what arrives while the player is in the lobby, such as last season's reward after a login or a gift at midnight.
    /// </summary>
    private void ShowLatePrompt()
    {
        if (IsShow() && !m_Clips.IsPlaying)
        {
            ShowPrompt();
        }
    }

    private void FillBuffs()
    {
        if (KOV.BUFF.GetNationBuff() is { } buff && !KOV.BATTLE_TEAM.HaveTeamInfoUserIndex((uint)buff.nUserIndex))
        {
            KOV.BATTLE_TEAM.REQ_VEXIL_TEAM_INFO_USER_INDEX((uint)buff.nUserIndex);
        }

        m_BuffLobby.FillData();
    }

    private void ShowBuffDetails()
    {
        FillBuffs();
        if (KOV.BUFF.IsHaveBuff())
        {
            Open(m_BuffDetailPopup);
        }
    }

    private void LeaveForTour()
    {
        UI.SetUILock(true);
        m_Clips.Play("Leave");
        PushUIEvent(Event.eUE_HOMERUN_DERBY_SINGLE_PREPARE);
    }
}
