namespace Longball.Game.Core;

// Prices, balances and what the shop shows.
public static partial class GameUtil
{
    /// <summary>Add this to an equipment slot to get its product type. Both enums list the gear in the same order.</summary>
    private const int ProductAboveSlot = (int)SHOP_PRODUCT_TYPE2.E_UNIFORM_TOP - (int)ITEM_EQUIP_SLOT2.E_UNIFORM_TOP;

    private static SD_GAME_ACCOUNT_INFO Account => KOV.ACCOUNT.m_AccountInfo;

    /// <summary>Whether the account can pay the price. False for anything but the four currencies.</summary>
    public static bool CheckMoney(SHOP_SELL_TYPE currency, long price) => Wallet(currency)?.Balance >= price;

    public static bool CheckMoney(E_ITEM_ID_TYPE currency, long price) => CheckMoney(SellType(currency), price);

    /// <summary>Whether the account can pay for a product. True if it is free or costs real money.</summary>
    public static bool CanPay(SISHOP_ITEM product) =>
        Wallet(product.m_MoneyType) is not { } wallet || wallet.Balance >= product.m_Price;

    /// <summary>The text for a player who cannot pay: what is missing and, for rubies and rank balls, where to get it.</summary>
    public static TextId GetShortageText(SHOP_SELL_TYPE currency) => currency switch
    {
        SHOP_SELL_TYPE.E_GOLD => Texts.NeedGold,
        SHOP_SELL_TYPE.E_GEM => Texts.NeedGems,
        SHOP_SELL_TYPE.E_RUBY => Texts.NeedRubies,
        SHOP_SELL_TYPE.E_RANKBALL => Texts.NeedRankBalls,
        _ => Texts.CannotPay,
    };

    /// <summary>Includes a currency sign for real money only. The game's currencies are shown by an icon.</summary>
    public static string GetPriceText(SISHOP_ITEM product) => product.m_MoneyType switch
    {
        SHOP_SELL_TYPE.E_FREE => Texts.Free,
        SHOP_SELL_TYPE.E_CASH => GAME_OPTION_MANAGER.LANGUAGE_TYPE switch
        {
            SI_LANGUAGE_TYPE.E_KR => $"₩ {product.m_Price.Grouped()}",
            SI_LANGUAGE_TYPE.E_JP => $"¥ {product.m_Price3.Grouped()}",
            _ => $"$ {product.m_Price2.Text()}",
        },
        _ => product.m_Price.Grouped(),
    };

    /// <summary>The account's balance in a currency.</summary>
    public static uint GetMoney(E_ITEM_ID_TYPE currency) => Wallet(SellType(currency))?.Balance ?? 0;

    public static bool CheckTicket(long price) => Account.PLAY_TICKET >= price;

    /// <summary>The currency's icon, greyed when the price is out of reach.</summary>
    public static Sprite? GetMoneySprite(SHOP_SELL_TYPE currency, long price) =>
        MoneyIcon(currency, CheckMoney(currency, price) ? "" : "_dis");

    public static Sprite? GetMoneySprite(E_ITEM_ID_TYPE currency, long price) => GetMoneySprite(SellType(currency), price);

    public static Sprite? GetMoneySprite_Disable(SHOP_SELL_TYPE currency) => MoneyIcon(currency, "_dis");

    public static bool IsShowShopLevel(byte btMyShopLevel, byte btShopLevelShow) =>
        SISHOP_ITEM_GROUP.IsShowShopLevel(btMyShopLevel, btShopLevelShow);

    public static SHOP_PRODUCT_TYPE2 GetShopProductType(ITEM_EQUIP_SLOT2 slot) =>
        slot is >= ITEM_EQUIP_SLOT2.E_UNIFORM_PANTS and <= ITEM_EQUIP_SLOT2.E_SHOES
            ? (SHOP_PRODUCT_TYPE2)(slot + ProductAboveSlot)
            : SHOP_PRODUCT_TYPE2.E_UNIFORM_TOP;

    public static ITEM_EQUIP_SLOT2 GetEquipSlotType(SHOP_PRODUCT_TYPE2 product) =>
        product is >= SHOP_PRODUCT_TYPE2.E_UNIFORM_PANTS and <= SHOP_PRODUCT_TYPE2.E_SHOES
            ? (ITEM_EQUIP_SLOT2)(product - ProductAboveSlot)
            : ITEM_EQUIP_SLOT2.E_UNIFORM_TOP;

    private static Sprite? MoneyIcon(SHOP_SELL_TYPE currency, string suffix) =>
        Wallet(currency) is { } wallet ? KOV.SPR_MANAGER.GetSprite(SPRITE_PACK.eSP_Q7_CTRL_A, wallet.Icon + suffix) : null;

    private static (uint Balance, string Icon)? Wallet(SHOP_SELL_TYPE currency) => currency switch
    {
        SHOP_SELL_TYPE.E_GOLD => (Account.GOLD, "ico_gold"),
        SHOP_SELL_TYPE.E_GEM => (Account.CASH, "ico_gem"),
        SHOP_SELL_TYPE.E_RUBY => (Account.m_Ruby, "ico_ruby"),
        SHOP_SELL_TYPE.E_RANKBALL => (Account.m_RB, "ico_rankball"),
        _ => null,
    };

    private static SHOP_SELL_TYPE SellType(E_ITEM_ID_TYPE currency) => currency switch
    {
        E_ITEM_ID_TYPE.E_ITEM_ID_GOLD => SHOP_SELL_TYPE.E_GOLD,
        E_ITEM_ID_TYPE.E_ITEM_ID_GEM => SHOP_SELL_TYPE.E_GEM,
        E_ITEM_ID_TYPE.E_ITEM_ID_RUBY => SHOP_SELL_TYPE.E_RUBY,
        E_ITEM_ID_TYPE.E_ITEM_ID_RB => SHOP_SELL_TYPE.E_RANKBALL,
        _ => SHOP_SELL_TYPE.E_SHEET,
    };
}
