namespace Longball.Game.Net;

/// <summary>A card of a team, as other players see it.</summary>
public readonly record struct OtherCardBlock(
    CardHead Head, int[] PositionSkills, byte Level, byte Grade, byte Order, byte Position, double BData, byte Condition,
    LevelStatBlock[] LevelStats, LookBlock Look);

/// <summary>An item that a team wears, as other players see it.</summary>
public readonly record struct OtherItemBlock(
    int Uid, int TableId, byte Grade, byte Level, byte OptionType, byte OptionValue, byte Container, byte EquipSlot,
    int EquipCardUid, int Count, [Gap(1)] int Duration, double ExpireTime);

/// <summary>Identifies a team and its owner.</summary>
public readonly record struct TeamHead(int TeamKey, int UserIndex, int TeamIndex, string TeamName, ushort TeamLevel);

/// <summary>A team as other players see it. The user also gets his own, if he holds a stage or has bought a boost.</summary>
public readonly record struct TeamBlock(
    TeamHead Head, int TeamExp, ushort Nation, int AceTableId, int Streak, OtherCardBlock[] Cards, OtherItemBlock[] Items);

/// <summary>Somebody else's team without its trophies and streak.</summary>
public readonly record struct LineupBlock(
    TeamHead Head, ushort Nation, int AceTableId, OtherCardBlock[] Cards, OtherItemBlock[] Items);

/// <summary>Asks for the data of a team that holds a stage.</summary>
[Packet] public readonly record struct R_VEXIL_TEAM_INFO(int TeamKey, byte PitcherSlot);
[Packet] public readonly record struct A_VEXIL_TEAM_INFO(byte Result, TeamBlock Team);

/// <summary>Asks for the team of a user.</summary>
[Packet] public readonly record struct R_VEXIL_TEAM_INFO_USER_INDEX(int UserIndex);
[Packet] public readonly record struct A_VEXIL_TEAM_INFO_USER_INDEX(byte Result, TeamBlock Team);

/// <summary>Asks for a team that is shown in a rank list.</summary>
[Packet] public readonly record struct R_USER_PROFILE_2(int TeamIndex);
[Packet] public readonly record struct A_USER_PROFILE_2(byte Result, LineupBlock Team);
