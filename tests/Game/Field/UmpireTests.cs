namespace Longball.Game.Tests;

/// <summary>The umpires' calls and movements.</summary>
public sealed class UmpireTests : NinePlayerTest
{
    private const float Frame = 1 / 60f;

    private UmpireManager Umpires => Match.UP_MANAGER;

    private IEnumerable<Umpire> All => Enumerable.Range(0, (int)UMPIRE_TYPE.eUPT_MAX).Select(type => Umpires[(UMPIRE_TYPE)type]);

    [Theory]
    [InlineData(
        BASE_ROLE.eBR_HOME_BASE, UMPIRE_JUDGE_TYPE.eUPJT_M_STRIKE2, UMPIRE_TYPE.eUPT_MAIN, PLAYER_MOTION.CU_call_strike_2)]
    [InlineData(BASE_ROLE.eBR_HOME_BASE, UMPIRE_JUDGE_TYPE.eUPJT_S_BASE_SAFE, UMPIRE_TYPE.eUPT_MAIN, PLAYER_MOTION.U_call_safe_1)]
    [InlineData(BASE_ROLE.eBR_1BASE, UMPIRE_JUDGE_TYPE.eUPJT_S_FAIR, UMPIRE_TYPE.eUPT_1B, PLAYER_MOTION.U_call_fair_R)]
    [InlineData(BASE_ROLE.eBR_2BASE, UMPIRE_JUDGE_TYPE.eUPJT_S_FAIR, UMPIRE_TYPE.eUPT_2B, PLAYER_MOTION.U_call_fair_L)]
    [InlineData(BASE_ROLE.eBR_3BASE, UMPIRE_JUDGE_TYPE.eUPJT_S_FAIR, UMPIRE_TYPE.eUPT_3B, PLAYER_MOTION.U_wait)] // no call
    public void TheUmpireTurnsToTheBaseForACall(BASE_ROLE place, UMPIRE_JUDGE_TYPE call, UMPIRE_TYPE who, PLAYER_MOTION shown)
    {
        Umpires.UmpireJudge(place, call);
        Step(0.5f);

        Umpire umpire = Umpires[who];
        Vector3 toBase = (PlayRules.Of(place) - umpire.GetPosition()).Normalized();
        Assert.Equal(shown, umpire.LAST_MOTION);
        Assert.True(Vector3.Dot(toBase, umpire.GetBaseObject()!.Transform.Forward) > 0.99f);
    }

    [Fact]
    public void UmpiresCallEveryOutAndReturnToTheirPositions()
    {
        Vector3[] posts = Places();
        Match.SetSituation(0, RUNNER_TYPE.eRT_1ST_BASE);
        Match.Hit(-10, -12, 260);
        HashSet<(UMPIRE_TYPE, PLAYER_MOTION)> shown = [];
        float fastest = 0;
        for (int frame = 0; frame < 1200; frame++)
        {
            Vector3[] before = Places();
            World.Step(Frame);
            fastest = MathF.Max(fastest, before.Zip(Places(), Vector3.Distance).Max() / Frame);
            for (UMPIRE_TYPE type = UMPIRE_TYPE.eUPT_MAIN; type < UMPIRE_TYPE.eUPT_MAX; type++)
            {
                shown.Add((type, Umpires[type].LAST_MOTION));
            }
        }

        Assert.False(Match.IsLive);
        Assert.NotEmpty(Match.Calls);
        foreach ((PLAY_EVENT call, _) in Match.Calls.Where(
            call => call.Event is PLAY_EVENT.ePE_UPIRE_1BASE_OUT or PLAY_EVENT.ePE_UPIRE_2BASE_OUT))
        {
            UMPIRE_TYPE who = call == PLAY_EVENT.ePE_UPIRE_1BASE_OUT ? UMPIRE_TYPE.eUPT_1B : UMPIRE_TYPE.eUPT_2B;
            Assert.Contains((who, PLAYER_MOTION.U_call_out_1), shown);
        }

        Assert.Contains(shown, call => call.Item2 == PLAYER_MOTION.U_call_out_1);
        Assert.InRange(fastest, 3, 4);
        Assert.All(posts.Zip(Places(), Vector3.Distance), distance => Assert.True(distance <= 1.01f));
        Assert.Empty(Errors);
    }

