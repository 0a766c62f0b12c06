using System.Text.Json;

namespace Longball.Game.Inventory;

/// <summary>The sponsors that have paid the user, as far as this machine knows.</summary>
public static class PaidSponsors
{
    private static string FileName => DataFiles.OfServer("sponsors.json");

    /// <summary>Whether the user can collect the sponsor's current payment, as far as this machine knows.</summary>
    public static bool IsOpen(SISHOP_ITEM product) => HasStars(product) && !HasPaid(product);

    /// <summary>Whether the sponsor has made its current payment, as far as this machine knows.</summary>
    public static bool HasPaid(SISHOP_ITEM product) => ReadPaid().Contains(NameOf(product));

    public static int CountOpen() => KOV.TBL.Get<SI2ShopTBL>().GetProductList(SHOP_PRODUCT_TYPE2.E_GEM).m_List.Count(IsOpen);

    /// <summary>Records a sponsor's payment. Also called when the server refuses a second payment.</summary>
    public static void Remember(SISHOP_ITEM product)
    {
        HashSet<string> paid = ReadPaid();
        if (HasStars(product) && paid.Add(NameOf(product)))
        {
            DataFiles.Write(FileName, JsonSerializer.SerializeToUtf8Bytes(paid));
        }
    }

    private static Sponsor SponsorOf(SISHOP_ITEM product) => Sponsor.Of(product, KOV.TBL.Get<SI2ShopTBL>());

    /// <summary>The reason why a sponsor does not pay now.</summary>
    public static TextId Excuse(SISHOP_ITEM product) => HasStars(product) ? Texts.SponsorHasPaid : Texts.SponsorWaits;

    private static bool HasStars(SISHOP_ITEM product) => KOV.SINGLE.m_nTotalStar >= SponsorOf(product).Stars;

    private static string NameOf(SISHOP_ITEM product)
    {
        int payment = SponsorOf(product).PaymentOn(DateOnly.FromDateTime(GameUtil.ServerNowTime).DayNumber);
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
