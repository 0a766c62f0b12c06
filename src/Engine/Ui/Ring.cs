namespace Longball.Engine;

/// <summary>A circle as wide as its node, whose line keeps its thickness at every size.</summary>
public sealed class Ring : Graphic
{
    private const int Sides = 64;

    public float Thickness { get; set; } = 4;

    /// <summary>The number of short dashes, evenly spaced from the top of the circle: 1, 2, 4 or 8. 0 for a full line.</summary>
    public int Dashes { get; set; }

    internal override void Draw(in Painter painter, Area area)
    {
        const int DashLength = 4;
        float feather = 1 / painter.Zoom;
        float outer = (area.Width + Thickness - feather) / 2;
        float inner = (area.Width - Thickness + feather) / 2;
        float half = (outer + feather) * MathF.Tan(MathF.PI / Sides);
        Color clear = Color with { A = 0 };
        for (int side = 0; side < Sides; side++)
        {
            if (Dashes > 0 && (side + DashLength / 2) % (Sides / Dashes) >= DashLength)
            {
                continue;
            }

            Painter turned = painter.Moved(
                Matrix3x2.CreateRotation(MathF.Tau * (side + 0.5f) / Sides) * Matrix3x2.CreateTranslation(area.Center));
            turned.Quad(Band(half, outer, outer + feather), Painter.White, clear, Color);
            turned.Quad(Band(half, inner, outer), Painter.White, Color, Color);
            turned.Quad(Band(half, inner - feather, inner), Painter.White, Color, clear);
        }
    }

    private static Area Band(float halfWidth, float from, float to) =>
        new(new Vector2(-halfWidth, from), new Vector2(halfWidth, to));
}
