namespace Longball.Game.Ui;

/// <summary>Fades a screen in real time. A popup's box, marked by naming it as <see cref="Box"/>, grows as it comes.</summary>
public sealed class ScreenFade : Component
{
    private const float SmallestBox = 0.92f;

    public Transform? Box;

    /// <summary>Fades in by itself whenever it is shown.</summary>
    public bool Automatic;

    private CanvasGroup m_Group = null!;
    private (float From, float To, float Start, float Seconds)? m_Fade;

    public void Play(float from, float to, float seconds)
    {
        m_Fade = (from, to, Clock.RealTime, seconds);
        m_Group.Interactable = to > 0;
        Update();
    }

    protected override void Created() => m_Group = Owner.GetOrAdd<CanvasGroup>();

    protected override void Shown()
    {
        if (Automatic)
        {
            Play(0, 1, TPUI2Group.FadeTime);
        }
    }

    protected override void Update()
    {
        if (m_Fade is not var (from, to, start, seconds))
        {
            return;
        }
        float done = seconds > 0 ? Maths.Clamp01((Clock.RealTime - start) / seconds) : 1;
        float shown = m_Group.Alpha = float.Lerp(from, to, done);
        Box?.LocalScale = new(float.Lerp(1, SmallestBox, (1 - shown) * (1 - shown)));
        m_Fade = done < 1 ? m_Fade : null;
    }
}
