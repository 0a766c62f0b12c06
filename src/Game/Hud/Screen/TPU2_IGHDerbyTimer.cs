namespace Longball.Game.Hud;

/// <summary>
/// Shows the countdown to a batter's first pitch, or to the repetition of an interrupted pitch. Tells the match when each pitch
/// may start.
/// </summary>
public sealed class TPU2_IGHDerbyTimer : TPUIObject
{
    [At("CountIn")] private readonly SceneObject m_CountIn = null!;
    [At("Event")] private readonly SceneObject m_Event = null!;
    private bool m_bCountedIn;

    public bool IsCountingIn => m_CountIn.ActiveSelf;

    public void CountIn()
    {
        if (!m_bCountedIn)
        {
            m_bCountedIn = true;
            SoundManager.Instance.Play(SOUND_TYPE.eST_EFX, AUDIO_CLIP.eff_hr_playball);
            SoundManager.Instance.PlayCommentary(AUDIO_CLIP.eff_call_playball3);
            m_CountIn.SetActive(true);
        }
    }

    /// <summary>Makes the next pitch start with the count-in again.</summary>
    public void ResetStep() => m_bCountedIn = false;

    public void PlayBall() => m_Event.SetActive(true);

    public void Clear()
    {
        m_CountIn.SetActive(false);
        m_Event.SetActive(false);
    }

    protected override void OnBind() => ResetStep();
}
