namespace Longball.Game.Sim;

/// <summary>The time line of the nine-player turn simulation. No derby runs the simulation, so it stays at its start.</summary>
public sealed class TBE_Recorder
{
    /// <summary>Milliseconds since the simulated play began.</summary>
    public int TIME_LINE { get; set; }
}
