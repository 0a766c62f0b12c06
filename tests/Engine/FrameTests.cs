/*
 * Plays frames on a model of a screen, with given working times for processor and graphics card,
 * and checks when the pictures appear. A projector times the frames at the pace that FramePace
 * derives from the wanted rate and the reported refresh rate. The model records when each picture
 * was begun and shown, and the tests compare the intervals between them. The last test needs no
 * screen: it moves a clock by hand to see how FrameWatch divides long waits into game steps.
 */
namespace Longball.Engine.Tests;

/// <summary>How long frames last, when their pictures appear on the screen, and what the player sees at a given time.</summary>
public sealed class FrameTests : WorldTest
{
    /// <summary>The system may report a wrong refresh rate, or none.</summary>
    [Theory]
    [InlineData(60, 59.94, 60, 1)]
    [InlineData(60, 59.94, 59, 1)]
    [InlineData(60, 74.97, 75, 1)]
    [InlineData(60, 99.9, 100, 2)]
    [InlineData(60, 119.88, 120, 2)]
    [InlineData(60, 143.98, 143, 2)]
    [InlineData(60, 164.9, 165, 3)]
    [InlineData(60, 239.9, 240, 4)]
    [InlineData(30, 59.94, 59, 2)]
    [InlineData(30, 74.97, 75, 3)]
    [InlineData(30, 143.98, 144, 5)]
    [InlineData(30, 239.9, 240, 8)]
    [InlineData(60, 60, 0, 1)]
    [InlineData(30, 60, 1, 2)]
    [InlineData(60, 24, 24, 1)]
    [InlineData(60, 60, 144, 1)]
    [InlineData(60, 75, 60, 1)]
    public void EveryPictureIsShownForTheSameNumberOfRefreshes(int wanted, double refreshRate, int reported, int refreshes) =>
        Assert.All(
            [Showing.Reported, Showing.Unreported, Showing.Blocking],
            showing => ShowEvenly(refreshRate, showing, FramePace.Of(wanted, reported), 3, 3, refreshes));

    /// <summary>Each case sets the milliseconds per picture for the processor, and separately for the graphics card.</summary>
    [Theory]
    [InlineData(60, 59.94, 6, 8.5, 1)]
    [InlineData(60, 59.94, 6, 11, 1)]
    [InlineData(60, 59.94, 12, 11, 1)]
    [InlineData(60, 74.97, 6, 11, 1)]
    [InlineData(60, 119.88, 6, 11, 2)]
    [InlineData(60, 143.98, 5, 11, 2)]
    [InlineData(60, 239.9, 6, 11, 4)]
    [InlineData(30, 59.94, 12, 25, 2)]
    public void ProcessorAndGraphicsCardWorkInParallel(
        int wanted, double refreshRate, double processor, double card, int refreshes) =>
        ShowEvenly(
            refreshRate, Showing.Reported, FramePace.Of(wanted, (int)Math.Round(refreshRate)), processor, card, refreshes);

    [Theory]
    [InlineData(8, 12)]
    [InlineData(12, 8)]
    [InlineData(12, 14)]
    public void BlockingVerticalSyncDoesNotHalveTheFrameRateOfASlowMachine(double processor, double card)
    {
        var screen = new ModelScreen(60, Showing.Blocking);
        // Done one after the other, 8 and 12 milliseconds make 20, more than a refresh of 16.7,
        // and each picture would wait for the second refresh. Overlapped, the slower of the two
        // decides, and one refresh is enough.
        screen.Play(new Projector(screen, screen), FramePace.Of(60, 60), 1000, processor, card);
        Assert.Equal(1, TimesOnScreen(screen).Average() * 60, 0.01);
    }

    [Theory]
    [InlineData(60, 60, 6, 0, 0.0001)]
    [InlineData(60, 60, 6, 6, 0.002)]
    [InlineData(60, 144, 3, 3, 0.002)]
    [InlineData(30, 60, 3, 3, 0.002)]
    [InlineData(60, 0, 3, 3, 0.0001)]
    [InlineData(60, 60, 6, 11, 0.0001)]
    public void WithoutVerticalSyncPicturesAppearAtEvenIntervals(
        int wanted, int refreshRate, double processor, double card, double copying)
    {
        var screen = new ModelScreen(refreshRate, Showing.AtOnce, copying);
        var pace = FramePace.Of(wanted, refreshRate);
        var projector = new Projector(screen, screen);
        screen.Play(projector, pace, 1000, processor, card);
        Assert.Equal(pace.Frame, TimesOnScreen(screen).Average(), 0.00001);
        // The average above must be nearly exact, while a single interval may vary by 1
        // millisecond, or by 4 when the card needs more than 10 for a picture.
        Assert.All(TimesOnScreen(screen), time => Assert.Equal(pace.Frame, time, card > 10 ? 0.004 : 0.001));

        // After a hitch, pictures do not come faster to catch up.
        screen.Play(projector, pace, 1, 500, card);
        screen.Play(projector, pace, 20, processor, card);
        // The 20 frames after the hitch end 20 intervals. Taking 18 leaves out the first two,
        // which the hitch itself disturbs.
        Assert.Equal(pace.Frame, TimesOnScreen(screen).TakeLast(18).Average(), 0.001);
    }

