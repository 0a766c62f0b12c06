namespace Longball.Game.Net;

// Messages of the protocol that no screen sends, and that the current server neither handles nor sends.

/// <summary>Purchases by the id of an item or a player, not by that of a shop product.</summary>
[Packet] public readonly record struct R_ITEM_BUY(int ItemId, int CardUid);
[Packet] public readonly record struct R_PLAYERCARD_BUY(int PlayerId);

/// <summary>Buys a boost for everybody.</summary>
[Packet] public readonly record struct R_BUFF_WORLD_BUY(int ItemId);
[Packet] public readonly record struct A_BUFF_WORLD_BUY(byte Result, [Always] int ItemId, BuffBill Bill);

/// <summary>Asks for the address of a user's picture.</summary>
[Packet] public readonly record struct R_USER_PROFIL_URL_SELECT(int UserIndex, int RequestType);
[Packet] public readonly record struct A_USER_PROFIL_URL_SELECT(byte Result, [Fixed(2)] int[] Unused);

/// <summary>Creates the user's own player separately from the team.</summary>
[Packet] public readonly record struct R_TEAM_CREATE_ACE_PLAYER(int AceTableId, LookBlock Look);

/// <summary>Asks the server to announce a text of at most 29 characters.</summary>
[Packet]
public readonly record struct R_BROAD_CAST(
    [Gap(4)] byte Type, int StringId1, int StringId2, int Value1, int Value2, int Value3, string Message, long Time);
[Packet] public readonly record struct A_BROAD_CAST(byte Result);

/// <summary>Checks for letters and for the day's gift.</summary>
[Packet] public readonly record struct R_MAIL_STATUS;
[Packet] public readonly record struct E_CHECK_ATTENDANCE;

/// <summary>One counter that a server keeps for its statistics.</summary>
public readonly record struct StatisticBlock(byte Type, int Value);

/// <summary>Adds to the server's statistics, or reads them.</summary>
[Packet] public readonly record struct N_STATISTICS_INSERT(StatisticBlock Statistic);
[Packet] public readonly record struct R_STATISTICS_SELECT;
[Packet] public readonly record struct A_STATISTICS_SELECT(byte Result, StatisticBlock[] Statistics);

/// <summary>Reports to which the game expects no answer.</summary>
[Packet] public readonly record struct R_TUTORIAL_UPDATE(byte Step);
[Packet] public readonly record struct N_GAMEACCOUNT_MISMATCH_LEVEL;
[Packet] public readonly record struct N_BSERVER_ACHIEVEMENT_ADDCOUNT(int Uid, byte Added);

/// <summary>The server's state has changed.</summary>
[Packet] public readonly record struct N_SERVER_STATUS_CHANGE(byte Status, [Gap(16)] int Unused = 0);

/// <summary>Messages for a match of two users with nine players each.</summary>
[Packet] public readonly record struct R_BSERVER_MATCH_JOIN_CREATE([Gap(7)] int Unused = 0);
[Packet] public readonly record struct A_BSERVER_MATCH_JOIN_CREATE(byte Result);
[Packet] public readonly record struct R_BSERVER_MATCH_ERROR(int ErrorType, int ReturnType);
[Packet] public readonly record struct A_BSERVER_MATCH_ERROR(byte Unused, int ErrorType, int ReturnType);
[Packet] public readonly record struct R_BSERVER_RTPLAY_LOAD_READY(int MatchUid);
[Packet] public readonly record struct R_BSERVER_RTPLAY_QUICK_GAME_GIVEUP(int MyScore, int OtherScore);
[Packet] public readonly record struct R_BSERVER_RTPLAY_DIRECTOR_UID_LOST;

/// <summary>Asks the server to send the same bytes back.</summary>
[Packet] public readonly record struct R_BSERVER_SAMPLE(byte[] Bytes);
[Packet] public readonly record struct A_BSERVER_SAMPLE(byte[] Bytes);

/// <summary>Messages of a nine-player match that the game sends only to itself.</summary>
[Packet] public readonly record struct R_BSERVER_RTPLAY_AICOMMAND(int Button);
[Packet] public readonly record struct N_BSERVER_RTPLAY_CALC(int Unused = 0);
