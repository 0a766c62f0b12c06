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

    public static A_BOOSTER_ITEM_USE Use(Call call, R_BOOSTER_ITEM_USE request)
    {
        (BoosterChoice used, int[] stocks) = Use(call, request.Choice);
        return new(0, used, stocks);
    }

    public static A_BSERVER_RTPLAY_BOOSTER_ITEM_USE Use(Call call, R_BSERVER_RTPLAY_BOOSTER_ITEM_USE request)
    {
        (BoosterChoice used, int[] stocks) = Use(call, request.Choice);
        return new(0, used, stocks);
    }

    /// <summary>Returns those of the requested boosters that the player has.</summary>
    public static int[] Brought(Account player, int[] itemIds) =>
        Arrange(itemIds.Where(id => s_free.Contains(id) || player.Boosters.GetValueOrDefault(id) > 0));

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

    /// <summary>Sorts boosters into one slot for each kind, as both players' screens show them. 0 is an empty slot.</summary>
    private static int[] Arrange(IEnumerable<int> itemIds) =>
        [.. ForSale.Zip(s_free, (sold, free) => itemIds.FirstOrDefault(id => id == sold || id == free))];

    /// <summary>
    /// Uses boosters, and returns how many of each are left. A repeated request gets the answer again and costs nothing.
    /// </summary>
    private static (BoosterChoice Used, int[] Stocks) Use(Call call, BoosterChoice choice)
    {
        Account player = call.Player;
        OpenGame game = Games.Continue(call);
        int[] used = Arrange(choice.ItemIds);
        int[] chosen = Array.FindAll(used, id => id > 0);
        int[] paid = [.. chosen.Except(s_free)];
        Refusal.Unless(chosen.Length == choice.ItemIds.Count(id => id > 0));
        Refusal.Unless(!game.BoostersUsed || paid.ToHashSet().SetEquals(game.Boosters ?? []));
        if (!game.BoostersUsed)
        {
            Array.ForEach(paid, player.TakeBooster);
            player.Game = game with { BoostersUsed = true, Boosters = paid };
        }

        int[] stocks = [.. used.Select(id => s_free.Contains(id) ? 1 : player.Boosters.GetValueOrDefault(id))];
        return (choice with { ItemIds = used }, stocks);
    }
}
