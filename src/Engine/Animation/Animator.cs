namespace Longball.Engine;

/// <summary>Plays the motions of a <see cref="MotionSet"/> on the human skeleton below its object, one state at a time.</summary>
public sealed class Animator : Component
{
    private readonly Dictionary<string, float> _parameters = [];
    private readonly Dictionary<int, Motion> _overrides = [];
    private readonly BodyPose _pose = new();
    private readonly BodyPose _fadingFrom = new();
    private readonly IKGoals _goals = new();
    private readonly Momentum _momentum = new();
    private readonly bool[] _holding = new bool[2];
    private MotionSet? _set;
    private HumanRig? _rig;
    private Motion? _state;
    private bool _hasPose;
    private float _fadeLength;
    private float _fadeTime;
    private double _age;
    private double _rounds;
    private bool _isPosed;

    /// <summary>Raised before each pose is put on the bones, with the seconds that have passed, to set IK goals.</summary>
    public event Action<IKGoals, float>? IKPass;

    /// <summary>Raised when a state is replaced or restarted, with the name of that state.</summary>
    public event Action<string>? StateLeft;

    /// <summary>Raised when the motion passes a mark, with the name of the mark.</summary>
    public event Action<string>? MarkPassed;

    /// <summary>The asset folder of the motion set.</summary>
    public string Motions { get; set; } = "";

    /// <summary>The state that plays if none has been started.</summary>
    public string DefaultState { get; set; } = "";

    /// <summary>Mirrors every motion that is not tied to one hand.</summary>
    public bool LeftHanded { get; set; }

    /// <summary>How stout the figure is, from 0 to 1. Hands keep clear of the waist, unless both hold a bat.</summary>
    public float Girth { get; set; }

    public float Speed { get; set; } = 1;

    /// <summary>Whether the figure follows smoothly when its object suddenly turns or moves a short way.</summary>
    public bool KeepsMomentum { get; set; }

    /// <summary>The playback position, as a multiple of the state's length. It keeps growing past 1.</summary>
    public float NormalizedTime => (float)_rounds;

    /// <summary>Where the eyes look relative to the head: the sines of the angles to the figure's right and up.</summary>
    public Vector2 Gaze => _rig?.Gaze ?? default;

    public int StateHash => _state is null ? 0 : Hash(_state.Name);

    /// <summary>Whether the current state is mirrored for the left hand.</summary>
    internal bool Mirrors => _state?.Side == BodySide.Left || (_state?.Side is null && LeftHanded);

    public MotionSet Set => _set ??= MotionSet.Load(Motions);

    /// <summary>Hashes a state name (FNV-1a), with the same result in every run.</summary>
    public static int Hash(string name)
    {
        uint hash = 2166136261;
        foreach (char letter in name)
        {
            hash = (hash ^ letter) * 16777619;
        }

        return (int)hash;
    }

    public void Play(string name, float normalizedTime = 0) => CrossFade(Hash(name), 0, normalizedTime);

    public void Play(int hash, float normalizedTime = 0) => CrossFade(hash, 0, normalizedTime);

    public void CrossFade(string name, float seconds, float normalizedTime = 0) => CrossFade(Hash(name), seconds, normalizedTime);

    /// <summary>Starts a state, blending over from the current pose. An unknown state changes nothing.</summary>
    public void CrossFade(int hash, float seconds, float normalizedTime = 0)
    {
        if (Set.Find(hash) is not { } next)
        {
            return;
        }

        _isPosed = false;
        Motion? left = _state;
        _state = next;
        _rounds = normalizedTime;
        _fadingFrom.CopyFrom(_pose);
        _fadeLength = _hasPose ? seconds : 0;
        _fadeTime = 0;
        if (left is not null)
        {
            StateLeft?.Invoke(left.Name);
        }
    }

    /// <summary>
    /// Call it when the object has jumped by this offset, in its own space. The next fade then starts where the figure was.
    /// </summary>
    public void LeavePose(Vector3 offset) => _pose.Move(-offset);

    /// <summary>Shows the pose that a state has after some seconds, and holds it until the next pose or state is set.</summary>
    public void Pose(string name, float seconds)
    {
        if (StateHash != Hash(name))
        {
            Play(name);
        }

        if (_state is not null)
        {
            _rounds = seconds / _overrides.GetValueOrDefault(StateHash, _state).Length;
            _age = seconds;
            Evaluate(0);
            _isPosed = true;
        }
    }

    /// <summary>Lets a state play another motion, with that motion's length.</summary>
    public void Override(string stateName, Motion motion) => _overrides[Hash(stateName)] = motion;

    public float GetFloat(string name) => _parameters.GetValueOrDefault(name);

    public void SetFloat(string name, float value) => _parameters[name] = value;

    public void SetBool(string name, bool value) => _parameters[name] = value ? 1 : 0;

    /// <summary>Keeps a hand closed, whatever the motion.</summary>
    public void SetHolding(BodySide side, bool holds) => _holding[(int)side] = holds;

    /// <summary>Advances by some seconds and poses the bones at once.</summary>
    public void Evaluate(float delta)
    {
        if (_state is null)
        {
            Play(DefaultState);
        }

        if (_state is null)
        {
            return;
        }

        Motion motion = _overrides.GetValueOrDefault(StateHash, _state);
        double before = _rounds * motion.Length;
        _rounds += delta * Speed / motion.Length;
        double now = _rounds * motion.Length;
        _age += delta;
        _fadeTime += delta;

        motion.Sample((float)(motion.Loops ? now % motion.Length : now), this, _pose);
        if (Mirrors)
        {
            _pose.Mirror();
        }

        if (_fadeTime < _fadeLength)
        {
            if (KeepsMomentum)
            {
                _fadingFrom.StandLike(_pose);
            }

            _pose.BlendTo(_fadingFrom, 1 - Maths.SmoothStep(Maths.InverseLerp(0, _fadeLength, _fadeTime)));
        }

        _momentum.Apply(_pose, Transform, delta, KeepsMomentum);
        _hasPose = true;
        _goals.Clear();
        IKPass?.Invoke(_goals, delta);
        _rig ??= new HumanRig(Owner);
        _rig.Apply(_pose, (float)_age, _holding, _goals, Girth);
        RaiseMarks(motion, before, now);
    }

    protected override void Animate()
    {
        if (!_isPosed)
        {
            Evaluate(Clock.Delta);
        }
    }

    private void RaiseMarks(Motion motion, double before, double now)
    {
        double lap = motion.Loops ? Math.Floor(now / motion.Length) * motion.Length : 0;
        foreach ((string name, float time) in motion.Marks)
        {
            double latest = lap > 0 && lap + time > now ? lap + time - motion.Length : lap + time;
            if (before < latest && latest <= now)
            {
                MarkPassed?.Invoke(name);
            }
        }
    }
}
