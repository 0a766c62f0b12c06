namespace Longball.Game.Hud;

/// <summary>
/// The ring around the ball's mark. For a batter it closes once, as the pitch comes in. For a pitcher, who times his release by
/// it, a timer closes it again and again.
/// </summary>
public sealed class AimController : UiComponent
{
    private const float TutorialSeconds = 2;

    private CustomTimer m_Timer;
    private float m_TutorialTime;

    /// <summary>The diameter of the open ring.</summary>
    public float Open { get; set; } = 240;

    /// <summary>The diameter of the closed ring.</summary>
    public float Closed { get; set; } = 40;

    /// <summary>How open the ring is, from 0 (closed) to 1 (open).</summary>
    public float SCALE_TIME { get; private set; } = 1;

    /// <summary>Seconds that a pitcher's ring takes to close.</summary>
    public float TARGET_TIME { get; set; } = 1;

    /// <summary>Returns how open a pitcher's ring will be this many seconds from now. Negative seconds mean the past.</summary>
    public float ScaleAfter(float seconds)
    {
        float scale = SCALE_TIME - seconds / TARGET_TIME;
        return scale is < 0 or > 1 ? scale - MathF.Floor(scale) : scale;
    }

    /// <summary>Sets the ring's timer to 0, and starts or stops it.</summary>
    public void SetActiveTimer(bool bActive) => m_Timer.ACTIVE = bActive;

    public bool GetActiveTime() => m_Timer.ACTIVE;

    public void ForceUpdate(float scale)
    {
        SCALE_TIME = scale;
        Rect.Size = new Vector2(float.Lerp(Closed, Open, scale));
    }

    /// <summary>Closes a pitcher's ring by one frame's step, if its timer runs. A closed ring starts again, fully open.</summary>
    public void UpdatebySelf()
    {
        if (m_Timer.ACTIVE)
        {
            m_Timer.TIME = Shrink(m_Timer.TIME, TARGET_TIME);
        }
    }

    /// <summary>As <see cref="UpdatebySelf"/>, but for a beginner: the ring always takes two seconds to close.</summary>
    public void TutorialUpdatebySelf()
    {
        if (m_Timer.ACTIVE)
        {
            m_TutorialTime = Shrink(m_TutorialTime, TutorialSeconds);
        }
    }

    public void ClearTutScaleAim() => m_TutorialTime = 0;

    protected override void Shown() => ForceUpdate(1);

    private float Shrink(float time, float seconds)
    {
        time += KOV.UPDATE_TIME;
        ForceUpdate(MathF.Max(0, 1 - time / seconds));
        return time < seconds ? time : 0;
    }
}
