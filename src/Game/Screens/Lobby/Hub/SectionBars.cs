namespace Longball.Game.Screens.Lobby;

/// <summary>The back button of the mailbox.</summary>
[Screen(TPUI2_GROUP.eT2G_BOTTOMBAR_MAILBOX, "Jq_Sample/New/UIGroup_BottomBar_MailBox2", UiLayer.Upper)]
public sealed class TPUI2Group_BottomBar_MailBox : TPUI2Group_BottomBar;

/// <summary>
/// The back button of the goals, and the tabs of their two pages. The tab for honours is hidden if the server sent none.
/// </summary>
[Screen(TPUI2_GROUP.eT2G_BOTTOMBAR_ACHIEVE, "Jq_Sample/New/UIGroup_BottomBar_Achieve2", UiLayer.Upper)]
public sealed class TPUI2Group_BottomBar_Achieve : TPUI2Group_BottomBar
{
    protected override void OnOpen() => FindTab(BTC_TYPE2.eBTC_HONOR_PAGE)!.Owner.SetActive(KOV.ACHIEVE.IS_RECV_HONOR_DATA);
}

/// <summary>The back button of the daily reward.</summary>
[Screen(TPUI2_GROUP.eT2G_BOTTOMBAR_ATTENDANCE, "Jq_Sample/New/UIGroup_BottomBar_Attendance2", UiLayer.Upper)]
public sealed class TPUI2Group_BottomBar_Attendance : TPUI2Group_BottomBar;

/// <summary>The back button of the screen that asks for a review.</summary>
[Screen(TPUI2_GROUP.eT2G_BOTTOMBAR_REVIEW, "_NR/UI/Prefabs/UIGroup/UIGroup_BottomBar_Review", UiLayer.Upper)]
public sealed class TPUI2Group_BottomBar_Review : TPUI2Group_BottomBar;

/// <summary>The back button of the ad rewards.</summary>
[Screen(TPUI2_GROUP.eT2G_BOTTOMBAR_ADS, "Jq_Sample/New/UIGroup_BottomBar_Ads2", UiLayer.Upper)]
public sealed class TPUI2Group_BottomBar_Ads : TPUI2Group_BottomBar;

/// <summary>The back button of the settings, and the tabs of their four pages.</summary>
[Screen(TPUI2_GROUP.eT2G_BOTTOMBAR_SETTING, "Jq_Sample/New/UIGroup_BottomBar_Setting2", UiLayer.Upper)]
public sealed class TPUI2Group_BottomBar_Setting : TPUI2Group_BottomBar;

/// <summary>The back button of the screen to choose a versus league.</summary>
[Screen(TPUI2_GROUP.eT2G_BOTTOMBAR_VSPLAY_CHANEL, "_NR/UI/Prefabs/UIGroup/UIGroup_BottomBar_VSPlay_Chanel", UiLayer.Upper)]
public sealed class TPUI2Group_BottomBar_VSPlay_Chanel : TwoMenuBar
{
    [At("BottomMenu/Hint")] private readonly SceneObject m_NextLeague = null!;

    /// <summary>Hides the hint about the next league once the team is in the last one.</summary>
    protected override void OnOpen() => m_NextLeague.SetActive(
        KOV.ACCOUNT.m_AccountInfo.m_TeamLevel < KOV.TBL.Get<SI2QuickMatchTBL>().GetDataList()[^1].m_Level);
}

/// <summary>
/// The back button of the ranking, a tab for the list, and tabs for another team's pages, enabled once a team is chosen.
/// </summary>
[Screen(TPUI2_GROUP.eT2G_BOTTOMBAR_RANK, "Jq_Sample/New/UIGroup_BottomBar_Rank2", UiLayer.Upper)]
public sealed class TPUI2Group_BottomBar_Rank : TPUI2Group_BottomBar
{
    private const float DisabledAlpha = 0.4f;

    private static readonly BTC_TYPE2[] s_teamPages =
        [BTC_TYPE2.eBTC_RANKING_EQUIP_PLAYER_PAGE, BTC_TYPE2.eBTC_RANKING_EQUIP_ITEM_PAGE, BTC_TYPE2.eBTC_RANKING_CUSTOMIZE_PAGE];

    private IEnumerable<Toggle> TeamTabs => s_teamPages.Select(FindTab).OfType<Toggle>();

    public override void ExecuteUICommand(TPUI2_COMMAND eUICommand, int iParam = 0)
    {
        switch (eUICommand)
        {
            case TPUI2_COMMAND.eTU2C_BOTTOMBAR_RANK_SHOW_CUSTOMIZE: SetActiveUserDataButton(true); break;
            case TPUI2_COMMAND.eTU2C_BOTTOMBAR_RANK_HIDE_CUSTOMIZE: SetActiveUserDataButton(false); break;
            default: base.ExecuteUICommand(eUICommand, iParam); break;
        }
    }

    protected override void OnOpen()
    {
        SetActiveUserDataButton(false);
        foreach (Toggle tab in TeamTabs)
        {
            tab.Declined += () => KOV.UI_GLOBAL.POPUP.ShowPopup(Texts.ChooseTeamFirst);
        }
    }

    private void SetActiveUserDataButton(bool bActive)
    {
        foreach (Toggle tab in TeamTabs)
        {
            tab.Interactable = bActive;
            tab.Owner.GetOrAdd<CanvasGroup>().Alpha = bActive ? 1 : DisabledAlpha;
        }
    }
}
