namespace Longball.Server;

/// <summary>Power-ups for one game.</summary>
internal static class Boosters
{
    // The weaker boosters for beginners never run out.
    private static readonly int[] s_free = [1003, 1004, 1005];

    public static int[] ForSale { get; } = [1000, 1001, 1002];

    public static A_BOOSTER_ITEM_BUY Buy(Call call, R_BOOSTER_ITEM_BUY request)
    {
        Account player = call.Player;
        SISHOP_ITEM product = call.Tables.Product(request.ShopId, Refusal.Invalid, SHOP_PRODUCT_TYPE2.E_BOOSTER);
        int rubiesBefore = player.Wallet.Rubies;
        int gems = player.Pay(product, BoosterResult.NotEnoughMoney);
        int id = (int)product.m_ItemUID;
        player.Boosters[id] = Wallet.Sum(player.Boosters.GetValueOrDefault(id), product.m_ItemCount);
        return new(
            0, new(id, player.Boosters[id], rubiesBefore - player.Wallet.Rubies, player.Wallet.Rubies, gems, player.Wallet.Gems));
    }

    public static A_BOOSTER_ITEM_USE Use(Call call, R_BOOSTER_ITEM_USE request)
    {
        Account player = call.Player;
        int[] chosen = Array.FindAll(request.Choice.ItemIds, id => id > 0);
        Refusal.Unless(player.Game is { BoostersUsed: false } && chosen.Distinct().Count() == chosen.Length);
        player.Game = player.Game with { BoostersUsed = true };
        foreach (int id in chosen.Except(s_free))
        {
            Refusal.Unless(player.Boosters.GetValueOrDefault(id) > 0);
            player.Boosters[id]--;
        }

        return new(0, request.Choice,
            [.. request.Choice.ItemIds.Select(id => s_free.Contains(id) ? 1 : player.Boosters.GetValueOrDefault(id))]);
    }
}
