namespace Longball.Server;

/// <summary>Power-ups for one game.</summary>
internal static class Boosters
{
    // The weaker boosters for beginners never run out.
    private static readonly int[] s_free = [1003, 1004, 1005];

    public static int[] ForSale { get; } = [1000, 1001, 1002];

    public static A_BOOSTER_ITEM_BUY Buy(Call call, R_BOOSTER_ITEM_BUY request) => new(0, Buy(call, request.ShopId));

    public static A_BSERVER_BOOSTER_ITEM_BUY Buy(Call call, R_BSERVER_BOOSTER_ITEM_BUY request) =>
        new(0, Buy(call, request.ShopId));

    public static A_BOOSTER_ITEM_USE Use(Call call, R_BOOSTER_ITEM_USE request) =>
        new(0, request.Choice, Use(call, request.Choice.ItemIds));

    public static A_BSERVER_RTPLAY_BOOSTER_ITEM_USE Use(Call call, R_BSERVER_RTPLAY_BOOSTER_ITEM_USE request) =>
        new(0, request.Choice, Use(call, request.Choice.ItemIds));

    /// <summary>What a player wants to bring to a match, with 0 in place of what he does not have.</summary>
    public static int[] Brought(Account player, int[] itemIds) =>
        [.. itemIds.Select(id => s_free.Contains(id) || player.Boosters.GetValueOrDefault(id) > 0 ? id : 0)];

    private static BoosterPurchase Buy(Call call, int shopId)
    {
        Account player = call.Player;
        SISHOP_ITEM product = call.Tables.Product(shopId, Refusal.Invalid, SHOP_PRODUCT_TYPE2.E_BOOSTER);
        int rubiesBefore = player.Wallet.Rubies;
        int gems = player.Pay(product, BoosterResult.NotEnoughMoney);
        int id = (int)product.m_ItemUID;
        player.Boosters[id] = Wallet.Sum(player.Boosters.GetValueOrDefault(id), product.m_ItemCount);
        return new(
            id, player.Boosters[id], rubiesBefore - player.Wallet.Rubies, player.Wallet.Rubies, gems, player.Wallet.Gems);
    }

    /// <summary>
    /// Answers what is left of each. Who asks again for the same ones has lost the answer; he gets it, and pays nothing.
    /// </summary>
    private static int[] Use(Call call, int[] itemIds)
    {
        Account player = call.Player;
        OpenGame game = Games.Continue(call);
        int[] chosen = Array.FindAll(itemIds, id => id > 0);
        int[] paid = [.. chosen.Except(s_free)];
        Refusal.Unless(chosen.Distinct().Count() == chosen.Length);
        Refusal.Unless(!game.BoostersUsed || paid.ToHashSet().SetEquals(game.Boosters ?? []));
        if (!game.BoostersUsed)
        {
            Array.ForEach(paid, player.TakeBooster);
            player.Game = game with { BoostersUsed = true, Boosters = paid };
        }

        return [.. itemIds.Select(id => s_free.Contains(id) ? 1 : player.Boosters.GetValueOrDefault(id))];
    }
}
