namespace Longball.Game.Scene;

/// <summary>
/// Plays a sound whenever its object is shown; a loop ends when the object is hidden. Music is the screens' business: it never
/// comes and goes with an object.
/// </summary>
public sealed class SoundUnit : Component
{
    [TemplateName("type")]
    public SOUND_TYPE m_SoundType;

    [TemplateName("clip")]
    public AUDIO_CLIP m_Clip = AUDIO_CLIP.eSC_NONE;

    [TemplateName("loop")]
    public bool m_Loop;

    [TemplateName("fade")]
    public float m_Fade;

    protected override void Shown()
    {
        if (m_SoundType != SOUND_TYPE.eST_BGM)
        {
            SoundManager.Instance.Play(m_SoundType, m_Clip, m_Fade, m_Loop);
        }
    }

    protected override void Hidden()
    {
        if (m_Loop && m_SoundType != SOUND_TYPE.eST_BGM)
        {
            SoundManager.Instance.Stop(m_SoundType);
        }
    }
}
