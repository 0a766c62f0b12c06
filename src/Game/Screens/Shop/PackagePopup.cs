namespace Longball.Game.Screens.Shop;

/// <summary>Offers a package: what its layout tells of the contents, the odds by grade, and the price.</summary>
public abstract class PackagePopup(BTC_TYPE2 close, string layout) : ProductPopup(close, layout)
{
    protected const int Grades = NM_DP_PACK_INFO.Grades;

    private const float RowStep = 62;

    /// <summary>The height that the button takes up.</summary>
    private const float ButtonRoom = 122;

    private readonly (SceneObject Line, SceneObject Obtainable, Text Value)[] m_GetCardRate =
        new (SceneObject, SceneObject, Text)[Grades];
    private RectTransform m_Panel = null!;
    private float m_FullHeight;
    private float m_ContentsHeight;

    /// <summary>Nothing changes for a product that is no package.</summary>
    public override void FillData(SISHOP_ITEM product)
    {
        if (KOV.TBL.Get<SI2ItemTBL>().GetItem(product.m_ItemUID) is { } package && FillDataWithItemUID(package))
        {
            Product = product;
            SetForSale(true);
            ENABLE_BUY = BuyButton.SetOfferStyle(product);
        }
    }

    /// <summary>A package that waits in a slot of the lobby.</summary>
    public void FillData(PACKAGE_SLOT_ITEM slot)
    {
        if (KOV.TBL.Get<SI2ItemTBL>().GetItem(slot.m_ItemID) is { } package && FillDataWithItemUID(package))
        {
            SetForSale(true);
            UpdateRemainTime(slot);
        }
    }

    /// <summary>Only to be looked at: there is nothing to buy. False if nobody knows what is inside.</summary>
    public bool FillDataWithItemUID(SI_ITEM package)
    {
        if (KOV.TBL.Get<SI2DPPackageInfoTBL>().FindPackInfo(package.m_UID) is not { } contents)
        {
            return false;
        }

        Product = null;
        Show(package.m_NameStrID, package.m_IconFileName);
        ShowContents(contents);
        SetForSale(false);
        return true;
    }

    /// <summary>The price in gems for opening a slot before its time, which falls with every minute.</summary>
    public virtual void UpdateRemainTime(PACKAGE_SLOT_ITEM slot)
    {
        if (GetActive() && slot.m_State == PACKAGE_SLOT_STATE.E_UNLOCK_START)
        {
            slot.IsUpdateTime(out _);
            ENABLE_BUY = BuyButton.SetStyle(SHOP_SELL_TYPE.E_GEM, slot.m_NeedGem);
        }
    }

    /// <summary>The pack screen buys it, and leads back to where the popup was opened.</summary>
    protected override void Buy(SISHOP_ITEM product)
    {
        Close();
        KOV.ITEM_MANAGER.AddOpenPackage(
            product.m_Type == SHOP_PRODUCT_TYPE2.E_EQUIPITEM_PACKAGE
                ? OPEN_PACKAGE_REQ_TYPE.E_SHOP_EQUIP
                : OPEN_PACKAGE_REQ_TYPE.E_SHOP,
            wireNumber: 0, useGem: false, product.m_UID);
        KOV.UI_MANAGER.PushUIEvent(UI2_EVENT.eUE_OPENPACK_OPEN);
    }

    protected virtual void ShowContents(NM_DP_PACK_INFO contents)
    {
        m_ContentsHeight = m_FullHeight - ButtonRoom - (RowStep * contents.m_GradeShowRate.Count(rate => rate <= 0));
        for (int i = 0; i < Grades; i++)
        {
            m_GetCardRate[i].Line.SetActive(contents.m_GradeShowRate[i] > 0);
            m_GetCardRate[i].Obtainable.SetActive(contents.m_GradeObtainable[i] == 1);
            m_GetCardRate[i].Value.Value = (contents.m_GradeShowRate[i] / 10).ToString("0.00#", Fmt.Culture);
        }
    }

    private void SetForSale(bool isForSale)
    {
        BuyButton.SetActive(isForSale);
        m_Panel.Height = m_ContentsHeight + (isForSale ? ButtonRoom : 0);
    }

    protected override void OnBind()
    {
        base.OnBind();
        m_Panel = (RectTransform)Find<SceneObject>("Panel").Transform;
        m_FullHeight = m_Panel.Height;
        for (int i = 0; i < Grades; i++)
        {
            Bind(out m_GetCardRate[i].Line, $"Panel/Odds/grade{i}");
            Bind(out m_GetCardRate[i].Value, $"Panel/Odds/grade{i}/Value");
            Bind(out m_GetCardRate[i].Obtainable, $"Panel/Odds/grade{i}/Mark");
        }
    }
}

