namespace Longball.Game.Ui;

/// <summary>Fades its node in or out. The part of a popup that is set as <see cref="Box"/> grows as it fades in.</summary>
public sealed class ScreenFade : Component
{
    private const float SmallestBox = 0.92f;
    private const float LeaveTime = 0.3f;

    public Transform? Box;

    /// <summary>Whether the object fades in each time it is shown.</summary>
    public bool Automatic;

    private bool m_Leaving;
    private CanvasGroup m_Group = null!;
    private (float From, float To, float Seconds)? m_Fade;
    private float m_Passed;

    public bool IsFading => m_Fade is not null;

    public void Play(float from, float to, float seconds)
    {
        m_Fade = (from, to, seconds);
        m_Passed = 0;
        m_Group.Interactable = to > 0;
        Apply();
    }

    /// <summary>Fades in again from the current opacity.</summary>
    public void Return()
    {
        m_Leaving = false;
        m_Group.BlocksRaycasts = true;
        Play(m_Group.Alpha, 1, TPUI2Group.FadeTime);
    }

    /// <summary>
    /// Lets the pointer through at once, fades out and destroys the node. While the player waits for an answer, the fade waits
    /// too, since the answer often opens or fills the screen below.
    /// </summary>
    public void FadeAway()
    {
        m_Leaving = true;
        m_Group.BlocksRaycasts = false;
        Play(m_Group.Alpha, 0, LeaveTime);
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
        if (m_Leaving && KOV.NET_CLIENT is { IsPlayerWaiting: true })
        {
            return;
        }

        m_Passed += Clock.ClipDelta;
        Apply();
        if (m_Leaving && m_Fade is null)
        {
            Owner.Destroy();
        }
    }

    private void Apply()
    {
        if (m_Fade is not var (from, to, seconds))
        {
            return;
        }

        float done = seconds > 0 ? Maths.Clamp01(m_Passed / seconds) : 1;
        float shown = float.Lerp(from, to, done);
        m_Group.Alpha = shown;
        Box?.LocalScale = new(float.Lerp(1, SmallestBox, (1 - shown) * (1 - shown)));
        m_Fade = done < 1 ? m_Fade : null;
    }
}
