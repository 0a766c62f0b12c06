/*
 * Walks from an empty window through title, sign-in, lobby and sections into a derby stage, and
 * collects the cost of frames under a name for each place. Idle measures a screen at rest, while
 * other steps measure movement such as scrolling or batting. The costs gather in one ordered
 * dictionary, whose first entry must be the empty window, as Print compares the other places with
 * it. During a pitch the game is also paused, to compare normal shading with a single colour.
 */
using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Play;

/// <summary>
/// Measures the frames of the screens that a new player sees. Argument: the quality level, as in <c>./scene FrameSpeed high</c>.
/// Only the low one measures a whole stage, the others its first ball.
/// </summary>
[ByHand]
internal sealed class FrameSpeedScene : MeasuredScene
{
    private const int IdleFrames = 60;

    private static readonly TPUI2_GROUP[] s_sections =
    [
        TPUI2_GROUP.eT2G_ATTENDANCE, TPUI2_GROUP.eT2G_ACHIEVEMENT, TPUI2_GROUP.eT2G_MAILBOX, TPUI2_GROUP.eT2G_RANKING,
        TPUI2_GROUP.eT2G_SHOP, TPUI2_GROUP.eT2G_SETTING,
    ];

    /// <summary>
    /// Keeps the order in which places were first recorded, which gives both the order of the
    /// table's rows and the baseline at index 0.
    /// </summary>
    private readonly OrderedDictionary<string, List<FrameCost>> _costs = [];

    private static string PartOfStage => Now switch
    {
        State.eTPS_QRZ7_HDERBY_THROW_START => "derby: wind-up",
        State.eTPS_QRZ7_HDERBY_THROW or State.eTPS_QRZ7_HDERBY_THROW_SLOW => "derby: pitch",
        State.eTPS_QRZ7_HDERBY_HIT_TIMEMACHINE_PLAY or State.eTPS_QRZ7_HDERBY_HIT_PLAY => "derby: hit",
        _ => Derby.Throw_Count == 0 ? "derby: opening" : "derby: between balls",
    };

    protected override void Run()
    {
        // Accepts the level in upper or lower case; an unknown word throws before anything is
        // measured.
        var level = Enum.Parse<QualityLevel>(Arguments.FirstOrDefault("low"), ignoreCase: true);
        // Has to come before the game starts and before other recordings, as it supplies the
        // baseline.
        Idle("empty window");
        Game.Start();
        GAME_OPTION_MANAGER.QUALITY = (byte)level;
        GAME_OPTION_MANAGER.SetGameQuality();
        UntilTitleAsks();
        Idle("title");
        SignIn();
        UntilCreationAsks();
        Idle("team creation");
        CreateTeam();
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
        VisitSections();
        VisitLeagues();
        Idle("lobby");
        OpenPack();
        LeafThroughBook();
        OpenAreas();
        Idle("areas");
        OpenMap(1);
        Idle("map");
        OpenStage(1, 1);
        Idle("stage popup");
        Wait("loading", PlayBall);
        State last = State.eTPS_QRZ7_VEXIL_SINGLE_GAME_END;
        if (level != QualityLevel.Low)
        {
            // Batting up to the wind-up happens outside Measure, so the levels above or below Low
            // get no "derby: opening" row from this stretch.
            BatUntil("the pitcher winds up for the first pitch", () => Now == State.eTPS_QRZ7_HDERBY_THROW_START);
            last = State.eTPS_QRZ7_HDERBY_HIT_END;
        }

        PlayTo(State.eTPS_QRZ7_HDERBY_THROW);
        // Both stills are taken at the same paused moment of the pitch, so their ratio reflects
        // the shading and not a different picture. The flat mode is switched off again before play
        // is measured further.
        double shaded = CostOfStill();
        Quality.IsFlat = true;
        double flat = CostOfStill();
        Quality.IsFlat = false;
        PlayTo(last);
        Print(level);
        Console.WriteLine(
            $"A pitch takes {shaded:0} ms of processor time, {shaded / flat:0.0} times as much as in a single colour.\n");
    }

    private static double Median(List<FrameCost> frames) =>
        frames.Select(frame => frame.Time).Order().ElementAt(frames.Count / 2);

    /// <summary>
    /// Average processor time of a frame while the game is paused, without the first frames, which still compile code.
    /// </summary>
    private double CostOfStill()
    {
        // Uses its own list, so paused frames stay out of the table. A frame length of 0 stops the
        // game's time, and the old length returns afterwards. Of 60 frames the first 15 are
        // dropped and 45 averaged.
        List<FrameCost> frames = [];
        float length = FrameLength;
        FrameLength = 0;
        Measure(() => Frames(IdleFrames), frames.Add);
        FrameLength = length;
        return frames.Skip(IdleFrames / 4).Average(frame => frame.ProcessorTime);
    }

