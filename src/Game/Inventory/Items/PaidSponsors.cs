namespace Longball.Game.Inventory;

/// <summary>The sponsors that have paid the user.</summary>
public static class PaidSponsors
{
    private static List<SISHOP_ITEM> All => KOV.TBL.Get<SI2ShopTBL>().GetProductList(SHOP_PRODUCT_TYPE2.E_GEM).m_List;

    /// <summary>Whether the user can collect the sponsor's current payment.</summary>
    public static bool IsOpen(SISHOP_ITEM product) => HasStars(product) && !HasPaid(product);

    /// <summary>Whether the sponsor has made its current payment.</summary>
    public static bool HasPaid(SISHOP_ITEM product) => KOV.SHOP.SponsorPayments.Contains(PaymentOf(product));

    public static int CountOpen() => All.Count(IsOpen);

    /// <summary>Records a sponsor's payment. Also called when the server refuses a second payment.</summary>
    public static void Remember(SISHOP_ITEM product)
    {
        if (HasStars(product))
        {
            KOV.SHOP.SponsorPayments.Add(PaymentOf(product));
        }
    }

    /// <summary>Replaces the records with those of the server, see <see cref="LoginTeam"/>.</summary>
    public static void Load(int flags)
    {
        KOV.SHOP.SponsorPayments.Clear();
        KOV.SHOP.SponsorPayments.UnionWith(All.Where((_, index) => (flags >> index & 1) != 0).Select(PaymentOf));
    }

    /// <summary>The reason why a sponsor does not pay now.</summary>
    public static TextId Excuse(SISHOP_ITEM product) => HasStars(product) ? Texts.SponsorHasPaid : Texts.SponsorWaits;

    private static Sponsor SponsorOf(SISHOP_ITEM product) => Sponsor.Of(product, KOV.TBL.Get<SI2ShopTBL>());

    private static bool HasStars(SISHOP_ITEM product) => KOV.SINGLE.m_nTotalStar >= SponsorOf(product).Stars;

    private static (uint Product, int Payment) PaymentOf(SISHOP_ITEM product) =>
        (product.m_UID, SponsorOf(product).PaymentOn(DateOnly.FromDateTime(GameUtil.ServerNowTime).DayNumber));
}
