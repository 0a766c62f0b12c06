/*
 * Draws each beam of the park's model as a fading band of 25 points between its two ends, placed
 * by the shader clock so that it can swing.
 */
namespace Longball.Game.Scene;

/// <summary>Draws the light beams of flood lights and searchlights.</summary>
public sealed class ParkBeams : ShapeRenderer
{
    private const int Pieces = 24;

    public Park Park { get; set; } = null!;

    protected override void Created()
    {
        Material = Material.Sprite(HDATA.IF.LoadTexture("FX/Sprites/beam"), Blending.Additive);
        Layering = -1;
    }

    protected override void Build(MeshBuilder builder, View view)
    {
        foreach (Beam beam in Park.Model.Beams)
        {
            Vector3 from = Transform.TransformPoint(beam.From);
            Vector3 to = Transform.TransformPoint(beam.To);
            // Only the far end sways, by at most Swing to either side. From.X shifts the phase, so
            // beams side by side move out of step.
            to.X += beam.Swing * MathF.Sin(0.35f * Clock.ShaderTime + beam.From.X);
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
