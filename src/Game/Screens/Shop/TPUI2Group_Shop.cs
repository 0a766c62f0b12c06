using Longball.Game.Tools;
using Control = Longball.Game.Ui.BTC_TYPE2;
using Kind = Longball.Game.Tables.SHOP_PRODUCT_TYPE2;

namespace Longball.Game.Screens.Shop;

/// <summary>The shop. A click on a product opens a popup that sells it. A click on a sponsor asks for gems.</summary>
[Screen(TPUI2_GROUP.eT2G_SHOP, "Jq_Sample/New/UIGroup_Shop2", Bar = TPUI2_GROUP.eT2G_BOTTOMBAR_SHOP,
    Enter = UI2_EVENT.eUE_MAIN_2_SHOP, Leave = UI2_EVENT.eUE_SHOP_2_MAIN)]
public sealed class TPUI2Group_Shop : TPUI2Group
{
    [At("ShopItemSV")] private readonly TPU2_ShopItemList m_ItemListUI = new();
    private readonly TPU2_RewardPackagePopup m_BuyPackagePopup = new();
    private readonly TPU2_PackageEquipBuyPopup m_BuyEquipPackagePopup = new();
    private readonly TPU_ShopExchangePopup m_BuyPopupUI = new();
    private readonly TPU_SHOP_BUFF_BUY_POPUP m_BuffBuyPopup;
    private readonly TPU_SHOP_BuyResultPopup m_ShopBuyResultPopup = new();

    public TPUI2Group_Shop() => m_BuffBuyPopup = new(OnBoostRefused);

    public override Control BackButton => Control.eBTC_SHOP_2_MAINS;

    public override void OnClick(Control iButton)
    {
        if (iButton == Control.eBTC_SHOP_2_MAINS)
        {
            UI.PushUIEvent(UI2_EVENT.eUE_SHOP_2_MAIN);
        }
    }

    /// <summary>Handles a click on a product. A click on an offer's picture shows what the package contains.</summary>
    public override void OnClick(Control iButton, int iValue)
    {
        if (iButton != Control.eBTC_SHOP_PACKAGE_INFO_SHOW_RATE)
        {
            if (KOV.TBL.Get<SI2ShopTBL>().GetItem((uint)iValue) is { } product)
            {
                Offer(product);
            }
        }
        else if (KOV.TBL.Get<SI2ItemTBL>().GetItem((uint)iValue) is { } package)
        {
            Open(m_BuyPackagePopup).FillDataWithItemUID(package);
        }
    }

    public override void ExecuteUICommand(TPUI2_COMMAND eUICommand, int iParam = 0)
    {
        if (eUICommand == TPUI2_COMMAND.eTU2C_BGM_SOUND_RELOAD)
        {
            SoundManager.Instance.PlayBGM_Lobby();
        }
    }

    protected override void OnBind() => LoadTool(new TPU2_CustomShop());

    protected override void OnOpen()
    {
        m_ItemListUI.FillData();
        m_ItemListUI.RefreshScroll();
        FadeIn();
    }

    private void Offer(SISHOP_ITEM product)
    {
        ProductPopup? offer = product.m_Type switch
        {
            Kind.E_PACKAGE or Kind.E_SS_PACKAGE => m_BuyPackagePopup,
            Kind.E_EQUIPITEM_PACKAGE => m_BuyEquipPackagePopup,
            Kind.E_GOLD or Kind.E_RUBY => m_BuyPopupUI,
            Kind.E_NATION_BUFF => m_BuffBuyPopup,
            _ => null,
        };
        if (offer is null)
        {
            KOV.NET_CLIENT.REQ_SHOP_PRODUCT_BUY(this, product, m_ItemListUI.FillSponsors);
        }
        else
        {
            Open(offer).FillData(product);
        }
    }

    /// <summary>
    /// Tells why a boost was refused, and reloads the running boosts, as another user may have started one. Ignores a lost
    /// connection.
    /// </summary>
    private void OnBoostRefused(SISHOP_ITEM boost, byte result)
    {
        if (result == Result.ConnectionLost)
        {
            return;
        }

        KOV.BUFF.REQ_BUFF_NATION_SELECT_LIST();
        Open(m_ShopBuyResultPopup).FillData(boost, result);
    }
}
