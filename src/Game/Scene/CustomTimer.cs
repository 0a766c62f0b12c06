namespace Longball.Game.Scene;

/// <summary>A stopwatch that its owner advances by hand, and that notices each whole second.</summary>
public struct CustomTimer
{
    private bool bActive;
    private float fTime;
    private int iTime;
    private bool bChangeSec;

    /// <summary>The owner's running flag. Writing either value restarts the timer.</summary>
    public bool ACTIVE
    {
        readonly get => bActive;
        set => this = new CustomTimer { bActive = value };
    }

    public float TIME
    {
        readonly get => fTime;
        set
        {
            fTime = value;
            bChangeSec |= (int)value != iTime;
            iTime = (int)value;
        }
    }

    public bool CheckAndClearChangeSec()
    {
        bool changed = bChangeSec;
        bChangeSec = false;
        return changed;
    }

    public void ResetTimer()
    {
        fTime = 0;
        iTime = 0;
    }
}
