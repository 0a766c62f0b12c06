namespace Longball.Game.Scene;

/// <summary>A stopwatch on clip time, which the time scale does not touch.</summary>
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
        readonly get => Clock.ClipTime - fStartTime;
        set => fStartTime = Clock.ClipTime - value;
    }

    public void ResetTimer() => fStartTime = Clock.ClipTime;
}
