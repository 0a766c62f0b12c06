namespace Longball.Game.Tools;

/// <summary>A developer tool that buys a package, or shows a product, item or player, by its number.</summary>
[Layout("Tools/ShopPanel")]
internal sealed class TPU2_CustomShop : TPUIObject
{
    private readonly TPU2_EquipItem_Info_Popup m_ItemInfo = new();
    private readonly TPU2_PlayerDetailViewPopup m_PlayerInfo = new();
    [At("Panel")] private readonly SceneObject m_Panel = null!;
    [At("Panel/InputField")] private readonly InputField m_InputEquipShopCode = null!;
    [At("Panel/PackageInputField")] private readonly InputField m_InputPackageShopCode = null!;
    [At("Panel/EquipInputField")] private readonly InputField m_InputEquipItemCode = null!;
    [At("Panel/BuyPlayer/BuyPlayerInputField")] private readonly InputField m_InputPlayerCode = null!;

    public SHOP_PRODUCT_TYPE2 SelectedProductType { get; private set; } = SHOP_PRODUCT_TYPE2.E_UNIFORM_TOP;

    public override bool OnClick(BTC_TYPE2 iButton)
    {
        switch (iButton)
        {
            case BTC_TYPE2.eBTC_DEV_SHOP_ACTIVE: m_Panel.SetActive(!m_Panel.ActiveSelf); return true;
            case BTC_TYPE2.eBTC_SHOP_BUY_EQUIP_CODE: Open(m_InputEquipShopCode, OfferProduct); return true;
            case BTC_TYPE2.eBTC_DEV_SHOP_PACKAGE_OPEN: Open(m_InputPackageShopCode, OpenPackage); return true;
            case BTC_TYPE2.eBTC_SHOP_BUY_EQUIP_ITEM_CODE: Open(m_InputEquipItemCode, ShowItem); return true;
            case BTC_TYPE2.eBTC_SHOP_BUY_PLAYERCARD_CODE: Open(m_InputPlayerCode, ShowPlayer); return true;
            default: return false;
        }
    }

    public override bool OnValueChange(BTC_TYPE2 iControl, string text)
    {
        if (iControl != BTC_TYPE2.eBTC_SHOP_BUY_TYPE_CHANGE)
        {
            return false;
        }

        if (Enum.TryParse(text, out SHOP_PRODUCT_TYPE2 kind) && Enum.IsDefined(kind))
        {
            SelectedProductType = kind;
            Log.Info($"현재 선택된 상품타입 = {kind}");
        }
        else
        {
            Log.Warning($"{text} is no kind of product.");
        }

        return true;
    }

    private static void Open(InputField field, Func<uint, bool> open)
    {
        if (!TextColumnReader.TryParse(field.Value, out uint id) || !open(id))
        {
            KOV.UI_GLOBAL.POPUP.ShowPopup($"There is no \"{field.Value.WithoutTags()}\".");
        }
    }

    /// <summary>Offers a product as if its tile in the shop had been tapped.</summary>
    private bool OfferProduct(uint shopId)
    {
        bool exists = KOV.TBL.Get<SI2ShopTBL>().GetShopItem(SelectedProductType, shopId) is not null;
        if (exists)
        {
            KOV.UI_MANAGER.CURR_UI!.OnClick(BTC_TYPE2.eBTC_SHOP_BUY_EQUIP_CODE, (int)shopId);
        }

        return exists;
    }

    /// <summary>Buys and opens a package. The server checks whether it exists.</summary>
    private static bool OpenPackage(uint shopId)
    {
        KOV.ITEM_MANAGER.AddOpenPackage(OPEN_PACKAGE_REQ_TYPE.E_SHOP, wireNumber: 0, useGem: false, shopId);
        KOV.UI_MANAGER.PushUIEvent(UI2_EVENT.eUE_OPENPACK_OPEN);
        return true;
    }

    private bool ShowItem(uint itemId)
    {
        bool exists = KOV.TBL.Get<SI2ItemTBL>().GetItem(itemId) is not null;
        if (exists)
        {
            Open(m_ItemInfo).FillData(itemId);
        }

        return exists;
    }

    private bool ShowPlayer(uint cardId)
    {
        var card = new PlayerCard();
        bool exists = KOV.TBL.Get<SI2PlayerBaseTBL>().GetPlayerCardBase(cardId) is not null && card.Initialize(cardId);
        if (exists)
        {
            Open(m_PlayerInfo).FillData(card);
        }

        return exists;
    }
}
