using System.Diagnostics.CodeAnalysis;

namespace Longball.Game.Tests;

/// <summary>Plays batted balls with nine fielders and a batting order, in a real park.</summary>
public abstract class NinePlayerTest : GameTest
{
    private const uint Park = 10101;
    private const float Frame = 1 / 60f;

    protected NinePlayerTest()
    {
        HPlayManager.Boot();
        KOV.NET_CLIENT ??= new NetworkClient();
        P12_GLOBAL.After_Patch_Initilaize();
        StartMatch();
    }

    protected NinePlayerMatch Match { get; private set; }

    protected TBAEPlayInfo Info => Match.TPLAY_INFO;

    /// <summary>Ends the current match, if there is one, and starts the next.</summary>
    [MemberNotNull(nameof(Match))]
    protected void StartMatch()
    {
        // Unless it is destroyed, the old match stays in the scene with all its figures.
        KOV.TMATCH_MANAGER.DestoryCurrMatch();
        Match = NinePlayerMatch.Start(10000101, 10000102, Park);
    }

    /// <summary>Steps the game until the play is over; false if it still runs after this many seconds.</summary>
    protected bool PlayOut(float limit)
    {
        for (float time = 0; Match.IsLive && time < limit; time += Frame)
        {
            World.Step(Frame);
        }

        return !Match.IsLive;
    }

    /// <summary>Starts a random hit, bunt, steal or pick-off, and returns its description for a failure message.</summary>
    protected string PlayAnything(Random random)
    {
        RUNNER_TYPE[] runners = [.. Enumerable.Range((int)RUNNER_TYPE.eRT_1ST_BASE, 3).Select(type => (RUNNER_TYPE)type)
            .Where(type => Info.ATTACK_TEAM.ATTACK_RUNNER.IsExistRunner(type))];
        int kind = random.Next(10);
        if (kind == 0 && runners.Length > 0)
        {
            RUNNER_TYPE thief = runners[random.Next(runners.Length)];
            Match.Steal(thief);
            return $"a steal from {thief},";
        }

        if (kind == 1 && runners.Length > 0)
        {
            var place = (BASE_ROLE)(runners[random.Next(runners.Length)] - 1);
            Match.PickOff(place);
            return $"a pick-off at {place},";
        }

        bool bunt = kind == 2;
        Info.BSWING_TYPE = bunt ? BATTER_SWING_TYPE.eBST_BUNT_SWING : BATTER_SWING_TYPE.eBST_SWING;
        var (elevation, direction, force) = bunt
            ? (random.Next(-40, 30), random.Next(-60, 61), random.Next(40, 110))
            : (random.Next(-15, 60), random.Next(-50, 51), random.Next(60, 420));
        Match.Hit(elevation, direction, force);
        return $"{(bunt ? "a bunt," : "./scene NinePlayers")} {elevation} {direction} {force}";
    }

    /// <summary>The sum of one value in today's records of a team's players.</summary>
    protected static int Sum(TBAETeam team, PLAYER_RECORD_TYPE type)
    {
        bool ofPitcher = type >= PLAYER_RECORD_TYPE.ePRT_P_GAMES;
        PlayerRecordManager records = P12_GLOBAL.PLAYER_RECORD_MANAGER;
        return team.TEAM_DATA.m_PlayerList.Values
            .Select(player => ofPitcher
                ? records.GetPitcherTodayRecord(player.PLAYER_CARD)
                : records.GetBatterTodayRecord(player.PLAYER_CARD))
            .Sum(record => record?.GetRecord(type) ?? 0);
    }

    /// <summary>Replaces the pitcher with the first player on the bench.</summary>
    protected void BringRelief(TBAETeam team)
    {
        uint relief = team.TEAM_DATA.m_PlayerList.Keys.First(card =>
            team.FindBatterLineUp(card) is null && team.FindDefenseLineUp(card) is null);
        Assert.True(team.ChangePlayer(Info, team.CURR_PITCHER_PLAYER_CARD.TBL_CARD_ID, relief));
    }
}
