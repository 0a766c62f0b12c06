namespace Longball.Game.Scene;

/// <summary>
/// Plays a sound whenever its object is shown. When the object is hidden, an effect plays to its end, unless it loops or has type
/// EFX_2 or EFX_3; all other sounds stop. Music is ignored, since the screens control it.
/// </summary>
public sealed class SoundUnit : Component
{
    [TemplateName("type")]
    public SOUND_TYPE m_SoundType;

    [TemplateName("clip")]
    public AUDIO_CLIP m_Clip = AUDIO_CLIP.eSC_NONE;

    /// <summary>Name of the clip, used if <see cref="m_Clip"/> is not set.</summary>
    [TemplateName("clipName")]
    public string m_clipName = "";

    [TemplateName("loop")]
    public bool m_Loop;

    [TemplateName("fade")]
    public float m_Fade;

    [TemplateName("volume")]
    public float m_fVolume = 1;

    protected override void Shown()
    {
        AUDIO_CLIP clip = m_Clip == AUDIO_CLIP.eSC_NONE ? AudioCache.IdOf(m_clipName) : m_Clip;
        if (m_SoundType != SOUND_TYPE.eST_BGM)
        {
            SoundManager.Instance.Play(m_SoundType, clip, m_Fade, m_Loop, volume: m_fVolume);
        }
    }

    protected override void Hidden()
    {
        bool ringsOut = !m_Loop && m_SoundType
            is SOUND_TYPE.eST_EFX or SOUND_TYPE.eST_EFX_SPECIAL or SOUND_TYPE.eST_EFX_CALL or SOUND_TYPE.eST_EFX_LAST;
        if (!ringsOut && m_SoundType != SOUND_TYPE.eST_BGM)
        {
            SoundManager.Instance.Stop(m_SoundType);
        }
    }
}
