namespace Longball.Server;

/// <summary>Gear, gold and sponsors.</summary>
internal static class Shop
{
    private static readonly SHOP_PRODUCT_TYPE2[] s_wearables =
    [
        .. Enum.GetValues<SHOP_PRODUCT_TYPE2>()
            .Where(kind => kind is >= SHOP_PRODUCT_TYPE2.E_UNIFORM_TOP and <= SHOP_PRODUCT_TYPE2.E_EMBLEM),
    ];

    /// <summary>Buys a piece of gear or an emblem for the inventory. Putting it on takes another request.</summary>
    public static A_BUY_EQUIP_ITEM BuyGear(Call call, R_SHOP_BUY request)
    {
        Account player = call.Player;
        SISHOP_ITEM product = call.Tables.Product(request.ShopId, ShopResult.NoSuchProduct, s_wearables);
        Refusal.Unless(!player.Items.Exists(item => item.TableId == product.m_ItemUID));
        int gems = player.Pay(product, ShopResult.NotEnoughMoney);
        Item item = player.AddItem((int)product.m_ItemUID);
        return new(0, gems, player.Wallet.Totals, item.Uid, item.TableId, (byte)item.Container, 0, 0);
    }

    public static A_EXCHANGE_CASHTOPOINT BuyGold(Call call, R_EXCHANGE_CASHTOPOINT request)
    {
        Account player = call.Player;
        SISHOP_ITEM product = call.Tables.Product(request.ShopId, ShopResult.Refused, SHOP_PRODUCT_TYPE2.E_GOLD);
        int gems = player.Pay(product, ShopResult.Refused);
        player.Wallet.Add(gold: (int)product.m_ItemCount);
        return new(0, gems, player.Wallet.Gems, player.Wallet.Gold);
    }

    /// <summary>Buys rubies. The shop does not sell any yet.</summary>
    public static A_EXCHANGE_CASHTORUBY BuyRubies(Call call, R_EXCHANGE_CASHTORUBY request)
    {
        Account player = call.Player;
        SISHOP_ITEM product = call.Tables.Product(request.ShopId, ShopResult.Refused, SHOP_PRODUCT_TYPE2.E_RUBY);
        player.Pay(product, ShopResult.Refused);
        player.Wallet.Add(rubies: (int)product.m_ItemCount);
        return new(0, player.Wallet.Gems, player.Wallet.Rubies);
    }

    /// <summary>Sends free gems by letter, as a sponsor's gift.</summary>
    public static A_SHOP_PRODUCT_BUY AskSponsor(Call call, R_SHOP_PRODUCT_BUY request)
    {
        Account player = call.Player;
        SISHOP_ITEM product = call.Tables.Product(request.ShopId, ShopResult.NoSuchProduct, SHOP_PRODUCT_TYPE2.E_GEM);
        Sponsor sponsor = Sponsor.Of(product, call.Tables.Get<SI2ShopTBL>());
        Refusal.Unless(
            player.Stars >= sponsor.Stars && player.Claimed.Add(PaymentName(call, product)), ShopResult.SponsorWaits);

        // The game makes the title of a shop letter from the product.
        player.SendMail(E_MAIL_TYPE.eMT_SHOP, "", ItemIds.Gems, product.m_ItemCount, request.ShopId);
        return new(0);
    }

    /// <summary>Returns the sponsors that have made their current payment, see <see cref="LoginTeam"/>.</summary>
    public static int SponsorFlags(Call call, Account player) =>
        call.Tables.Get<SI2ShopTBL>().GetProductList(SHOP_PRODUCT_TYPE2.E_GEM).m_List
            .Select((product, index) => player.Claimed.Contains(PaymentName(call, product)) ? 1 << index : 0).Sum();

    private static string PaymentName(Call call, SISHOP_ITEM product) =>
        $"sponsor {product.m_UID}-{Sponsor.Of(product, call.Tables.Get<SI2ShopTBL>()).PaymentOn(call.Day)}";
}
