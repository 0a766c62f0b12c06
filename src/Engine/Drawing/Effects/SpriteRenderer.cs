namespace Longball.Engine;

/// <summary>One picture that always faces the camera: a glow, a halo, a far ball.</summary>
public sealed class SpriteRenderer : ShapeRenderer
{
    /// <summary>Metres, before the object's scale.</summary>
    public float Size { get; set; } = 1;

    /// <summary>The least size, as a fraction of the distance from the camera, to keep the picture visible.</summary>
    public float SizePerDistance { get; set; }

    public Color Color { get; set; } = Color.White;

    protected override void Build(MeshBuilder builder, View view)
    {
        float least = SizePerDistance * Vector3.Distance(Transform.Position, view.Position);
        float half = Math.Max(Size * Transform.LocalToWorld.X.Length(), least) / 2;
        builder.With(Color).Card(Transform.Position, view.Right * half, view.Up * half);
    }
}
