namespace Longball.Engine;

/// <summary>
/// A disc or a ring, whole or in part, which can be stretched. It begins at the left and runs counter-clockwise.
/// </summary>
public sealed class P_Ellipse : Graphic
{
    /// <summary>A picture that is drawn once on each segment; null for a plain colour.</summary>
    public Texture? Texture { get; set; }

    /// <summary>Percentage of a full circle.</summary>
    public float FillPercent { get; set; } = 100;

    /// <summary>Draws a disc instead of a ring.</summary>
    public bool Fill { get; set; } = true;

    /// <summary>The ring's thickness, at most half its width.</summary>
    public float Thickness { get; set; } = 5;

    /// <summary>The number of segments in a full circle.</summary>
    public int Segments { get; set; } = 360;

    /// <summary>The horizontal scale.</summary>
    public float Major { get; set; } = 1;

    /// <summary>The vertical scale.</summary>
    public float Minor { get; set; } = 1;

    /// <summary>A further horizontal scale for the inner edge of a ring.</summary>
    public float IMajor { get; set; } = 1;

    internal override void Draw(in Painter painter, Area area)
    {
        AtlasCell cell = Texture is null ? Painter.White : new AtlasCell(Texture.Id, Area.Whole);
        Painter filling = painter with { StraightAlpha = Texture is { Premultiplied: false } };
        Color color = ColorAt(0);
        float feather = 1 / painter.Zoom;
        foreach (Vector2[] corners in SegmentsIn(area))
        {
            filling.Quad(corners, cell, color, color);
            Soften(painter, corners[0], corners[1], color, feather);
            if (!Fill)
            {
                Soften(painter, corners[3], corners[2], color, -feather);
            }
        }
    }

    /// <summary>Corners of each segment: two on the outer edge, two on the inner one.</summary>
    internal IEnumerable<Vector2[]> SegmentsIn(Area area)
    {
        float radius = area.Min.X;
        float hole = Fill ? 0 : radius + Math.Clamp(Thickness, 0, area.Width / 2);
        var outer = new Vector2(radius * Major, radius * Minor);
        var inner = new Vector2(hole * Major * IMajor, hole * Minor);
        int shown = Segments > 0 ? (int)(FillPercent / 100 * Segments) : 0;
        for (int i = 0; i < shown; i++)
        {
            Vector2 from = Direction(i);
            Vector2 to = Direction(i + 1);
            yield return [from * outer, to * outer, to * inner, from * inner];
        }
    }

    /// <summary>Fades an edge out over <paramref name="feather"/> units; a negative number fades inwards.</summary>
    private static void Soften(in Painter painter, Vector2 from, Vector2 to, Color color, float feather) => painter.Quad(
        [from + (Vector2.Normalize(from) * feather), to + (Vector2.Normalize(to) * feather), to, from],
        Painter.White, color with { A = 0 }, color);

    private Vector2 Direction(int segment)
    {
        (float sin, float cos) = MathF.SinCos(MathF.Tau * segment / Segments);
        return new Vector2(cos, sin);
    }
}
