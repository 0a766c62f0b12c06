namespace Longball.Game.Net;

/// <summary>Asks for the progress on the map, the boosters and the derby season.</summary>
[Packet] public readonly record struct R_VXROAD_SELECT_LIST;
[Packet]
public readonly record struct A_VXROAD_SELECT_LIST(
    byte Result, byte LastLevel, byte LastStage, [Fixed(3)] ushort[] OccupiedStages, StageBlock[] Stages,
    LevelRewardBlock[] LevelRewards, BoosterStock[] Boosters, DerbySeasonBlock Season, ShortRankRow[] TopRanks);

/// <summary>The best a player has done on a stage; each star is 0 or 1.</summary>
public readonly record struct StageBlock(int StageUid, int BestScore, [Fixed(3)] byte[] Stars);

/// <summary>An area's three star rewards: 0 not reached, 1 waiting, 2 collected.</summary>
public readonly record struct LevelRewardBlock(byte Level, [Fixed(3)] byte[] States);

/// <summary>The player's standing in this derby season, and in the oldest past one with a reward to collect.</summary>
public readonly record struct DerbySeasonBlock(
    int MyRank, int Season, int RemainSeconds, int UserCount, int PreviousRank, int PreviousBest, int PreviousUserCount,
    byte ShutDown, int AllSeasonBest, int BatterUid, int Games, int PreviousRewardReceived, int SeasonBest);

/// <summary>Starts the stage chosen on the map. Result 1: not enough play tickets.</summary>
[Packet] public readonly record struct R_VXROAD_GAME_START(byte Level, byte Stage, int TeamId, int Unused = 0);
[Packet] public readonly record struct A_VXROAD_GAME_START(byte Result, TicketBlock Tickets);

/// <summary>
/// Reports a finished stage. Result 6: no goal was met. Gold, Gems and Tickets are the new totals. Rewards tells which rewards
/// this game has paid: those for the three stars, and the one for all three.
/// </summary>
[Packet]
public readonly record struct R_VXROAD_GAME_END(
    byte Level, byte Stage, int StageUid, [Fixed(3)] byte[] Missions, ScoreBlock Score, AchievementCount[] Achievements);
[Packet]
public readonly record struct A_VXROAD_GAME_END(
    byte Result, byte Level, byte Stage, byte LastLevel, byte LastStage, int AddedGold, int AddedGems, int AddedTickets,
    int Gold, int Gems, int Tickets, [Gap(8)] int StageUid, [Fixed(4)] byte[] Rewards, [Fixed(3)] byte[] Stars,
    int BestScore, [Gap(12)] byte FirstClearCards, byte SuperClearCards, LevelRewardBlock LevelReward);

/// <summary>Collects one of an area's star rewards; the slot is 1 to 3.</summary>
[Packet] public readonly record struct R_SINGLE_LEVEL_REWARD(byte Level, byte Slot);
[Packet]
public readonly record struct A_SINGLE_LEVEL_REWARD(
    byte Result, LevelRewardBlock LevelReward, int Gold, int Gems, [Gap(4)] int AddedGold, int AddedGems,
    [Gap(8)] int PackageId, PackageContents Contents);
