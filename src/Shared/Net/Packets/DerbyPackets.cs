namespace Longball.Game.Net;

/// <summary>Starts a game of the ranked derby. Result 1: not enough play tickets.</summary>
[Packet] public readonly record struct R_HDERBY_GAME_START(byte Level, ushort StageUid);
[Packet] public readonly record struct A_HDERBY_GAME_START(byte Result, TicketBlock Tickets, int Gold);

/// <summary>Reports a ranked game. Neighbours: the lines around the player's own, in rank order.</summary>
[Packet] public readonly record struct R_HDERBY_GAME_END(ScoreBlock Score, AchievementCount[] Achievements);
[Packet]
public readonly record struct A_HDERBY_GAME_END(
    byte Result, [Gap(8)] int AddedGold, [Gap(4)] int OldRank, int NewRank, int BestScore, RankRow[] Neighbours);

/// <summary>Starts a practice game. The game waits for no answer.</summary>
[Packet] public readonly record struct R_VEXIL_PRACTICE_START(int CardUid);

/// <summary>Reports a practice game.</summary>
[Packet] public readonly record struct R_VEXIL_PRACTICE_END(ScoreBlock Score);
[Packet]
public readonly record struct A_VEXIL_PRACTICE_END(
    byte Result, int BestScore, [Gap(4)] int AddedGold, [Gap(4)] int MyRank, ShortRankRow[] Neighbours);

/// <summary>Leaves a derby game of any kind, which then pays nothing.</summary>
[Packet] public readonly record struct R_HOMERUN_DERBY_PRACTICE_GIVEUP;
[Packet] public readonly record struct A_HOMERUN_DERBY_PRACTICE_GIVEUP(byte Result);

/// <summary>The derby season's top hundred.</summary>
[Packet] public readonly record struct R_VXROAD_RANK_LIST;
[Packet] public readonly record struct A_VXROAD_RANK_LIST(byte Result, RankList List);

/// <summary>Asks for the same list.</summary>
[AlsoAnsweredBy(typeof(A_VXROAD_RANK_LIST))]
[Packet] public readonly record struct R_HOMERUN_DERBY_RANK_LIST;

/// <summary>
/// Asks after the profiles of up to five users; 0 fills the places that are left. The game takes no notice of the answer.
/// </summary>
[Packet] public readonly record struct R_HOMERUN_DERBY_RANK_PROFILE(byte Type, [Fixed(5)] int[] UserIndexes);
[Packet] public readonly record struct A_HOMERUN_DERBY_RANK_PROFILE(byte Result);

/// <summary>The versus top hundred.</summary>
[Packet] public readonly record struct R_VSPLAY_RANK_LIST;
[Packet] public readonly record struct A_VSPLAY_RANK_LIST(byte Result, RankList List);

/// <summary>What a season's rank has earned; the amounts are the new totals.</summary>
public readonly record struct SeasonRewardBlock(
    int PackageId, int Gold, int Gems, int Rubies, int GoldLeftOut, [Gap(4)] PackageContents Contents);

/// <summary>Collects the reward for last season's rank.</summary>
[Packet] public readonly record struct R_VEXIL_RECV_REWARD;
[Packet] public readonly record struct A_VEXIL_RECV_REWARD(byte Result, SeasonRewardBlock Reward);

/// <summary>The same, for a screen that waits for no answer.</summary>
[Packet] public readonly record struct R_HOMERUN_DERBY_RECV_REWARD;
[Packet] public readonly record struct A_HOMERUN_DERBY_RECV_REWARD(byte Result, SeasonRewardBlock Reward);
