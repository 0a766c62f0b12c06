/*
 * Reads the board's texts and lamps from the scene after pitches, hits and inning changes, so the
 * whole path from match state to display is checked. Line joins a row's texts with bars and Lit
 * counts the lamps that are on.
 */
namespace Longball.Game.Tests;

/// <summary>The runs and the count on the park's scoreboard.</summary>
public sealed class ScoreBoardTests : NinePlayerTest
{
    private static SceneObject Board =>
        KOV.GROUND_MANAGER.GetGroundObject(E_GROUND_OBJECT_TYPE.eGOT_SCORE_BOARD)!.GetInChildren<ScoreBoard3D>()!.Owner;

    [Fact]
    public void TheScoreBoardShowsRunsByInningAndTheCount()
    {
        // A row is the team, nine innings, runs and hits; an inning not yet begun is blank.
        Assert.Equal("Brickgate|0|||||||||0|0", Line("Away"));
        Assert.Equal("Coral Key||||||||||0|0", Line("Home"));

        Match.SetSituation(1, RUNNER_TYPE.eRT_2ST_BASE);
        Match.Hit(35, 0, 430);
        Assert.True(PlayOut(60));
        Assert.Equal("Brickgate|2|||||||||2|1", Line("Away"));
        Match.CallPitch(SI_RESULT.eSI_STRIKE);
        Match.CallPitch(SI_RESULT.eSI_BALL);
        Match.CallPitch(SI_RESULT.eSI_BALL);
        Assert.Equal((2, 1, 1), (Lit("Balls"), Lit("Strikes"), Lit("Outs")));
    }

    [Fact]
    public void ExtraInningsPushTheFirstOnesOffTheScoreBoard()
    {
        // Half innings count from 0, so 21 is the bottom of the eleventh (21 / 2 = 10, odd for
        // bottom). AddScore counts innings from 0 too, so 10 is the eleventh.
        const int eleventhBottom = 21;
        Info.AWAY_TEAM.AddScore(10, 3);
        Info.SetCurrInning(eleventhBottom);
        Info.InitializeInning();
        Info.NextBatter();
        Match.PreparePitch();
        Assert.Equal("|3|4|5|6|7|8|9|10|11|R|H", Line("Innings"));
        Assert.Equal("Brickgate|0|0|0|0|0|0|0|0|3|3|0", Line("Away"));
        Assert.Equal("Coral Key|0|0|0|0|0|0|0|0|0|0|0", Line("Home"));
    }

    private static string Line(string name) =>
        string.Join('|', Board.Find(name)!.GetAllInChildren<Text>().Select(static text => text.Value));

    private static int Lit(string row) =>
        Board.Find($"{row}/Lamps")!.Children.ToArray().Count(lamp => lamp.Find("On")!.ActiveSelf);
}
