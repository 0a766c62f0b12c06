namespace Longball.Game.Tests;

/// <summary>Computes turns of a full game without figures.</summary>
public abstract class SimulationTest : GameTest
{
    protected SimulationTest()
    {
        HPlayManager.Boot();
        KOV.NET_CLIENT ??= new NetworkClient();
        P12_GLOBAL.After_Patch_Initilaize();
        Log.Written += Listen;
    }

    protected List<string> Errors { get; } = [];

    protected static TBERecorder Recorder => KOV.TBE_RECORDER.RECORDER;

    public override void Dispose()
    {
        Log.Written -= Listen;
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    private void Listen(LogEntry entry)
    {
        if (entry.Level == LogLevel.Error)
        {
            Errors.Add(entry.Message);
        }
    }
}
