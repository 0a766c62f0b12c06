namespace Longball.Game.Net;

/// <summary>
/// Exchanges a pitcher of the rotation for one of the inventory. Each takes over the other's order and position.
/// </summary>
[Packet]
public readonly record struct R_TEAMCARD_SWAP(
    byte FirstPlace, int FirstUid, byte SecondPlace, int SecondUid, byte ChangeType = 0);
[Packet]
public readonly record struct A_TEAMCARD_SWAP(
    byte FirstPlace, int FirstUid, byte SecondPlace, int SecondUid, byte ChangeType, byte Result, byte SecondOrder,
    byte SecondPosition, byte FirstOrder, byte FirstPosition);

/// <summary>Buys copies of a card for its next level. Result 30: not enough gold; 40: the card needs fewer copies.</summary>
[Packet] public readonly record struct R_TRAINING_PLAYER(int CardUid, byte Copies = 1);
[Packet]
public readonly record struct A_TRAINING_PLAYER(
    byte Result, [Always] int CardUid, int Added, [Gap(8)] int Gold, int RankBalls);

/// <summary>
/// Raises a card's level; the user's own player has a separate answer. Result 3: not enough gold; 6: too few copies, or at the
/// top level.
/// </summary>
[AlsoAnsweredBy(typeof(A_TEAM_ACECARD_LEVELUP))]
[Packet] public readonly record struct R_TEAMCARD_LEVELUP(int CardUid);
[Packet] public readonly record struct A_TEAMCARD_LEVELUP(byte Result, byte Level, int CardUid, int Count, int Gold);
[Packet]
public readonly record struct A_TEAM_ACECARD_LEVELUP(
    byte Result, byte Level, RaisedStat Stat, int CardUid, int Count, int Gold);

/// <summary>A stat of the user's own player, as <c>NMPLAYER_STAT</c> plus 1, and its new total of points.</summary>
public readonly record struct RaisedStat(byte Stat, ushort Value);

/// <summary>
/// Raises the grade of the user's own player; his level starts at 1 again. Result 3: not enough gold; 6: not at the top level, or
/// at the top grade.
/// </summary>
[Packet] public readonly record struct R_TEAMCARD_GRADEUP(int CardUid, byte Unused = 0);
[Packet]
public readonly record struct A_TEAMCARD_GRADEUP(
    byte Result, int CardUid, byte Grade, ushort Count, [Gap(6)] int Gold, int Gems, RaisedStat Stat);

/// <summary>Releases a card of the inventory.</summary>
[Packet] public readonly record struct R_EMIT_PLAYER(int CardUid);
[Packet] public readonly record struct A_EMIT_PLAYER(byte Result, [Always] int CardUid, [Gap(4)] int Gold);

/// <summary>Spends reserve points of the user's own player. Added: the new points for each stat, then the reserve left.</summary>
[Packet] public readonly record struct R_ACECARD_STAT_REDISTRIBUTE(int CardUid, int Overall, [Fixed(9)] ushort[] Added);
[Packet] public readonly record struct A_ACECARD_STAT_REDISTRIBUTE(byte Result, int CardUid, [Fixed(9)] ushort[] Points);

/// <summary>Takes all points of the user's own player back into the reserve.</summary>
[Packet] public readonly record struct R_TEAMCARD_STAT_REDISTRIBUTE_RESET(int CardUid);
[Packet]
public readonly record struct A_TEAMCARD_STAT_REDISTRIBUTE_RESET(
    byte Result, int CardUid, int Gold, int Gems, [Fixed(9)] ushort[] Points);

/// <summary>An amount in each of the four currencies, in the order that answers about talents use.</summary>
public readonly record struct TalentMoney(int Rubies, int Gold, int Gems, int RankBalls);

/// <summary>A new talent, its cost, and the new balances. The game uses a balance only if that currency was spent.</summary>
public readonly record struct TalentBlock(int CardUid, byte Slot, int SkillId, TalentMoney Spent, TalentMoney Totals);

/// <summary>Puts a random talent into an empty slot, 0 to 2.</summary>
[Packet] public readonly record struct R_TEAMCARD_SKILL_LEARN(int CardUid, byte Slot);
[Packet] public readonly record struct A_TEAMCARD_SKILL_LEARN(byte Result, TalentBlock Talent);

/// <summary>Replaces the talent in a slot by a random one.</summary>
[Packet] public readonly record struct R_TEAMCARD_SKILL_CHANGE(int CardUid, byte Slot);
[Packet] public readonly record struct A_TEAMCARD_SKILL_CHANGE(byte Result, TalentBlock Talent);
