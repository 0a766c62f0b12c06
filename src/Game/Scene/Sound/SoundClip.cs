namespace Longball.Game.Scene;

/// <summary>How a clip is to be played; times are in seconds.</summary>
public readonly record struct Playing()
{
    public float Fade { get; init; }

    public bool Loop { get; init; }

    public float Delay { get; init; }

    /// <summary>Index of the recording to play; -1 chooses one at random.</summary>
    public int Take { get; init; } = -1;

    public float Pitch { get; init; } = 1;

    public float Volume { get; init; } = 1;
}

/// <summary>
/// One channel of the sound manager: a voice, and the next clip, which waits until the current one has faded out.
/// </summary>
public sealed class SoundClip(SOUND_TYPE type)
{
    private readonly Voice m_SSource = new();
    private (AudioClip Clip, Playing How)? m_Next;
    private float m_Volume = 1;
    private float m_Gain = 1;

    /// <summary>For an effect channel, the type of the sound that was played last.</summary>
    public SOUND_TYPE SOUND_TYPE { get; set; } = type;

    /// <summary>The last clip passed to <see cref="Play"/>.</summary>
    public AUDIO_CLIP Clip { get; private set; } = AUDIO_CLIP.eSC_NONE;

    /// <summary>The clip's volume after the sound settings and the ducking, but without fades.</summary>
    public float Volume => m_SSource.Volume;

    public bool IsPlaying => m_SSource.IsPlaying || m_Next is not null;

    /// <summary>Whether no clip is playing, fading out, waiting or paused.</summary>
    public bool IsSilent => m_SSource.Clip is null && m_Next is null;

    public void Play(AUDIO_CLIP id, AudioClip clip, Playing how, bool afterFadeOut)
    {
        Clip = id;
        Stop(afterFadeOut ? how.Fade : 0);
        m_Next = (clip, how);
        Update(0, m_Gain);
    }

    public void Stop(float fFOTime)
    {
        m_Next = null;
        m_SSource.Stop(fFOTime);
    }

    public void SetVolume(float fVolume)
    {
        m_Volume = MathF.Min(fVolume, 1);
        m_SSource.Volume = m_Volume * m_Gain;
    }

    public void SetPaused(bool paused) => m_SSource.SetPaused(paused);

    public void Restart() => m_SSource.Restart();

    public void Update(float seconds, float gain)
    {
        m_Gain = gain;
        m_SSource.Volume = m_Volume * gain;
        m_SSource.Update(seconds);
        if (m_SSource.Clip is null && m_Next is var (clip, how))
        {
            m_Next = null;
            m_Volume = how.Volume;
            m_SSource.Volume = m_Volume * gain;
            m_SSource.Play(clip, how.Fade, how.Loop, how.Delay, how.Take, how.Pitch);
        }
    }
}
