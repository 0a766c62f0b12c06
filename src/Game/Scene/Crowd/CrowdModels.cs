namespace Longball.Game.Scene;

/// <summary>Things that the liveliest fans wave. The numbers are stored in the seat tables.</summary>
public enum Favour
{
    Flag,
    Scarf,
    Balloon,
    FoamHand,
    Sign,
    Pompoms,
    Towel,
}

/// <summary>
/// Meshes of the things that fans wave, each with and without the person who waves it. The meshes are flat, like the painted fans
/// around them, and in metres from the seat. Shaders/Park/Favours.glsl moves and colours them.
/// </summary>
public static class CrowdModels
{
    private const float HandHeight = 0.85f;
    private const float Shoulder = 1.12f;

    // The painted fans are smaller than real people.
    private const float FanSize = 0.88f;

    // These tell the shader whether a shape has the colour of the fan's clothes or skin, and whether it swings with his hands.
    private static readonly Vector4 s_own = Vector4.Zero;
    private static readonly Vector4 s_cloth = Vector4.UnitX;
    private static readonly Vector4 s_skin = Vector4.UnitY;
    private static readonly Vector4 s_swings = Vector4.UnitZ;

    private static readonly Mesh[] s_alone = [.. Enum.GetValues<Favour>().Select(Alone)];
    private static readonly Mesh[] s_withFan = [.. Enum.GetValues<Favour>().Select(WithFan)];

    public static Mesh Get(int model, bool withFan) => (withFan ? s_withFan : s_alone)[model];

    private static Mesh Alone(Favour favour)
    {
        var builder = new MeshBuilder();
        AddFavour(builder, favour, new Vector3(0, HandHeight, 0), 1);
        return builder.Build();
    }

    private static Mesh WithFan(Favour favour)
    {
        var builder = new MeshBuilder();
        var seat = new Vector3(0, 0.3f, 0.04f);
        var chest = new Vector3(0, Shoulder, 0.02f);
        Shape(builder.With(Color.Hex(0x2B3346), s_own), seat,
            new(-0.15f, 0), new(0.15f, 0), new(0.17f, 0.4f), new(-0.17f, 0.4f));
        Shape(builder.With(Color.White * 0.92f, s_cloth), seat,
            new(-0.19f, 0.4f), new(0.19f, 0.4f), new(0.21f, 0.82f), new(0.1f, 0.9f), new(-0.1f, 0.9f), new(-0.21f, 0.82f));
        Shape(builder.With(Color.White, s_skin), seat,
            new(-0.06f, 0.9f), new(0.06f, 0.9f), new(0.12f, 1), new(0.12f, 1.08f), new(-0.12f, 1.08f), new(-0.12f, 1));
        Shape(builder.With(Color.Hex(0x2A2438), s_own), seat,
            new(-0.14f, 1.08f), new(0.14f, 1.08f), new(0.08f, 1.2f), new(-0.08f, 1.2f));
        foreach (float side in (float[])[-1, 1])
        {
            // The scarf and the pompoms are held with the hands apart, anything else with the hands together.
            float hand = side * (favour is Favour.Scarf or Favour.Pompoms ? 0.36f : 0.04f);
            Shape(builder.With(Color.White, s_skin + s_swings), chest,
                new(side * 0.14f, -0.02f), new(side * 0.23f, -0.02f), new(side * 0.3f, 0.27f), new(side * 0.21f, 0.27f));
            Shape(builder, chest,
                new(side * 0.21f, 0.27f), new(side * 0.3f, 0.27f),
                new(hand + (side * 0.05f), 0.56f), new(hand - (side * 0.04f), 0.52f));
        }

        AddFavour(builder, favour, chest with { Z = 0.06f }, 1.35f);
        foreach (ref Vertex vertex in builder.Vertices)
        {
            vertex.Position *= FanSize;
            vertex.Uv *= FanSize;
        }

        return builder.Build();
    }

    private static void AddFavour(MeshBuilder builder, Favour favour, Vector3 hand, float size)
    {
        int first = builder.Vertices.Length;
        builder.With(Color.White, s_cloth + s_swings);
        switch (favour)
        {
            case Favour.Flag:
                Shape(builder, hand, new(0.02f, 1.05f), new(0.02f, 0.6f), new(0.75f, 0.85f));
                Shape(builder.With(Color.Hex(0xE6DAC2), s_own + s_swings), hand,
                    new(-0.02f, 0), new(0.02f, 0), new(0.02f, 1.05f), new(-0.02f, 1.05f));
                break;
            case Favour.Scarf:
                Shape(builder, hand, new(-0.42f, 0.36f), new(0.42f, 0.36f), new(0.42f, 0.58f), new(-0.42f, 0.58f));
                break;
            case Favour.Balloon:
                Shape(builder, hand,
                    new(0, 0.3f), new(0.16f, 0.48f), new(0.17f, 0.68f), new(0, 0.78f), new(-0.17f, 0.68f), new(-0.16f, 0.48f));
                break;
            case Favour.FoamHand:
                Shape(builder, hand, new(-0.1f, 0.32f), new(0.1f, 0.32f), new(0.15f, 0.62f), new(-0.15f, 0.62f));
                Shape(builder, hand,
                    new(-0.13f, 0.62f), new(-0.01f, 0.62f), new(-0.01f, 0.92f), new(-0.07f, 0.97f), new(-0.13f, 0.92f));
                Shape(builder, hand, new(0.09f, 0.42f), new(0.28f, 0.58f), new(0.22f, 0.64f), new(0.09f, 0.56f));
                break;
            case Favour.Sign:
                Shape(builder, hand, new(-0.33f, 0.4f), new(0.33f, 0.4f), new(0.33f, 0.84f), new(-0.33f, 0.84f));
                Star(builder.With(Color.White, s_own + s_swings), hand with { Z = hand.Z + 0.03f }, new(0, 0.62f), 0.17f);
                break;
            case Favour.Pompoms:
                Star(builder, hand, new(-0.3f, 0.46f), 0.17f);
                Star(builder, hand, new(0.3f, 0.46f), 0.17f);
                break;
            case Favour.Towel:
                Shape(builder, hand,
                    new(-0.03f, 0.36f), new(0.05f, 0.36f), new(0.34f, 0.62f), new(0.4f, 0.86f), new(0.12f, 0.8f),
                    new(0.02f, 0.6f));
                break;
        }

        foreach (ref Vertex vertex in builder.Vertices[first..])
        {
            vertex.Uv *= size;
        }
    }

    /// <summary>Adds an eight-pointed star: two squares, one of them standing on its corner.</summary>
    private static void Star(MeshBuilder builder, Vector3 pivot, Vector2 centre, float radius)
    {
        float half = radius * MathF.Sqrt(0.5f);
        Shape(builder, pivot,
            centre + new Vector2(-half, -half), centre + new Vector2(half, -half),
            centre + new Vector2(half, half), centre + new Vector2(-half, half));
        Shape(builder, pivot,
            centre - new Vector2(0, radius), centre + new Vector2(radius, 0),
            centre + new Vector2(0, radius), centre - new Vector2(radius, 0));
    }

    /// <summary>Places all vertices at the pivot; the shader spreads them by their uv, sideways and up.</summary>
    private static void Shape(MeshBuilder builder, Vector3 pivot, params ReadOnlySpan<Vector2> corners)
    {
        int first = builder.Vertices.Length;
        foreach (Vector2 corner in corners)
        {
            int last = builder.Add(pivot, uv: corner);
            if (last >= first + 2)
            {
                builder.Join(first, last - 1, last);
            }
        }
    }
}
