namespace Longball.Game.Net;

/// <summary>The player's identity, as given by the platform.</summary>
public readonly record struct PlatformIdentity(
    GAME_ACCOUNT_TYPE Kind, string PlayerCode, string UserId, string ProfileName, string ProfileUrl);

/// <summary>Asks for a login name and key. Results 1 and 10: the account exists already.</summary>
[Packet(PACKET_ENCRYPT_TYPE.PACKET_ENCRYPT_AESCIPHER)]
public readonly record struct R_GAMEACCOUNT_UNIQUEKEY_CREATE(PlatformIdentity Identity);
[Packet]
public readonly record struct A_GAMEACCOUNT_UNIQUEKEY_CREATE(
    byte Result, [When(0, 1, 10)] Guid Key, [When(0, 1, 10)] string Name);

/// <summary>Confirms the account with the name and key just received.</summary>
[Packet(PACKET_ENCRYPT_TYPE.PACKET_ENCRYPT_AESCIPHER)]
public readonly record struct R_GAMEACCOUNT_CREATE_THIRD_PARTY(GAME_ACCOUNT_TYPE Kind, string Name, Guid Key);
[Packet]
public readonly record struct A_GAMEACCOUNT_CREATE_THIRD_PARTY(
    byte Result, string Name, Guid Key, int UserIndex, int Gold, int Gems, int ExpBalls, int Tickets, ushort InventorySize);

/// <summary>Logs in. Result 1: wrong name or key; 3: no team yet; 4: wrong version; 8: unavailable; 99: blocked.</summary>
[Packet(PACKET_ENCRYPT_TYPE.PACKET_ENCRYPT_AESCIPHER)]
public readonly record struct R_GAMEACCOUNT_LOGIN_THIRD_PARTY(
    string Name, GAME_ACCOUNT_TYPE Kind, byte Platform, Guid Key, string AppVersion, [Gap(1)] string Unused, string DeviceId);
[Packet]
public readonly record struct A_GAMEACCOUNT_LOGIN_THIRD_PARTY(
    byte Result, [When(0, 3)] LoginAccount Account, LoginTeam Team, [When(3)] LoginTeamDraft Draft);

/// <summary>The account data that every login returns.</summary>
public readonly record struct LoginAccount(
    int UserIndex, int Gold, int Gems, int ExpBalls, int Rubies, int RankBalls, TicketBlock Tickets, ushort InventorySize,
    byte MissionSlots, byte MarketReview);

/// <summary>
/// The data that a login returns in addition if there is a team. Flags has a bit for each sponsor, in the order of the shop: 1 if
/// it has made its current payment. ServerTime is the digits yyyyMMddHHmmss.
/// </summary>
public readonly record struct LoginTeam(
    int TeamKey, string TeamName, int IconNo, int SpecId, ushort NewMails, int Flags, [Gap(5)] byte DeviceChanged,
    ushort GamesToReview, byte AdsViewed, byte PracticeCount, byte IosCoupon, byte PitcherSlotsOpen, long ServerTime);

/// <summary>The data that a login returns in addition if there is no team yet.</summary>
public readonly record struct LoginTeamDraft(int TeamTableId, string TeamName, int IconNo);

/// <summary>
/// Links a guest account to an identity. Result 1: that identity has an account already, which the answer contains.
/// </summary>
[Packet(PACKET_ENCRYPT_TYPE.PACKET_ENCRYPT_AESCIPHER)]
public readonly record struct R_GAMEACCOUNT_UPDATE_GUESTTOMEMBER(PlatformIdentity Identity);
[Packet]
public readonly record struct A_GAMEACCOUNT_UPDATE_GUESTTOMEMBER(
    byte Result, [When(0, 1)] GAME_ACCOUNT_TYPE Kind, [When(0, 1)] string Name, [When(0, 1)] Guid Key,
    [When(0, 1)] int UserIndex, [When(0, 1)] string Unused = "");

/// <summary>Looks for the account of a player code. This device may use it if the answer's Acceptance is at least 100.</summary>
[Packet(PACKET_ENCRYPT_TYPE.PACKET_ENCRYPT_AESCIPHER)]
public readonly record struct R_NEW_USER_DATA([Gap(1)] GAME_ACCOUNT_TYPE Kind, string PlayerCode);
[Packet] public readonly record struct A_NEW_USER_DATA(byte Result, [Always] byte Unused, string Name, Guid Key, byte Acceptance);

/// <summary>Looks for the account of a linked identity. Result 0: found.</summary>
[Packet(PACKET_ENCRYPT_TYPE.PACKET_ENCRYPT_AESCIPHER)]
public readonly record struct R_FIND_ACCOUNT_NAME(int Kind, string PlayerCode, string LinkedId);
[Packet]
public readonly record struct A_FIND_ACCOUNT_NAME(
    byte Result, [Always] GAME_ACCOUNT_TYPE Kind, [Always] string Name, [Always] Guid Key, [Always] int Unused = 0);

/// <summary>Asks whether the account may be linked to an identity. If not, the answer's Kind is ACCOUNT_GUEST.</summary>
[Packet(PACKET_ENCRYPT_TYPE.PACKET_ENCRYPT_AESCIPHER)]
public readonly record struct R_FIND_SNS_ACCOUNT(GAME_ACCOUNT_TYPE Kind, string LinkedId);
[Packet] public readonly record struct A_FIND_SNS_ACCOUNT([Gap(1)] GAME_ACCOUNT_TYPE Kind, int Unused = 0);

/// <summary>Sent when the player agrees to rate the game, which may pay gems. State is always 2, for "agreed".</summary>
[Packet] public readonly record struct R_MARKET_REVIEW(byte State);
[Packet] public readonly record struct A_MARKET_REVIEW(byte Result, byte State, int Gems);

/// <summary>Deletes the account for good.</summary>
[Packet] public readonly record struct R_ACCOUNT_DELETE;
[Packet] public readonly record struct A_ACCOUNT_DELETE(byte Result);

/// <summary>Changes the team's nation. Result 10: not enough gems.</summary>
[Packet] public readonly record struct R_TEAMINFO_COUNTRY(ushort Country, short ChangeCount);
[Packet] public readonly record struct A_TEAMINFO_COUNTRY(byte Result, [Gap(4)] short ChangeCount, int Gems);
