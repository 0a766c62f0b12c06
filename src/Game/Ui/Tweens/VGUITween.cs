namespace Longball.Game.Ui;

/// <summary>A tween of one value of its object.</summary>
public abstract class VGUITween<T>(T start, T end) : VGUITweener
{
    public T from = start;
    public T to = end;

    public abstract T value { get; set; }

    protected RectTransform Rect => (RectTransform)Transform;

    public void SetStartToCurrentValue() => from = value;

    public void SetEndToCurrentValue() => to = value;

    public void SetCurrentValueToStart() => value = from;

    public void SetCurrentValueToEnd() => value = to;

    /// <summary>Tweens from the current value to <paramref name="target"/>, or sets it at once if the duration is 0.</summary>
    protected static TTween BeginTowards<TTween>(SceneObject go, float duration, T target, Action<TTween>? prepare = null)
        where TTween : VGUITween<T>, new()
    {
        TTween tween = Begin<TTween>(go, duration);
        prepare?.Invoke(tween);
        tween.from = tween.value;
        tween.to = target;
        if (duration <= 0)
        {
            tween.Sample(1, true);
            tween.Enabled = false;
        }

        return tween;
    }
}

/// <summary>A tween of a number that never overshoots, by default from 0 to 1.</summary>
public abstract class VGUINumberTween() : VGUITween<float>(0, 1)
{
    protected override void OnUpdate(float factor, bool isFinished) => value = Maths.Lerp(from, to, factor);
}

/// <summary>A tween of a vector. With a curve, the value can overshoot its start and end.</summary>
public abstract class VGUIVectorTween(Vector3 start) : VGUITween<Vector3>(start, start)
{
    protected override void OnUpdate(float factor, bool isFinished) => value = Vector3.Lerp(from, to, factor);
}
