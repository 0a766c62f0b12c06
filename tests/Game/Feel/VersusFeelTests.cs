using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Game.Tests;

/// <summary>
/// Measures the versus match against the computer: modelled players bat their half, and the computer bats against the pitches
/// that a user chooses. Run with <c>./feel versus</c>, which gives each league a process of its own.
/// </summary>
public sealed class VersusFeelTests : ModelDerbyTest
{
    private const int Halves = 100;

    /// <summary>
    /// From one league to the next, a beginner's wins may fall by up to <c>LongestStep</c> percentage points. They may rise by up
    /// to <c>Luck</c> points, and so may the wins with a fully upgraded team.
    /// </summary>
    private const int LongestStep = 30, Luck = 8;

    /// <summary>By league: the team of a player who has just reached the league, and the team that he meets there.</summary>
    private static readonly (Team Mine, Team Theirs)[] s_newHere =
    [
        (new(62, 1, 2), new(62, 1, 2)), (new(67, 4, 1), new(70, 1, 7)), (new(76, 4, 2), new(79, 2, 4)),
        (new(88, 5, 1), new(91, 3, 3)), (new(100, 6, 1), new(103, 4, 1)), (new(113, 6, 3), new(117, 5, 3)),
    ];

    private static readonly Team s_finished = new(120, 6, 6);

    /// <summary>By league: the team that a fully upgraded team meets there.</summary>
    private static readonly Team[] s_strongest =
        [new(66, 1, 5), new(75, 2, 2), new(86, 3, 1), new(98, 3, 7), new(113, 5, 1), new(121, 5, 6)];

    /// <summary>A new player, who lets nearly half the pitches pass.</summary>
    private static readonly ModelBatter s_newcomer = ModelBatter.Beginner with { Name = "newcomer", Passes = 0.45f };

    private Team _mine;
    private Team _theirs;
    private int _halves;

    public static TheoryData<int> Leagues => Environment.GetEnvironmentVariable("FEEL_AREA") is { } league
        ? [int.Parse(league, System.Globalization.CultureInfo.InvariantCulture)]
        : [.. Enumerable.Range(1, s_newHere.Length)];

    [Theory(Explicit = true)]
    [MemberData(nameof(Leagues))]
    public void LeaguesAreWonAsOftenAsIntended(int league)
    {
        (_mine, _theirs) = s_newHere[league - 1];
        int[] best = Play(() => PitchHalf(league, ratings => ratings.Max()));
        int[] worst = Play(() => PitchHalf(league, ratings => ratings.Min()));
        ModelBatter[] batters = league == 1 ? [s_newcomer, .. ModelBatter.All] : ModelBatter.All;
        var wins = batters.ToDictionary(batter => batter, batter =>
        {
            int[] mine = Play(() => BatHalf(batter, league));
            (float Best, float Worst) won = (Wins(mine, best), Wins(mine, worst));
            TestContext.Current.SendDiagnosticMessage(
                $"versus {league} {batter.Name,-8} wins {won.Best,3:0} with the best pitch {won.Worst,3:0} with the worst"
                + $" score {Middle(mine),3} computer {Middle(best),3} {Middle(worst),3}");
            return won;
        });
        float finished = WinsWhenFinished(league);
        TestContext.Current.SendDiagnosticMessage($"versus {league} regular  wins {finished,3:0} with a finished team");

        Assert.InRange(wins[ModelBatter.Regular].Best, 35, league <= 2 ? 98 : 88);
        Assert.InRange(wins[ModelBatter.Expert].Best, 85, 100);
        Assert.True(league > 1 || wins[s_newcomer].Best >= 40, "the first league is too hard for newcomers");

        // In the first leagues the computer misses so much by itself that the pitch hardly counts.
        Assert.True(
            league <= 2 || wins[ModelBatter.Regular].Best > wins[ModelBatter.Regular].Worst,
            "the choice of pitch does not matter");
        if (league > 1)
        {
            float before = WinsOf(ModelBatter.Beginner, s_newHere[league - 2], league - 1);
            Assert.InRange(wins[ModelBatter.Beginner].Best, before - LongestStep, before + Luck);
            Assert.InRange(finished, 0, WinsWhenFinished(league - 1) + Luck);
        }
    }

