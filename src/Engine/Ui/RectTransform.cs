namespace Longball.Engine;

/// <summary>
/// The rectangle of an interface node, placed relative to two anchors in its parent's rectangle. y points up; anchors and pivot
/// are fractions from the lower left corner. By default the node fills its parent.
/// </summary>
public sealed partial class RectTransform : Transform
{
    private static readonly Vector2 s_middle = new(0.5f);

    private Vector2 _pivot = s_middle;
    private float _depth;

    public Vector2 AnchorMin { get; set; }

    public Vector2 AnchorMax { get; set; } = Vector2.One;

    /// <summary>The offset from the anchors to the pivot.</summary>
    public Vector2 AnchoredPosition { get; set; }

    /// <summary>The rectangle's size minus the distance between its anchors. If the anchors coincide, this is the size.</summary>
    public Vector2 SizeDelta { get; set; }

    /// <summary>
    /// The point that the node rotates and scales around. Changing it moves the rectangle only if the node is rotated or scaled.
    /// </summary>
    public Vector2 Pivot
    {
        get => _pivot;
        set
        {
            AnchoredPosition += (value - _pivot) * SizeDelta;
            _pivot = value;
        }
    }

    /// <summary>The offset from the lower anchor to the lower left corner.</summary>
    public Vector2 OffsetMin
    {
        get => AnchoredPosition - SizeDelta * _pivot;
        set => SetOffsets(value, OffsetMax);
    }

    /// <summary>The offset from the upper anchor to the upper right corner.</summary>
    public Vector2 OffsetMax
    {
        get => OffsetMin + SizeDelta;
        set => SetOffsets(OffsetMin, value);
    }

    /// <summary>The rectangle in the node's own units, the pivot at the origin.</summary>
    public Area Area => AreaIn(ParentArea);

    public override Vector3 LocalPosition
    {
        get => new(AnchorIn(ParentArea) + AnchoredPosition, _depth);
        set
        {
            AnchoredPosition = new Vector2(value.X, value.Y) - AnchorIn(ParentArea);
            _depth = value.Z;
        }
    }

    /// <summary>Converts the node's own units to those of its canvas. Ignores z, so a z scale of 0 does no harm.</summary>
    public Matrix3x2 ToCanvas
        => Parent is RectTransform parent && Owner.Get<Canvas>() is null
            ? MatrixIn(parent.Area) * parent.ToCanvas
            : Matrix3x2.Identity;

    /// <summary>The world matrix is never kept, since it also changes with the size of the parent.</summary>
    protected override bool KeepsWorldMatrix => false;

    private Area ParentArea => Parent is RectTransform parent ? parent.Area : default;

    /// <summary>Converts a point of the canvas, such as the pointer's, to the node's own units.</summary>
    public Vector2 CanvasToLocal(Vector2 point)
        => Matrix3x2.Invert(ToCanvas, out Matrix3x2 inverse) ? Vector2.Transform(point, inverse) : Vector2.Zero;

    /// <summary>Returns the rectangle in another node's units.</summary>
    public Area AreaSeenFrom(RectTransform other)
        => Matrix3x2.Invert(other.ToCanvas, out Matrix3x2 inverse) ? Area.Transformed(ToCanvas * inverse) : default;

    internal bool Stretches(int axis) => AnchorMin[axis] != AnchorMax[axis];

    internal Area AreaIn(Area parent)
    {
        Vector2 size = parent.Size * (AnchorMax - AnchorMin) + SizeDelta;
        return new Area(-size * _pivot, size - size * _pivot);
    }

    internal Matrix3x2 MatrixIn(Area parent)
    {
        var turn = LocalRotation.IsIdentity ? Matrix4x4.Identity : Matrix4x4.CreateFromQuaternion(LocalRotation);
        Vector3 scale = LocalScale;
        Vector2 position = AnchorIn(parent) + AnchoredPosition;
        return new Matrix3x2(
            turn.M11 * scale.X, turn.M12 * scale.X, turn.M21 * scale.Y, turn.M22 * scale.Y, position.X, position.Y);
    }

    /// <summary>Sets the rectangle's start and length along one axis, in the parent's units. The anchors stay.</summary>
    internal void Place(Area parent, int axis, float start, float length)
    {
        SizeDelta = SizeDelta.WithElement(axis, length - parent.Size[axis] * (AnchorMax[axis] - AnchorMin[axis]));
        AnchoredPosition = AnchoredPosition.WithElement(axis, start + length * _pivot[axis] - AnchorIn(parent)[axis]);
    }

    private Vector2 AnchorIn(Area parent) => parent.Min + parent.Size * (AnchorMin + (AnchorMax - AnchorMin) * _pivot);

    private void SetOffsets(Vector2 min, Vector2 max)
    {
        SizeDelta = max - min;
        AnchoredPosition = min + SizeDelta * _pivot;
    }
}
