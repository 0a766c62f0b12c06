namespace Longball.Game.Ui;

/// <summary>
/// Moves a value from a start to an end over time, once or repeatedly. A tween that runs once disables itself at the end and
/// reports it. Showing its object again does not replay it: call <see cref="PlayFromBeginning"/>.
/// </summary>
public abstract class VGUITweener : Component
{
    public Method method;
    public Style style;
    public bool ignoreTimeScale = true;
    public bool steeperCurves;
    public float delay;
    public float duration = 1;
    public int tweenGroup;

    /// <summary>An extra curve over the times 0 to 1, applied after the easing.</summary>
    public NumberCurve? animationCurve;

    /// <summary>The control event to report at the end.</summary>
    [TemplateName("event")]
    public BTC_TYPE2 eBType;

    public VornBehaviourExt? Handler;

    private List<(Action Callback, bool OneShot)> m_OnFinished = [];
    private List<(Action Callback, bool OneShot)> m_Reporting = [];
    private bool m_Forward = true;
    private double? m_StartTime;

    public enum Method
    {
        Linear,
        EaseIn,
        EaseOut,
        EaseInOut,
        BounceIn,
        BounceOut,
    }

    public enum Style
    {
        Once,
        Loop,
        PingPong,
    }

    public enum Direction
    {
        Reverse = -1,
        Toggle = 0,
        Forward = 1,
    }

    /// <summary>The tween whose end is being reported. Another tween that ends meanwhile reports nothing.</summary>
    public static VGUITweener? current { get; private set; }

    /// <summary>Change of <see cref="tweenFactor"/> per second; negative in reverse.</summary>
    public float amountPerDelta => (duration > 0 ? 1 / duration : 1000) * (int)direction;

    public Direction direction => m_Forward ? Direction.Forward : Direction.Reverse;

    public float tweenFactor
    {
        get;
        set => field = Maths.Clamp01(value);
    }

    /// <summary>Starts a tween that runs once. Reuses the object's tween of this type if its <c>tweenGroup</c> is 0.</summary>
    public static T Begin<T>(SceneObject go, float duration)
        where T : VGUITweener, new()
    {
        T tween = go.Components.ToArray().OfType<T>().FirstOrDefault(other => other.tweenGroup == 0) ?? go.Add<T>();
        tween.m_StartTime = null;
        tween.m_Forward = true;
        tween.duration = duration;
        tween.tweenFactor = 0;
        tween.style = Style.Once;
        tween.animationCurve = null;
        tween.Enabled = true;
        return tween;
    }

    public void PlayForward() => Play(true);

    public void PlayReverse() => Play(false);

    public void Play(bool forward)
    {
        m_Forward = forward;
        Enabled = true;
        Update();
    }

    public void PlayFromBeginning(bool forward = true)
    {
        m_Forward = forward;
        Enabled = true;
        ResetToBeginning();
        Update();
    }

    /// <summary>Goes to the start of the tween or, if it plays in reverse, to its end value.</summary>
    public void ResetToBeginning()
    {
        m_StartTime = null;
        tweenFactor = m_Forward ? 0 : 1;
        Sample(tweenFactor, false);
    }

    public void Toggle()
    {
        m_Forward = tweenFactor <= 0;
        Enabled = true;
    }

    public void SetOnFinished(Action callback, bool oneShot = false)
    {
        m_OnFinished.Clear();
        AddOnFinished(callback, oneShot);
    }

    public void AddOnFinished(Action callback, bool oneShot = false)
    {
        if (!m_OnFinished.Exists(entry => entry.Callback == callback))
        {
            m_OnFinished.Add((callback, oneShot));
        }
    }

    public void RemoveOnFinished(Action callback)
    {
        m_OnFinished.RemoveAll(entry => entry.Callback == callback);
        m_Reporting.RemoveAll(entry => entry.Callback == callback);
    }

    public void Sample(float factor, bool isFinished)
    {
        float eased = Eased(Maths.Clamp01(factor));
        OnUpdate(animationCurve?.At(eased).X ?? eased, isFinished);
    }

    protected abstract void OnUpdate(float factor, bool isFinished);

    protected override void Hidden() => m_StartTime = null;

    protected override void Update()
    {
        double time = ignoreTimeScale ? Clock.ClipTime : Clock.Time;
        m_StartTime ??= time + delay;
        if (time < m_StartTime)
        {
            return;
        }

        float factor = tweenFactor + (ignoreTimeScale ? Clock.ClipDelta : Clock.Delta) * amountPerDelta;
        bool outside = factor is > 1 or < 0;
        if (style == Style.Once && (duration == 0 || outside))
        {
            Finish();
            return;
        }

        if (outside && style == Style.PingPong)
        {
            factor = factor > 1 ? 1 - factor % 1 : -factor % 1;
            m_Forward = !m_Forward;
        }
        else if (outside)
        {
            factor = Maths.Repeat(factor, 1);
        }

        tweenFactor = factor;
        Sample(factor, false);
    }

    private static float Bounce(float v) => v switch
    {
        < 0.363636f => 7.5685f * v * v,
        < 0.727272f => 7.5625f * Square(v - 0.545454f) + 0.75f,
        < 0.90909f => 7.5625f * Square(v - 0.818181f) + 0.9375f,
        _ => 7.5625f * Square(v - 0.9545454f) + 0.984375f,
    };

    private static float Square(float v) => v * v;

    private float Eased(float v)
    {
        float eased = method switch
        {
            Method.EaseIn => 1 - MathF.Sin((1 - v) * MathF.PI / 2),
            Method.EaseOut => MathF.Sin(v * MathF.PI / 2),
            Method.EaseInOut => v - MathF.Sin(v * MathF.Tau) / MathF.Tau,
            Method.BounceIn => Bounce(v),
            Method.BounceOut => 1 - Bounce(1 - v),
            _ => v,
        };
        return (steeperCurves, method) switch
        {
            (true, Method.EaseIn) => Square(eased),
            (true, Method.EaseOut) => 1 - Square(1 - eased),
            (true, Method.EaseInOut) => MathF.CopySign(1 - Square(1 - MathF.Abs(2 * eased - 1)), 2 * eased - 1) / 2 + 0.5f,
            _ => eased,
        };
    }

    private void Finish()
    {
        tweenFactor = m_Forward ? 1 : 0;
        Sample(tweenFactor, true);
        Enabled = false;
        if (current is not null)
        {
            return;
        }

        current = this;
        try
        {
            RunCallbacks();
            if (Handler is not null || eBType != BTC_TYPE2.eBTC_NONE)
            {
                (Handler ?? KOV.TPLAY_MANAGER).OnClick(eBType);
            }
        }
        finally
        {
            current = null;
        }
    }

    private void RunCallbacks()
    {
        // Callbacks may add and remove callbacks.
        m_Reporting = m_OnFinished;
        m_OnFinished = [];
        foreach (var entry in m_Reporting.ToArray().Where(entry => m_Reporting.Contains(entry)))
        {
            entry.Callback();
        }

        m_Reporting.FindAll(entry => !entry.OneShot).ForEach(entry => AddOnFinished(entry.Callback));
        m_Reporting.Clear();
    }
}
