namespace Longball.Game.Scene;

/// <summary>Plays a sound whenever its object is shown; a loop ends when the object is hidden.</summary>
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

    protected override void Shown() => SoundManager.Instance.Play(m_SoundType, m_Clip, m_Fade, m_Loop);

    protected override void Hidden()
    {
        if (m_Loop)
        {
            SoundManager.Instance.Stop(m_SoundType);
        }
    }
}
