namespace Longball.Game.Scene;

public sealed partial class ParkBuilder
{
    private readonly List<(Mesh Mesh, Func<float, Matrix4x4> Motion)> m_Moving = [];

    private float LandmarkLight => m_Mood.IsNight ? 0.25f : 1;

    private void AddLandmark(SheetLine line)
    {
        MeshBuilder Painted() => Plain(line.Color, LandmarkLight, line.Trailing);
        switch (line.Keyword)
        {
            case "box":
                Painted().Box(line.Point(), line.Point(3));
                break;
            case "bar":
                Painted().Bar(line.Point(), line.Point(3), line[6]);
                break;
            case "disc":
                Painted().Disc(line.Point(), Vector3.UnitX * line[3], s_up * line[3]);
                break;
            case "turn":
                Vector2[] outline = [.. line.Numbers.Skip(4).Chunk(2).Select(pair => new Vector2(pair))];
                AddTurned(line.Point(1), (int)line[0], outline, (_, side) => line.ColorAt(side), LandmarkLight, line.Trailing);
                break;
            case "glow" or "beacon" when LampsBurn:
                m_Model.Glows.Add(new Glow(line.Point(), line[3], line.Color, Pulses: line.Keyword == "beacon"));
                break;
            case "string":
                AddLanternString(line);
                break;
            case "sails":
                AddSails(line);
                break;
            case "cablecar":
                AddCableCar(line);
                break;
        }
    }

    /// <summary>
    /// Adds a faceted solid of revolution from pairs of radius and height. Where the height falls, the faces point inward. If
    /// <paramref name="ridge"/> is above 0, every second corner off the axis is moved inward by 30 %. From the second pair on,
    /// these corners are also raised by that many metres.
    /// </summary>
    /// <returns>Its vertices, which can be changed until something else is added.</returns>
    private Span<Vertex> AddTurned(
        Vector3 foot, int sides, Vector2[] outline, Func<int, int, Color> colorOf, float light, float glow = 0, float ridge = 0)
    {
        MeshBuilder mesh = Plain(Color.White);
        int first = mesh.Vertices.Length;
        Vector3 Corner(int ring, int side)
        {
            bool notch = ridge > 0 && side % 2 == 1 && outline[ring].X > 0;
            float lift = notch && ring > 0 ? ridge : 0;
            return foot + ParkPlan.Toward(360 * (side + 0.5f) / sides, outline[ring].X * (notch ? 0.7f : 1))
                + s_up * (outline[ring].Y + lift);
        }

        for (int ring = 0; ring + 1 < outline.Length; ring++)
        {
            Vector2 slope = outline[ring + 1] - outline[ring];
            for (int side = 0; side < sides; side++)
            {
                Vector3 facing = ParkPlan.Toward(360f * (side + 1) / sides, slope.Y) - s_up * slope.X;
                Plain(colorOf(ring, side), light, glow)
                    .Polygon(
                        facing, Corner(ring, side), Corner(ring, side + 1), Corner(ring + 1, side + 1), Corner(ring + 1, side));
            }
        }

        return mesh.Vertices[first..];
    }

    /// <summary>The park's text file gives both ends of the string, the number of lanterns and the sag.</summary>
    private void AddLanternString(SheetLine line)
    {
        float gaps = line[6] + 1;
        Vector3 At(float share) => Vector3.Lerp(line.Point(), line.Point(3), share) - s_up * line[7] * 4 * share * (1 - share);
        for (int i = 0; i < gaps; i++)
        {
            Vector3 hook = At(i / gaps);
            Plain(Color.Hex(0x22202A)).Bar(hook, At((i + 1) / gaps), 0.06f);
            if (i > 0)
            {
                Plain(line.Color, 0, 1.6f).Sphere(hook - s_up * 0.7f, 0.75f, 8);
                m_Model.Glows.Add(new Glow(hook - s_up * 0.7f, 5, line.Color));
            }
        }
    }

    /// <summary>The park's text file gives the position of the windmill's hub and the length of its sails.</summary>
    private void AddSails(SheetLine line)
    {
        const float DegreesPerSecond = 20;
        MeshBuilder mesh = new MeshBuilder().With(line.Color, Vector4.UnitX * LandmarkLight);
        for (int i = 0; i < 4; i++)
        {
            Quaternion turn = Maths.Euler(0, 0, 90 * i);
            Vector3 arm = turn.Rotate(s_up * line[3]);
            Vector3 across = turn.Rotate(Vector3.UnitX * 1.1f);
            mesh.Bar(Vector3.Zero, arm, 0.3f).Box(arm * 0.62f + across, across, arm * 0.36f, Vector3.UnitZ * 0.1f);
        }

        Matrix4x4 toHub = Matrix4x4.CreateTranslation(line.Point());
        m_Moving.Add((mesh.Build(), time => Matrix4x4.CreateRotationZ(time * DegreesPerSecond * Maths.DegToRad) * toHub));
    }

    /// <summary>
    /// The park's file gives the ends of the wire, the number of cabins, and the colours of wire, cabins, stations and roofs.
    /// </summary>
    private void AddCableCar(SheetLine line)
    {
        const float MetresPerSecond = 2;
        Vector3 from = line.Point();
        Vector3 to = line.Point(3);
        Plain(line.Color, LandmarkLight).Bar(from, to, 0.25f);
        Vector3 along = ((to - from) with { Y = 0 }).Normalized();
        AddStation(line, from, -along);
        AddStation(line, to, along);
        Vector4 light = Vector4.UnitX * LandmarkLight;
        Mesh cabin = new MeshBuilder()
            .With(line.Color, light).Bar(Vector3.Zero, -s_up * 2.5f, 0.2f)
            .With(line.Colors[1], light).Box(-s_up * 4.6f, new(3, 2.4f, 2))
            .With(Color.Hex(0xCFE4F6), light).Box(-s_up * 4, new(2.4f, 0.8f, 2.2f))
            .Build();
        float pace = MetresPerSecond / Vector3.Distance(from, to);
        for (int i = 0; i < line[6]; i++)
        {
            float start = (i + 0.7f) / line[6];
            m_Moving.Add(
                (cabin, time => Matrix4x4.CreateTranslation(Vector3.Lerp(from, to, Maths.Repeat(start + time * pace, 1)))));
        }
    }

    /// <summary>Adds a station of the cable car: a house on a foundation, where the cable ends and the cabins vanish.</summary>
    private void AddStation(SheetLine line, Vector3 wire, Vector3 inward)
    {
        Vector3 across = Vector3.Cross(s_up, inward);
        Vector3 floor = wire + inward * 4 - s_up * 7.3f;
        Plain(line.Colors[3], LandmarkLight).Box(floor - s_up * 4, inward * 8, s_up * 4, across * 5.8f);
        AddGabled(floor, inward * 7, across * 5, 8.4f, line.Colors[2], line.Colors[3], LandmarkLight);
        Plain(Color.Hex(0x2A2430), LandmarkLight).Card(floor - inward * 7.1f + s_up * 4, across * 3.4f, s_up * 3.9f);
        MeshBuilder windows = Panes();
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            for (int i = -1; i <= 1; i++)
            {
                windows.Card(floor + across * side * 5.1f + inward * 4.4f * i + s_up * 4.6f, inward * side * 1.4f, s_up * 1.7f);
            }
        }
    }
}
