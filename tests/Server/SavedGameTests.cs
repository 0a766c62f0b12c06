namespace Longball.Server.Tests;

/// <summary>
/// Base of the tests that load a saved game. Never create the files again: they must stay as old versions wrote them.
/// </summary>
public abstract class SavedGameTest : ServerTest
{
    private static readonly DateTimeOffset s_savedAt = new(2027, 3, 16, 14, 0, 0, TimeSpan.Zero);

    /// <summary>Starts the server on a copy of a saved game. Returns its player.</summary>
    protected Player Load(string save)
    {
        Server.Stop();
        Directory.Delete(Folder, recursive: true);
        Directory.CreateDirectory(Folder);
        File.Copy(Path.Combine(AppContext.BaseDirectory, "SavedGames", save + ".db"), DatabaseFile);
        Time.Now = s_savedAt;
        StartAgain();
        Player player = Visitor();
        player.Name = "player1";
        player.Key = Guid.Parse("8593d39b-316d-02be-ab92-e4951813e206");
        return player;
    }
}

/// <summary>The server loads saved games of the first version, and refuses those of versions that it cannot read.</summary>
public class SavedGameTests : SavedGameTest
{
    [Fact]
    public void SavedGamesOfTheFirstVersionLoadCompletely()
    {
        Player player = Load("first-version");
        (int gold, int gems, int rubies, int rankBalls) = Totals(player.Money);
        Assert.Equal((7356, 35, 50, 8, 10), (gold, gems, rubies, rankBalls, player.Money.Tickets.Count));
        Assert.Equal([5, 7302], player.Mails.Select(mail => mail.ItemId));
        var stamps = player.Ask<A_DAILY_REWARD_SELECT>(new R_DAILY_REWARD_SELECT());
        Assert.Equal((13, 2), (stamps.DailyCount, stamps.WeeklyDays.Sum()));

        (A_GAME_BASEINFO team, A_PLAYERCARD_LIST roster, N_GAME_PLAYINFO info) = player.Belongings();
        Assert.Equal(("Sluggers", 840, 91, 27), (team.TeamName, team.Country, roster.Cards.Length, info.Items.Length));
        Assert.Equal(("LONG", 42, 30006002), (roster.AceLook.BackName, roster.AceLook.BackNo, roster.AceLook.Costume[2]));
        CardBlock ace = roster.Cards[0];
        Assert.Equal((3, 4, 31, 3200061, 95), (ace.Grade, ace.Level, ace.Count, ace.Head.Skills[0], ace.LevelStats[0].Value));
        Assert.Contains(info.Achievements, goal => goal.Count > 0);

        var map = player.Ask<A_VXROAD_SELECT_LIST>(new R_VXROAD_SELECT_LIST());
        Assert.Equal((51, 117), (map.Stages.Length, map.Stages.Sum(stage => stage.Stars.Sum(star => star))));
        Assert.Equal((1002, 82_634, 1), (map.OccupiedStages[0], map.Season.SeasonBest, map.Season.Games));
        Assert.Equal([2, 2, 3], map.Boosters.Select(booster => booster.Count));
        var buffs = player.Ask<A_BUFF_NATION_SELECT_LIST>(new R_BUFF_NATION_SELECT_LIST());
        Assert.Equal(("Comets", 1), (buffs.NationBuffs[0].Buff.TeamName, buffs.Hearts.Length));

        // One of the ten tickets is the refund for the game that was open.
        Assert.Equal(9, player.Start(1004).Tickets.Count);
    }

    [Theory]
    [InlineData("UPDATE accounts SET state = json_set(state, '$.Tallies.E_A_RENAMED', 1)", "another version")]
    [InlineData("UPDATE accounts SET state = json_set(state, '$.Wallet.Renamed', 1)", "another version")]
    [InlineData("INSERT INTO notes VALUES ('proof X', '{\"Renamed\":1}')", "another version")]
    [InlineData("PRAGMA user_version = 990203", "version 99.2.3 of the game, which is newer")]
    public void AnUnreadableSaveOfAnotherVersionIsLeftUnchanged(string change, string reason)
    {
        Load("first-version");
        Server.Stop();
        Sql(change);
        byte[][] Saved() => [File.ReadAllBytes(DatabaseFile), File.ReadAllBytes(DatabaseFile + ".backup")];
        byte[][] saved = Saved();
        Exception refusal = Assert.ThrowsAny<Exception>(Server.Start);
        Assert.Contains(reason, refusal.Message);
        Assert.Equal(saved, Saved());
        Assert.Empty(Directory.GetFiles(Folder, "*damaged*"));
    }

    private static Balances Totals(LoginAccount account) => new(account.Gold, account.Gems, account.Rubies, account.RankBalls);
}
