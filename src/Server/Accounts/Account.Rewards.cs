using System.Text.Json.Serialization;

namespace Longball.Server;

internal sealed partial class Account
{
    public List<Mail> Mails { get; set; } = [];
    public Visits Visits { get; set; } = new();
    public Ladder Ladder { get; set; } = new(0, 0, default);
    public DateTimeOffset FreePackAt { get; set; }
    public DateTimeOffset FreeTicketsAt { get; set; }

    /// <summary>The stamps that he had when his waits were last put right, after a clock had been ahead.</summary>
    public int PutRightAt { get; set; } = -1;

    /// <summary>0 until the player has been led to a store's page of the game, then 2.</summary>
    public byte ReviewState { get; set; }

    /// <summary>A letter has come during this request.</summary>
    [JsonIgnore]
    public bool HasNewMail { get; private set; }

    /// <summary>How often each thing that achievements count has happened.</summary>
    public Dictionary<E_ACHIEVEMENT_CONDITION_TYPE, int> Tallies { get; set; } = [];

    /// <summary>The names of the rewards that are given only once and have been.</summary>
    public HashSet<string> Claimed { get; set; } = [];

    /// <summary>By the week, what its rewards were given for.</summary>
    public Dictionary<int, PaidWeek> PaidWeeks { get; set; } = [];

    public void Tally(E_ACHIEVEMENT_CONDITION_TYPE condition, int amount = 1) =>
        Tallies[condition] = Wallet.Sum(Tallies.GetValueOrDefault(condition), amount);

    /// <summary>The derbies and the versus wins that a week's rewards are for.</summary>
    public int GamesIn(int week) => (Seasons.GetValueOrDefault(week)?.Games ?? 0) + VersusWins.GetValueOrDefault(week);

    /// <summary>Answers the letter's id.</summary>
    public int SendMail(E_MAIL_TYPE type, string title, long itemId, long count, int detail = 0, int wins = 0)
    {
        Mails.Add(new Mail(NextUid(), type, title, (int)itemId, (int)count, detail, wins));
        HasNewMail = true;
        return Mails[^1].Uid;
    }
}

/// <summary>A letter with a gift; it waits for ever.</summary>
/// <param name="Detail">The shop id of a purchase, the rank of a season.</param>
/// <param name="Wins">The versus wins that a season's letter pays for.</param>
internal sealed record Mail(int Uid, E_MAIL_TYPE Type, string Title, int ItemId, int Count, int Detail, int Wins = 0);

/// <summary>The stamps on the two boards.</summary>
internal sealed class Visits
{
    private const int DaysKept = 14;

    public int LastDay { get; set; }

    /// <summary>The latest days with a stamp. They need not be in order: a clock may have been wrong.</summary>
    public int[] Days { get; set; } = [];
    public int Stamps { get; set; }
    public int ThisWeek { get; set; }

    /// <summary>False for a day that has its stamp.</summary>
    public bool Stamp(int day)
    {
        if (day == LastDay || Days.Contains(day))
        {
            return false;
        }

        ThisWeek = 1 + (day / 7 == LastDay / 7 ? ThisWeek : Days.Count(other => other / 7 == day / 7));
        LastDay = day;
        Days = [.. Days.TakeLast(DaysKept - 1), day];
        Stamps++;
        return true;
    }
}

/// <summary>Older versions have also stored when it was paid.</summary>
[JsonUnmappedMemberHandling(JsonUnmappedMemberHandling.Skip)]
internal sealed record PaidWeek(int Games)
{
    /// <summary>It was not over yet, as showed later.</summary>
    public bool WasEarly { get; set; }
}

/// <summary>The steps of the pause ladder taken on one day.</summary>
internal sealed record Ladder(int Day, byte Views, DateTimeOffset NextAt);