    /// <summary>
    /// The part of the stage is read anew for each frame, once it has been measured, so one call
    /// can feed several rows. The second call adds to the rows of the first.
    /// </summary>
    private void PlayTo(State end) =>
        Measure(() => BatUntil($"the match reaches {end}", () => Now == end, limit: 600), frame => Record(PartOfStage, frame));

    private void OpenPack()
    {
        Tap(BTC_TYPE2.eBTC_AD_REWARD_FREE_OPEN_PACK);
        UntilScreen(TPUI2_GROUP.eT2G_OPEN_PACK2);
        Idle("sealed pack");
        Tap(BTC_TYPE2.eBTC_OPEN_PACK_CLICK);
        Measure(() => Until("the pack has been revealed", () => !UI.IsLocked), frame => Record("pack: opening", frame));
        // One press may not be enough to leave the screen, so Escape is repeated, with frames in
        // between for the game to react.
        while (IsCurrent(TPUI2_GROUP.eT2G_OPEN_PACK2))
        {
            Press(Keys.Escape);
            Frames();
        }

        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
    }

    private void Idle(string place)
    {
        // The wait and one extra drawing stay unmeasured, which keeps work done on arrival out of
        // the figures for a resting screen.
        Seconds(3);
        App.Draw();
        Measure(() => Frames(IdleFrames), frame => Record(place, frame));
    }

    /// <summary>Measures the sections around the lobby, at rest.</summary>
    private void VisitSections()
    {
        foreach (TPUI2_GROUP section in s_sections)
        {
            // Each section needs an entry in Screens, whose events lead in and back out. The lobby
            // must be current again before the next one is entered.
            ScreenAttribute place = TPUI2CacheManager.Screens[section].Place;
            UI.PushUIEvent(place.Enter);
            UntilScreen(section);
            Idle($"{section}"["eT2G_".Length..].ToLowerInvariant());
            UI.PushUIEvent(place.Leave);
            UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
        }
    }

    /// <summary>Measures the frames of the leagues, after their park is built, and of the search for an opponent.</summary>
    private void VisitLeagues()
    {
        OpenLeagues();
        Seconds(12);
        Idle("leagues");
        SearchOpponent();
        Idle("opponent search");
        LeaveSearch();
    }

    /// <summary>Opens the player book and scrolls through all its pitchers, while the game takes their photos.</summary>
    private void LeafThroughBook()
    {
        Tap(BTC_TYPE2.eBTC_MAINS_PLAYER_MAN);
        UntilScreen(TPUI2_GROUP.eT2G_PLAYER_MAN);
        Idle("team");
        Measure(() => Tap(BTC_TYPE2.eBTC_PLAYER_BOOK_PAGE), frame => Record("book: opening", frame));
        ScrollView book = World.Find("BookGroup/CardInvenSlotGroup/Filler")!.Get<ScrollView>()!;
        Vector2 middle = Canvas.PixelOf(book.Owner);
        // The position falls towards 0 at the end of the list; the small margin ends the loop even
        // if it stops just short. Each drag moves 200 pixels, and all of them share one row.
        while (book.VerticalNormalizedPosition > 0.01f)
        {
            Measure(() => Drag(middle, middle - new Vector2(0, 200)), frame => Record("book: scrolling", frame));
        }

        Press(Keys.Escape);
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
    }

    private void Record(string place, FrameCost frame)
    {
        // Creates the list at a place's first frame and leaves an existing one alone, so repeated
        // visits add up.
        _costs.TryAdd(place, []);
        _costs[place].Add(frame);
    }

    private void Print(QualityLevel level)
    {
        var table = new MarkdownTable(
            $"{level} quality", "Frames/s", "Median, ms", "x empty", "CPU, ms", "Longest, ms",
            "Main thread", "Allocating", "Update, B", "Draw, B");
        double empty = Median(_costs.GetAt(0).Value);
        foreach ((string place, List<FrameCost> frames) in _costs)
        {
            // The cells must keep the order of the headings above. Frames per second come from the
            // average time, so 20 ms gives 50, and slow frames weigh on it more than on the
            // median. The main thread's figure is its longest frame, and 0 on Windows, where
            // FrameCost has no clock for it.
            table.Add(
                place,
                $"{1000 / frames.Average(frame => frame.Time):0}",
                $"{Median(frames):0.0}",
                $"{Median(frames) / empty:0}",
                $"{frames.Average(frame => frame.ProcessorTime):0}",
                $"{frames.Max(frame => frame.Time):0}",
                $"{frames.Max(frame => frame.MainThreadTime):0}",
                $"{frames.Count(frame => frame.UpdateBytes + frame.DrawBytes > 0)} of {frames.Count}",
                $"{frames.Average(frame => frame.UpdateBytes):0}",
                $"{frames.Average(frame => frame.DrawBytes):0}");
        }

        table.Print();
    }
}
