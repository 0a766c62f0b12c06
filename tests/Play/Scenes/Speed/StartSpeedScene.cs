namespace Longball.Play;

/// <summary>
/// Measures how long a player waits. Starts the real program (the argument), reads from its log when window and title
/// appear, and then plays from the title to the first pitch.
/// </summary>
[ByHand]
internal sealed class StartSpeedScene : MeasuredScene
{
    protected override void Run()
    {
        string load = File.Exists("/proc/loadavg") ? $", load {File.ReadAllText("/proc/loadavg").Split(' ')[0]}" : "";
        Console.WriteLine($"{Quality.Driver}, {Environment.ProcessorCount} cores{load}, {Window.Width} x {Window.Height}\n");
        var table = new MarkdownTable("Program start", "To the window, s", "To the title, s", "CPU, s");
        table.Add(["first ever", .. MeasureStart()]);
        (bool founded, string output) = SceneRunner.Spawn(App.DataFolder, NameOf(typeof(VisitScene)));
        Check($"a team is founded:\n{output}", founded);
        table.Add(["with a team", .. MeasureStart()]);
        table.Print();
        WalkToFirstPitch();
        Waits.Print();
    }

    private void WalkToFirstPitch()
    {
        StartGame();
        Wait("title to lobby", () =>
        {
            SignIn();
            UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
        });
        Wait("lobby to the leagues", OpenLeagues);
        Wait("league to versus lobby", SearchOpponent);
        Wait("back to the lobby", LeaveSearch);
        Wait("lobby to map", () => OpenMap(1));
        Wait("map to stage popup", () => OpenStage(1, 1));
        Wait("loading the stage", PlayBall);
        Wait(
            "its opening, not skipped",
            () => BatUntil("the pitcher winds up", () => Now == TMATCHPLAYER_STATE.eTPS_QRZ7_HDERBY_THROW_START));
    }

    private string[] MeasureStart()
    {
        using var game = new GameProgram(Arguments[0]);
        game.AwaitWindow();
        string window = $"{game.Age.Elapsed.TotalSeconds:0.00}";
        game.AwaitTitle();
        return [window, $"{game.Age.Elapsed.TotalSeconds:0.00}", $"{game.ProcessorTime.TotalSeconds:0.00}"];
    }
}
