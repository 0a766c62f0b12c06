using System.Diagnostics;
using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Play;

/// <summary>
/// Walks a new player's road with every frame drawn and measured. <c>./scene Speed low 10</c> names the quality level and how
/// many stages are played to their end; without stages it stops after the first hit.
/// </summary>
[ByHand]
internal sealed class SpeedScene : PlateScene
{
    private const float Frame = 1 / 30f;
    private const int IdleFrames = 60;

    /// <summary>In the later stages only one frame in so many is drawn: enough to put everything on the graphics card.</summary>
    private const int Glance = 30;

    private readonly OrderedDictionary<string, List<FrameCost>> _costs = [];
    private readonly MarkdownTable _waits = new("Wait", "Seconds", "Longest frame, ms");
    private readonly MarkdownTable _memory =
        new("After stage", "Managed, MB", "Process, MB", "Objects", "Textures", "Meshes", "Render targets");

    /// <summary>Names the row that a frame counts for; without it frames are only glanced at.</summary>
    private Func<string>? _row;
    private bool _truePace;

    protected override void Run()
    {
        var level = Enum.Parse<QualityLevel>(Arguments.FirstOrDefault("low"), ignoreCase: true);
        int stages = Fmt.Int(Arguments.ElementAtOrDefault(1) ?? "0");
        FrameLength = Frame;
        Idle("empty window");
        Game.Start();
        GAME_OPTION_MANAGER.QUALITY = (byte)level;
        GAME_OPTION_MANAGER.SetGameQuality();
        ReachLobby();
        Wait("lobby to stage opening", () => EnterStage(1, 1));
        _row = () => PartOfStage(Now);
        BatUntil("the end", () => Now == (stages > 0 ? State.eTPS_QRZ7_VEXIL_SINGLE_GAME_END : State.eTPS_QRZ7_HDERBY_HIT_END), 600);
        PrintFrames(level);
        _waits.Print();
    }

    protected override void PlayFrame(in InputState input)
    {
        if (_row is null)
        {
            base.PlayFrame(input);
            if (Clock.FrameCount % Glance == 0)
            {
                App.Draw();
            }
            return;
        }

        FrameCost cost = FrameCost.Measure(FrameLength, input);
        _costs.TryAdd(_row(), []);
        _costs[_row()].Add(cost);
        if (_truePace)
        {
            FrameLength = MathF.Max(Frame, (float)cost.Time / 1000);
            Thread.Sleep(TimeSpan.FromMilliseconds(Math.Max(0, Frame * 1000 - cost.Time)));
        }
    }

    private static string PartOfStage(State state) => state switch
    {
        State.eTPS_QRZ7_HDERBY_THROW_START or State.eTPS_QRZ7_HDERBY_THROW or State.eTPS_QRZ7_HDERBY_THROW_SLOW => "derby: pitch",
        State.eTPS_QRZ7_HDERBY_HIT_TIMEMACHINE_PLAY or State.eTPS_QRZ7_HDERBY_HIT_PLAY => "derby: hit",
        _ => Derby.Throw_Count == 0 ? "derby: opening" : "derby: between balls",
    };

    private static double Median(IEnumerable<double> values)
    {
        double[] sorted = [.. values.Order()];
        return sorted[sorted.Length / 2];
    }

    private void ReachLobby()
    {
        UntilTitleAsks();
        Idle("title");
        Wait("title to team creation", () =>
        {
            SignIn();
            UntilCreationAsks();
        });
        Idle("team creation");
        TypeTeamName("Moonshots");
        Wait("team creation to lobby", () =>
        {
            ConfirmTeam();
            UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
        });
        Idle("lobby");
    }

    private void Idle(string place)
    {
        _row = null;
        Seconds(3);
        App.Draw();
        _row = () => place;
        Frames(IdleFrames);
        _row = null;
    }

    /// <summary>Fades and the server's answers count as they do for the player: the clock runs at its true pace.</summary>
    private void Wait(string way, Action walk)
    {
        var watch = Stopwatch.StartNew();
        (_row, _truePace) = (() => way, true);
        walk();
        (_row, _truePace, FrameLength) = (null, false, Frame);
        _costs.Remove(way, out List<FrameCost>? frames);
        _waits.Add(way, $"{watch.Elapsed.TotalSeconds:0.0}", $"{frames!.Max(frame => frame.Time):0}");
    }

    private void PrintFrames(QualityLevel level)
    {
        var table = new MarkdownTable(
            $"{level} quality", "Frames/s", "Median, ms", "x empty", "Processor, ms", "Longest, ms", "Frames that allocate",
            "Update, B", "Draw, B");
        double empty = Median(_costs.GetAt(0).Value.Select(frame => frame.Time));
        foreach ((string place, List<FrameCost> frames) in _costs)
        {
            double median = Median(frames.Select(frame => frame.Time));
            table.Add(
                place, $"{1000 / frames.Average(frame => frame.Time):0}", $"{median:0.0}", $"{median / empty:0.0}",
                $"{frames.Average(frame => frame.ProcessorTime):0}", $"{frames.Max(frame => frame.Time):0}",
                $"{frames.Count(frame => frame.UpdateBytes + frame.DrawBytes > 0)} of {frames.Count}",
                $"{frames.Average(frame => frame.UpdateBytes):0}", $"{frames.Average(frame => frame.DrawBytes):0}");
        }
        table.Print();
    }
}
