namespace Longball.Engine;

/// <summary>A band through a list of points, which always faces the camera. A texture's u runs along it.</summary>
public sealed class LineRenderer : ShapeRenderer
{
    public List<Vector3> Points { get; set; } = [];

    /// <summary>If off, the points move with the object.</summary>
    public bool WorldSpace { get; set; } = true;

    public float StartWidth { get; set; } = 0.02f;

    public float EndWidth { get; set; } = 0.02f;

    public Color StartColor { get; set; } = Color.White;

    public Color EndColor { get; set; } = Color.White;

    protected override void Build(MeshBuilder builder, View view)
    {
        Matrix4x4 toWorld = WorldSpace ? Matrix4x4.Identity : Transform.LocalToWorld;
        int last = Points.Count - 1;
        for (int i = 0; last > 0 && i <= last; i++)
        {
            float along = (float)i / last;
            Vector3 heading = Vector3.TransformNormal(Points[Math.Min(i + 1, last)] - Points[Math.Max(i - 1, 0)], toWorld);
            builder.Color = Color.Lerp(StartColor, EndColor, along);
            AddBandPoint(
                builder, view, Vector3.Transform(Points[i], toWorld), heading, float.Lerp(StartWidth, EndWidth, along), along);
        }
    }
}