/// <summary>A pack of gear in the shop.</summary>
public sealed class TPU2_PackageEquipBuyPopup() : PackagePopup(
    BTC_TYPE2.eBTC_SHOP_BUY_EQUIP_PACKAGE_POPUP_CLOSE, "Jq_Sample/New/TPU_ShopBuyEquipPackage2")
{
    private Text m_TextAmount = null!;

    protected override void ShowContents(NM_DP_PACK_INFO contents)
    {
        base.ShowContents(contents);
        m_TextAmount.Value = Texts.PiecesOfGear.Format(contents.m_TotalCount);
    }

    protected override void OnBind()
    {
        base.OnBind();
        Bind(out m_TextAmount, "Panel/Amount/Text");
    }
}

/// <summary>A pack in the shop: what is certainly inside, the odds of the rest, and the price.</summary>
public sealed class TPU2_RewardPackagePopup() : PackagePopup(
    BTC_TYPE2.eBTC_SHOP_BUY_PACKAGE_POPUP_CLOSE, "Jq_Sample/New/TPU_ShopBuyPackage2")
{
    private readonly (SceneObject Certain, Text CertainCount)[] m_Grades = new (SceneObject, Text)[Grades];
    private SceneObject m_BannerType = null!;
    private SceneObject m_Money = null!, m_GoldGroup = null!, m_GemGroup = null!;
    private Text m_GoldCount = null!, m_GemCount = null!;
    private Text m_CardCount = null!;
    private SceneObject m_Ace = null!;
    private HEquipPlayerSmall m_AcePhoto = null!;
    private Text m_AceCount = null!;
    private SceneObject m_Certain = null!;
    private SceneObject m_TimeGroup = null!;
    private Text m_RemainTime = null!;

    public override void UpdateRemainTime(PACKAGE_SLOT_ITEM slot)
    {
        base.UpdateRemainTime(slot);
        m_TimeGroup.SetActive(slot.m_State == PACKAGE_SLOT_STATE.E_UNLOCK_START);
        m_RemainTime.Value = GameUtil.ConvertTimeSecCompact(
            (uint)Math.Max(KOV.ITEM_MANAGER.GetPackageSlotExpireTime(slot.m_Index - 1), 0));
    }

    protected override void ShowContents(NM_DP_PACK_INFO contents)
    {
        base.ShowContents(contents);
        m_TimeGroup.SetActive(false);
        m_BannerType.SetActive(contents.m_btSHowBannerType == 1);
        m_Money.SetActive(contents.m_Gold != 0 || contents.m_GemMin != 0);
        m_GoldGroup.SetActive(contents.m_Gold != 0);
        m_GoldCount.Value = $"X{contents.m_Gold.Grouped()}";
        m_GemGroup.SetActive(contents.m_GemMin != 0);
        m_GemCount.Value = GameUtil.GetGemCountToStr(contents.m_GemMin, contents.m_GemMax);
        m_CardCount.Value = Texts.PlayerCards.Format(contents.m_TotalCount);
        ShowAceCards(KOV.TBL.Get<SI2ItemTBL>().GetItem(contents.m_UID)!.m_AttributeCondition);
        m_Certain.SetActive(contents.m_Count.Any(count => count > 0));
        for (int i = 0; i < Grades; i++)
        {
            m_Grades[i].Certain.SetActive(contents.m_Count[i] > 0);
            m_Grades[i].CertainCount.Value = $"X{contents.m_Count[i]}";
        }
    }

    protected override void OnBind()
    {
        base.OnBind();
        Bind(out m_BannerType, "Panel/Icon/Badge_Pack");
        Bind(out m_Money, "Panel/Contents/Inside");
        Bind(out m_Ace, "Panel/Contents/Players/Ace");
        Bind(out m_AcePhoto, "Panel/Contents/Players/Ace/Photo");
        Bind(out m_AceCount, "Panel/Contents/Players/Ace/Text");
        Bind(out m_GoldGroup, "Panel/Contents/Inside/Gold");
        Bind(out m_GemGroup, "Panel/Contents/Inside/Gem");
        Bind(out m_GoldCount, "Panel/Contents/Inside/Gold/Text");
        Bind(out m_GemCount, "Panel/Contents/Inside/Gem/Text");
        Bind(out m_CardCount, "Panel/Contents/Players/Cards/Text");
        Bind(out m_Certain, "Panel/Contents/Certain");
        Bind(out m_TimeGroup, "Panel/TimerGroup");
        Bind(out m_RemainTime, "Panel/TimerGroup/Text");
        for (int i = 0; i < Grades; i++)
        {
            Bind(out m_Grades[i].Certain, $"Panel/Contents/Certain/Grades/grade{i}");
            Bind(out m_Grades[i].CertainCount, $"Panel/Contents/Certain/Grades/grade{i}/Count");
        }
    }

    private void ShowAceCards(uint count)
    {
        m_Ace.SetActive(count > 0);
        m_AceCount.Value = $"X{count}";
        if (KOV.PLAYERCARD_MANAGER.GetAcePlayerCard() is { } ace)
        {
            m_AcePhoto.Initialize(ace);
        }
    }
}
