namespace Longball.Game.Hud;

/// <summary>Which part of an <see cref="AimEllipse3D"/> is scaled.</summary>
public enum AIM_ELLIPSE_TYPE
{
    /// <summary>Scales the ring as a whole, but keeps the thickness of its line.</summary>
    eAET_SAME_TICKNESS,

    /// <summary>Scales only the outer radius, so that the line's thickness changes.</summary>
    eAET_CHANGE_WIDTH,
}

/// <summary>A flat ring or arc in the xy plane of its node. It can be stretched to an ellipse.</summary>
public sealed class AimEllipse3D : ShapeRenderer
{
    public AIM_ELLIPSE_TYPE m_eElliseType;
    public float innerRadius = 1;

    /// <summary>For SAME_TICKNESS, the thickness of the line. For CHANGE_WIDTH, the outer radius.</summary>
    public float width = 0.1f;

    public float xPosition;
    public float yPosition;

    /// <summary>Degrees from the top, clockwise.</summary>
    public float startDegree;
    public float endDegree = 360;

    /// <summary>Number of vertices, half of them on each edge.</summary>
    public int points = 100;

    /// <summary>Stretches the ring along the x axis.</summary>
    public float Major = 1;

    /// <summary>Stretches the ring along the y axis.</summary>
    public float Minor = 1;

    /// <summary>Stretches x of the inner edge, in addition to <see cref="Major"/>.</summary>
    public float iMajor = 1;

    public float fScaleRate = 1;
    public float fScaleTime = 1;

    public Color Color { get; set; } = Color.White;

    /// <summary>Adds the ring to a mesh, in world coordinates.</summary>
    public void AddTo(MeshBuilder builder)
    {
        float scale = fScaleTime * fScaleRate;
        (float inner, float outer) = m_eElliseType == AIM_ELLIPSE_TYPE.eAET_SAME_TICKNESS
            ? (innerRadius * scale, (innerRadius * scale) + width)
            : (innerRadius, width * scale);
        var innerStretch = new Vector2(Major * iMajor, Minor);
        var outerStretch = new Vector2(Major, Minor);

        // The vertices alternate between the two edges, and the angle grows by one step per vertex. At each end of an arc, two
        // vertices share the same angle, one on each edge.
        int count = points + (points % 2);
        float step = (endDegree - startDegree) / (count - 3);
        builder.With(Color);
        int first = AddCorner(builder, startDegree, outer * Vector2.One);
        for (int i = 1; i < count - 1; i++)
        {
            AddCorner(builder, startDegree + (step * (i - 1)), i % 2 == 1 ? inner * innerStretch : outer * outerStretch);
        }

        AddCorner(builder, endDegree, inner * Vector2.One);
        for (int i = first; i < first + count - 2; i++)
        {
            builder.Join(i, i + 1, i + 2);
        }
    }

    protected override void Build(MeshBuilder builder, View view) => AddTo(builder);

    private int AddCorner(MeshBuilder builder, float degree, Vector2 radii)
    {
        (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(degree));
        return builder.Add(Transform.TransformPoint(new Vector3(xPosition + (sin * radii.X), yPosition + (cos * radii.Y), 0)));
    }
}
