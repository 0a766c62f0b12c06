namespace Longball.Game.Tests;

/// <summary>Base of tests that simulate a game of nine against nine, pitch by pitch.</summary>
public abstract class SimulationTest : GameTest
{
    protected SimulationTest()
    {
        HPlayManager.Boot();
        KOV.NET_CLIENT ??= new NetworkClient();
        P12_GLOBAL.After_Patch_Initilaize();
    }

    protected static TBERecorder Recorder => KOV.TBE_RECORDER.RECORDER;

    /// <summary>The engine of the game that the test has started.</summary>
    protected static TBEEngine Engine => ((SimulatedMatch)KOV.TMATCH_MANAGER.CURR_MATCH!.MATCH_PLAYER!).Engine;

    /// <summary>Starts a game with runners on these bases, which are written as digits.</summary>
    protected static TBAEPlayInfo Start(PitchSource source, string bases, int outs = 0)
    {
        Rng.Seed(1);
        SimulatedMatch match = SimulatedMatch.Start(source);
        match.SetSituation(outs, bases);
        return match.TPLAY_INFO;
    }

    /// <summary>The occupied bases, written as digits.</summary>
    protected static string Occupied(TBAEPlayInfo match) => string.Concat(
        Enumerable.Range(1, 3).Where(place => match.ATTACK_TEAM.ATTACK_RUNNER.IsExistRunner((RUNNER_TYPE)place)));

    /// <summary>Tells the engine that the ball has bounced over the fence.</summary>
    protected static void BounceOverFence() => Land(DTEAM_RESULT.eDR_2BASE, TBE_MSG.eTMSG_HITBALL_2BASE_IMPACT);

    /// <summary>Lands a batted ball that nobody has caught, with the result that the defence has predicted.</summary>
    protected static void Land(DTEAM_RESULT expected, TBE_MSG impact)
    {
        KOV.TBE_RECORDER.Clear();
        Recorder.Initialize();
        Engine.TPLAY_INFO.DEFENSE_TEAM.DR_RESULT = expected;
        Recorder.Send(impact, 3000, TBEMessage.Nobody);
        Recorder.ProcessMessage(Engine.TPLAY_INFO);
    }
}
