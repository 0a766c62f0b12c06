namespace Longball.Game.Scene;

/// <summary>How a clip is to be played; times are in seconds.</summary>
public readonly record struct Playing(float Fade = 0, bool Loop = false, float Delay = 0, int Take = -1, float Pitch = 1);

/// <summary>One channel of the sound manager: a voice, its volume, and the clip that waits for the present one to fade.</summary>
public sealed class SoundClip(SOUND_TYPE type)
{
    private readonly Voice m_SSource = new();
    private (AudioClip Clip, Playing How)? m_Next;

    /// <summary>An effect channel takes the type of the sound it plays.</summary>
    public SOUND_TYPE SOUND_TYPE { get; set; } = type;

    public float Volume { get; set; } = 1;

    public bool IsPlaying => m_SSource.IsPlaying || m_Next is not null;

    public void Play(AudioClip clip, Playing how, bool afterFadeOut)
    {
        Stop(afterFadeOut ? how.Fade : 0);
        m_Next = (clip, how);
        Update(0, 1);
    }

    public void Stop(float fFOTime)
    {
        m_Next = null;
        m_SSource.Stop(fFOTime);
    }

    public void SetPaused(bool paused) => m_SSource.SetPaused(paused);

    public void Update(float seconds, float gain)
    {
        m_SSource.Volume = Volume * gain;
        m_SSource.Update(seconds);
        if (m_SSource.Clip is null && m_Next is var (clip, how))
        {
            m_Next = null;
            m_SSource.Play(clip, how.Fade, how.Loop, how.Delay, how.Take, how.Pitch);
        }
    }
}
