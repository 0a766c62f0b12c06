using System.Diagnostics;
using Longball.Desktop;

namespace Longball.Play;

/// <summary>A play-through that can draw and measure its frames.</summary>
internal abstract class MeasuredScene : PlateScene
{
    private const float Frame = 1 / 30f;

    /// <summary>
    /// While nothing is measured, one frame out of this many is drawn, to load textures and meshes onto the graphics card.
    /// </summary>
    private const int Glance = 30;

    private Action<FrameCost>? _record;

    /// <summary>Compiles everything first, as the program does while the player looks at the title.</summary>
    protected MeasuredScene()
    {
        FrameLength = Frame;
        Precompiler.CompileAll();
    }

    protected MarkdownTable Waits { get; } = new("Wait", "Seconds", "Longest frame, ms", "Main thread, ms");

    protected override void PlayFrame(in InputState input)
    {
        if (_record is not null)
        {
            _record(FrameCost.Measure(FrameLength, input));
            return;
        }

        base.PlayFrame(input);
        if (Clock.FrameCount % Glance == 0)
        {
            App.Draw();
        }
    }

    protected void Measure(Action walk, Action<FrameCost> record)
    {
        _record = record;
        walk();
        _record = null;
    }

    /// <summary>Measures a wait in real time, so that fades and the server's answers take as long as for a player.</summary>
    protected void Wait(string way, Action walk)
    {
        var watch = Stopwatch.StartNew();
        double longest = 0;
        double busiest = 0;
        Measure(walk, frame =>
        {
            longest = Math.Max(longest, frame.Time);
            busiest = Math.Max(busiest, frame.MainThreadTime);
            FrameLength = MathF.Max(Frame, (float)frame.Time / 1000);
            Thread.Sleep(TimeSpan.FromMilliseconds(Math.Max(0, Frame * 1000 - frame.Time)));
        });
        FrameLength = Frame;
        Waits.Add(way, $"{watch.Elapsed.TotalSeconds:0.0}", $"{longest:0}", $"{busiest:0}");
    }

    /// <summary>Starts the search for an opponent, from the leagues.</summary>
    protected void SearchOpponent()
    {
        Tap(BTC_TYPE2.eBTC_VSPLAY_CHANEL_2_LOBBY);
        UntilScreen(TPUI2_GROUP.eT2G_VSPLAY_LOBBY);
        Until("the search for an opponent begins", () => Shows("Loading/Spinner"), ServerPatience);
    }

    /// <summary>Leaves the search, and returns to the lobby.</summary>
    protected void LeaveSearch()
    {
        foreach (TPUI2_GROUP next in (TPUI2_GROUP[])[TPUI2_GROUP.eT2G_VSPLAY_CHANEL, TPUI2_GROUP.eT2G_MAIN_NETWORK])
        {
            Press(Keys.Escape);
            Until($"the screen {next} opens", () => IsCurrent(next), ServerPatience);
            UntilScreen(next);
        }
    }
}
