namespace Longball.Game.Words;

/// <summary>The texts that code shows, by name, with one file per feature. The build checks that each exists.</summary>
public static partial class Texts
{
    /// <summary>Indexed by league, from the lowest to the highest.</summary>
    public static readonly TextId[] Leagues = TextId.Series(1, 10);

    /// <summary>The names of the card grades; the first is grade 1.</summary>
    public static readonly TextId[] Grades =
        [new(1100194), new(1100195), new(1100196), new(1100197), new(1100198), new(31), new(1100194), new(510002)];

    /// <summary>Indexed by <see cref="PLAYER_PITCH"/>.</summary>
    public static readonly TextId[] Pitches = TextId.Series(110797, 8);

    /// <summary>Indexed by <see cref="PLAYER_HAND"/>.</summary>
    public static readonly TextId[] Hands = TextId.Series(1100151, 6);

    /// <summary>Indexed by <see cref="PITCHER_HAND"/>.</summary>
    public static readonly TextId[] Deliveries =
        [new(1100161), new(1100157), new(1100159), new(1100162), new(1100158), new(1100160)];

    /// <summary>Indexed by <see cref="DEF_POSITION"/>.</summary>
    public static readonly TextId[] Positions =
        [new(1100821), new(1100812), new(1100813), .. TextId.Series(1100808, 4), .. TextId.Series(1100814, 3)];

    /// <summary>Joins a label and its value or explanation with a colon.</summary>
    public static readonly TextId Labelled = new(910005);

    public static readonly TextId Focus = new(50);
    public static readonly TextId Amount = new(20021);
    public static readonly TextId DidNotWork = new(20122);
    public static readonly TextId NeedRankBalls = new(602);
    public static readonly TextId NeedRubies = new(23001);
    public static readonly TextId BestFirst = new(1100305);
    public static readonly TextId WorstFirst = new(1100306);
    public static readonly TextId HighGradeFirst = new(1100129);
    public static readonly TextId LowGradeFirst = new(1100130);
    public static readonly TextId HighLevelFirst = new(1100131);
    public static readonly TextId LowLevelFirst = new(1100132);
    public static readonly TextId Gold = new(1100039);
    public static readonly TextId Gems = new(1100040);
    public static readonly TextId Rubies = new(245);
    public static readonly TextId RankBalls = new(1000125);
    public static readonly TextId Notice = new(1100067);
    public static readonly TextId NeedGems = new(1100104);
    public static readonly TextId Contact = new(1100114);
    public static readonly TextId Power = new(1100115);
    public static readonly TextId Speed = new(1100116);
    public static readonly TextId Arm = new(1100117);
    public static readonly TextId Control = new(1100118);
    public static readonly TextId Pace = new(1100120);
    public static readonly TextId NeedGold = new(1100121);
    public static readonly TextId Free = new(1100141);
    public static readonly TextId CannotPay = new(1100149);
    public static readonly TextId Fielding = new(1100176);
    public static readonly TextId NameRefused = new(1101429);
    public static readonly TextId Stalled = new(9000002);
    public static readonly TextId ResultUnanswered = new(9000003);
    public static readonly TextId TryAgain = new(9000004);
    public static readonly TextId Leave = new(9000005);
    public static readonly TextId NotSaved = new(9013001);
    public static readonly TextId Metres = new(910001);
    public static readonly TextId Feet = new(910002);
    public static readonly TextId KilometresPerHour = new(910003);
    public static readonly TextId MilesPerHour = new(910004);
    public static readonly TextId Failed = new(9020001);
    public static readonly TextId NoTickets = new(9020002);

    // Lengths of time.
    public static readonly TextId WholeDays = new(231);
    public static readonly TextId RoughDays = new(238);
    public static readonly TextId RoughHours = new(239);
    public static readonly TextId RoughMinutes = new(240);
    public static readonly TextId RoughSeconds = new(241);
    public static readonly TextId Hours = new(242);
    public static readonly TextId Minutes = new(243);
    public static readonly TextId Seconds = new(244);
    public static readonly TextId DaysLeft = new(394);
    public static readonly TextId HoursLeft = new(395);
    public static readonly TextId MinutesLeft = new(396);
    public static readonly TextId SecondsLeft = new(397);
    public static readonly TextId DaysHours = new(1100133);
    public static readonly TextId HoursMinutes = new(1100134);
    public static readonly TextId MinutesSeconds = new(1100135);
    public static readonly TextId CompactDaysHours = new(1100136);
    public static readonly TextId CompactHoursMinutes = new(1100137);
    public static readonly TextId CompactMinutesSeconds = new(1100138);
    public static readonly TextId CompactSeconds = new(1100139);
}
