using System.Text.Json;

namespace Longball.Game.Inventory;

/// <summary>
/// Pays gems for nothing: once, or every so many weeks, to teams with enough stars. The server keeps to these rules; the game
/// only shows who has something to give.
/// </summary>
public readonly record struct Sponsor(int Weeks, int Stars)
{
    private const string FileName = "sponsors.json";

    // In the order of the shop. Without weeks there is only one payment.
    private static readonly Sponsor[] s_all = [new(1, 0), new(4, 0), new(0, 30), new(0, 90), new(0, 160), new(0, 240)];

    /// <param name="shop">The table that has the product.</param>
    public static Sponsor Of(SISHOP_ITEM product, SI2ShopTBL shop) =>
        s_all.ElementAtOrDefault(shop.GetProductList(SHOP_PRODUCT_TYPE2.E_GEM).m_List.IndexOf(product));

    /// <summary>Whether the user has the stars and, as far as this machine knows, has not been paid yet.</summary>
    public static bool IsOpen(SISHOP_ITEM product) => HasStars(product) && !ReadPaid().Contains(NameOf(product));

    /// <summary>The server has paid, or would not pay again.</summary>
    public static void Remember(SISHOP_ITEM product)
    {
        HashSet<string> paid = ReadPaid();
        if (HasStars(product) && paid.Add(NameOf(product)))
        {
            DataFiles.Write(FileName, JsonSerializer.SerializeToUtf8Bytes(paid));
        }
    }

    /// <summary>Tells a payment from the sponsor's others.</summary>
    /// <param name="day">Of the server. Day 0 was a Monday.</param>
    public int PaymentOn(int day) => Weeks == 0 ? 0 : day / 7 / Weeks;

    private static Sponsor Of(SISHOP_ITEM product) => Of(product, KOV.TBL.Get<SI2ShopTBL>());

    private static bool HasStars(SISHOP_ITEM product) => KOV.SINGLE.m_nTotalStar >= Of(product).Stars;

    private static string NameOf(SISHOP_ITEM product)
    {
        int payment = Of(product).PaymentOn(DateOnly.FromDateTime(GameUtil.ServerNowTime).DayNumber);
        return $"{KOV.ACCOUNT.m_AccountInfo.m_TeamDBKey} {product.m_UID} {payment}";
    }

    private static HashSet<string> ReadPaid()
    {
        try
        {
            return JsonSerializer.Deserialize<HashSet<string>>(DataFiles.Read(FileName) ?? "[]"u8.ToArray()) ?? [];
        }
        catch (JsonException)
        {
            return [];
        }
    }
}
