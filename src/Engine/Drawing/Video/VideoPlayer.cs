namespace Longball.Engine;

/// <summary>Plays a clip in real time onto <see cref="Target"/>, which <see cref="Screen"/> shows.</summary>
public sealed class VideoPlayer : Component
{
    private readonly Voice _sound = new();
    private readonly List<Texture> _pictures = [];
    private bool _preparing;
    private float _time;
    private int _shown = -1;

    public VideoClip? Clip
    {
        get;
        set
        {
            Stop();
            field = value;
            _pictures.Clear();
            _preparing = false;
        }
    }

    public bool Loop { get; set; }

    /// <summary>Starts the clip as soon as it is prepared.</summary>
    public bool AutoPlay { get; set; }

    /// <summary>The image that shows the video. Unless set, it is the one on this node.</summary>
    public RawImage? Screen
    {
        get => field ??= Owner.Get<RawImage>();
        set;
    }

    /// <summary>Shows the current picture. Null until a clip has been prepared.</summary>
    public Texture? Target { get; private set; }

    public bool IsPrepared => Clip is { Count: > 0 } clip && _pictures.Count == clip.Count;

    public bool IsPlaying { get; private set; }

    /// <summary>Starts to load the clip's pictures, one per game frame.</summary>
    public void Prepare() => _preparing = Clip is not null;

    /// <summary>Starts a prepared clip, or continues it after a pause.</summary>
    public void Play()
    {
        if (IsPrepared && !IsPlaying)
        {
            IsPlaying = true;
            ResumeSound();
        }
    }

    public void Pause()
    {
        IsPlaying = false;
        _sound.SetPaused(true);
    }

    /// <summary>Stops and goes back to the beginning, but keeps showing the current picture.</summary>
    public void Stop()
    {
        IsPlaying = false;
        _time = 0;
        _sound.Stop();
    }

    protected override void Update()
    {
        _sound.Update(Clock.RealDelta);
        if (_preparing)
        {
            ReadPicture();
        }
        else if (IsPlaying)
        {
            _time += Clock.RealDelta;
            Show((int)(_time * Clip!.Rate));
        }
    }

    protected override void Hidden() => Pause();

    private void ResumeSound()
    {
        if (_sound.Clip is not null)
        {
            _sound.SetPaused(false);
        }
        else if (Clip!.Sound is { } sound)
        {
            _sound.Play(sound, loop: Loop);
        }
    }

    private void ReadPicture()
    {
        if (_pictures.Count < Clip!.Count && Clip.PictureAt(_pictures.Count) is { } picture)
        {
            _pictures.Add(picture);
            return;
        }

        _preparing = false;
        if (IsPrepared)
        {
            Target = new Texture(_pictures[0].Width, _pictures[0].Height);
            Screen?.Texture = Target;
            _shown = -1;
            Show(0);
            if (AutoPlay)
            {
                Play();
            }
        }
    }

    private void Show(int index)
    {
        if (index >= _pictures.Count)
        {
            _time = Loop ? _time % Clip!.Seconds : 0;
            IsPlaying = Loop;
            index = Loop ? (int)(_time * Clip!.Rate) : _pictures.Count - 1;
        }

        if (index != _shown)
        {
            _shown = index;
            _pictures[index].Pixels.CopyTo(Target!.Pixels, 0);
            Target.Apply();
        }
    }
}
