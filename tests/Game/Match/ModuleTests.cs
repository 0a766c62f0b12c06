using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Game.Tests;

/// <summary>The state machine under a match, and its timers.</summary>
[Collection(nameof(GameTest))]
public sealed class ModuleTests
{
    private const State Ready = State.eTPS_QRZ7_HDERBY_BATTING_READY;
    private const State Check = State.eTPS_QRZ7_HDERBY_CHECK_TURN;
    private const State Throw = State.eTPS_QRZ7_HDERBY_THROW;

    [Fact]
    public void AStateQueuedWhileAnotherBeginsIsEnteredInTheSameUpdate()
    {
        var module = new Recorder();
        module.PushState(Check);
        Assert.Empty(module.Calls);

        module.Update(0.1f);
        Assert.Equal([("enter", Check), ("enter", Ready), ("update", Ready)], module.Calls);
    }

    [Fact]
    public void TheStateTimerRestartsWithEachStateUnlessToldToRunOn()
    {
        var module = new Recorder();
        module.PushState(Ready);
        module.Update(9);
        module.Update(2);
        Assert.False(module.WaitTime());

        module.PushState(Throw, bClearTimer: false);
        module.Update(0.25f);
        Assert.True(module.WaitTime());

        module.PushState(Ready);
        module.Update(0.25f);
        Assert.Equal(0, module.MD_STATE_TIME);
        module.AddModuleTimeForSkip();
        Assert.True(module.WaitTime());
        Assert.True(module.CheckAndClearChangeSec());
        module.ResetStateTime();
        Assert.Equal((0, false), (module.MD_STATE_TIME, module.CheckAndClearChangeSec()));
    }

    [Fact]
    public void ClearingAModuleDropsItsQueuedStates()
    {
        var module = new Recorder();
        module.PushState(Throw);
        module.ForceClearPushedState();
        module.Update(1);
        Assert.Equal([("update", State.eTPS_NONE)], module.Calls);
        Assert.True(module.CheckPossible2Push(Throw));
    }

    [Fact]
    public void QueuedEventsRunOneAfterAnotherEachForItsOwnTime()
    {
        List<string> heard = [];
        TimeEventProcess<State> events = null!;
        events = new(start => heard.Add($"start {start}"), end =>
        {
            heard.Add($"end {end}");
            if (end == Ready)
            {
                events.PushEVState(Throw, 1);
            }
        });
        events.PushEVState(Ready, 2);
        events.PushEVState(Check, 5);
        foreach (float seconds in (float[])[0.1f, 1.9f, 0.1f, 0.1f])
        {
            events.Update(seconds);
        }

        Assert.Equal([$"start {Ready}", $"end {Ready}", $"start {Check}"], heard);
        events.CutShort();
        events.Update(0);
        Assert.Equal((Throw, 0), (events.EV_STATE, events.EV_TIME));
        events.Update(1);
        Assert.Equal((State.eTPS_NONE, false), (events.EV_STATE, events.CheckHaveEvent()));
    }

    [Fact]
    public void AModuleRunsItsEventsInTurnUntilTheyAreCleared()
    {
        var module = new Recorder();
        module.PushEVState(7, 2);
        module.PushEVState(8, 1);
        module.RealTimeUpdate();
        module.EV_TIME = 1.9f;
        module.RealTimeUpdate();
        Assert.Equal(["start 7"], module.Events);

        module.EV_TIME = 2;
        module.RealTimeUpdate();
        Assert.Equal(["start 7", "end 7", "start 8"], module.Events);
        Assert.Equal((8, false), (module.EV_STATE, module.CheckHaveEvent()));

        module.EV_TIME = 1;
        module.RealTimeUpdate();
        Assert.Equal(("end 8", 0), (module.Events[^1], module.EV_STATE));

        module.PushEVState(9, 1);
        module.ForceClearEVStatus();
        module.RealTimeUpdate();
        Assert.Equal(4, module.Events.Count);
    }

    [Fact]
    public void TheTimerReportsANewSecondOnlyOnce()
    {
        var timer = new CustomTimer { TIME = 0.9f };
        Assert.False(timer.CheckAndClearChangeSec());
        timer.TIME = 1.2f;
        timer.TIME = 1.7f;
        Assert.True(timer.CheckAndClearChangeSec());
        Assert.False(timer.CheckAndClearChangeSec());
    }

    private sealed class Recorder : TModule
    {
        public List<(string, State)> Calls { get; } = [];

        public List<string> Events { get; } = [];

        protected override float FindTimeLength(State eState) => 2;

        protected override void OnEnter()
        {
            Calls.Add(("enter", MD_STATE));
            if (MD_STATE == Check)
            {
                PushState(Ready);
            }
        }

        protected override void OnUpdate() => Calls.Add(("update", MD_STATE));

        protected override void OnEVStart() => Events.Add($"start {EV_STATE}");

        protected override void OnEVEnd() => Events.Add($"end {EV_STATE}");
    }
}
