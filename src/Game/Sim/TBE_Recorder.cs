namespace Longball.Game.Sim;

/// <summary>The shared recorder of the turn simulation, and the playback of the turn that it holds.</summary>
public sealed partial class TBE_Recorder
{
    public TBERecorder RECORDER { get; } = new();

    /// <summary>How far the current turn has been computed, in milliseconds from its start.</summary>
    public int TIME_LINE => RECORDER.TIME_LINE;

    /// <summary><see cref="TIME_LINE"/> in seconds.</summary>
    public float SECONDS => TIME_LINE * 0.001f;

    /// <summary>Drops both the computed and the played turn.</summary>
    public void Clear()
    {
        RECORDER.ClearFinalMsg();
        RECORDER.ClearPlayMsg();
    }
}
