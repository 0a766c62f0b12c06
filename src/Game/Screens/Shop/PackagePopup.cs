/*
 * Fills the popups that present a package, whether it comes from a shop product, a lobby slot or
 * an item alone. All three ways go through FillDataWithItemUID, which looks up the contents, lets
 * subclasses fill their own parts through ShowContents, and leaves the popup not for sale; the two
 * FillData methods then turn the sale on. The panel's height follows from its height in the
 * layout, less the hidden rows of odds and, without a sale, the button. Buying closes the popup,
 * queues the package with the item manager and raises the event for the pack screen.
 */
namespace Longball.Game.Screens.Shop;

/// <summary>Offers a package: its contents, the odds by grade, and the price.</summary>
public abstract class PackagePopup(BTC_TYPE2 close) : ProductPopup(close)
{
    protected const int Grades = NM_DP_PACK_INFO.Grades;

    private const float RowStep = 62;

    /// <summary>The height that the button takes up.</summary>
    private const float ButtonRoom = 122;

    [At("Panel/Odds/grade{0..5}")] private readonly SceneObject[] m_Odds = [];
    [At("Panel/Odds/grade{0..5}/Mark")] private readonly SceneObject[] m_Obtainable = [];
    [At("Panel/Odds/grade{0..5}/Value")] private readonly Text[] m_Rates = [];
    [At("Panel")] private readonly RectTransform m_Panel = null!;
    /// <summary>
    /// Read once in OnBind, before SetForSale changes the panel, so that filling the popup again
    /// starts from the layout's height and not from an already shortened one.
    /// </summary>
    private float m_FullHeight;
    private float m_ContentsHeight;

    /// <summary>Offers a package of the shop. Ignores any other product.</summary>
    public override void FillData(SISHOP_ITEM product)
    {
        if (KOV.TBL.Get<SI2ItemTBL>().GetItem(product.m_ItemUID) is { } package && FillDataWithItemUID(package))
        {
            // This has to come after FillDataWithItemUID, which sets Product to null and hides the
            // button.
            Product = product;
            SetForSale(true);
            ENABLE_BUY = BuyButton.SetOfferStyle(product);
        }
    }

    /// <summary>Shows a package from a slot of the lobby.</summary>
    public void FillData(PACKAGE_SLOT_ITEM slot)
    {
        if (KOV.TBL.Get<SI2ItemTBL>().GetItem(slot.m_ItemID) is { } package && FillDataWithItemUID(package))
        {
            SetForSale(true);
            UpdateRemainTime(slot);
        }
    }

    /// <summary>Shows a package without selling it. Returns false if the tables do not list its contents.</summary>
    public bool FillDataWithItemUID(SI_ITEM package)
    {
        // Leaves before anything is changed, so a failed lookup keeps whatever the popup showed
        // earlier.
        if (KOV.TBL.Get<SI2DPPackageInfoTBL>().FindPackInfo(package.m_UID) is not { } contents)
        {
            return false;
        }

        Product = null;
        Show(package.m_NameStrID, package.m_IconFileName);
        ShowContents(contents);
        // Has to follow ShowContents, which works out the height that SetForSale builds on.
        SetForSale(false);
        return true;
    }

    /// <summary>Updates the price in gems for opening a slot early, which falls as time passes.</summary>
    public virtual void UpdateRemainTime(PACKAGE_SLOT_ITEM slot)
    {
        // If the popup is inactive or the slot is not counting down, the button keeps its style
        // and state.
        if (GetActive() && slot.m_State == PACKAGE_SLOT_STATE.E_UNLOCK_START)
        {
            slot.IsUpdateTime(out _);
            ENABLE_BUY = BuyButton.SetStyle(SHOP_SELL_TYPE.E_GEM, slot.m_NeedGem);
        }
    }

    /// <summary>Opens the pack screen, which buys the package and then returns to the shop.</summary>
    protected override void Buy(SISHOP_ITEM product)
    {
        Close();
        // The package is queued before the event is raised. A shop purchase is identified by the
        // product's UID and not by a slot, so the wire number is 0.
        KOV.ITEM_MANAGER.AddOpenPackage(
            product.m_Type == SHOP_PRODUCT_TYPE2.E_EQUIPITEM_PACKAGE
                ? OPEN_PACKAGE_REQ_TYPE.E_SHOP_EQUIP
                : OPEN_PACKAGE_REQ_TYPE.E_SHOP,
            wireNumber: 0, useGem: false, product.m_UID);
        KOV.UI_MANAGER.PushUIEvent(UI2_EVENT.eUE_OPENPACK_OPEN);
    }

    protected virtual void ShowContents(NM_DP_PACK_INFO contents)
    {
        // Takes off one row for each grade with a rate of zero or less, the same grades that the
        // loop hides. With two of them, the contents are 122 + 2 × 62 = 246 lower than the full
        // panel.
        m_ContentsHeight = m_FullHeight - ButtonRoom - (RowStep * contents.m_GradeShowRate.Count(rate => rate <= 0));
        for (int i = 0; i < Grades; i++)
        {
            m_Odds[i].SetActive(contents.m_GradeShowRate[i] > 0);
            m_Obtainable[i].SetActive(contents.m_GradeObtainable[i] == 1);
            // Rates are stored at ten times the shown value: 120 reads as 12, with two decimals. A
            // third decimal appears only when it is not zero.
            m_Rates[i].Value = (contents.m_GradeShowRate[i] / 10).ToString("0.00#", Fmt.Culture);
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
        m_FullHeight = m_Panel.Height;
    }
}

/// <summary>Offers a pack of gear in the shop.</summary>
[Layout("Jq_Sample/New/TPU_ShopBuyEquipPackage2")]
public sealed class TPU2_PackageEquipBuyPopup() : PackagePopup(BTC_TYPE2.eBTC_SHOP_BUY_EQUIP_PACKAGE_POPUP_CLOSE)
{
    [At("Panel/Amount/Text")] private readonly Text m_TextAmount = null!;
    [At("Panel/Only")] private readonly Text m_Only = null!;

