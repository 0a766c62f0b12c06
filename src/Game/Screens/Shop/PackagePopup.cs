namespace Longball.Game.Screens.Shop;

/// <summary>Offers a package: its name and picture, and a button with the price.</summary>
public abstract class PackagePopup(BTC_TYPE2 close, string layout) : Popup(close, layout)
{
    private Text m_Title = null!;
    private RawImage m_PackageIcon = null!;
    private ButtonMoneyData m_ButtonBuyMoneyData = null!;

    /// <summary>The account can pay what the button shows.</summary>
    public bool ENABLE_BUY { get; private set; }

    /// <summary>The price in gems for opening a slot before its time, which falls with every minute.</summary>
    public virtual void UpdateRemainTime(PACKAGE_SLOT_ITEM slot)
    {
        if (GetActive() && slot.m_State == PACKAGE_SLOT_STATE.E_UNLOCK_START)
        {
            slot.IsUpdateTime(out _);
            ShowPrice(SHOP_SELL_TYPE.E_GEM, slot.m_NeedGem);
        }
    }

    protected void ShowPackage(SI_ITEM package)
    {
        m_Title.Value = SI2StringTBL.GetString(package.m_NameStrID);
        m_PackageIcon.Texture = HDATA.IF.LoadTexture($"UIPrefabs/Texture/ShopItemIcon/{package.m_IconFileName}");
    }

    protected void ShowPrice(SHOP_SELL_TYPE currency, uint price) => ENABLE_BUY = m_ButtonBuyMoneyData.SetStyle(currency, price);

    protected override void OnBind()
    {
        Bind(out m_Title, "Panel/Title/Text");
        Bind(out m_PackageIcon, "Panel/Icon");
        Bind(out m_ButtonBuyMoneyData, "Panel/UseGemBtn");
    }
}

/// <summary>A pack in the shop: what is certainly inside, the odds of the rest, and the price.</summary>
public sealed class TPU2_RewardPackagePopup() : PackagePopup(
    BTC_TYPE2.eBTC_SHOP_BUY_PACKAGE_POPUP_CLOSE, "Jq_Sample/New/TPU_ShopBuyPackage2")
{
    private const int Grades = NM_DP_PACK_INFO.Grades;

    private readonly GradeLine[] m_Grades = new GradeLine[Grades];
    private SceneObject m_BannerType = null!;
    private SceneObject m_GoldGroup = null!, m_GemGroup = null!;
    private Text m_GoldCount = null!, m_GemCount = null!;
    private Text m_CardCount = null!;
    private SceneObject m_Certain = null!;
    private SceneObject m_TimeGroup = null!;
    private Text m_RemainTime = null!;

    /// <summary>Nothing changes for a product that is no package.</summary>
    public void FillData(SISHOP_ITEM product)
    {
        if (KOV.TBL.Get<SI2ItemTBL>().GetItem(product.m_ItemUID) is not { } package
            || KOV.TBL.Get<SI2DPPackageInfoTBL>().FindPackInfo(product.m_ItemUID) is not { } contents)
        {
            return;
        }

        ShowPackage(package);
        ShowPrice(product.m_MoneyType, product.m_Price);
        m_TimeGroup.SetActive(false);
        m_BannerType.SetActive(contents.m_btSHowBannerType == 1);
        m_GoldGroup.SetActive(contents.m_Gold != 0);
        m_GoldCount.Value = $"X{contents.m_Gold.Grouped()}";
        m_GemGroup.SetActive(contents.m_GemMin != 0);
        m_GemCount.Value = GameUtil.GetGemCountToStr(contents.m_GemMin, contents.m_GemMax);
        m_CardCount.Value = Texts.PlayerCards.Format(contents.m_TotalCount);
        m_Certain.SetActive(contents.m_Count.Any(count => count > 0));
        for (int i = 0; i < Grades; i++)
        {
            m_Grades[i].Certain.SetActive(contents.m_Count[i] > 0);
            m_Grades[i].CertainCount.Value = $"X{contents.m_Count[i]}";
            m_Grades[i].Obtainable.SetActive(contents.m_GradeObtainable[i] == 1);
            m_Grades[i].Rate.SetActive(contents.m_GradeShowRate[i] > 0);
            m_Grades[i].RateValue.Value = (contents.m_GradeShowRate[i] / 10).ToString("0.00#", Fmt.Culture);
        }
    }

    public override void UpdateRemainTime(PACKAGE_SLOT_ITEM slot)
    {
        base.UpdateRemainTime(slot);
        m_TimeGroup.SetActive(slot.m_State == PACKAGE_SLOT_STATE.E_UNLOCK_START);
        m_RemainTime.Value = GameUtil.ConvertTimeSecCompact(
            (uint)Math.Max(KOV.ITEM_MANAGER.GetPackageSlotExpireTime(slot.m_Index - 1), 0));
    }

    protected override void OnBind()
    {
        base.OnBind();
        Bind(out m_BannerType, "Panel/Icon/Badge_Pack");
        Bind(out m_GoldGroup, "Panel/Inside/Gold");
        Bind(out m_GemGroup, "Panel/Inside/Gem");
        Bind(out m_GoldCount, "Panel/Inside/Gold/Text");
        Bind(out m_GemCount, "Panel/Inside/Gem/Text");
        Bind(out m_CardCount, "Panel/Cards/Text");
        Bind(out m_Certain, "Panel/Certain");
        Bind(out m_TimeGroup, "Panel/TimerGroup");
        Bind(out m_RemainTime, "Panel/TimerGroup/Text");
        for (int i = 0; i < Grades; i++)
        {
            Bind(out m_Grades[i].Certain, $"Panel/Certain/Grades/grade{i}");
            Bind(out m_Grades[i].CertainCount, $"Panel/Certain/Grades/grade{i}/Count");
            Bind(out m_Grades[i].Rate, $"Panel/Odds/grade{i}");
            Bind(out m_Grades[i].RateValue, $"Panel/Odds/grade{i}/Value");
            Bind(out m_Grades[i].Obtainable, $"Panel/Odds/grade{i}/Mark");
        }
    }

    private struct GradeLine
    {
        public SceneObject Certain, Rate, Obtainable;
        public Text CertainCount, RateValue;
    }
}