    private float WinsWhenFinished(int league) => WinsOf(ModelBatter.Regular, (s_finished, s_strongest[league - 1]), league);

    private float WinsOf(ModelBatter batter, (Team Mine, Team Theirs) teams, int league)
    {
        (_mine, _theirs) = teams;
        return Wins(Play(() => BatHalf(batter, league)), Play(() => PitchHalf(league, ratings => ratings.Max())));
    }

    /// <summary>Plays a hundred halves. Every call for the same league gets the same random numbers.</summary>
    private int[] Play(Func<int> half)
    {
        _halves = 0;
        return [.. Enumerable.Range(0, Halves).Select(_ => half())];
    }

    private static int Middle(int[] scores) => scores.Order().ElementAt(scores.Length / 2) / 1000;

    private static float Wins(int[] mine, int[] theirs) =>
        100 * mine.Average(score => (float)theirs.Count(other => other < score) / theirs.Length);

    private void Begin(bool userBats, int league)
    {
        Frame = 0.1f;
        Rng.Seed(Halves * league + _halves);
        VersusTest.StartVersus(userBats, league);
        TBAEPlayInfo info = KOV.TMATCH_MANAGER.GetCurrMatchPlayInfo()!;
        Train(info.MY_TEAM, _mine.Ace);
        Train(info.OTHER_TEAM, _theirs.Ace + 2 * (_halves % 3 - 1));
        Engage(info.MY_TEAM.CURR_PITCHER_PLAYER_CARD, _mine);
        Engage(info.OTHER_TEAM.CURR_PITCHER_PLAYER_CARD, _theirs);
        _halves++;

        PlayUntil(State.eTPS_QRZ7_HDERBY_PITCHER_APP);
        SkipOpening();
    }

    private static void Train(TBAETeam team, int ace) =>
        Train(team.GetBatterLineup(BATTER_LINEUP.eBL_NUM_1).PLAYER_CARD, ace, ace);

    /// <summary>Gives a team another pitcher of its grade in every half.</summary>
    private void Engage(PlayerCard card, Team team)
    {
        uint[] pitchers = [.. KOV.TBL.Get<SI2PlayerBaseTBL>().Rows
            .Where(row => row.m_MainPosition == DEF_POSITION.ePDP_PITCHER && row.m_Grade == team.Grade).Select(row => row.m_UID)];
        card.Initialize(pitchers[_halves * 7 % pitchers.Length]);
        card.CUR_LEVEL = (byte)team.Level;
        card.ApplyLevelStat();
    }

    private int BatHalf(ModelBatter batter, int league)
    {
        Begin(userBats: true, league);
        PlayTurns(batter, () => 0);
        return End();
    }

    private int PitchHalf(int league, Func<IEnumerable<int>, int> choose)
    {
        Begin(userBats: false, league);
        PlayerCard pitcher = KOV.TMATCH_MANAGER.GetCurrMatchPlayInfo()!.DEFENSE_TEAM.CURR_PITCHER_PLAYER_CARD;
        int[] ratings = [.. Enumerable.Range(0, pitcher.PITCHING_STYLE.GetPitchingStyleCount())
            .Select(order => pitcher.GetPitcherStat(pitcher.PITCHING_STYLE.GetPitchByOrder(order)))];
        KOV.VSPLAY.SetBallTypeEvent(BTC_TYPE2.eBTC_VSPLAY_INGAME_BALLTYPE_0 + Array.IndexOf(ratings, choose(ratings)));
        Frame = 1 / 30f;
        PlayUntil(State.eTPS_QRZ7_VXVSPLAY_CHANGE_INNING_START_1);
        return End();
    }

    private static int End()
    {
        int score = Derby.AWAY_DATA.TotalScore;
        KOV.TMATCH_MANAGER.DestoryCurrMatch();
        KOV.UI_MANAGER.DestroyUIGroup(TPUI2_GROUP.eT2G_HDERBY_VSPLAY_INGAME);
        return score;
    }

    /// <param name="Ace">The value of each of the batter's stats.</param>
    /// <param name="Grade">The pitcher's grade.</param>
    /// <param name="Level">The pitcher's level.</param>
    private readonly record struct Team(int Ace, int Grade, int Level);
}
