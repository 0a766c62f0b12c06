/*
 * Concrete tweens that differ in what their value property reads and writes: opacity, colour,
 * scale, rotation or just a stored number. Begin passes the object, the duration and the end value
 * to the base class, which drives the change through that property. Without a text or picture, the
 * fading and recolouring tweens read a fixed default and their writes do nothing.
 */
namespace Longball.Game.Ui;

/// <summary>Fades the object's text or picture.</summary>
public sealed class VGUITweenAlpha : VGUINumberTween
{
    public override float value
    {
        get => Target?.Alpha ?? 1;
        set => Target?.Alpha = value;
    }

    /// <summary>
    /// Text wins over another graphic on the same object. Only a found graphic is cached, so a
    /// missing one is searched for again at the next access.
    /// </summary>
    private Graphic? Target => field ??= Owner.Get<Text>() ?? Owner.Get<Graphic>();

    /// <summary>
    /// Only the alpha of the colour counts; its red, green and blue are ignored.
    /// </summary>
    public static VGUITweenAlpha Begin(SceneObject go, float duration, Color color)
        => BeginTowards<VGUITweenAlpha>(go, duration, color.A);
}

/// <summary>Recolours the object's text or picture.</summary>
public sealed class VGUITweenColor() : VGUITween<Color>(Color.White, Color.White)
{
    public override Color value
    {
        get => Target?.Color ?? Color.Black;
        set => Target?.Color = value;
    }

    private Graphic? Target => field ??= Owner.Get<Text>() ?? Owner.Get<Graphic>();

    public static VGUITweenColor Begin(SceneObject go, float duration, Color color)
        => BeginTowards<VGUITweenColor>(go, duration, color);

    /// <summary>
    /// Clamping cuts off an overshoot: a factor of 1.2 counts as 1 and gives exactly the end
    /// colour.
    /// </summary>
    protected override void OnUpdate(float factor, bool isFinished) => value = Color.Lerp(from, to, Maths.Clamp01(factor));
}

/// <summary>Changes only a number of its own, to serve as a timer that reports its end.</summary>
public sealed class VGUITweenEventActive : VGUINumberTween
{
    public override float value { get; set; }

    public float cValue => value;

    public static VGUITweenEventActive Begin(SceneObject go, float duration, Color color)
        => BeginTowards<VGUITweenEventActive>(go, duration, color.A);
}

/// <summary>Scales any object.</summary>
public sealed class VGUITweenScale() : VGUIVectorTween(Vector3.One)
{
    public override Vector3 value
    {
        get => Transform.LocalScale;
        set => Transform.LocalScale = value;
    }

    public static VGUITweenScale Begin(SceneObject go, float duration, Vector3 scale)
        => BeginTowards<VGUITweenScale>(go, duration, scale);
}

/// <summary>Turns a rectangle, in degrees about each axis.</summary>
public sealed class VGUITweenRTRotation() : VGUIVectorTween(Vector3.One)
{
    public override Vector3 value
    {
        get => Transform.LocalEulerAngles;
        set => Transform.LocalEulerAngles = value;
    }

    public static VGUITweenRTRotation Begin(SceneObject go, float duration, Vector3 angles)
        => BeginTowards<VGUITweenRTRotation>(go, duration, angles);
}
