namespace Longball.Server;

/// <summary>A rival club's score in a ranking. Number 0 is the strongest club.</summary>
internal readonly record struct RivalScore(int Number, int Score);

/// <summary>The computer's clubs, which fill the rankings. Only their hearts are stored; the rest is computed.</summary>
internal static class Rivals
{
    public const int Count = 299;
    private const int FirstUserIndex = 1_000_000_000;
    private const int Clubs = SI2SingleStageTBL.LastLevel;
    private const int LongestStreak = 5;
    private const int AceSteps = 35;
    private const int StepsPerGrade = 7;

    /// <summary>An opponent is drawn from this many clubs of the league.</summary>
    private const int Choice = 20;

    public static RankRow Row(TBLManager2 tables, RivalScore rival)
    {
        (int number, int score) = rival;
        var words = tables.Get<SI2TeamNameTBL>().Rows;
        string[] first = [.. words.Select(row => row.First).Where(word => word != "")];
        string[] second = [.. words.Select(row => row.Second).Where(word => word != "")];
        var countries = tables.Get<SI2CountryTBL>().Rows;

        // Clubs whose names share the first word get different second words.
        int pairing = ((number / first.Length) + (number % first.Length * 7)) % second.Length;
        string name = $"{first[number % first.Length]} {second[pairing]}{words[0].Separator}";
        int steps = StepsOf(number);
        int index = FirstUserIndex + number;
        return new(
            UserIndex: index, Rank: 0, score, name, countries[number * 31 % countries.Count].m_CodeID, TeamIndex: index,
            ItemIds.ClubEmblem(ClubOf(number)), Hearts: 0,
            AceGrade: (byte)(1 + (steps / StepsPerGrade)), AceLevel: (byte)(1 + (steps % StepsPerGrade)));
    }

    /// <summary>A club's trophies, which decide its league. Stronger clubs have more.</summary>
    public static int TrophiesOf(int number) => (int)(2600 * Math.Pow((Count - number) / (double)Count, 1.5));

    /// <summary>Draws a versus opponent from the league's clubs whose own players are closest to the given strength.</summary>
    /// <param name="strength">As in <see cref="Card.Strength"/>.</param>
    /// <param name="notAgain">The user index of the last club that the player met, which is left out.</param>
    public static Account Opponent(Call call, int league, int strength, int notAgain)
    {
        var leagues = call.Tables.Get<SI2QuickMatchTBL>();
        int[] near = [.. Enumerable.Range(0, Count).Where(number => FirstUserIndex + number != notAgain)
            .Where(number => leagues.GetDataWithTrophyCount(TrophiesOf(number))?.m_Level == league)
            .OrderBy(number => Math.Abs(StrengthOf(number) - strength)).Take(Choice)];
        return Refusal.UnlessFound(Find(call.Tables, FirstUserIndex + near[call.Random.Next(near.Length)]));
    }

    /// <summary>Returns the number of a club that is about as strong as the players who reach the given stage.</summary>
    public static int NumberNear(SI_SINGLE_STAGE stage, int which) =>
        Math.Clamp(Count - (stage.m_btLevel * 29) + (((stage.m_btStage * 3) + (which * 5)) % 29), 0, Count - 1);

    /// <summary>Creates the team of a club; null if the index is a person's.</summary>
    public static Account? Find(TBLManager2 tables, int userIndex)
    {
        if (userIndex is < FirstUserIndex or >= FirstUserIndex + Count)
        {
            return null;
        }

        int number = userIndex - FirstUserIndex;
        int club = ClubOf(number);
        RankRow row = Row(tables, new(number, 0));
        int trophies = TrophiesOf(number);
        var team = new Account
        {
            UserIndex = userIndex,
            TeamName = row.TeamName,
            Nation = (ushort)row.Nation,
            Trophies = trophies,
            Streak = number % LongestStreak,
            TeamLevel = (ushort)(tables.Get<SI2QuickMatchTBL>().GetDataWithTrophyCount(trophies)?.m_Level ?? 1),
        };
        int lineupId = SI2SingleStageTBL.KeyOf(club, 1 + (number / Clubs % 10));
        Outfitter.Equip(tables, team, Refusal.UnlessFound(tables.Get<SI2SelectTeamTBL>().Get(0)), lineupId);
        foreach (int id in ItemIds.ClubKit(club))
        {
            Outfitter.Wear(tables, team, team.AddItem(id));
        }

        Card ace = team.Ace;
        ace.Grade = row.AceGrade;
        ace.Level = row.AceLevel;
        foreach (NMPLAYER_STAT stat in (NMPLAYER_STAT[])[NMPLAYER_STAT.E_CONTACT, NMPLAYER_STAT.E_POWER, NMPLAYER_STAT.E_MENTAL])
        {
            ace.Points[(int)stat] = (ushort)StrengthOf(number);
        }

        // The club's first pitcher has the grade and the level of its own player.
        NM_PLAYER_CARD_BASE[] pitchers =
            [.. tables.Pitchers(ace.Grade).Where(row => !team.Cards.Exists(card => card.TableId == row.m_UID))];
        Card starter = team.Cards.First(card => card.Place == PLAYERCARD_SLOT_TYPE.ePCT_START_PITCHER);
        starter.TableId = (int)pitchers[number % pitchers.Length].m_UID;
        starter.Grade = ace.Grade;
        starter.Level = ace.Level;

        team.AceLook = Outfitter.DefaultLook(tables, team.Cards[^1].TableId) with { PlayerName = team.TeamName, Form = 0 };
        return team;
    }

    private static int ClubOf(int number) => 1 + (number % Clubs);

    private static int StepsOf(int number) => (Count - 1 - number) * AceSteps / Count;

    private static int StrengthOf(int number)
    {
        (int grades, int levels) = Math.DivRem(StepsOf(number), StepsPerGrade);
        return ((grades * 40) + (levels * 5)) / 3;
    }
}
