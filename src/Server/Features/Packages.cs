namespace Longball.Server;

/// <summary>Packs from the shop, the timed free pack, and play tickets.</summary>
internal static class Packages
{
    private const byte FreeSlot = 5;
    private const byte WinSlot = 7;
    private const byte TicketSlot = 8;
    private const byte Counting = (byte)PACKAGE_SLOT_STATE.E_UNLOCK_START;
    private const int TicketsPerPurchase = 10;

    public static A_REWARD_PACKAGE_OPEN OpenFree(Call call, R_REWARD_PACKAGE_OPEN request)
    {
        Account player = call.Player;
        NM_PACKAGE_OPEN_DATA timer = call.Tables.Timer(PACKAGE_SLOT_TYPE.E_FREE);
        int left = call.IsDue(player.FreePackAt) ? 0 : call.SecondsUntil(player.FreePackAt);
        Refusal.Unless(request.Slot == FreeSlot);
        if (left > 0 && request.UseGems == 0)
        {
            return new() { Result = PackageResult.TooEarly, Slot = FreeSlot, State = Counting, RemainSeconds = left };
        }

        long price = left == 0 ? 0 : (Math.Min(left, timer.m_ConditionValue) * timer.m_OpenGem / timer.m_ConditionValue) + 1;
        int gems = player.Pay(SHOP_SELL_TYPE.E_GEM, price, PackageResult.NotEnoughGems);

        Balances before = player.Wallet.Totals;
        Loot loot = new Loot(call).Open(player.Claimed.Add("opening day") ? ItemIds.OpeningDayPack : ItemIds.FreePack);
        Mailbox.ForwardRubies(player, before);
        player.FreePackAt = call.Now.AddSeconds(timer.m_ConditionValue);
        player.Tally(E_ACHIEVEMENT_CONDITION_TYPE.E_A_VIEW_ADS);
        return new(
            0, FreeSlot, Counting, (int)timer.m_ConditionValue, gems, player.Wallet.Gold, player.Wallet.Gems, 0, loot.Contents);
    }

    public static A_SHOP_PACKAGE_OPEN Buy(Call call, R_SHOP_PACKAGE_OPEN request)
    {
        Account player = call.Player;
        SISHOP_ITEM product = call.Tables.Product(
            request.ShopId, Refusal.Invalid, SHOP_PRODUCT_TYPE2.E_PACKAGE, SHOP_PRODUCT_TYPE2.E_EQUIPITEM_PACKAGE);
        Balances before = player.Wallet.Totals;
        int gems = player.Pay(product, PackageResult.NotEnoughMoney);
        Balances after = player.Wallet.Totals;
        Loot loot = new Loot(call).Open(product.m_ItemUID);
        player.Tally(E_ACHIEVEMENT_CONDITION_TYPE.E_A_BUY_PACKAGE);
        return new(
            0, request.ShopId, 0, gems, player.Wallet.Totals, GoldLeftOut: after.Gold - before.Gold,
            RubiesLeftOut: after.Rubies - before.Rubies + loot.SurplusRubies, loot.Contents);
    }

    public static A_STAMINA_ADS_OPEN TakeFreeTickets(Call call, R_STAMINA_ADS_OPEN request)
    {
        Account player = call.Player;
        NM_PACKAGE_OPEN_DATA timer = call.Tables.Timer(PACKAGE_SLOT_TYPE.E_STAMINA_ADS);
        Refusal.Unless(request.Slot == TicketSlot);
        if (!call.IsDue(player.FreeTicketsAt))
        {
            int left = call.SecondsUntil(player.FreeTicketsAt);
            return new() { Result = PackageResult.TooEarly, Slot = TicketSlot, State = Counting, RemainSeconds = left };
        }

        player.FreeTicketsAt = call.Now.AddSeconds(timer.m_ConditionValue);
        player.Tally(E_ACHIEVEMENT_CONDITION_TYPE.E_A_VIEW_ADS);
        return new(
            0, TicketSlot, Counting, (int)timer.m_ConditionValue, player.Wallet.AddTickets((int)timer.m_OpenGem, call.Now));
    }

    public static A_STAMINA_BUY BuyTickets(Call call, R_STAMINA_BUY request)
    {
        Wallet wallet = call.Player.Wallet;
        int gems = call.Pay(E_CUSTOMIZE_PRICE_ITEM.eCPI_BUY_STAMINA, PackageResult.NotEnoughMoney);
        call.Player.Tally(E_ACHIEVEMENT_CONDITION_TYPE.E_A_BUY_STAMINA);
        return new(0, gems, wallet.Gold, wallet.Gems, wallet.AddTickets(TicketsPerPurchase, call.Now));
    }

    public static PackageSlotBlock[] Slots(Call call) =>
    [
        .. Enumerable.Range(1, TicketSlot).Select(index => index switch
        {
            FreeSlot => Timed(FreeSlot, ItemIds.FreePack, call.SecondsUntil(call.Player.FreePackAt)),
            TicketSlot => Timed(TicketSlot, 0, call.SecondsUntil(call.Player.FreeTicketsAt)),
            WinSlot => new PackageSlotBlock { Index = WinSlot, State = (byte)PACKAGE_SLOT_STATE.E_LOCKED },
            _ => new PackageSlotBlock { Index = (byte)index },
        }),
    ];

    private static PackageSlotBlock Timed(byte index, int itemId, int seconds) =>
        new(index, seconds > 0 ? Counting : (byte)PACKAGE_SLOT_STATE.E_OPEN, itemId, 1, 0, 0, seconds, 1);
}
