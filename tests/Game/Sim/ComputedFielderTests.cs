using static Longball.Game.Players.SIPLAYER_ROLE;
using static Longball.Game.Sim.TBE_MSG;

namespace Longball.Game.Tests;

/// <summary>The actions of the fielders in a computed turn.</summary>
public sealed class ComputedFielderTests : SimulationTest
{
    private static TBAEPlayInfo Play => KOV.TMATCH_MANAGER.GetCurrMatchPlayInfo()!;

    [Theory]
    [InlineData(50, -10, 285, eSR_CFMAN, new[] { eTMSG_DEF_CATCH_MOTION_MOVE, eTMSG_DEF_CATCH_WAIT, eTMSG_DEF_CATCH_END_MOTION })]
    [InlineData(2, 6, 330, eSR_CFMAN, new[] { eTMSG_BUILD_MOVE_SPLINE, eTMSG_DEF_OTF_CATCH_MOTION_MOVE, eTMSG_DEF_THROW_START })]
    [InlineData(
        2, 22, 330, eSR_SBMAN,
        new[] { eTMSG_DEF_CATCHTRY_GROUND_MOVE, eTMSG_DEF_CATCHTRY_GROUND_MOTION_MOVE_FIN_END, eTMSG_DEF_SLOW_MOVE })]
    [InlineData(2, 6, 280, eSR_PITCHER, new[] { eTMSG_PIT_DODGE, eTMSG_PIT_DODGE_FIN })]
    [InlineData(
        -10, 0, 280, eSR_PITCHER, new[] { eTMSG_DEF_LINEDRIVE_CATCH_WAIT, eTMSG_DEF_CATCH_START_MOTION, eTMSG_DEF_THROW_START })]
    [InlineData(-10, 30, 330, eSR_SBMAN, new[] { eTMSG_NOTIFY_ROLE_CHANGE })]
    public void FieldersCatchChaseOrDodgeABallDependingOnItsFlight(
        float elevation, float direction, float force, SIPLAYER_ROLE fielder, TBE_MSG[] actions)
    {
        Rng.Seed(1);

        SimulatedMatch.Start(new ScriptedHit(elevation, direction, force)).Engine.PlayTurn();

        TBE_MSG[] his =
            [.. Recorder.PlayMessages.Where(message => message.RoleIndex == (int)fielder).Select(message => message.eTMsg)];
        int last = -1;
        foreach (TBE_MSG action in actions)
        {
            int place = Array.IndexOf(his, action, last + 1);
            Assert.True(place > last, $"no {action} in {string.Join(' ', his)}");
            last = place;
        }
    }

    [Fact]
    public void AFieldersRunCanEndWithAStoppingMotion()
    {
        TBAEPlayer fielder = Start(eSR_SSMAN);
        Vector3 start = fielder.GetPosition();
        Vector3 target = start + new Vector3(4, 0, 3);
        TBEMessage run = Recorder.Send(eTMSG_DEF_MOVE_AF, 0, (int)eSR_SSMAN, 1);
        run.eNotify = NOTIFY_COMMAND.eNC_DEF_MOVE_STOP;
        run.Carry(new TBE_MOTION_MOVE_SIM
        {
            v3Start = start, v3End = target, v3Target = target, ePMotion = PLAYER_MOTION_TYPE.ePMT_DC_RUNSTOP,
        });

        Recorder.ProcessMessage(Play);

        Assert.Contains(Recorder.FinalMessages, static message => message.eTMsg == eTMSG_DEF_MOVE_AF_MOTION_END);
        Assert.InRange(Vector3.Distance(fielder.GetPosition(), target), 0, 3);
    }

    [Fact]
    public void ARelayManIsInPlaceWhenTheOutfielderHasTheBall()
    {
        const float seconds = 2;
        TBAEPlayer relay = Start(eSR_SBMAN);
        TBAETeam team = Play.DEFENSE_TEAM;
        relay.PR_ROLE = PROCESS_ROLE.ePR_RELAY;
        team.CalcResult = new()
        {
            tPlayer = team.GetDefenceLineup(DEFENSE_ROLE.eDR_RFMAN),
            eAICommand = AI_COMMAND.eAC_GROUND_TRACE,
            fBallReachTime = team.NOW + seconds,
            v3ResultPos = new(60, 0, 90),
        };

        PLAYER_AI.DefenceMoveStartPos(relay, team, out Vector3 post);

        float stop = MOTION_CONVERT.GetMotionTime(relay, PLAYER_MOTION_TYPE.ePMT_DC_RUNSTOP);
        Assert.Equal(seconds, relay.CalcRunTime(post) + stop, 0.01f);
    }

    [Fact]
    public void AMessageThatOnlyInformsAFielderDoesNotBecomeHisAction()
    {
        TBAEPlayer fielder = Start(eSR_SSMAN);
        Recorder.Send(eTMSG_DEF_WAIT, 0, (int)eSR_SSMAN);
        Recorder.Send(eTMSG_NOTIFY_STEALBASE_START, 10, (int)eSR_SSMAN);

        Recorder.ProcessMessage(Play);

        Assert.Equal(eTMSG_DEF_WAIT, fielder.TBE_PLAYER!.TBEMSG.eTMsg);
    }

    [Fact]
    public void AFielderWhoHoldsARunnerStandsOnTheBase()
    {
        TBAEPlayer fielder = Start(eSR_TBMAN);
        fielder.BaseRole = BASE_ROLE.eBR_3BASE;
        fielder.PSTATUS = PLAYER_STATUS.ePS_DEF_PICKOFF_SETBASE;

        Play.BuildMessage(0);

        Assert.Equal(PlayRules.Of(BASE_ROLE.eBR_3BASE), fielder.GetPosition());
    }

    [Theory]
    [InlineData(PLAYER_MOTION_TYPE.ePMT_C_PITCHOUT_L_CATCH, 0, 0)]
    [InlineData(PLAYER_MOTION_TYPE.ePMT_C_WAIT, 50, 1000)]
    public void ACatcherHasToGetUpForHisThrowUnlessHeStandsAlready(PLAYER_MOTION_TYPE last, int earliest, int latest)
    {
        TBAEPlayer catcher = Start(eSR_CATCHER);
        catcher.PlayAnimationAI(last);

        catcher.TBE_PLAYER!.CatcherStealbaseThrow();
        Recorder.ProcessMessage(Play);

        TBEMessage ready = Recorder.FinalMessages.First(static message => message.eTMsg == eTMSG_CAT_STEALBASE_THROW_READY);
        Assert.InRange(ready.tLine, earliest, latest);
    }

    private static TBAEPlayer Start(SIPLAYER_ROLE role)
    {
        SimulatedMatch.Start();
        return Play.DEFENSE_TEAM.GetDefenceLineup((DEFENSE_ROLE)role);
    }
}
