using System.Collections;

namespace Longball.Engine.Tests;

/// <summary>Callbacks, routines, the clock, transforms and rays.</summary>
public sealed class SceneTests : WorldTest
{
    private readonly List<string> _calls = [];

    [Fact]
    public void CallbacksComeInOrderAndFollowTheHierarchy()
    {
        var parent = new SceneObject("Parent");
        parent.SetActive(false);
        new SceneObject("Child", parent).Add(new Probe(_calls));
        World.Step(Frame);
        Assert.Equal(["Created"], _calls);

        parent.SetActive(true);
        World.Step(Frame);
        parent.SetActive(false);
        parent.SetActive(true);
        parent.Destroy();
        World.Step(Frame);
        World.Step(Frame);
        Assert.Equal(
            "Created Shown Started Update LateUpdate Hidden Shown Update LateUpdate Hidden Destroyed".Split(' '), _calls);
        Assert.Null(parent.Alive());
        Assert.Empty(World.Roots);
    }

    [Fact]
    public void AComponentThatThrowsDoesNotStopTheOthers()
    {
        var node = new SceneObject("Node");
        node.Add(new Probe([], throws: true));
        node.Add(new Probe(_calls));
        World.Step(Frame);
        Assert.Contains("Update", _calls);
    }

    [Fact]
    public void RoutinesResumeOnceAFrameWaitOnTheirClockAndEndWhenHidden()
    {
        Probe probe = new SceneObject("Node").Add(new Probe([]));
        Clock.TimeScale = 0;
        Routine scaled = probe.StartRoutine(Wait.Seconds(0.05f));
        probe.StartRoutine(Steps());
        Assert.Equal(["first"], _calls);
        World.Step(0.1f);
        Assert.Equal(["first", "second"], _calls);
        World.Step(0.1f);
        Assert.False(scaled.IsDone);
        probe.Enabled = false;
        probe.Enabled = true;
        World.Step(0.1f);
        Assert.Equal(["first", "second", "third"], _calls);

        IEnumerator Steps()
        {
            _calls.Add("first");
            yield return null;
            _calls.Add("second");
            yield return Wait.ClipSeconds(0.05f);
            _calls.Add("third");
            yield return null;
            _calls.Add("never");
        }
    }

    [Fact]
    public void AHitchIsCutAndANewTimeScaleActsAtOnce()
    {
        World.Step(3);
        Assert.Equal((0.1f, 0.1f), (Clock.Delta, Clock.SmoothDelta));
        Clock.TimeScale = 0;
        Assert.Equal(0, Clock.SmoothDelta);
        World.Step(0.05f);
        Assert.Equal((0.1f, 0.15f, 3.05f), ((float)Clock.Time, (float)Clock.ClipTime, (float)Clock.RealTime));
    }

    [Fact]
    public void AClockThatHasComeFarStillCountsFrames()
    {
        World.Step((float)TimeSpan.FromDays(3650).TotalSeconds);
        double before = Clock.RealTime;
        World.Step(1 / 60f);
        Assert.Equal(1 / 60.0, Clock.RealTime - before, precision: 4);
    }

    [Fact]
    public void TransformsAreLeftHandedAndFollowTheirParents()
    {
        var parent = new SceneObject("Parent");
        var child = new SceneObject("Child", parent);
        child.Transform.LocalPosition = new(0, 0, 2);
        Assert.Equal(new(0, 0, 2), child.Transform.Position);
        parent.Transform.EulerAngles = new(0, 90, 0);
        parent.Transform.LocalScale = new(2, 2, 2);
        Near(new(4, 0, 0), child.Transform.Position);

        child.SetParent(null, keepWorld: true);
        Near(new(4, 0, 0), child.Transform.Position);
        Near(new(2, 2, 2), child.Transform.LocalScale);
        child.Transform.LookAt(new(4, -1, 1));
        Near(new(45, 0, 0), child.Transform.EulerAngles);
        Near(new(20, 250, 330), Maths.Euler(20, -110, -30).ToEuler());
        Assert.Equal(Quaternion.Identity, Maths.LookRotation(Vector3.Zero));
    }

    [Fact]
    public void RaysMeetTheNearestColliderOfTheirLayersWithANormalTowardThem()
    {
        var box = new SceneObject("Box") { Layer = 8 };
        box.Transform.Position = new(0, 0, 5);
        box.Add<BoxCollider>();
        new SceneObject("Wall") { Layer = 9 }.Add(new MeshCollider { Triangles = [new(-9, -9, 8), new(9, -9, 8), new(0, 9, 8)] });

        Assert.True(Physics.Raycast(Vector3.Zero, Vector3.UnitZ, out RayHit hit, 100));
        Assert.Equal(new RayHit(new(0, 0, 4.5f), -Vector3.UnitZ, 4.5f, box), hit);
        Assert.True(Physics.Raycast(new(0, 0, 20), -Vector3.UnitZ, out hit, 100, 1 << 9));
        Assert.Equal((12, Vector3.UnitZ), (hit.Distance, hit.Normal));
        Assert.False(Physics.Raycast(Vector3.Zero, Vector3.UnitZ, out _, 7.9f, 1 << 9));
        box.SetActive(false);
        Assert.False(Physics.Raycast(Vector3.Zero, Vector3.UnitZ, out _, 100, 1 << 8));
    }

