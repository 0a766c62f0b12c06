namespace Longball.Game.Net;

// Requests with which operators read and change other accounts. The server checks the key in each.

/// <summary>Results of an operator's requests.</summary>
public static class OperatorResult
{
    public const byte NoSuchAccount = 1;

    /// <summary>
    /// The key is refused. Only requests that read a user's standing or score return this. All others return 100.
    /// </summary>
    public const byte WrongKey = 2;
}

/// <summary>Only checks the key.</summary>
[Packet] public readonly record struct R_DEVMAN_CHECK_KEYCODE(int Key);
[Packet] public readonly record struct A_DEVMAN_CHECK_KEYCODE(byte Result);

/// <summary>Reads an account's versus standing.</summary>
[Packet] public readonly record struct R_DEVMAN_USER_DATA(int Key, int UserIndex, int TeamIndex);
[Packet]
public readonly record struct A_DEVMAN_USER_DATA(
    byte Result, [When(0, 1)] int UserIndex, [When(0, 1)] int TeamIndex, ushort TeamLevel, int Trophies, int Streak);

/// <summary>Changes an account's versus standing.</summary>
[Packet]
public readonly record struct R_DEVMAN_USER_APPLY_MODIFY_DATA(
    int Key, int UserIndex, int TeamIndex, ushort TeamLevel, int Trophies, int Streak);
[Packet]
public readonly record struct A_DEVMAN_USER_APPLY_MODIFY_DATA(
    byte Result, [When(0, 1)] int UserIndex, [When(0, 1)] int TeamIndex);

/// <summary>Reads an account's best score in this season's derby.</summary>
[Packet] public readonly record struct R_DEVMAN_USER_HDERBY_DATA(int Key, int UserIndex, int TeamIndex);
[Packet]
public readonly record struct A_DEVMAN_USER_HDERBY_DATA(
    byte Result, [When(0, 1)] int UserIndex, [When(0, 1)] int TeamIndex, int Score);

/// <summary>Changes an account's best score in this season's derby.</summary>
[Packet] public readonly record struct R_DEVMAN_USER_HDERBY_APPLY_MODIFY_DATA(int Key, int UserIndex, int TeamIndex, int Score);
[Packet]
public readonly record struct A_DEVMAN_USER_HDERBY_APPLY_MODIFY_DATA(
    byte Result, [When(0, 1)] int UserIndex, [When(0, 1)] int TeamIndex);

public readonly record struct TeamPlayerBlock(
    byte CardType, int CardUid, int TableId, byte Level, byte Grade, byte BattingOrder, byte Position);

/// <summary>A card's statistics, indexed by BATTER_RECORD_TYPE for batters and by PITCHER_RECORD_TYPE for pitchers.</summary>
public readonly record struct CardRecordBlock(int CardUid, [Fixed(CardRecordBlock.Places)] int[] Values)
{
    public const int Places = 15;
}

/// <summary>Lists a team's players.</summary>
[Packet] public readonly record struct R_DEVMAN_TEAM_DATA(int Key, int UserIndex, int TeamIndex);
[Packet]
public readonly record struct A_DEVMAN_TEAM_DATA(
    byte Result, [When(1)] int UserIndex, [When(1)] int TeamIndex,
    [Gap(8)] TeamPlayerBlock[] Players, CardRecordBlock[] Batters, CardRecordBlock[] Pitchers);

/// <summary>Asks for the statistics of a player, given by his table id. The server keeps none, and answers with zeros.</summary>
[Packet] public readonly record struct R_DEVMAN_TEAM_PLAYER_BATTER_DATA(int Key, int TableId, byte IsBatter, byte Level);
[Packet]
public readonly record struct A_DEVMAN_TEAM_PLAYER_BATTER_DATA(
    byte Result, [When(1)] int UserIndex, [When(1)] int TeamIndex,
    [Gap(4)] byte IsBatter, [Gap(6), Fixed(CardRecordBlock.Places)] int[] Values);