    /// <summary><c>Delay</c> plays frames, and returns how many refreshes the last picture took to appear.</summary>
    [Fact]
    public void OnlyALastingSlowdownMakesPicturesAppearOneRefreshLater()
    {
        var screen = new ModelScreen(60, Showing.Reported);
        var projector = new Projector(screen, screen);
        // The delay stays at one refresh after a single frame of 60 milliseconds. Steady work of 6
        // + 12 = 18 milliseconds exceeds a refresh and raises it to two. Going back takes longer:
        // it is still two after 60 quick frames, and one after 60 more. The calls build on each
        // other, so their order matters.
        Assert.Equal(1, Delay(100, 4));
        Delay(1, 60);
        Assert.Equal(1, Delay(20, 4));
        Assert.Equal(2, Delay(60, 12));
        Assert.Equal(2, Delay(60, 4));
        Assert.Equal(1, Delay(60, 4));

        int Delay(int frames, double card)
        {
            screen.Play(projector, FramePace.Of(60, 60), frames, 6, card);
            return (int)Math.Round((screen.Pictures[^1].Shown - screen.Pictures[^1].Begun) * 60);
        }
    }

    /// <summary>
    /// In the first case, 7 milliseconds after the picture appeared gives -0.003, which is 0.01
    /// less. By the same sum the others would give -0.21 and 0.185, but the answer is held at -0.03
    /// and 0.01.
    /// </summary>
    [Theory]
    [InlineData(0.007, -0.003f)]
    [InlineData(-0.2, -0.03f)]
    [InlineData(0.195, 0.01f)]
    public void AMouseReleaseDuringAHitchIsJudgedByThePictureOnTheScreen(double sinceShown, float expected)
    {
        var screen = new ModelScreen(60, Showing.Reported);
        var projector = new Projector(screen, screen);
        screen.Play(projector, FramePace.Of(60, 60), 1, 3, 3);
        World.Clear();
        World.Step(0.02f);
        double moment = screen.Pictures[^1].Shown + sinceShown;
        // The model counts in seconds and the projector takes timestamps, so the moment is
        // multiplied by the frequency.
        Assert.Equal(expected, projector.SeenAt((long)(moment * screen.TimestampFrequency)), 0.0001f);
    }

    [Fact]
    public void TheGameKeepsItsSpeedWhileTheSystemTakesOnlyOnePictureASecond()
    {
        var time = new Stopwatch();
        var watch = new FrameWatch(time);
        // The first wait of a second passes as a single step. When such waits follow each other,
        // their time is handed out in short steps with the same sum. A wait of 0.3 ends this, so
        // the next second is whole again. Ten minutes also stay one step, even right after a wait
        // of one second.
        Assert.Equal([1], Show(1));
        Assert.Equal(1, Show(1).Sum(), 0.001f);
        Assert.All(Show(0.9), step => Assert.InRange(step, 0.05f, 0.1f));
        Assert.Equal([0.3f], Show(0.3));
        Assert.Equal([1], Show(1));
        Assert.Equal([600], Show(600));

        // The clock moves only between BeginShow and EndShow, so the whole wait counts as showing.
        // Steps are then drawn until the watch has caught up.
        float[] Show(double seconds)
        {
            watch.BeginShow();
            time.Ticked += TimeSpan.FromSeconds(seconds);
            watch.EndShow();
            List<float> steps = [watch.Next()];
            while (watch.IsBehind)
            {
                steps.Add(watch.Next());
            }

            return [.. steps];
        }
    }

    /// <summary>
    /// Checks that each picture stays for the given number of refreshes, and that the game knows what the player sees.
    /// </summary>
    private static void ShowEvenly(
        double refreshRate, Showing showing, FramePace pace, double processor, double card, int refreshes)
    {
        var screen = new ModelScreen(refreshRate, showing);
        List<double> errors = screen.Play(new Projector(screen, screen), pace, 1000, processor, card);
        // Multiplying by the refresh rate turns seconds into refreshes. For example, 60 pictures a
        // second on a 164.9 Hz screen must stay for 3 refreshes each.
        Assert.All(TimesOnScreen(screen), time => Assert.Equal(refreshes, time * refreshRate, 0.01));
        // The errors come from Play, and the first 100 are left out while the projector settles.
        Assert.All(errors.Skip(100), error => Assert.InRange(error, -0.002, 0.002));
    }

    /// <summary>
    /// Pairs each picture with the next, so 1000 pictures give 999 intervals, of which 899 remain
    /// after the settling time.
    /// </summary>
    private static IEnumerable<double> TimesOnScreen(ModelScreen screen) =>
        screen.Pictures.Zip(screen.Pictures.Skip(1), (last, next) => next.Shown - last.Shown).Skip(100);

    private sealed class Stopwatch : TimeProvider
    {
        public TimeSpan Ticked { get; set; }

        /// <summary>
        /// With this frequency a timestamp equals the ticks of a TimeSpan, and no conversion is
        /// needed.
        /// </summary>
        public override long TimestampFrequency => TimeSpan.TicksPerSecond;

        public override long GetTimestamp() => Ticked.Ticks;
    }
}
