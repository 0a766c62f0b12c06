namespace Longball.Game.Ui;

/// <summary>Moves any object.</summary>
public sealed class VGUITweenPosition() : VGUIVectorTween(Vector3.Zero)
{
    public bool worldSpace;

    public override Vector3 value
    {
        get => worldSpace ? Transform.Position : Transform.LocalPosition;
        set => Transform.LocalPosition = worldSpace ? Transform.Parent?.InverseTransformPoint(value) ?? value : value;
    }

    public static VGUITweenPosition Begin(SceneObject go, float duration, Vector3 position, bool worldSpace = false)
        => BeginTowards<VGUITweenPosition>(go, duration, position, tween => tween.worldSpace = worldSpace);
}

/// <summary>Moves a rectangle's anchored position. The z value is ignored.</summary>
public sealed class VGUITweenRTPosition() : VGUIVectorTween(Vector3.Zero)
{
    public override Vector3 value
    {
        get => new(Rect.AnchoredPosition, 0);
        set => Rect.AnchoredPosition = value.AsVector2();
    }

    public static VGUITweenRTPosition Begin(SceneObject go, float duration, Vector3 position)
        => BeginTowards<VGUITweenRTPosition>(go, duration, position);
}

/// <summary>Scales a rectangle in x and y, and sets its z scale to 0.</summary>
public sealed class VGUITweenRTScale() : VGUITween<Vector2>(Vector2.One, Vector2.One)
{
    public override Vector2 value
    {
        get => Transform.LocalScale.AsVector2();
        set => Transform.LocalScale = new Vector3(value, 0);
    }

    public static VGUITweenRTScale Begin(SceneObject go, float duration, Vector2 scale)
        => BeginTowards<VGUITweenRTScale>(go, duration, scale);

    protected override void OnUpdate(float factor, bool isFinished) => value = Vector2.Lerp(from, to, factor);
}
