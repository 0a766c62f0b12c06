using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Play;

/// <summary>Measures opening a long bench, scrolling to its end twice, and dragging two sliders of the look page.</summary>
[ByHand]
internal sealed class TeamSpeedScene : MeasuredScene
{
    private const int Cards = 200;

    private readonly MarkdownTable _table = new("Team", "Frames", "Update, ms", "Longest, ms", "Process, MB");

    protected override void Run()
    {
        StartInLobby();
        GrantPitchers(Cards);
        SignInAgain();
        Seconds(1);
        Record($"opening a bench of {Cards}", () =>
        {
            Tap(Control.eBTC_MAINS_PLAYER_MAN);
            UntilScreen(TPUI2_GROUP.eT2G_PLAYER_MAN);
        });
        Record("at rest", () => Frames(60));
        Record("first scroll to its end", () => Scroll(up: true));
        Record("back", () => Scroll(up: false));
        Record("to its end again", () => Scroll(up: true));

        Tap(Control.eBTC_PLAYER_CUSTOMIZE_PAGE);
        Tap(Control.eBTC_PLAYER_CUSTOMIZE_ACTIVE_BODY);
        Seconds(1);
        Record("dragging the hair slider", () => Slide(Control.eBTC_CREATETEAM_HAIR));
        Record("dragging the height slider", () => Slide(Control.eBTC_CREATETEAM_HEIGHT));
        _table.Print();
    }

    private void Record(string what, Action walk)
    {
        List<double> times = [];
        Measure(walk, frame => times.Add(frame.UpdateTime));
        _table.Add(
            what, $"{times.Count}", $"{times.Order().ElementAt(times.Count / 2):0.0}", $"{times.Max():0}",
            $"{Environment.WorkingSet / (1 << 20)}");
    }

    private void Scroll(bool up)
    {
        for (int pull = 0; pull < 60; pull++)
        {
            Drag(new Vector2(360, up ? 1120 : 920), new Vector2(360, up ? 920 : 1120), frames: 6);
        }
    }

    private void Slide(Control slider)
    {
        SceneObject track = ControlFor(slider)!;
        Vector2 middle = Canvas.PixelOf(track);
        Drag(middle - new Vector2(150, 0), middle + new Vector2(150, 0), frames: 60);
    }
}
