namespace Longball.Game.Net;

/// <summary>The player's stock of one booster.</summary>
public readonly record struct BoosterStock(int ItemId, int Count);

/// <summary>A bought booster. The game ignores the balance of a currency that was not spent.</summary>
public readonly record struct BoosterPurchase(
    int ItemId, [Gap(4)] int Stock, int RubiesSpent, int Rubies, int GemsSpent, int Gems);

/// <summary>The boosters for one game; an id below 1 means none.</summary>
public readonly record struct BoosterChoice(byte GameMode, byte Level, byte Stage, [Fixed(3)] int[] ItemIds);

/// <summary>Buys boosters.</summary>
[Packet] public readonly record struct R_BOOSTER_ITEM_BUY(int ShopId);
[Packet] public readonly record struct A_BOOSTER_ITEM_BUY(byte Result, BoosterPurchase Purchase);
[Packet] public readonly record struct R_BSERVER_BOOSTER_ITEM_BUY(int ShopId);
[Packet] public readonly record struct A_BSERVER_BOOSTER_ITEM_BUY(byte Result, BoosterPurchase Purchase);

/// <summary>Uses boosters as a game begins. Stocks: how many of each are left.</summary>
[Packet] public readonly record struct R_BOOSTER_ITEM_USE(BoosterChoice Choice);
[Packet] public readonly record struct A_BOOSTER_ITEM_USE(byte Result, BoosterChoice Choice, [Fixed(3)] int[] Stocks);
[Packet] public readonly record struct R_BSERVER_RTPLAY_BOOSTER_ITEM_USE(BoosterChoice Choice);
[Packet]
public readonly record struct A_BSERVER_RTPLAY_BOOSTER_ITEM_USE(
    byte Result, BoosterChoice Choice, [Fixed(3)] int[] Stocks);
