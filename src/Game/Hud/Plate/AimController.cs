namespace Longball.Game.Hud;

/// <summary>
/// The ring around the ball's mark. It closes with a pitch that flies, or by its own clock, over and over, for a pitcher who
/// lets go of the ball when it is small.
/// </summary>
public sealed class AimController : UiComponent
{
    private const float TutorialSeconds = 2;

    private CustomTimer m_Timer;
    private float m_TutorialTime;

    /// <summary>The ring's diameter when the ball leaves the hand.</summary>
    public float Open { get; set; } = 240;

    /// <summary>Its diameter when the ball is over the plate.</summary>
    public float Closed { get; set; } = 40;

    /// <summary>1 is open, 0 closed.</summary>
    public float SCALE_TIME { get; private set; } = 1;

    /// <summary>Seconds in which the ring closes by its own clock.</summary>
    public float TARGET_TIME { get; set; } = 1;

    /// <summary>How open the ring is so many seconds later, or earlier, by its own clock.</summary>
    public float ScaleAfter(float seconds)
    {
        float scale = SCALE_TIME - seconds / TARGET_TIME;
        return scale is < 0 or > 1 ? scale - MathF.Floor(scale) : scale;
    }

    /// <summary>Starts or stops the ring's clock; either sets it back.</summary>
    public void SetActiveTimer(bool bActive) => m_Timer.ACTIVE = bActive;

    public bool GetActiveTime() => m_Timer.ACTIVE;

    public void ForceUpdate(float scale)
    {
        SCALE_TIME = scale;
        Rect.Size = new Vector2(float.Lerp(Closed, Open, scale));
    }

    /// <summary>Closes the ring by a frame of its own clock, if that runs, and opens it again at the end.</summary>
    public void UpdatebySelf()
    {
        if (m_Timer.ACTIVE)
        {
            m_Timer.TIME = Shrink(m_Timer.TIME, TARGET_TIME);
        }
    }

    /// <summary>The same for a beginner, who is given more time.</summary>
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
