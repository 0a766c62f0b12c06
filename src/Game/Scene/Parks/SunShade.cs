using SkiaSharp;

namespace Longball.Game.Scene;

/// <summary>The shadow that the stands cast on the field and on each other.</summary>
public sealed class SunShade
{
    // Shaders/Park/Field.glsl assumes the same size in metres and the same corner.
    private const float Metres = 280;
    private const int Pixels = 512;
    private static readonly Vector2 s_corner = new(-140, -90);

    private readonly Vector3 m_Sun;

    // Each corner holds the x and z of its shadow on the ground, then its own height.
    private readonly Vector3[][] m_Triangles;

    public SunShade(ParkPlan plan, Vector3 towardsSun)
    {
        m_Sun = towardsSun;
        m_Triangles =
        [
            .. plan.Sectors
                .SelectMany(sector => sector.Solids.Skip(1).SelectMany(line => sector.Triangles(line.From, line.To)))
                .Select(Flatten)
                .Chunk(3),
        ];
    }

    public bool Covers(Vector3 point)
    {
        const float Clearance = 1.2f;
        Vector3 p = Flatten(point);
        foreach (Vector3[] triangle in m_Triangles)
        {
            Vector3 shares =
                new(Area(p, triangle[1], triangle[2]), Area(triangle[0], p, triangle[2]), Area(triangle[0], triangle[1], p));
            shares /= Vector3.Sum(shares);
            if (shares is { X: >= 0, Y: >= 0, Z: >= 0 }
                && Vector3.Dot(shares, new Vector3(triangle[0].Z, triangle[1].Z, triangle[2].Z)) > p.Z + Clearance)
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>Paints a map of the field from above: white in the sun, dark in the shade.</summary>
    public Texture PaintField() => Texture.Paint(Pixels, Pixels, canvas =>
    {
        canvas.Clear(SKColors.White);
        using var pen = new Pen(canvas);
        pen.Blurred(1.2f, () =>
        {
            canvas.Scale(Pixels / Metres);
            canvas.Translate(-s_corner.X, -s_corner.Y);
            foreach (Vector3[] triangle in m_Triangles)
            {
                Vector2[] corners = Array.ConvertAll(triangle, corner => corner.AsVector2());
                pen.Polygon(Color.White * 0.14f, corners);
                pen.Line(Color.White * 0.14f, 0.8f, [.. corners, corners[0]]);
            }
        });
    });

    private static float Area(Vector3 a, Vector3 b, Vector3 c) => (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);

    private Vector3 Flatten(Vector3 point) =>
        new(point.X - m_Sun.X * point.Y / m_Sun.Y, point.Z - m_Sun.Z * point.Y / m_Sun.Y, point.Y);
}
