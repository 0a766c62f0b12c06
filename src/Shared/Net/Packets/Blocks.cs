namespace Longball.Game.Net;

/// <summary>How a player looks. Costume: the item ids of skin, face, hair and beard. Height: 0 to 1.</summary>
public readonly record struct LookBlock(
    byte Skin, [Fixed(20)] byte[] Face, byte Body, [Fixed(4)] int[] Costume, float Height, byte UnderShirts, byte Pants,
    byte Guards, byte Goggles, byte Armband, byte Helmet, ushort PhotoId, byte Hand, byte Form, string BackName,
    string PlayerName, byte BackNo);

/// <summary>A card's identity. Type: 1 rotation, 2 line-up, 3 inventory.</summary>
public readonly record struct CardHead(byte Type, int Uid, int TableId, [Fixed(3)] int[] Skills);

/// <summary>Points spent on a skill.</summary>
public readonly record struct SkillPoints(int SkillId, byte Points);

/// <summary>Points in a stat of the user's own player; the stat is counted from 1.</summary>
public readonly record struct LevelStatBlock(ushort Stat, ushort Value);

/// <summary>One of the player's own cards, as sent at login. LastStat is counted from 1.</summary>
public readonly record struct CardBlock(
    CardHead Head, SkillPoints[] SkillPoints, ushort RemainAP, ushort StatChanges, byte Level, short Count, int Exp,
    byte Grade, int GradeExp, byte Order, byte Position, byte Stamina, byte Condition, double BData, byte LastStat,
    byte RestCount, LevelStatBlock[] LevelStats);

/// <summary>A stat bonus that an item has gained through training.</summary>
public readonly record struct TrainingBlock(byte Type, byte Value);

/// <summary>One of the user's own items. Container: 0 inventory, 1 team, 2 player, 3 emblem. Duration 0: for ever.</summary>
public readonly record struct ItemBlock(
    int Uid, int TableId, byte Grade, byte Level, int LevelExp, byte OptionType, byte OptionValue, byte Container,
    byte EquipSlot, int EquipCardUid, TrainingBlock[] Training, int Count, byte Locked, [Gap(1)] int Duration,
    double ExpireTime);

public readonly record struct RankRow(
    int UserIndex, int Rank, int BestScore, string TeamName, int Nation, int TeamIndex, int EmblemItemId, int Hearts,
    byte AceGrade, byte AceLevel);

/// <summary>A row of a rank list without emblem and hearts.</summary>
public readonly record struct ShortRankRow(
    int UserIndex, int Rank, int BestScore, string TeamName, int Nation, int TeamIndex, byte AceGrade, byte AceLevel);

/// <summary>The top of a rank list, and the player's own rank in it.</summary>
public readonly record struct RankListBlock(
    int MyRank, int MyBestScore, int Season, int RemainSeconds, int UserCount, RankRow[] Rows);

/// <summary>Play tickets, and the seconds that have passed toward the next one.</summary>
public readonly record struct TicketBlock(int Count, int RechargeSeconds);
