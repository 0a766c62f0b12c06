namespace Longball.Engine;

/// <summary>A width for each side of a rectangle: padding, borders, overhang.</summary>
public readonly record struct Edges(float Left, float Top, float Right, float Bottom)
{
    public float Horizontal => Left + Right;

    public float Vertical => Top + Bottom;

    public static Edges operator *(Edges edges, float factor)
        => new(edges.Left * factor, edges.Top * factor, edges.Right * factor, edges.Bottom * factor);

    /// <summary>Reads "all", "horizontal,vertical" or "left,top,right,bottom".</summary>
    public static Edges Parse(string text)
    {
        return Fmt.Floats(text) switch
        {
            [float all] => new Edges(all, all, all, all),
            [float sides, float ends] => new Edges(sides, ends, sides, ends),
            [float left, float top, float right, float bottom] => new Edges(left, top, right, bottom),
            _ => throw new FormatException($"'{text}' is not one, two or four numbers"),
        };
    }
}
