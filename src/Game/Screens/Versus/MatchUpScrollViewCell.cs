namespace Longball.Game.Screens.Versus;

/// <summary>The card of a versus league: its park, its rewards, and the trophies that unlock it.</summary>
public sealed class MatchUpScrollViewCell : Component
{
    public Image m_Info_Level = null!;
    public RawImage m_Info_Ground = null!;
    public Image m_Info_GradeColor = null!;
    public Text m_Info_ChanelName = null!;
    public Text m_RewardValue = null!, m_WinRewardTropy = null!, m_LoseRewardTropy = null!;
    public Text m_NeedGoldValue = null!, m_NeedTicketValue = null!;
    public SceneObject m_LockGroup = null!;
    public Image m_LockGrade = null!;
    public Text m_TxtMyTrophy = null!, m_TxtOpenTrophy = null!;
    public Slider m_SliderOpenTrophy = null!;
    public Button m_PlayButton = null!;
    public BTClickEvent2 m_PlayEvent = null!;
    public Image m_PlayButtonColor = null!;
    public Color m_PlayButtonEnableColor, m_PlayButtonDisableColor;

    public SIQuickMatchData Data { get; set; } = new();

    /// <summary>Formats a change of trophies, with a plus if they rise.</summary>
    public static string SignedTrophies(int trophies) => (trophies > 0 ? "+" : "") + trophies.Grouped();

    /// <param name="isSelected">Whether this league is selected. Only then does its play button work.</param>
    public void UpdateContent(bool isSelected)
    {
        SD_GAME_ACCOUNT_INFO account = KOV.ACCOUNT.m_AccountInfo;
        Sprite? emblem = KOV.SPR_MANAGER.GetSprite(SPRITE_PACK.eSP_Q7_FIXED2_A, Data.m_EmblemName);
        m_Info_Level.Sprite = m_LockGrade.Sprite = emblem;
        m_Info_Ground.Texture = HDATA.IF.LoadTexture($"UIPrefabs/Texture/UI/{Data.m_ChanelGroundImageName}");
        m_Info_GradeColor.Color = GameUtil.GetQuickMatchAmountBGColor(Data.m_Level);
        m_Info_ChanelName.Value = SI2StringTBL.GetString((uint)Data.m_ChanelNameID);
        m_RewardValue.Value = Data.m_RewardGold_Win.Grouped();
        m_WinRewardTropy.Value = SignedTrophies(Data.m_sWinTrophy);
        m_LoseRewardTropy.Value = SignedTrophies(Data.m_sLoseTrophy);
        m_NeedGoldValue.SetActive(Data.m_CostGold > 0);
        m_NeedGoldValue.Value = Data.m_CostGold.Grouped();
        m_NeedTicketValue.Value = $"{Data.m_btCostTicket}";

        bool locked = account.m_TeamLevel < Data.m_Level;
        m_LockGroup.SetActive(locked);
        m_TxtMyTrophy.Value = account.TROPHY.Grouped();
        m_TxtOpenTrophy.Value = Data.m_OpenTrophy_Start.Grouped();
        m_SliderOpenTrophy.Value = account.TROPHY / (float)Math.Max(Data.m_OpenTrophy_Start, 1);

        bool hasGold = account.GOLD >= Data.m_CostGold;
        bool hasTickets = GameUtil.CheckTicket(Data.m_btCostTicket);
        m_NeedGoldValue.Color = GameUtil.GetCostFontColor(hasGold);
        m_NeedTicketValue.Color = GameUtil.GetCostFontColor(hasTickets);
        bool payable = hasGold && hasTickets;
        m_PlayButton.Owner.SetActive(!locked);
        m_PlayButton.Enabled = m_PlayEvent.Enabled = isSelected;
        m_PlayButton.Interactable = payable;
        m_PlayButtonColor.Color = payable ? m_PlayButtonEnableColor : m_PlayButtonDisableColor;
    }

    protected override void Created() => m_PlayButton.Declined += () =>
        KOV.UI_GLOBAL.POPUP.ShowPopup(GameUtil.CheckTicket(Data.m_btCostTicket) ? Texts.NeedGold : Texts.NoTickets);
}
