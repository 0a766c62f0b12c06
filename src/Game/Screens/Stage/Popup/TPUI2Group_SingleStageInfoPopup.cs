namespace Longball.Game.Screens.Stage;

/// <summary>Over the map: what a stage asks and gives, the boosters to take along, and the start button.</summary>
[Screen(TPUI2_GROUP.eT2G_SINGLE_STAGE_INFO_POPUP, "_NR/UI/Prefabs/UIGroup/UIGroup_StageInfo_SIngle_new", UiLayer.Upper)]
public sealed partial class TPUI2Group_SingleStageInfoPopup : TPUI2Group
{
    private readonly StageGoalRow m_Mission0 = new();
    private readonly StageGoalRow[] m_Missions = [new(), new(), new()];
    private readonly StageGoalRow m_SuperClear = new();
    private readonly POPUP_BOOSTER m_Booster = new();
    private readonly TPU2_DetailViewMiniPopupStat m_PlayerDetail = new();
    private Text m_TitleText = null!;
    private Text m_AreaText = null!;
    private RawImage m_Banner = null!;
    private HSingleCardProfile m_CardProfile = null!;
    private ButtonMoneyData m_StartButton = null!;
    private SceneObject m_Purse = null!;
    private Text m_BestScore = null!;
    private Text m_ClearGold = null!;
    private SceneObject m_TicketHint = null!;
    private uint m_ShownTickets;

    public override BTC_TYPE2 BackButton => BTC_TYPE2.eBTC_SINGLE_STAGE_INFO_POPUP_CLOSE;

    private static HSingleManager Single => KOV.SINGLE;

    private static SD_GAME_ACCOUNT_INFO Account => KOV.ACCOUNT.m_AccountInfo;

    public override void OnClick(BTC_TYPE2 iButton)
    {
        switch (iButton)
        {
            case BTC_TYPE2.eBTC_STAGE_PLAYER_DETAIL_POPUP_OPEN: TogglePitcherStats(); break;
            case BTC_TYPE2.eBTC_SINGLE_PLAY_CURR_LEVEL: StartStage(); break;
            case BTC_TYPE2.eBTC_SINGLE_STAGE_INFO_POPUP_CLOSE: UI.PushUIEvent(UI2_EVENT.eUE_SINGLE_STAGE_INFO_CLOSE); break;
        }
    }

    protected override void OnBind()
    {
        Bind(out m_TitleText, "InBox/Title/Text");
        Bind(out m_AreaText, "InBox/Area");
        Bind(out m_Banner, "InBox/BannerGroup/BackGround");
        Bind(out m_CardProfile, "InBox/PitcherGroup/CampaignPlayer");
        Bind(out m_StartButton, "InBox/BtnPlay");
        Bind(out m_Purse, "InBox/Purse");
        Bind(out m_BestScore, "InBox/Purse/Best");
        Bind(out m_ClearGold, "InBox/Purse/Gold");
        Bind(out m_TicketHint, "InBox/TicketHint");
        Attach(m_Mission0, "InBox/RewardGroup/Condition0");
        foreach ((int goal, StageGoalRow row) in m_Missions.Index())
        {
            Attach(row, $"InBox/RewardGroup/Condition{goal + 1}");
        }

        Attach(m_SuperClear, "InBox/RewardGroup/ConditionS");
        Attach(m_Booster, "InBox/BoosterGroup");
        Attach(m_PlayerDetail, "InBox/TPU_PlayerBattleDetailViewPopup");
    }

    protected override void OnOpen()
    {
        KOV.BOOSTER.ClearBoosterItemDataList();
        m_TitleText.Value = StageGoals.Title;
        m_AreaText.Value = Tour.NameOf(Single.m_SelectLevel);
        if (Single is { m_SelectStage: { } stage, m_SelectTeam: { } team })
        {
            ShowOpponent(stage);
            ShowGoals(team);
            m_ClearGold.Value = $"+{stage.m_StageBonus.Grouped()}";
            m_Booster.FillData();
        }

        ShowPrice();
        FadeIn();
    }

    protected override void OnUpdate()
    {
        // A ticket may come back while the popup is open.
        if (m_ShownTickets != Account.PLAY_TICKET)
        {
            ShowPrice();
        }
    }

    private void ShowOpponent(SI_SINGLE_STAGE stage)
    {
        m_Banner.Texture = HDATA.IF.LoadTexture($"UIPrefabs/Texture/UI/banner_{stage.m_StadiumID}") ?? m_Banner.Texture;
        if (Tour.PitcherOf(stage) is { } pitcher)
        {
            m_CardProfile.SetSinglePitcherInfo(stage.m_usTeamID, pitcher);
        }
    }

    private void ShowGoals(SI_SINGLE_TEAM team)
    {
        SINGLE_MAP_UNIT_DATA progress = Single.FindMapUnitData(team.m_TeamID) ?? new();
        m_BestScore.SetActive(progress.ScoreMax > 0);
        m_BestScore.Value = Texts.BestScore.Format(progress.ScoreMax.Grouped());
        m_Mission0.ShowCards(team.m_btFirstClearGiveCardCount);
        m_Mission0.SetClear(progress.IsClear());

        byte[] stars = [progress.btStar1, progress.btStar2, progress.btStar3];
        foreach ((int goal, StageGoalRow row) in m_Missions.Index())
        {
            row.ShowGoal(StageGoals.Describe(team, goal));
            row.ShowReward(team.Rewards[goal]);
            row.SetClear(stars[goal] == 1);
        }

        m_SuperClear.ShowReward(team.Rewards[^1]);
        m_SuperClear.ShowCards(team.m_btSuperClearGiveCardCount);
        m_SuperClear.SetClear(progress.IsSuperClear());
    }

    private void ShowPrice()
    {
        int cost = Single.m_SelectStage?.m_btSingleStaminaCost ?? 0;
        m_ShownTickets = Account.PLAY_TICKET;
        m_StartButton.SetTicketStyle(cost);
        m_TicketHint.SetActive(!GameUtil.CheckTicket(cost));
        m_Purse.SetActive(!m_TicketHint.ActiveSelf);
    }

    private void TogglePitcherStats()
    {
        Toggle(m_PlayerDetail);
        if (Single.m_SelectStage is { m_pPitcher: { } pitcher } stage)
        {
            m_PlayerDetail.FillSingleStagePitcher(stage.m_usTeamID, pitcher);
        }
    }
}
