namespace Longball.Game.Scene;

/// <summary>A stopwatch on real time, which the time scale does not touch.</summary>
public struct RealTimer
{
    private bool bActive;
    private float fStartTime;

    /// <summary>The owner's running flag. Writing either value restarts the timer.</summary>
    public bool ACTIVE
    {
        readonly get => bActive;
        set
        {
            bActive = value;
            ResetTimer();
        }
    }

    public float TIME
    {
        readonly get => Clock.RealTime - fStartTime;
        set => fStartTime = Clock.RealTime - value;
    }

    public void ResetTimer() => fStartTime = Clock.RealTime;
}
