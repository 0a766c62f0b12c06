namespace Longball.Engine;

/// <summary>An axis-aligned rectangle.</summary>
public readonly record struct Area(Vector2 Min, Vector2 Max)
{
    public Area(float x, float y, float width, float height)
        : this(new Vector2(x, y), new Vector2(x + width, y + height))
    {
    }

    /// <summary>All of a picture or a window: from 0 to 1 along both sides.</summary>
    public static Area Whole { get; } = new(0, 0, 1, 1);

    public Vector2 Size => Max - Min;

    public Vector2 Center => (Min + Max) / 2;

    public float Width => Max.X - Min.X;

    public float Height => Max.Y - Min.Y;

    public bool IsEmpty => Max.X <= Min.X || Max.Y <= Min.Y;

    public static Area Around(Vector2 center, Vector2 size) => new(center - size / 2, center + size / 2);

    public bool Contains(Vector2 point) => point.X >= Min.X && point.X < Max.X && point.Y >= Min.Y && point.Y < Max.Y;

    public Area Intersect(Area other) => new(Vector2.Max(Min, other.Min), Vector2.Min(Max, other.Max));

    /// <summary>Moves the sides outwards; y points up.</summary>
    public Area Grow(Edges by) => new(Min - new Vector2(by.Left, by.Bottom), Max + new Vector2(by.Right, by.Top));

    /// <summary>The axis-aligned bounds of this rectangle after a transformation.</summary>
    public Area Transformed(in Matrix3x2 matrix)
    {
        Vector2 half = Size / 2;
        var reach = new Vector2(
            MathF.Abs(half.X * matrix.M11) + MathF.Abs(half.Y * matrix.M21),
            MathF.Abs(half.X * matrix.M12) + MathF.Abs(half.Y * matrix.M22));
        return Around(Vector2.Transform(Center, matrix), reach * 2);
    }
}
