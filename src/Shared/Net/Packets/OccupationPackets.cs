namespace Longball.Game.Net;

/// <summary>Asks who holds the stages of an area.</summary>
[Packet] public readonly record struct R_VEXIL_OCCUPY_INFO(byte Level);
[Packet] public readonly record struct A_VEXIL_OCCUPY_INFO(byte Result, byte Level, OccupationBlock[] Occupations);

/// <summary>A held stage.</summary>
public readonly record struct OccupationBlock(
    int StageUid, int Points, int UserIndex, int TeamKey, byte Level, byte PitcherSlot, int Attacks, int EarnedGold);

/// <summary>Asks for the best battle scores on a stage.</summary>
[Packet] public readonly record struct R_VEXIL_STAGE_RANKING(int StageUid);
[Packet] public readonly record struct A_VEXIL_STAGE_RANKING(byte Result, int StageUid, RankRow[] Rows);

/// <summary>Asks whether a stage can be held at all.</summary>
[Packet] public readonly record struct R_VEXIL_STAGE_OCCUPY_INFO(int StageUid);
[Packet] public readonly record struct A_VEXIL_STAGE_OCCUPY_INFO(byte Result);

/// <summary>Starts a battle for a stage. Result 1: not enough play tickets.</summary>
[Packet] public readonly record struct R_VEXIL_GAME_START(byte Level, ushort StageUid);
[Packet] public readonly record struct A_VEXIL_GAME_START(byte Result, TicketBlock Tickets, int Gold);

/// <summary>Reports a battle. SlotStageUid: the stage that the chosen pitcher has held so far, or 0.</summary>
[AlsoAnsweredBy(typeof(A_VEXIL_GAME_END_NORANK))]
[Packet]
public readonly record struct R_VEXIL_GAME_END(
    ushort StageUid, byte Level, byte PitcherSlot, ushort SlotStageUid, int TotalScore, int Reward, HitCounts Hits,
    AchievementCount[] Achievements);
[Packet] public readonly record struct A_VEXIL_GAME_END(byte Result, BattleOutcome Outcome);
[Packet] public readonly record struct A_VEXIL_GAME_END_NORANK(byte Result, BattleOutcome Outcome);

/// <summary>How a battle has ended; Gold is the new total.</summary>
public readonly record struct BattleOutcome(
    ushort StageUid, int StageScore, int StageBonus, int BaseGold, int AwardGold, int Gold, byte StageRank, byte PitcherSlot,
    byte Occupied);

/// <summary>Asks for the gold box, which collects the income of held stages. Its level counts from 0.</summary>
[Packet] public readonly record struct R_VEXIL_GOLDBOX_INFO;
[Packet] public readonly record struct A_VEXIL_GOLDBOX_INFO(byte Result, int Level, int Size, int BoxGold);

/// <summary>Moves the gold from the box to the account.</summary>
[Packet] public readonly record struct R_VEXIL_GOLDBOX_RECV;
[Packet] public readonly record struct A_VEXIL_GOLDBOX_RECV(byte Result, int Gold, int Unused = 0);

/// <summary>Enlarges the gold box. Result 1: not enough gold; 2: not enough gems.</summary>
[Packet] public readonly record struct R_VEXIL_GOLDBOX_UPGRADE;
[Packet]
public readonly record struct A_VEXIL_GOLDBOX_UPGRADE(
    byte Result, int Level, int Size, [Gap(4)] int GemsSpent, int Gold, int Gems);
