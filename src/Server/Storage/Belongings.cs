using System.Text.Json.Serialization;

namespace Longball.Server;

/// <summary>A card that a player has.</summary>
internal sealed class Card
{
    public int Uid { get; set; }
    public int TableId { get; set; }
    public PLAYERCARD_SLOT_TYPE Place { get; set; }
    public DEF_POSITION Position { get; set; }
    public byte Level { get; set; } = 1;
    public byte Grade { get; set; } = 1;

    /// <summary>Further copies, which level-ups use; the card itself is not counted.</summary>
    public int Spares { get; set; }
    public int[] Skills { get; set; } = new int[3];

    /// <summary>The ace's points by <see cref="NMPLAYER_STAT"/>.</summary>
    public ushort[] Points { get; set; } = new ushort[(int)NMPLAYER_STAT.E_MAX];
}

/// <summary>A piece of gear or an emblem that a player has.</summary>
internal sealed class Item
{
    public int Uid { get; set; }
    public int TableId { get; set; }
    public EQUIP_ITEM_CONTAINER_TYPE Container { get; set; }
}

/// <summary>A letter with a gift; it waits for ever. Detail: the shop id of a purchase, the rank of a season.</summary>
internal sealed record Mail(int Uid, E_MAIL_TYPE Type, string Title, int ItemId, int Count, int Detail);

/// <summary>A game that has been started.</summary>
internal sealed record OpenGame(E_GAME_MODE Mode, int StageUid, Guid Connection, bool BoostersUsed = false);

/// <summary>The best a player has done on a stage that he has cleared.</summary>
internal sealed record StageProgress(int BestScore, byte[] Stars)
{
    [JsonIgnore]
    public int StarCount => Stars.Count(star => star != 0);
}

/// <summary>A player's games in one derby season.</summary>
internal sealed record SeasonRecord(int BestScore, int Games);

/// <summary>A stage that one of the player's pitchers holds until a rival club takes it back.</summary>
internal sealed record Holding(int StageUid, int Points, byte PitcherSlot, DateTimeOffset Until)
{
    /// <summary>The income up to this moment is in the gold box.</summary>
    public DateTimeOffset PaidUpTo { get; set; }
    public double Earned { get; set; }
    public int Attacks { get; set; }
}

/// <summary>The stamps on the two boards.</summary>
internal sealed class Visits
{
    public int LastDay { get; set; }
    public int Stamps { get; set; }
    public int ThisWeek { get; set; }
}

/// <summary>The steps of the pause ladder taken on one day.</summary>
internal sealed record Ladder(int Day, byte Views, DateTimeOffset NextAt);

/// <summary>A boost that a player has bought for a nation.</summary>
internal sealed record Buff(int Issue, int TableId, ushort Nation, DateTimeOffset Until);
