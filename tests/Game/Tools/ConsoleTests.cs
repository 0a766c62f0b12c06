using Longball.Game.Tools;

namespace Longball.Game.Tests;

/// <summary>The developers' console: its log, settings and commands.</summary>
public sealed class ConsoleTests : GameTest
{
    private readonly LogBook _book = new();

    [Fact]
    public void EqualMessagesAreCountedAndCanBeShownAsOne()
    {
        for (int i = 0; i < 5; i++)
        {
            _book.CaptureLog(new(LogLevel.Error, "Out"));
        }

        _book.CaptureLog(new(LogLevel.Info, "Safe"));
        Assert.Equal((6, 5), (_book.Current.Count, _book.CountOf(LogLevel.Error)));
        _book.IsCollapsed = true;
        _book.CaptureLog(new(LogLevel.Error, "Out"));
        Assert.Equal([("Out", 6), ("Safe", 1)], _book.Current.Select(line => (line.Entry.Message, line.Count)));
        Assert.Equal(1, _book.CountOf(LogLevel.Error));

        _book.Show(LogLevel.Info, false);
        _book.CaptureLog(new(LogLevel.Info, "Foul"));
        Assert.Single(_book.Current);
        _book.Show(LogLevel.Info, true);
        Assert.Equal(3, _book.Current.Count);
        _book.AddConsoleLog("A line for the eye");
        Assert.Equal((4, 2), (_book.Current.Count, _book.CountOf(LogLevel.Info)));
    }

    [Fact]
    public void TextCanBePercentEncodedAndMisreadUtf8CanBeRepaired()
    {
        Assert.Equal("%41%C3%A9", InGameConsole.GetUnicodeToUtf8("Aé"));
        Assert.Equal("홈런", InGameConsole.DecodeFromUtf8("\u00ED\u0099\u0088\u00EB\u009F\u00B0"));
    }

    [Fact]
    public void TheConsoleKeepsTheFirstThousandMessagesOfEachLevel()
    {
        for (int i = 0; i <= LogBook.MaxAllowedLog; i++)
        {
            _book.CaptureLog(new(LogLevel.Warning, $"{i}"));
        }

        _book.CaptureLog(new(LogLevel.Info, "Another level"));
        Assert.Equal((1000, 1001), (_book.CountOf(LogLevel.Warning), _book.All.Count));
        Assert.Equal("999", _book.All[^2].Entry.Message);
    }

    [Fact]
    public void QuotesAndCommasDoNotBreakARowOfTheLogExport()
    {
        var entry = new LogEntry(LogLevel.Error, "He said \"safe\",\nthen out", new InvalidDataException("no"));
        Assert.Equal(
            "Exception,\"He said \"\"safe\"\" \nthen out\",\"System.IO.InvalidDataException: no\"", InGameConsole.ToCSV(entry));
        Assert.Equal("Log,\"Safe\",\"\"", InGameConsole.ToCSV(new(LogLevel.Info, "Safe")));
    }

    [Fact]
    public void ALargeCircleOpensTheConsoleButASmallOneOrALineDoesNot()
    {
        Assert.True(Draw(t => Circle(t, 400)));
        Assert.False(Draw(t => Circle(t, 100)));
        Assert.False(Draw(t => new Vector2(t * 3000, 0)));
        Assert.False(Draw(t => new Vector2(MathF.Abs(t - 0.5f) * 3000, 0)));

        static Vector2 Circle(float t, float radius) => radius * new Vector2(MathF.Cos(t * MathF.Tau), MathF.Sin(t * MathF.Tau));

        static bool Draw(Func<float, Vector2> at)
        {
            var gesture = new CircleGesture();
            return Enumerable.Range(0, 41).Any(i => gesture.IsGestureDone(at(i / 40f), new Vector2(720, 1280)));
        }
    }

    [Fact]
    public void TheConsoleHidesAnObjectAndShowsItAgain()
    {
        InGameConsole console = BootWithConsole();
        var thing = new SceneObject("Thing");
        console.HideObject("Thing");
        Assert.False(thing.ActiveSelf);
        console.HideObject("Thing");
        Assert.True(thing.ActiveSelf);
    }

    [Fact]
    public void TheConsoleLogsTheStartAndEndOfItsWaitBeforeTheGameReconnects()
    {
        InGameConsole console = BootWithConsole();
        Step(0.1f);
        int before = console.Book.All.Count;
        console.StartRoutine(console.WaitReconnect(0.5f));
        Step(1);
        Assert.True(console.Book.All.Count >= before + 2);
    }

    [Fact]
    public void TheConsoleKeepsItsSettingsForTheNextStart()
    {
        InGameConsole console = BootWithConsole();
        console.IsShow = true;
        console.m_Collapse.IsOn = true;
        World.Quit();
        World.Clear();

        KOV.Clear();
        InGameConsole next = BootWithConsole();
        Assert.True(next.IsShow && next.Book.IsCollapsed);
    }

    [Fact]
    public void TheNormalGameHasNoDeveloperTools()
    {
        HPlayManager game = HPlayManager.Boot();
        Assert.Null(game.Owner.GetInChildren<InGameConsole>());
        KOV.UI_MANAGER.PushUIEvent(UI2_EVENT.eUE_MAIN_2_DEV_MANAGER_TOOL);
        Step(0.1f);
        Assert.Null(KOV.UI_MANAGER.FindUI<TPUI2Group_DevManager>());
    }

    private static InGameConsole BootWithConsole()
    {
        KOV.OPTION_MANAGER = OptionManager.ForDevelopers();
        return HPlayManager.Boot().Owner.GetInChildren<InGameConsole>()!;
    }
}