    protected override void ShowContents(NM_DP_PACK_INFO contents)
    {
        base.ShowContents(contents);
        m_TextAmount.Value = Texts.PiecesOfGear.Format(contents.m_TotalCount);
        m_Only.Value = Texts.OnlyMissingGear.Format(SharedRules.RubiesForOwnedGear);
    }
}

/// <summary>A pack in the shop: what it always contains, the odds of the rest, and the price.</summary>
[Layout("Jq_Sample/New/TPU_ShopBuyPackage2")]
public sealed class TPU2_RewardPackagePopup() : PackagePopup(BTC_TYPE2.eBTC_SHOP_BUY_PACKAGE_POPUP_CLOSE)
{
    [At("Panel/Contents/Certain/Grades/grade{0..5}")] private readonly SceneObject[] m_CertainGrades = [];
    [At("Panel/Contents/Certain/Grades/grade{0..5}/Count")] private readonly Text[] m_CertainCounts = [];
    [At("Panel/Icon/Badge_Pack")] private readonly SceneObject m_BannerType = null!;
    [At("Panel/Contents/Inside")] private readonly SceneObject m_Money = null!;
    [At("Panel/Contents/Inside/Gold")] private readonly SceneObject m_GoldGroup = null!;
    [At("Panel/Contents/Inside/Gem")] private readonly SceneObject m_GemGroup = null!;
    [At("Panel/Contents/Inside/Gold/Text")] private readonly Text m_GoldCount = null!;
    [At("Panel/Contents/Inside/Gem/Text")] private readonly Text m_GemCount = null!;
    [At("Panel/Contents/Players/Cards/Text")] private readonly Text m_CardCount = null!;
    [At("Panel/Contents/Players/Ace")] private readonly SceneObject m_Ace = null!;
    [At("Panel/Contents/Players/Ace/Photo")] private readonly HEquipPlayerSmall m_AcePhoto = null!;
    [At("Panel/Contents/Players/Ace/Text")] private readonly Text m_AceCount = null!;
    [At("Panel/Contents/Certain")] private readonly SceneObject m_Certain = null!;
    [At("Panel/TimerGroup")] private readonly SceneObject m_TimeGroup = null!;
    [At("Panel/TimerGroup/Text")] private readonly Text m_RemainTime = null!;

    public override void UpdateRemainTime(PACKAGE_SLOT_ITEM slot)
    {
        base.UpdateRemainTime(slot);
        m_TimeGroup.SetActive(slot.m_State == PACKAGE_SLOT_STATE.E_UNLOCK_START);
        // The slot's index counts from one and the manager's from zero, hence the subtraction. An
        // expired time can be negative, which an unsigned number cannot hold, so it is raised to 0
        // before the cast.
        m_RemainTime.Value = GameUtil.ConvertTimeSecCompact(
            (uint)Math.Max(KOV.ITEM_MANAGER.GetPackageSlotExpireTime(slot.m_Index - 1), 0));
    }

    protected override void ShowContents(NM_DP_PACK_INFO contents)
    {
        base.ShowContents(contents);
        // Hides the timer left from an earlier slot. When a slot is being shown, UpdateRemainTime
        // runs after this and brings it back if the slot is counting down.
        m_TimeGroup.SetActive(false);
        m_BannerType.SetActive(contents.m_btSHowBannerType == 1);
        m_Money.SetActive(contents.m_Gold != 0 || contents.m_GemMin != 0);
        m_GoldGroup.SetActive(contents.m_Gold != 0);
        m_GoldCount.Value = $"X{contents.m_Gold.Grouped()}";
        m_GemGroup.SetActive(contents.m_GemMin != 0);
        m_GemCount.Value = GameUtil.GetGemCountToStr(contents.m_GemMin, contents.m_GemMax);
        m_CardCount.Value = Texts.PlayerCards.Format(contents.m_TotalCount);
        // For a package, the item's attribute condition holds the number of cards for the user's
        // own player.
        ShowAceCards(KOV.TBL.Get<SI2ItemTBL>().GetItem(contents.m_UID)!.m_AttributeCondition);
        m_Certain.SetActive(contents.m_Count.Any(count => count > 0));
        for (int i = 0; i < Grades; i++)
        {
            m_CertainGrades[i].SetActive(contents.m_Count[i] > 0);
            // The arrays start at 0 but grades start at 1, so index 0 takes the name of grade 1.
            m_CertainCounts[i].Value = $"{GameUtil.GetGradeName(i + 1)} X{contents.m_Count[i]}";
        }
    }

    private void ShowAceCards(uint count)
    {
        m_Ace.SetActive(count > 0);
        // The text shows the number that the photo's method returns, which need not be the count
        // passed in. With a count of 0 it is still set, but its group is hidden.
        m_AceCount.Value = $"X{m_AcePhoto.ShowAceCards((int)count, fromPack: true).Grouped()}";
    }
}
