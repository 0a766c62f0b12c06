namespace Longball.Game.Inventory;

/// <summary>
/// A sponsor gives free gems to teams with enough stars: once, weekly or every four weeks. The server enforces these rules; the
/// game only shows which sponsors have something to give.
/// </summary>
public readonly record struct Sponsor(int Weeks, int Stars)
{
    // In the order of the shop. A sponsor with 0 weeks pays only once.
    private static readonly Sponsor[] s_all = [new(1, 0), new(4, 0), new(0, 30), new(0, 90), new(0, 160), new(0, 240)];

    /// <param name="shop">The table that has the product.</param>
    public static Sponsor Of(SISHOP_ITEM product, SI2ShopTBL shop) =>
        s_all.ElementAtOrDefault(shop.GetProductList(SHOP_PRODUCT_TYPE2.E_GEM).m_List.IndexOf(product));

    /// <summary>Returns the number of the period that a day is in. The sponsor pays once in each period.</summary>
    /// <param name="day">The server's day number. Day 0 was a Monday.</param>
    public int PaymentOn(int day) => Weeks == 0 ? 0 : day / 7 / Weeks;
}
