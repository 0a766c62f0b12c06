namespace Longball.Server;

/// <summary>A rival's line in a rank list. Number 0 has the strongest ace.</summary>
internal readonly record struct RivalScore(int Number, int Score);

/// <summary>The computer clubs that fill the rank lists. Nothing of them is stored: each follows from its number.</summary>
internal static class Rivals
{
    public const int Count = 299;
    private const int FirstUserIndex = 1_000_000_000;
    private const int Clubs = SI2SingleStageTBL.LastLevel;

    public static RankRow Row(TBLManager2 tables, RivalScore rival)
    {
        (int number, int score) = rival;
        var words = tables.Get<SI2TeamNameTBL>().Rows;
        string[] first = [.. words.Select(row => row.First).Where(word => word != "")];
        string[] second = [.. words.Select(row => row.Second).Where(word => word != "")];
        var countries = tables.Get<SI2CountryTBL>().Rows;

        // Each round through the first words pairs them with other second words.
        int pairing = ((number / first.Length) + (number % first.Length * 7)) % second.Length;
        string name = $"{first[number % first.Length]} {second[pairing]}{words[0].Separator}";
        int steps = (Count - 1 - number) * 35 / Count;
        int index = FirstUserIndex + number;
        return new(
            UserIndex: index, Rank: 0, score, name, countries[number * 31 % countries.Count].m_CodeID, TeamIndex: index,
            ItemIds.ClubEmblem(ClubOf(number)), Hearts: 0,
            AceGrade: (byte)(1 + (steps / 7)), AceLevel: (byte)(1 + (steps % 7)));
    }

    /// <summary>A rival about as strong as the players of this level.</summary>
    public static int NumberNear(SI_SINGLE_STAGE stage, int which) =>
        Math.Clamp(Count - (stage.m_btLevel * 29) + (((stage.m_btStage * 3) + (which * 5)) % 29), 0, Count - 1);

    /// <summary>The rival's team, made up for the moment; null for the index of a person.</summary>
    public static Account? Find(TBLManager2 tables, int userIndex)
    {
        if (userIndex is < FirstUserIndex or >= FirstUserIndex + Count)
        {
            return null;
        }

        int number = userIndex - FirstUserIndex;
        int club = ClubOf(number);
        RankRow row = Row(tables, new(number, 0));
        var team = new Account { UserIndex = userIndex, TeamName = row.TeamName, Nation = (ushort)row.Nation };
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
            ace.Points[(int)stat] = (ushort)((((ace.Grade - 1) * 40) + ((ace.Level - 1) * 5)) / 3);
        }

        team.AceLook = Outfitter.DefaultLook(tables, team.Cards[^1].TableId) with { PlayerName = team.TeamName, Form = 0 };
        return team;
    }

    private static int ClubOf(int number) => 1 + (number % Clubs);
}
