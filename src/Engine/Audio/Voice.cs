using Raylib_cs;

namespace Longball.Engine;

/// <summary>Plays one clip at a time, with fades. Without a device it keeps the time all the same.</summary>
public sealed class Voice
{
    private Sound? _sound;
    private Music? _music;
    private int _take;
    private bool _loops;
    private float _pitch;
    private float _time;
    private float _fadeRate;

    /// <summary>What is sounding, fading out or waiting for its delay; null when silent.</summary>
    public AudioClip? Clip { get; private set; }

    public float Volume { get; set; } = 1;

    /// <summary>How far the fade has opened, 0 to 1.</summary>
    public float Fade { get; private set; }

    /// <summary>False from the moment it is told to stop, also while it fades out.</summary>
    public bool IsPlaying => Clip is not null && _fadeRate >= 0;

    public bool IsPaused { get; private set; }

    public void Play(AudioClip clip, float fadeIn = 0, bool loop = false, float delay = 0, int take = 0, float pitch = 1)
    {
        Stop();
        Clip = clip;
        _loops = loop;
        _time = -delay;
        _take = Math.Min(take, clip.Takes - 1);
        _pitch = pitch;
        (Fade, _fadeRate) = fadeIn > 0 ? (0, 1 / fadeIn) : (1, 0);
        Update(0);
    }

    public void Stop(float fadeOut = 0)
    {
        if (fadeOut > 0 && !IsPaused && _time >= 0)
        {
            _fadeRate = -1 / fadeOut;
            return;
        }
        LetGo();
        Clip = null;
        IsPaused = false;
    }

    public void SetPaused(bool paused)
    {
        IsPaused = paused && Clip is not null;
        if (_sound is { } sound)
        {
            (paused ? Raylib.PauseSound : (Action<Sound>)Raylib.ResumeSound)(sound);
        }
        if (_music is { } music)
        {
            (paused ? Raylib.PauseMusicStream : (Action<Music>)Raylib.ResumeMusicStream)(music);
        }
    }

    /// <summary>After a pause: plays from the beginning, unless it was just fading out or still waiting for its delay.</summary>
    public void Restart()
    {
        if (IsPaused && IsPlaying && _time >= 0)
        {
            Play(Clip!, fadeIn: 0, _loops, delay: 0, _take, _pitch);
        }
        else
        {
            SetPaused(false);
        }
    }

    /// <summary>Its owner calls this once a frame with the real time that has passed.</summary>
    public void Update(float seconds)
    {
        if (Clip is null || IsPaused)
        {
            return;
        }

        _time += seconds;
        if (_time < 0)
        {
            return;
        }

        Fade = Maths.Clamp01(Fade + _fadeRate * seconds);
        if ((_fadeRate < 0 && Fade == 0) || HasEnded(Clip))
        {
            Stop();
        }
        else if (Audio.IsOpen && _loops)
        {
            Stream(Clip);
        }
        else if (Audio.IsOpen)
        {
            Sample(Clip);
        }
    }

    /// <summary>Hands back what it has of the device. It goes on in silence, and a loop is heard again on the next one.</summary>
    internal void LetGo()
    {
        Audio.Sounding.Remove(this);
        if (_sound is { } sound)
        {
            Clip!.TakeBack(sound);
        }
        if (_music is { } music)
        {
            Raylib.UnloadMusicStream(music);
        }
        _sound = null;
        _music = null;
    }

    /// <summary>The device has the last word: the frame that a sound starts in counts time from before its start.</summary>
    private bool HasEnded(AudioClip clip) =>
        !_loops && _time * _pitch > clip.Seconds && !(Audio.IsOpen && _sound is { } sound && Raylib.IsSoundPlaying(sound));

    private void Stream(AudioClip clip)
    {
        bool starts = _music is null;
        Music music = _music ??= Raylib.LoadMusicStream(clip.FileOf(_take));
        Raylib.SetMusicVolume(music, Volume * Fade);
        if (starts)
        {
            Audio.Sounding.Add(this);
            Raylib.SetMusicPitch(music, _pitch);
            Raylib.PlayMusicStream(music);
        }
        Raylib.UpdateMusicStream(music);
    }

    private void Sample(AudioClip clip)
    {
        bool starts = _sound is null;
        _sound ??= clip.Lend(_take);
        if (_sound is not { } sound)
        {
            return;
        }
        Raylib.SetSoundVolume(sound, Volume * Fade);
        if (starts)
        {
            Audio.Sounding.Add(this);
            Raylib.SetSoundPitch(sound, _pitch);
            Raylib.PlaySound(sound);
        }
    }
}
