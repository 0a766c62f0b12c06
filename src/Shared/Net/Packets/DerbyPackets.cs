namespace Longball.Game.Net;

/// <summary>Starts a game of the ranked derby. Result 1: not enough play tickets.</summary>
[Packet] public readonly record struct R_HDERBY_GAME_START(byte Level, ushort StageUid);
[Packet] public readonly record struct A_HDERBY_GAME_START(byte Result, TicketBlock Tickets, int Gold);

/// <summary>Reports a ranked game. Neighbours: the player's row of the rank list and those around it, in order.</summary>
[Packet] public readonly record struct R_HDERBY_GAME_END(ScoreBlock Score, AchievementCount[] Achievements);
[Packet]
public readonly record struct A_HDERBY_GAME_END(
    byte Result, [Gap(8)] int AddedGold, [Gap(4)] int OldRank, int NewRank, int BestScore, RankRow[] Neighbours);

/// <summary>Starts a practice game; not answered.</summary>
[Packet] public readonly record struct R_VEXIL_PRACTICE_START(int CardUid);

/// <summary>Reports a practice game.</summary>
[Packet] public readonly record struct R_VEXIL_PRACTICE_END(ScoreBlock Score);
[Packet]
public readonly record struct A_VEXIL_PRACTICE_END(
    byte Result, int BestScore, [Gap(4)] int AddedGold, [Gap(4)] int MyRank, ShortRankRow[] Neighbours);

/// <summary>Leaves any derby game but a versus match. The game then pays nothing.</summary>
[Packet] public readonly record struct R_HOMERUN_DERBY_PRACTICE_GIVEUP;
[Packet] public readonly record struct A_HOMERUN_DERBY_PRACTICE_GIVEUP(byte Result);

/// <summary>Asks for the derby season's top hundred.</summary>
[Packet] public readonly record struct R_VXROAD_RANK_LIST;
[Packet] public readonly record struct A_VXROAD_RANK_LIST(byte Result, RankListBlock List);

/// <summary>Another way to ask for the derby season's top hundred.</summary>
[AlsoAnsweredBy(typeof(A_VXROAD_RANK_LIST))]
[Packet] public readonly record struct R_HOMERUN_DERBY_RANK_LIST;

/// <summary>Asks for the profiles of up to five users; unused ids are 0. The game ignores the answer.</summary>
[Packet] public readonly record struct R_HOMERUN_DERBY_RANK_PROFILE(byte Type, [Fixed(5)] int[] UserIndexes);
[Packet] public readonly record struct A_HOMERUN_DERBY_RANK_PROFILE(byte Result);

/// <summary>Asks for the versus top hundred.</summary>
[Packet] public readonly record struct R_VSPLAY_RANK_LIST;
[Packet] public readonly record struct A_VSPLAY_RANK_LIST(byte Result, RankListBlock List);

/// <summary>The reward for a season's rank. Gold, Gems and Rubies are the new totals.</summary>
public readonly record struct SeasonRewardBlock(
    int PackageId, int Gold, int Gems, int Rubies, int GoldLeftOut, [Gap(4)] PackageContents Contents);

/// <summary>Collects the reward for the rank in a past season, the oldest one first.</summary>
[Packet] public readonly record struct R_VEXIL_RECV_REWARD;
[Packet] public readonly record struct A_VEXIL_RECV_REWARD(byte Result, SeasonRewardBlock Reward);

/// <summary>As <see cref="R_VEXIL_RECV_REWARD"/>, but the game never sends it.</summary>
[Packet] public readonly record struct R_HOMERUN_DERBY_RECV_REWARD;
[Packet] public readonly record struct A_HOMERUN_DERBY_RECV_REWARD(byte Result, SeasonRewardBlock Reward);
