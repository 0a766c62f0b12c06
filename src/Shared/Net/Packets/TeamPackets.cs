namespace Longball.Game.Net;

/// <summary>Creates the team. Results 1 and 10: the name is taken; 2: it is not allowed.</summary>
[Packet]
public readonly record struct R_TEAM_CREATE(
    int TeamTableId, string TeamName, ushort Nation, int AceTableId, int AceIndex, int TeamItemId, int IconNo, int SpecId,
    int LineupId, LookBlock[] Looks);
[Packet]
public readonly record struct A_TEAM_CREATE(
    byte Result, int TeamKey, int TeamTableId, string TeamName, int IconNo, int SpecId);

/// <summary>Asks for the team. The card list and then the play information follow the answer.</summary>
[Packet(PACKET_ENCRYPT_TYPE.PACKET_ENCRYPT_XOR)]
public readonly record struct R_GAME_BASEINFO(int TeamKey);
[Packet]
public readonly record struct A_GAME_BASEINFO(
    int TeamKey, [LastIfZero] int TeamTableId, string TeamName, ushort TeamLevel, int Trophies, int Streak, int IconNo,
    int EmblemItemId, ushort Country, int AceTableId, [Gap(2)] bool UsesCustomizing, [Fixed(10)] byte[] Customizing,
    [UnusedList(1)] byte Unused = 0);
[Packet]
public readonly record struct A_PLAYERCARD_LIST(
    [Gap(1)] int AceTableId, byte LookChanges, LookBlock AceLook, CardBlock[] Cards);
[Packet]
public readonly record struct N_GAME_PLAYINFO(
    [WideCount] ItemBlock[] Items, int[] ExpiredItems, PackageSlotBlock[] Slots, PlayInfoReserve Reserve,
    AchievementBlock[] Achievements, PlayInfoTail Tail);

/// <summary>A package slot; Index is counted from 1. State: 0 empty, 1 locked, 2 counting down, 3 ready to open.</summary>
public readonly record struct PackageSlotBlock(
    byte Index, byte State, int ItemId, byte ItemLevel, int Count, byte Reduction, int RemainSeconds, byte Grade);

/// <summary>Progress toward an achievement.</summary>
public readonly record struct AchievementBlock(int Uid, int Count, int Goal, bool Received);

/// <summary>Unused fields in the middle of <see cref="N_GAME_PLAYINFO"/>.</summary>
public readonly record struct PlayInfoReserve(
    [Gap(85), UnusedList(64)] byte A, [UnusedList(64)] byte B, [UnusedList(64)] byte C, [UnusedList(64)] byte D,
    [Gap(5), UnusedList(13)] byte E);

/// <summary>Unused fields at the end of <see cref="N_GAME_PLAYINFO"/>.</summary>
public readonly record struct PlayInfoTail(
    [UnusedList(8)] byte A, [UnusedList(8)] byte B, [Gap(4), UnusedList(9)] byte C, [UnusedList(3)] byte D,
    [Gap(13), UnusedList(15)] byte E);

/// <summary>
/// Asks for the derby season, the rewards for ads and the gold box. DerbySeconds: the time until the season closes, or until it
/// opens if it is closed.
/// </summary>
[Packet] public readonly record struct R_LOGIN_SELECT_LIST;
[Packet]
public readonly record struct A_LOGIN_SELECT_LIST(
    byte Result, long ServerTime, bool DerbyOpen, int DerbySeconds, [Gap(4)] byte DerbyRewardReceived, int PreviousDerbyRank,
    int DerbyGames, short NameChanges, short NationChanges, int AllSeasonBest, bool BatForAll, bool GloveForAll,
    int AdsCoolSeconds, byte AdsLadderId, byte AdsViews, int AdsWaitSeconds, int AdsRemoved, int GoldBoxLevel,
    int GoldBoxGold);

/// <summary>Asks which worn items the server has moved to another slot or container.</summary>
[Packet] public readonly record struct R_PERSONAL_EQUIP_ADJUST;
[Packet] public readonly record struct A_PERSONAL_EQUIP_ADJUST(byte Result, MovedItem[] Items);

/// <summary>Where an item is now.</summary>
public readonly record struct MovedItem(int Uid, int CardUid, int Container, int EquipSlot);
