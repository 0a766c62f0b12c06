using System.Diagnostics;

namespace Longball.Server.Tests;

/// <summary>Measures how requests slow down as the server fills. <c>./speed</c> runs it and prints the table.</summary>
public class SpeedTests : SavedGameTest
{
    private const int Repetitions = 100;
    private const int MostSeconds = 5;

    private static readonly (string Name, Func<Player, object> Request)[] s_requests =
    [
        ("login", player => new R_GAMEACCOUNT_LOGIN_THIRD_PARTY { Name = player.Name, Key = player.Key }),
        ("ranks", _ => new R_VXROAD_RANK_LIST()),
        ("stage ranks", _ => new R_VEXIL_STAGE_RANKING(1008)),
        ("progress", _ => new R_VXROAD_SELECT_LIST()),
        ("holders", _ => new R_VEXIL_OCCUPY_INFO(1)),
        ("mail", _ => new R_MAIL_LIST(1, 20)),
    ];

    [Fact(Explicit = true)]
    public void PrintRequestTimesWithAHundredAndWithTenThousandAccounts()
    {
        Print($"| accounts | start s | {string.Join(" | ", s_requests.Select(request => request.Name + " ms"))} |");
        Print($"|{string.Concat(Enumerable.Repeat("---|", s_requests.Length + 2))}");
        Measure(100);
        Measure(10_000);
    }

    [Fact(Explicit = true)]
    public void PrintRequestTimesWithTwoHundredPlayersAtOnce()
    {
        Player[] players = [.. Enumerable.Range(0, 200).Select(n => NewTeam($"Team {n}", from: $"127.0.0.{2 + n % 4}"))];
        Grant("Wallet.Tickets", 100_000);
        List<double>[] times = [.. players.Select(_ => new List<double>())];
        var clock = Stopwatch.StartNew();
        Thread[] threads = [.. players.Select((player, n) => new Thread(() => Play(player, times[n], clock)))];
        Array.ForEach(threads, thread => thread.Start());
        Array.ForEach(threads, thread => thread.Join());
        double[] all = [.. times.SelectMany(own => own).Order()];
        Print($"200 players in stage loops: {all.Length / MostSeconds} requests a second, median {all[all.Length / 2]:0} ms, "
            + $"99th percentile {all[all.Length * 99 / 100]:0} ms");
    }

    private static void Print(string line) => TestContext.Current.SendDiagnosticMessage(line);

    private static void Play(Player player, List<double> times, Stopwatch clock)
    {
        while (clock.Elapsed.TotalSeconds < MostSeconds)
        {
            times.Add(Milliseconds(() => player.Start(1001)));
            times.Add(Milliseconds(() => player.End(1001, Player.GreatGame, 1, 1, 1)));
        }
    }

    private static double Milliseconds(Action ask)
    {
        long start = Stopwatch.GetTimestamp();
        ask();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    /// <summary>Measures the server's start and one player's requests, with this many accounts.</summary>
    private void Measure(int accounts)
    {
        const int OwnBest = 82_634;
        Player player = Load("first-version");
        Sql($"""
            WITH RECURSIVE n(i) AS (SELECT 5 UNION ALL SELECT i + 1 FROM n WHERE i < {accounts})
            INSERT INTO accounts (state) SELECT json_set(replace(state, {OwnBest}, {OwnBest} + i),
                '$.TeamName', 'Team ' || i, '$.Holdings', json('[]'),
                '$.Credentials.Name', 'copy' || i, '$.Credentials.PlayerCodeHash', 'copy' || i)
            FROM n, (SELECT state FROM accounts WHERE id = 1)
            """);
        double start = Milliseconds(Server.Start) / 1000;
        player.Connect();
        IEnumerable<double> medians = s_requests.Select(request => Median(player, request.Request(player)));
        Print($"| {accounts} | {start:0.0} | {string.Join(" | ", medians.Select(time => $"{time:0.0}"))} |");
    }

    private static double Median(Player player, object request) => Enumerable.Range(0, Repetitions).Select(_ => Milliseconds(() =>
    {
        player.Send(request);
        player.NextFrame();
    })).Order().ElementAt(Repetitions / 2);
}
