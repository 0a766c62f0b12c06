namespace Longball.Game.Hud;

/// <summary>A filled circle with an outline, lying on the ground: the mark where a batted ball will land.</summary>
public sealed class AimEllipse3DController : ShapeRenderer
{
    private const int Sides = 48;

    /// <summary>The width of the outline.</summary>
    public float m_FTickness = 1;

    private float m_fRadius;

    public Color AreaColor { get; set; } = Color.White;

    public Color LineColor { get; set; } = Color.White;

    /// <summary>Sets the diameter.</summary>
    public void ForceUpdate(float fSize) => m_fRadius = fSize / 2;

    protected override void Build(MeshBuilder builder, View view)
    {
        float inner = MathF.Max(m_fRadius - m_FTickness / 2, 0);
        AddRing(builder.With(AreaColor), 0, inner);
        AddRing(builder.With(LineColor), inner, m_fRadius + m_FTickness / 2);
    }

    private void AddRing(MeshBuilder builder, float inner, float outer)
    {
        for (int side = 0; side <= Sides; side++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * side / Sides);
            int near = builder.Add(Transform.TransformPoint(new Vector3(sin, 0, cos) * inner));
            int far = builder.Add(Transform.TransformPoint(new Vector3(sin, 0, cos) * outer));
            if (side > 0)
            {
                builder.Join(near - 2, far - 2, far, near);
            }
        }
    }
}
