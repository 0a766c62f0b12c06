namespace Longball.Game.Net;

public readonly record struct PackageContents(PackageCard[] Cards, PackageItem[] Items);

/// <summary>
/// A card from a package. Count: the spare copies now held; Added: the new copies; OverCount: those exchanged for rubies.
/// </summary>
public readonly record struct PackageCard(
    CardHead Head, SkillPoints[] SkillPoints, ushort RemainAP, ushort StatChanges, byte Level, short Count, short Added,
    short OverCount, int Exp, byte Grade, int GradeExp, byte Order, byte Position, byte Stamina, byte Condition,
    byte LastStat, byte RestCount);

public readonly record struct PackageItem(
    int Uid, int TableId, int Count, byte Grade, byte Level, int LevelExp, byte OptionType, byte OptionValue,
    TrainingBlock[] Training, [Gap(1)] int Duration, double ExpireTime);

/// <summary>An amount in each of the four currencies.</summary>
public readonly record struct Balances(int Gold, int Gems, int Rubies, int RankBalls);

/// <summary>
/// Opens the free package of slot 5. Gems open it before its time is up. Result 7: not enough gems. GoldLeftOut: the change in
/// gold, not counting the gold in the package.
/// </summary>
[Packet] public readonly record struct R_REWARD_PACKAGE_OPEN(byte Slot, byte UseGems);
[Packet]
public readonly record struct A_REWARD_PACKAGE_OPEN(
    byte Result, [When(0, PackageResult.TooEarly)] byte Slot, [When(0, PackageResult.TooEarly)] byte State,
    [When(0, PackageResult.TooEarly)] int RemainSeconds, int GemsSpent, int Gold, int Gems, [Gap(4)] int GoldLeftOut,
    [Gap(4)] PackageContents Contents);

/// <summary>Buys and opens a package. RubiesLeftOut: the rubies for surplus cards, minus any price in rubies.</summary>
[Packet] public readonly record struct R_SHOP_PACKAGE_OPEN(int ShopId);
[Packet]
public readonly record struct A_SHOP_PACKAGE_OPEN(
    byte Result, int ShopId, int UsedItemUid, [Gap(4)] int GemsSpent, Balances Totals, int GoldLeftOut, int RubiesLeftOut,
    PackageContents Contents);
