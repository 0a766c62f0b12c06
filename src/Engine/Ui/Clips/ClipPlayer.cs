using System.Reflection;

namespace Longball.Engine;

/// <summary>Plays the keyframe animations of a template's nodes, one clip at a time.</summary>
public sealed class ClipPlayer : Component
{
    private readonly Dictionary<string, int> _parameters = [];
    private readonly Dictionary<Transform, Vector3> _displacements = [];
    private Clip? _clip;
    private double _time;
    private double _eventsFrom;
    private int _playCount;

    /// <summary>Raised when a clip reaches an event that calls no method, with the name of the event.</summary>
    public event Action<string>? Raised;

    public List<Clip> Clips { get; } = [];

    /// <summary>The clip that plays when the node is shown, unless a nonzero parameter selects another.</summary>
    [TemplateName("start")]
    public string? StartClip { get; set; }

    /// <summary>Whether the clips follow slow motion and pauses of the game.</summary>
    public bool Scaled { get; set; }

    /// <summary>The playback speed. At 0 a clip stands still.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>The name of the clip that is playing or has ended last; empty when stopped.</summary>
    public string Current => _clip?.Name ?? "";

    /// <summary>The position in the clip, as a multiple of its length. It keeps growing past 1.</summary>
    public float NormalizedTime => _clip is null ? 0 : (float)(_time / _clip.Length);

    public bool IsPlaying => IsRunning && _clip is not null && (_clip.Loop || _time < _clip.Length);

    public Clip? Find(string name)
    {
        foreach (Clip clip in Clips)
        {
            if (clip.Name == name)
            {
                return clip;
            }
        }

        return null;
    }

    /// <summary>Starts or restarts a clip and shows its pose at once. An unknown name changes nothing.</summary>
    public void Play(string name, float normalizedTime = 0) => Begin(Find(name), normalizedTime);

    /// <summary>Stops, and leaves the nodes as they are.</summary>
    public void Stop() => _clip = null;

    /// <summary>Stops, and moves the nodes back by as much as the clips have moved them.</summary>
    public void Rewind()
    {
        Stop();
        foreach ((Transform transform, Vector3 way) in _displacements)
        {
            transform.LocalPosition -= way;
        }

        _displacements.Clear();
    }

    public void SetBool(string parameter, bool value) => SetInteger(parameter, value ? 1 : 0);

    /// <summary>
    /// Sets a parameter. If its value changes while the node is shown, starts the first clip whose condition the new value meets.
    /// </summary>
    public void SetInteger(string parameter, int value)
    {
        bool changed = _parameters.GetValueOrDefault(parameter) != value;
        _parameters[parameter] = value;
        if (changed && IsRunning)
        {
            Begin(Waiting(parameter, value));
        }
    }

    /// <summary>Offsets a node from its own position. The offset replaces that of the last call.</summary>
    internal void Displace(Transform transform, Vector3 way)
    {
        transform.LocalPosition += way - _displacements.GetValueOrDefault(transform);
        _displacements[transform] = way;
    }

    protected override void Shown()
    {
        foreach (Clip clip in Clips)
        {
            if (clip.When is { Value: not 0 } when && _parameters.GetValueOrDefault(when.Parameter) == when.Value)
            {
                Begin(clip);
                return;
            }
        }

        Begin(Find(StartClip ?? ""));
    }

    protected override void Animate()
    {
        bool playing = IsPlaying;

        _time += (Scaled ? Clock.Delta : Clock.ClipDelta) * Speed;
        if (!playing || Speed == 0)
        {
            return;
        }

        Clip clip = _clip!;
        int playCount = _playCount;
        Pose(clip);
        RaiseEvents(clip, playCount);
        if (playCount == _playCount && !clip.Loop && _time >= clip.Length && clip.Next is not null)
        {
            Play(clip.Next);
        }
    }

    private Clip? Waiting(string parameter, int value)
    {
        foreach (Clip clip in Clips)
        {
            if (clip.When is { } when && when.Parameter == parameter && when.Value == value)
            {
                return clip;
            }
        }

        return null;
    }

    private void Begin(Clip? clip, float normalizedTime = 0)
    {
        if (clip is not null)
        {
            _clip = clip;
            _time = _eventsFrom = normalizedTime * clip.Length;
            _playCount++;
            Pose(clip);
        }
    }

    private void Pose(Clip clip)
    {
        var time = (float)(clip.Loop ? _time % clip.Length : _time);
        foreach (Track track in clip.Tracks)
        {
            track.Apply(this, time);
        }
    }

    private void RaiseEvents(Clip clip, int playCount)
    {
        double from = _eventsFrom;
        double to = _time;
        _eventsFrom = Math.BitIncrement(to);
        foreach (ClipEvent moment in clip.Events)
        {
            double round = clip.Loop ? Math.Max(0, Math.Ceiling((from - moment.At) / clip.Length)) : 0;
            double due = moment.At + round * clip.Length;

            // A listener may have started another clip.
            if (due >= from && due <= to && playCount == _playCount)
            {
                Raise(moment);
            }
        }
    }

    private void Raise(ClipEvent moment)
    {
        if (moment.Call is null)
        {
            Raised?.Invoke(moment.Name);
            return;
        }

        foreach (Component component in Owner.Components)
        {
            Type type = component.GetType();
            if ((type.GetMethod(moment.Call, []) ?? type.GetMethod(moment.Call, [typeof(string)])) is MethodInfo method)
            {
                method.Invoke(component, method.GetParameters().Length == 0 ? null : [moment.Name]);
                return;
            }
        }

        Log.Error($"No component of {Owner.Path} has a method {moment.Call}");
    }
}
