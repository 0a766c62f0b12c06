namespace Longball.Game.Scene;

/// <summary>The glow round a park's lamps.</summary>
public sealed class ParkGlows : ShapeRenderer
{
    public Park Park { get; set; } = null!;

    protected override void Created() => Material = Material.Sprite(Texture.Load("FX/Sprites/glow"), Blending.Additive);

    protected override void Build(MeshBuilder builder, View view)
    {
        foreach (Glow glow in Park.Model.Glows)
        {
            Vector3 position = Transform.TransformPoint(glow.Position);
            Vector3 toEye = (view.Position - position).Normalized();
            float strength = glow.Front == default ? 1 : Math.Min(1, 1.6f * Vector3.Dot(glow.Front, toEye));
            strength *= glow.Pulses ? 0.65f + 0.35f * MathF.Sin(Clock.UnscaledTime * MathF.Tau / 4) : 1;
            if (strength > 0)
            {
                // A little nearer than the lamp, or its own housing would cut the glow.
                float half = glow.Size / 2;
                builder.With(glow.Color with { A = glow.Color.A * strength });
                builder.Card(position + toEye * half * 0.3f, view.Right * half, view.Up * half);
            }
        }
    }
}

/// <summary>The shafts of flood lights and searchlights.</summary>
public sealed class ParkBeams : ShapeRenderer
{
    private const int Pieces = 24;

    public Park Park { get; set; } = null!;

    protected override void Created()
    {
        Material = Material.Sprite(Texture.Load("FX/Sprites/beam"), Blending.Additive);
        Layering = -1;
    }

    protected override void Build(MeshBuilder builder, View view)
    {
        foreach (Beam beam in Park.Model.Beams)
        {
            Vector3 from = Transform.TransformPoint(beam.From);
            Vector3 to = Transform.TransformPoint(beam.To);
            to.X += beam.Swing * MathF.Sin(0.35f * Clock.UnscaledTime + beam.From.X);
            for (int i = 0; i <= Pieces; i++)
            {
                float along = (float)i / Pieces;
                builder.Color = beam.Color with { A = beam.Color.A * (1 - along) * (1 - along) };
                AddBandPoint(builder, view, Vector3.Lerp(from, to, along), to - from,
                    float.Lerp(beam.FromWidth, beam.ToWidth, along), along);
            }
        }
    }
}
