namespace Longball.Game.Tools;

/// <summary>Opens any package of the shop by its number, whether it is on a shelf or not.</summary>
internal sealed class TPU2_CustomShop : TPUIObject
{
    private SceneObject m_Panel = null!;
    private InputField m_InputPackageShopCode = null!;

    public SHOP_PRODUCT_TYPE2 SelectedProductType { get; private set; } = SHOP_PRODUCT_TYPE2.E_UNIFORM_TOP;

    public override bool OnClick(BTC_TYPE2 iButton)
    {
        switch (iButton)
        {
            case BTC_TYPE2.eBTC_DEV_SHOP_ACTIVE: m_Panel.SetActive(!m_Panel.ActiveSelf); return true;
            case BTC_TYPE2.eBTC_DEV_SHOP_PACKAGE_OPEN: OpenPackage(); return true;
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

    protected override void OnBind()
    {
        Bind(out m_Panel, "Panel");
        Bind(out m_InputPackageShopCode, "Panel/PackageInputField");
    }

    private void OpenPackage()
    {
        if (TextColumnReader.TryParse(m_InputPackageShopCode.Value, out uint shopId))
        {
            KOV.ITEM_MANAGER.AddOpenPackage(OPEN_PACKAGE_REQ_TYPE.E_SHOP, wireNumber: 0, useGem: false, shopId);
            KOV.UI_MANAGER.PushUIEvent(UI2_EVENT.eUE_OPENPACK_OPEN);
        }
    }
}
