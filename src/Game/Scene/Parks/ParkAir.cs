namespace Longball.Game.Scene;

/// <summary>
/// Draws what drifts through a park's air: snow in front of the camera, or paper lanterns rising behind the outfield.
/// </summary>
public sealed class ParkAir : ShapeRenderer
{
    private Vector4[] m_Snow = [];
    private Vector4[] m_Lanterns = [];

    public ParkSheet Sheet
    {
        set
        {
            var chance = new Random(5);
            Vector4[] Scatter(string keyword) =>
            [
                .. Enumerable.Range(0, (int)(value.Find(keyword)?[0] ?? 0))
                    .Select(_ => new Vector4(chance.NextSingle(), chance.NextSingle(), chance.NextSingle(), chance.NextSingle())),
            ];
            m_Snow = Scatter("snow");
            m_Lanterns = Scatter("lanterns");
        }
    }

    protected override void Created() => Texture = HDATA.IF.LoadTexture("FX/Sprites/halo");

    protected override void Build(MeshBuilder builder, View view)
    {
        float time = Clock.ShaderTime;
        foreach (Vector4 flake in m_Snow)
        {
            AddFlake(builder, view, flake, time);
        }

        foreach (Vector4 lantern in m_Lanterns)
        {
            float risen = Maths.Repeat(lantern.Y + time * 0.012f, 1);
            float shown = Math.Min(1, 8 * Math.Min(risen, 1 - risen));
            Vector3 position = new(lantern.X * 300 - 150, 18 + risen * 75, 145 + lantern.Z * 125);
            builder.With(Color.Hex(0xFF9A40, 0.4f * shown)).Card(position, view.Right * 2.5f, view.Up * 2.5f);
            builder.With(Color.Hex(0xFFE4A8, shown)).Card(position, view.Right * 0.9f, view.Up * 1.2f);
        }
    }

    /// <summary>
    /// Flakes fill a box in front of the camera, and re-enter it on the other side. The view's middle stays clear for the pitch.
    /// </summary>
    private static void AddFlake(MeshBuilder builder, View view, Vector4 flake, float time)
    {
        Vector3 size = new(14, 12, 20);
        Vector3 corner = view.Position + view.Forward * 17 - size / 2;
        Vector3 drift = new Vector3(0.6f, -1.7f * (0.7f + 0.6f * flake.W), 0) * time;
        Vector3 cells = (flake.AsVector3() * size + drift - corner) / size;
        Vector3 position =
            corner + new Vector3(Maths.Repeat(cells.X, 1), Maths.Repeat(cells.Y, 1), Maths.Repeat(cells.Z, 1)) * size;
        float aside = MathF.Abs(Vector3.Dot((position - view.Position).Normalized(), view.Right));
        float half = 0.025f + 0.03f * flake.W;
        builder.With(Color.White with { A = Maths.InverseLerp(0.07f, 0.1f, aside) })
            .Card(position, view.Right * half, view.Up * half);
    }
}
