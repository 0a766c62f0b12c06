namespace Longball.Engine;

/// <summary>Bends the label of its node: the upper half up along one curve, the lower half down along another.</summary>
public sealed class P_MultiCurveText : UiComponent
{
    /// <summary>
    /// How far letters move, before the multiplier is applied. Time 0 is the node's left side, time 1 its right side.
    /// </summary>
    public NumberCurve UpCurve { get; set; } = new("0: 0; 1: 10");

    /// <inheritdoc cref="UpCurve"/>
    public NumberCurve DownCurve { get; set; } = new("0: 0; 1: 10");

    public float UpCurveMultiplier { get; set; }

    public float DownCurveMultiplier { get; set; }

    internal Vector2 Bend(Vector2 point)
    {
        Area label = Rect.Area;
        float share = Maths.InverseLerp(label.Min.X, label.Max.X, point.X);
        float rise = point.Y > label.Center.Y
            ? UpCurve.At(share).X * UpCurveMultiplier
            : -DownCurve.At(share).X * DownCurveMultiplier;
        return point with { Y = point.Y + rise };
    }

    protected override void Shown() => Owner.Get<Text>()?.Warp = Bend;

    protected override void Hidden() => Owner.Get<Text>()?.Warp = null;
}