    [Theory]
    [InlineData(0.02, 28800, 28800)]
    [InlineData(0.02, 5, 0.02f)]
    [InlineData(3, -3600, 3)]
    public void AFrameHoldsTheLaptopsSleepAndNoCorrectionOfTheDate(double ticked, double dated, float expected)
    {
        var time = new TwoClocks();
        var watch = new FrameWatch(time);
        time.Ticked += TimeSpan.FromSeconds(ticked);
        time.Date += TimeSpan.FromSeconds(dated);
        Assert.Equal(expected, watch.Next(), 0.001f);
        Assert.Equal(0, watch.Next());
    }

    [Theory]
    [InlineData(0.005, 0.012, -0.003f)]
    [InlineData(0.3, 0.1, -0.03f)]
    [InlineData(0.005, 0.2, 0.01f)]
    public void WhoeverLetsGoDuringAHitchSawThePictureThatStoodStill(double shown, double letGo, float expected)
    {
        var time = new TwoClocks();
        var watch = new FrameWatch(time);
        World.Step(0.02f);
        time.Ticked = TimeSpan.FromSeconds(shown);
        watch.Show();
        time.Ticked = TimeSpan.FromSeconds(0.31);
        watch.Next();
        Assert.Equal(expected, watch.SeenAt(TimeSpan.FromSeconds(letGo).Ticks), 0.0001f);
    }

    /// <summary>The system says 0 or 1 for a rate that it does not know.</summary>
    [Theory]
    [InlineData(60, 60, 1)]
    [InlineData(60, 59, 1)]
    [InlineData(60, 75, 1)]
    [InlineData(60, 100, 2)]
    [InlineData(60, 144, 2)]
    [InlineData(60, 165, 3)]
    [InlineData(60, 240, 4)]
    [InlineData(30, 60, 2)]
    [InlineData(30, 75, 3)]
    [InlineData(30, 144, 5)]
    [InlineData(30, 240, 8)]
    [InlineData(60, 0, null)]
    [InlineData(60, 1, null)]
    public void APictureStandsForAWholeNumberOfRefreshesWhoeverWaits(int wanted, int refreshRate, int? refreshes)
    {
        var alone = FramePace.Of(wanted, refreshRate, hasIntervals: false);
        var held = FramePace.Of(wanted, refreshRate, hasIntervals: true);
        Assert.Equal((1, refreshes ?? 1, 0), (alone.Interval, held.Interval, held.Hold));
        if (refreshes is not { } usual)
        {
            Assert.Equal(1.0 / wanted, held.Least);
            return;
        }

        // In refreshes: a frame may need nearly all that it has, and only one that needs more comes too late.
        double most = usual - 0.2;
        double[] work = [0.1, most, 0.1, 0.1, most, most, usual + 0.2, 0.1, most, 0.1];
        int[] expected = [usual, usual, usual, usual, usual, usual, usual + 1, usual, usual, usual];
        Assert.Equal(expected, Show(held, refreshRate, work));
        Assert.Equal(expected, Show(alone, refreshRate, work));
    }

    [Fact]
    public void TheGameCatchesUpWithPicturesThatTheSystemHoldsUp()
    {
        var time = new TwoClocks();
        var watch = new FrameWatch(time);
        Assert.Equal([1], Show(1));
        Assert.Equal(1, Show(1).Sum(), 0.001f);
        Assert.All(Show(0.9), step => Assert.InRange(step, 0.05f, 0.1f));
        Assert.Equal([0.3f], Show(0.3));
        Assert.Equal([1], Show(1));
        Assert.Equal([600], Show(600));

        float[] Show(double seconds)
        {
            watch.BeginShow();
            time.Ticked += TimeSpan.FromSeconds(seconds);
            watch.Show();
            List<float> steps = [watch.Next()];
            while (watch.IsBehind)
            {
                steps.Add(watch.Next());
            }

            return [.. steps];
        }
    }

    /// <summary>
    /// For how many refreshes each picture stands, if the frames take so many to make. The game hears of each a little late.
    /// </summary>
    private static IEnumerable<int> Show(FramePace pace, int refreshRate, IEnumerable<double> work)
    {
        const double Lag = 0.05;
        double now = Lag;
        int last = 0;
        foreach (double needed in work)
        {
            double start = now;
            now = Math.Max(start + needed, last + Lag + pace.Hold * refreshRate);
            int next = Math.Max(last + pace.Interval, (int)Math.Ceiling(now));
            yield return next - last;
            last = next;
            now = Math.Max(next + Lag, start + pace.Least * refreshRate);
        }
    }

    private static void Near(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 1e-3f, $"{actual}");

    private sealed class TwoClocks : TimeProvider
    {
        public TimeSpan Ticked { get; set; }

        public DateTimeOffset Date { get; set; } = DateTimeOffset.UnixEpoch;

        public override long TimestampFrequency => TimeSpan.TicksPerSecond;

        public override long GetTimestamp() => Ticked.Ticks;

        public override DateTimeOffset GetUtcNow() => Date;
    }

    private sealed class Probe(List<string> calls, bool throws = false) : Component
    {
        protected override void Created() => calls.Add(nameof(Created));

        protected override void Shown() => calls.Add(nameof(Shown));

        protected override void Started() => calls.Add(nameof(Started));

        protected override void Update() => calls.Add(throws ? throw new InvalidOperationException() : nameof(Update));

        protected override void LateUpdate() => calls.Add(nameof(LateUpdate));

        protected override void Hidden() => calls.Add(nameof(Hidden));

        protected override void Destroyed() => calls.Add(nameof(Destroyed));
    }
}
