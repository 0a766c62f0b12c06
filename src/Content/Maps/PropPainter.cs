using SkiaSharp;

namespace Longball.Content.Maps;

/// <summary>Paints props as seen from above and in front, lit from the left.</summary>
internal sealed class PropPainter(SKCanvas canvas, MapPlan plan)
{
    /// <summary>Factor by which the slanted view shortens heights.</summary>
    public const float Upright = 0.84f;

    private const float Depth = 0.55f;

    private static readonly Vector3 s_toEye = new(0, Depth, -Upright);
    private static readonly Vector3 s_toSun = Vector3.Normalize(new(-0.62f, 0.68f, -0.4f));

    public void Shadow(Placement it, Color color)
    {
        Vector2 Cast(Vector3 point) => Seen(it, Turned(it, point) is var p ? new(p.X + p.Y * 0.55f, 0, p.Z + p.Y * 0.12f) : p);
        float width = it.Prop.Parts[0].Size.X * it.Scale;
        canvas.Oval(it.Foot + new Vector2(0.15f, -0.04f) * width, new Vector2(1, Depth) * width * 0.58f, color);
        foreach (PropPart part in it.Prop.Parts)
        {
            if (part.Faces.Length == 0)
            {
                canvas.Oval(Cast(part.Centre), new Vector2(1.1f, Depth) * part.Size.X * it.Scale / 2, color);
            }

            foreach (Vector3[] face in part.Faces)
            {
                canvas.Polygon(face.Select(Cast), color);
            }
        }
    }

    public void Paint(Placement it)
    {
        foreach (PropPart part in it.Prop.Parts)
        {
            // Steps through each palette at a different rate, so that walls and roofs occur in all combinations.
            Color color = plan.ColorOf(part, it.Variant / part.Color[0] + it.Variant);
            Vector2 centre = Seen(it, Turned(it, part.Centre));
            if (part.Faces.Length == 0)
            {
                Ball(centre, part.Size.AsVector2() * it.Scale / 2, color, part.Shines);
            }

            foreach (Vector3[] face in part.Faces)
            {
                Face(it, part, face, color);
            }

            if (part.Shines)
            {
                float reach = (part.Shape == PartShape.Light ? part.Size.X * 2 + 18 : part.Size.X * 0.5f + 16) * it.Scale;
                canvas.Haze(centre, new(reach), color.Faint(part.Shape == PartShape.Light ? 0.5f : 0.2f), SKBlendMode.Screen);
            }
        }
    }

    private static Vector3 Turned(Placement it, Vector3 point) => Maths.Euler(0, it.Turn, 0).Rotate(point);

    private static Vector2 Seen(Placement it, Vector3 point) =>
        it.Foot + new Vector2(point.X, -point.Y * Upright - point.Z * Depth) * it.Scale;

    private Color Lit(Color color, float sun) => color * Color.Lerp(plan["shade"], plan["sun"] * 1.12f, sun);

    private void Face(Placement it, PropPart part, Vector3[] face, Color color)
    {
        Vector3 middle = face.Aggregate(Vector3.Add) / face.Length;
        Vector3 normal = Vector3.Cross(face[0] - middle, face[1] - middle).Normalized();
        normal = Turned(it, Vector3.Dot(normal, middle - part.Centre) < 0 ? -normal : normal);
        if (Vector3.Dot(normal, s_toEye) > 0)
        {
            Color seen = part.Shines ? color : Lit(color, Maths.Clamp01(0.3f + 0.78f * Vector3.Dot(normal, s_toSun)));
            canvas.Polygon(face.Select(corner => Seen(it, Turned(it, corner))), seen);
        }
    }

    private void Ball(Vector2 centre, Vector2 radii, Color color, bool shines)
    {
        SKColor[] tones = shines
            ? [Color.White.Ink(), color.Ink(), color.Ink()]
            : [Color.Lerp(Lit(color, 1), plan["sun"], 0.2f).Ink(), Lit(color, 0.72f).Ink(), Lit(color, 0).Ink()];
        Vector2 brightest = centre - radii * new Vector2(0.35f, 0.45f);
        using var shader =
            SKShader.CreateRadialGradient(new(brightest.X, brightest.Y), radii.X * 1.5f, tones, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, IsAntialias = true };
        canvas.DrawOval(centre.X, centre.Y, radii.X, radii.Y, paint);
    }
}
