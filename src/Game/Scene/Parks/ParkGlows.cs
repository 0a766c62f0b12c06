namespace Longball.Game.Scene;

/// <summary>The glow round a park's lamps.</summary>
public sealed class ParkGlows : ShapeRenderer
{
    public Park Park { get; set; } = null!;

    protected override void Created() => Material = Material.Sprite(HDATA.IF.LoadTexture("FX/Sprites/glow"), Blending.Additive);

    protected override void Build(MeshBuilder builder, View view)
    {
        foreach (Glow glow in Park.Model.Glows)
        {
            Vector3 position = Transform.TransformPoint(glow.Position);
            Vector3 toEye = (view.Position - position).Normalized();
            float strength = glow.Front == default ? 1 : Math.Min(1, 1.6f * Vector3.Dot(glow.Front, toEye));
            strength *= glow.Pulses ? 0.65f + 0.35f * MathF.Sin(Clock.ShaderTime * MathF.Tau / 4) : 1;
            if (strength > 0)
            {
                // A little nearer to the camera than the lamp, whose housing would otherwise cut into the glow.
                float half = glow.Size / 2;
                builder.With(glow.Color with { A = glow.Color.A * strength });
                builder.Card(position + toEye * half * 0.3f, view.Right * half, view.Up * half);
            }
        }
    }
}
