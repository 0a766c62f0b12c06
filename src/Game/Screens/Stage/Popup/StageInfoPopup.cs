using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Stage;

/// <summary>The popup over the map before a game: the pitcher to face, the boosters to use, and the start button.</summary>
/// <param name="closed">The event that returns to the map.</param>
/// <param name="play">The event that enters the game.</param>
public abstract class StageInfoPopup(Control close, Control start, UI2_EVENT closed, UI2_EVENT play) : TPUI2Group
{
    [At("InBox/BoosterGroup")] private readonly POPUP_BOOSTER m_Booster = new();
    [At("TPU_PlayerBattleDetailViewPopup")] private readonly TPU2_DetailViewMiniPopupStat m_PlayerDetail = new();
    [At("InBox/Title/Text")] private readonly Text m_TitleText = null!;
    [At("InBox/Area")] private readonly Text m_AreaText = null!;
    [At("InBox/BannerGroup/BackGround")] private readonly RawImage m_Banner = null!;
    [At("InBox/PitcherGroup/CampaignPlayer")] private readonly HSingleCardProfile m_CardProfile = null!;
    [At("InBox/Purse")] private readonly SceneObject m_Purse = null!;
    [At("InBox/TicketHint")] private readonly SceneObject m_TicketHint = null!;
    private PlayerCard? m_HoldersPitcher;
    private uint m_ShownTickets;

    public override Control BackButton => close;

    public override Control EnterButton => MainButton is { CanBeUsed: true } ? start : Control.eBTC_NONE;

    protected static HSingleManager Single => KOV.SINGLE;

    protected static SD_GAME_ACCOUNT_INFO Account => KOV.ACCOUNT.m_AccountInfo;

    protected virtual string Title => StageGoals.Title;

    protected abstract int TicketCost { get; }

    public override void OnClick(Control iButton)
    {
        if (iButton == close)
        {
            UI.PushUIEvent(closed);
        }
        else if (iButton == start)
        {
            StartGame();
        }
        else if (iButton == Control.eBTC_STAGE_PLAYER_DETAIL_POPUP_OPEN)
        {
            ToggleScoutingReport();
        }
        else
        {
            ReportUnhandled(iButton);
        }
    }

    /// <summary>Asks the server to start a game, and calls <see cref="Play"/> once it has agreed.</summary>
    protected abstract void StartGame();

    protected abstract void Fill(SI_SINGLE_STAGE stage, SI_SINGLE_TEAM team);

    /// <summary>Shows what the game costs, and whether the player can pay it.</summary>
    protected abstract void ShowPrice();

    /// <summary>Shows and returns the holder's pitcher who defends the stage; null if the stage's own pitcher does.</summary>
    protected virtual PlayerCard? ShowHoldersPitcher(SI_SINGLE_STAGE stage, HSingleCardProfile tile) => null;

    /// <summary>Starts the game. Called once the server has charged its price.</summary>
    protected void Play(TicketBlock tickets)
    {
        KOV.NET_CLIENT.OnGamePaid();
        m_Booster.CheckUseBoosterItem();
        Account.SetTickets(tickets);

        // Without this, OnUpdate would disable the start button during the fade-out if the last ticket has been spent.
        m_ShownTickets = Account.PLAY_TICKET;
        UI.PushUIEvent(play);
    }

    protected override void OnOpen()
    {
        KOV.BOOSTER.ClearBoosterItemDataList();
        m_TitleText.Value = Title;
        m_AreaText.Value = Tour.NameOf(Single.m_SelectLevel);
        if (Single is { m_SelectStage: { } stage, m_SelectTeam: { } team })
        {
            ShowOpponent(stage);
            Fill(stage, team);
            m_Booster.FillData();
            PreparePark(stage);
        }

        UpdatePrice();
        FadeIn();
    }

    protected override void OnUpdate()
    {
        // A ticket may recharge while the popup is open.
        if (m_ShownTickets != Account.PLAY_TICKET)
        {
            UpdatePrice();
        }
    }

    private void UpdatePrice()
    {
        m_ShownTickets = Account.PLAY_TICKET;
        m_Purse.SetActive(GameUtil.CheckTicket(TicketCost));
        m_TicketHint.SetActive(!m_Purse.ActiveSelf);
        ShowPrice();
    }

    private void ShowOpponent(SI_SINGLE_STAGE stage)
    {
        m_Banner.Texture = HDATA.IF.LoadTexture($"UIPrefabs/Texture/UI/banner_{stage.m_StadiumID}") ?? m_Banner.Texture;
        m_HoldersPitcher = ShowHoldersPitcher(stage, m_CardProfile);
        if (m_HoldersPitcher is null && Tour.PitcherOf(stage) is { } pitcher)
        {
            m_CardProfile.SetSinglePitcherInfo(stage.m_usTeamID, pitcher);
        }
    }

    private void PreparePark(SI_SINGLE_STAGE stage)
    {
        if (Window.IsOpen)
        {
            m_Banner.StartRoutine(
                HGroundManager.Prepare((uint)stage.m_StadiumID, (HGroundManager.enumLightType)stage.m_btStadiumLight));
        }
    }

    private void ToggleScoutingReport()
    {
        Toggle(m_PlayerDetail);
        if (m_HoldersPitcher is not null)
        {
            m_PlayerDetail.FillPitcher(m_HoldersPitcher);
        }
        else if (Single.m_SelectStage is { m_pPitcher: { } pitcher } stage)
        {
            m_PlayerDetail.FillSingleStagePitcher(stage.m_usTeamID, pitcher);
        }
    }
}
