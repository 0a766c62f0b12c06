namespace Longball.Engine;

/// <summary>
/// Extends sides of its node to the edge of the canvas, for scrims, backdrops, bars and ribbons inside a column.
/// </summary>
public sealed class Bleed : UiComponent, ILayoutSelf
{
    [Flags]
    public enum Side
    {
        Left = 1,
        Right = 2,
        Top = 4,
        Bottom = 8,
        Horizontal = Left | Right,
        All = Left | Right | Top | Bottom,
    }

    public Side Sides { get; set; } = Side.All;

    /// <summary>How far each side may extend beyond the parent.</summary>
    public float Reach { get; set; } = float.PositiveInfinity;

    public void LayOut()
    {
        if (Transform.Parent is not RectTransform parent || Canvas.Of(Owner) is not { } canvas)
        {
            return;
        }

        Area edge = canvas.Rect.AreaSeenFrom(parent);
        if (edge.IsEmpty)
        {
            return;
        }

        Area room = parent.Area;
        float left = Reaches(Side.Left) ? MathF.Max(edge.Min.X, room.Min.X - Reach) : room.Min.X + Rect.MarginLeft;
        float right = Reaches(Side.Right) ? MathF.Min(edge.Max.X, room.Max.X + Reach) : room.Max.X - Rect.MarginRight;
        float bottom = Reaches(Side.Bottom) ? MathF.Max(edge.Min.Y, room.Min.Y - Reach) : room.Min.Y + Rect.MarginBottom;
        float top = Reaches(Side.Top) ? MathF.Min(edge.Max.Y, room.Max.Y + Reach) : room.Max.Y - Rect.MarginTop;
        Rect.Place(room, 0, left, right - left);
        Rect.Place(room, 1, bottom, top - bottom);
    }

    private bool Reaches(Side side) => (Sides & side) != 0;
}
