namespace Longball.Game.Net;

/// <summary>A gift that an attendance board has just given; ItemId is -1 if there is none.</summary>
public readonly record struct GiftBlock(int ItemId, int Amount);

/// <summary>Asks for the daily and the weekly attendance board. LastDay changes when a new day has begun.</summary>
[Packet] public readonly record struct R_DAILY_REWARD_SELECT;
[Packet]
public readonly record struct A_DAILY_REWARD_SELECT(
    byte Result, int DailyRemainSeconds, byte MonthType, int LastDay, int DailyCount, GiftBlock DailyGift,
    int WeeklyRemainSeconds, [Fixed(3)] int[] WeeklyDays, byte WeeklyComplete, byte WeeklyFailed, GiftBlock WeeklyGift);
[Packet] public readonly record struct N_CHECK_ATTENDANCE(int AttendanceCount, int ItemUid, int ItemTableId, int ItemCount);

/// <summary>The progress that a game has added to an achievement.</summary>
public readonly record struct AchievementCount(int Uid, int Added);

/// <summary>Reports progress toward an achievement; not answered.</summary>
[Packet] public readonly record struct N_ACHIEVEMENT_ADDCOUNT(int Uid, int Added);

/// <summary>
/// Claims an achievement. A package comes by mail; Letter is the id of that mail. If NextUid is 0, no step follows, and Count
/// and Goal belong to the claimed step.
/// </summary>
[Packet] public readonly record struct R_ACHIEVEMENT_REWARD(int Uid);
[Packet]
public readonly record struct A_ACHIEVEMENT_REWARD(
    byte Result, int Gold, int Gems, int Letter, [Gap(4)] int ClaimedUid, int NextUid, int Count, int Goal);

/// <summary>
/// The ladder of rewards for ads: the steps taken (Views), and the seconds until the next ad (WaitSeconds) or, after the last
/// step, until the ladder starts again (CoolSeconds).
/// </summary>
public readonly record struct AdsLadderBlock(byte LadderId, byte Views, int CoolSeconds, int WaitSeconds);

/// <summary>Asks for the ladder of rewards for ads.</summary>
[Packet] public readonly record struct R_ADS_REWARD_LIST;
[Packet] public readonly record struct A_ADS_REWARD_LIST(byte Result, AdsLadderBlock Ladder);

/// <summary>Claims the reward for an ad. A package comes by mail; Letter is the id of that mail.</summary>
[Packet] public readonly record struct R_ADS_REWARD_REWARD(byte LadderId, byte Views);
[Packet]
public readonly record struct A_ADS_REWARD_REWARD(
    byte Result, int Gold, int Gems, int Letter, [Gap(8)] AdsLadderBlock Ladder);
