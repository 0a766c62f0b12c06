namespace Longball.Game.Net;

/// <summary>A running boost and who bought it.</summary>
public readonly record struct BuffBlock(
    int TableId, int UserIndex, int EmblemItemId, string TeamName, string UserId, string ProfileUrl, int RemainSeconds);

/// <summary>A boost for one nation. Issue is the boost's serial number.</summary>
public readonly record struct NationBuffBlock(int Issue, short Nation, BuffBlock Buff);

/// <summary>A boost for everybody.</summary>
public readonly record struct WorldBuffBlock(int Issue, BuffBlock Buff);

/// <summary>A heart for the buyer of a boost. Heart: 1 given, 0 taken back.</summary>
public readonly record struct HeartBlock(int TargetUserIndex, int Issue, byte Heart);

/// <summary>Asks for the running boosts, and the hearts that this player has given for them.</summary>
[Packet] public readonly record struct R_BUFF_NATION_SELECT_LIST;
[Packet]
public readonly record struct A_BUFF_NATION_SELECT_LIST(
    byte Result, NationBuffBlock[] NationBuffs, WorldBuffBlock[] WorldBuffs, HeartBlock[] Hearts);

/// <summary>The price of a boost and the new balances. The game uses a balance only if that currency was spent.</summary>
public readonly record struct BuffBill(
    int GoldSpent, int GemsSpent, int RubiesSpent, int Gems, int Gold, int Rubies, [Gap(8)] int Unused = 0);

/// <summary>
/// Buys a boost, which then arrives as a broadcast. Result 3: not enough gems; 4: not enough gold; 6: no such product; 10: a
/// boost is running.
/// </summary>
[Packet] public readonly record struct R_BUFF_NATION_BUY(int ItemId);
[Packet] public readonly record struct A_BUFF_NATION_BUY(byte Result, [Always] int ItemId, BuffBill Bill);

/// <summary>Gives the buyer of a boost a heart, or takes it back.</summary>
[Packet] public readonly record struct R_SOCIAL_ADD(HeartBlock Heart);
[Packet] public readonly record struct A_SOCIAL_ADD(byte Result, HeartBlock Heart);
