namespace Longball.Game.Scene;

/// <summary>Bends its object's line into an ellipse.</summary>
public sealed class LineCircle : Component
{
    private const float FirstAngle = 20;

    public int segments = 32;
    public float xradius = 1;
    public float yradius = 1;

    /// <summary>Width of the line; if not set, the line keeps its own.</summary>
    [TemplateName("width")]
    public float? fWidth;

    protected override void Started()
    {
        if (Owner.Get<LineRenderer>() is not { } line)
        {
            return;
        }

        line.WorldSpace = false;
        line.StartWidth = fWidth ?? line.StartWidth;
        line.EndWidth = fWidth ?? line.EndWidth;
        line.Points = [.. Enumerable.Range(0, segments + 1).Select(PointAt)];
    }

    private Vector3 PointAt(int i)
    {
        (float sin, float cos) = MathF.SinCos((FirstAngle + i * 360f / segments) * Maths.DegToRad);
        return new Vector3(sin * xradius, cos * yradius, 0);
    }
}

/// <summary>Marks the ground that the object can see: a part of a ring, in the direction that the object faces.</summary>
public sealed class DrawFieldOfView : ShapeRenderer
{
    private const int quality = 70;

    /// <summary>Half of the viewing angle, in degrees.</summary>
    [TemplateName("angle")]
    public float angle_fov = 180;

    [TemplateName("nearest")]
    public float dist_min = 5;

    [TemplateName("farthest")]
    public float dist_max = 15;

    protected override void Build(MeshBuilder builder, View view)
    {
        float first = Transform.EulerAngles.Y - angle_fov;
        for (int i = 0; i <= quality; i++)
        {
            (float sin, float cos) = MathF.SinCos((first + i * 2 * angle_fov / quality) * Maths.DegToRad);
            var way = new Vector3(sin, 0, cos);
            int near = builder.Add(Transform.Position + way * dist_min, Vector3.UnitY, new Vector2((float)i / quality, 0));
            int far = builder.Add(Transform.Position + way * dist_max, Vector3.UnitY, new Vector2((float)i / quality, 1));
            if (i > 0)
            {
                builder.Join(near - 2, far - 2, far, near);
            }
        }
    }
}