    [Fact]
    public void UmpiresCanBeHiddenTogetherOrOnlyAtThePlate()
    {
        Umpires.PlayAnimationAll(PLAYER_MOTION.U_ready);
        Assert.All(All, static umpire => Assert.Equal(PLAYER_MOTION.U_ready, umpire.LAST_MOTION));

        Umpires.SetActiveAllUmpire(false);
        Assert.All(All, static umpire => Assert.False(umpire.GetBaseObject()!.ActiveSelf));

        Umpires.SetActiveSubUmpire(true);
        Assert.Equal([false, true, true, true], All.Select(umpire => umpire.GetBaseObject()!.ActiveSelf));
    }

    [Fact]
    public void AnUmpireRunsToWhereHeIsSent()
    {
        Umpire umpire = Umpires.UMPIRE_1B;
        Vector3 start = umpire.GetPosition();
        Vector3 end = start + new Vector3(2, 0, 0);
        var run = new TBAStatus { m_eStatus = TBA_STATUS.eTBA_UMPIRE_RUN, m_fStartTime = KOV.FIXED_TIME };
        run.SetDuration(0.5f);
        run.Carry(new TBE_UMPIRE(UMPIRE_TYPE.eUPT_1B, PLAYER_MOTION.U_run, start, end));

        umpire.PushStatus(run);
        Umpires.PushStatus(new TBAStatus { m_eStatus = TBA_STATUS.eTBA_UMPIRE_HOME_RUN });
        Step(1);

        Near.Equal(end, BBMath.Flat(umpire.GetPosition()), 0.01f);
        Assert.Equal(PLAYER_MOTION.U_ready, umpire.LAST_MOTION);

        umpire.LastSample(PLAYER_MOTION.U_call_out_1);
        Assert.Equal(1, umpire.GetBaseObject()!.Get<Animator>()!.NormalizedTime);
    }

    [Fact]
    public void OnlyTheHomePlateUmpireCallsStrikes()
    {
        for (int strike = 1; strike <= 3; strike++)
        {
            Match.CallPitch(SI_RESULT.eSI_STRIKE);
            Assert.Equal(
                strike < 3 ? PLAYER_MOTION.CU_call_strike_1 : PLAYER_MOTION.CU_call_strikeout_2, Umpires.MAIN_UMPIRE.LAST_MOTION);
        }

        Assert.Equal(PLAYER_MOTION.U_wait, Umpires.UMPIRE_1B.LAST_MOTION);
    }

    [Fact]
    public void AReplayRepeatsTheUmpiresMovesAndCalls()
    {
        Match.SetSituation(0, RUNNER_TYPE.eRT_1ST_BASE);
        Match.Record();
        Match.Hit(-10, -12, 260);
        var live = Film(() => Match.IsLive);
        Assert.True(Match.StartReplay(Match.Recorded!));
        var shown = Film(() => Match.IsReplaying);

        Assert.Equal(live.Calls.Order(), shown.Calls.Order());
        Assert.All(live.Last.Zip(shown.Last, Vector3.Distance), distance => Assert.InRange(distance, 0, 0.5f));
        Assert.Empty(Errors);
    }

    /// <summary>Plays on while <c>runs</c> is true. Returns the calls at the bases and the umpires' last positions.</summary>
    private (HashSet<(UMPIRE_TYPE, PLAYER_MOTION)> Calls, Vector3[] Last) Film(Func<bool> runs)
    {
        HashSet<(UMPIRE_TYPE, PLAYER_MOTION)> calls = [];
        Vector3[] last = [];
        for (int frame = 0; runs() && frame < 3600; frame++)
        {
            last = Places();
            for (UMPIRE_TYPE type = UMPIRE_TYPE.eUPT_1B; type < UMPIRE_TYPE.eUPT_MAX; type++)
            {
                if (Umpires[type].LAST_MOTION is PLAYER_MOTION.U_call_out_1 or PLAYER_MOTION.U_call_safe_1)
                {
                    calls.Add((type, Umpires[type].LAST_MOTION));
                }
            }

            World.Step(Frame);
        }

        return (calls, last);
    }

    private Vector3[] Places() => [.. All.Select(static umpire => umpire.GetPosition())];

    private void Step(float seconds)
    {
        for (float time = 0; time < seconds; time += Frame)
        {
            World.Step(Frame);
        }
    }
}
