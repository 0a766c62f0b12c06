/*
 * Turns the lines of a park's sheet that describe its surroundings into hills, buildings, trees,
 * parked cars and a moon, and adds the clouds. AddScenery picks a method by keyword; the scattered
 * kinds go through Scatter, which chooses place and height and calls the given method once for
 * each place it keeps. Objects on the ground are painted through Plain, Paint and Picture, while
 * moon and clouds become parts of their own in the model's sky.
 */
namespace Longball.Game.Scene;

public sealed partial class ParkBuilder
{
    private const float SkyDistance = 2600;

    private static readonly Vector3 s_landCenter = new(0, 0, 50);

    private static readonly Color[] s_cityColors =
        [.. new uint[] { 0xF3EDE0, 0xEBCFA4, 0xB9D4EA, 0xDB8E70, 0xFFFFFF, 0xD8B48C }.Select(rgb => Color.Hex(rgb))];

    /// <summary>Each cloud's azimuth and elevation in degrees, and its width in metres.</summary>
    private static readonly Vector3[] s_clouds =
    [
        new(7.5f, 8.2f, 560), new(-9, 12, 430), new(24, 10, 900), new(-27, 9, 800), new(41, 17, 1000), new(-46, 15, 950),
        new(3, 24, 1000), new(70, 11, 900), new(-75, 12, 900), new(105, 14, 900), new(-110, 10, 1000), new(150, 13, 900),
        new(-155, 15, 900),
    ];

    private float FarLight => m_Mood.IsNight ? 0.12f : 1;

    private static void AddSkyCard(MeshBuilder mesh, float azimuth, float elevation, float width, float height)
    {
        // The same turn moves the card out and tilts its axes, so it squarely faces the origin.
        // From there, a cloud 560 m wide covers about 12 degrees.
        Quaternion turn = Maths.Euler(-elevation, azimuth, 0);
        mesh.Card(
            turn.Rotate(Vector3.UnitZ * SkyDistance), turn.Rotate(Vector3.UnitX * width / 2), turn.Rotate(s_up * height / 2));
    }

    /// <summary>
    /// A keyword without a case here goes to AddLandmark, which adds nothing if it has no case for
    /// it either.
    /// </summary>
    private void AddScenery(SheetLine line)
    {
        switch (line.Keyword)
        {
            case "city": AddCity(); break;
            case "streettrees": AddStreets(); break;
            case "peaks": Scatter(line, AddPeak); break;
            case "peak": AddPeak(line, 0, line.Point(), line[3]); break;
            case "mesas": Scatter(line, AddMesa); break;
            case "houses": Scatter(line, AddHouse); break;
            case "blocks": Scatter(line, AddBlock); break;
            case "wood": Scatter(line, AddWood); break;
            case "moon": AddMoon(line); break;
            default: AddLandmark(line); break;
        }
    }

    /// <summary>
    /// Scatters objects around the outfield. The park's file gives their number, then the limits of their distance and height.
    /// </summary>
    private void Scatter(SheetLine line, Action<SheetLine, int, Vector3, float> add)
    {
        for (int i = 0; i < line[0]; i++)
        {
            // Each object gets its own slice of the 230 degrees and a random place inside it, so
            // they do not bunch up. With 23 objects a slice has 10 degrees, and the first lies
            // between -115 and -105.
            Vector3 place = s_landCenter + ParkPlan.Toward(-115 + 230 * (i + Chance()) / line[0], Chance(line[1], line[2]));
            // Anything but wood stays out of a strip 48 m wide in the middle, up to Z = 310. A
            // place that fails a test is not drawn again, so the file's number is an upper limit.
            bool behindBoard = line.Keyword != "wood" && MathF.Abs(place.X) < 24 && place.Z < 310;
            bool inWater = m_Sheet.Find("sea") is { } sea && place.Z > sea[0] - 24 && place.Z < sea[1] + 24;
            if (!behindBoard && !inWater)
            {
                // Sinking the foot hides its lower edge in the land. For hills it also puts the
                // bottom ring below zero height, which BlendWithLand looks for.
                add(line, i, place - s_up * 0.4f, Chance(line[3], line[4]));
            }
        }
    }

    private void AddPeak(SheetLine line, int index, Vector3 place, float height)
    {
        Vector2 size = new(height * Chance(0.8f, 1.15f), height);
        // Radius and height as shares of the size. The five pairs make four bands, and ring / 2
        // gives the lower two colour 0 and the upper two colour 1. The number of sides must stay
        // even, because the ridge notches every odd corner and the last corner has to meet corner
        // 0.
        Vector2[] outline = [new(1, 0), new(0.62f, 0.3f), new(0.36f, 0.58f), new(0.14f, 0.84f), new(0, 1)];
        BlendWithLand(
            AddTurned(place, 10, [.. outline.Select(pair => pair * size)], (ring, _) => line.ColorAt(ring / 2), FarLight,
                ridge: 0.07f * height));
    }

    private void AddMesa(SheetLine line, int index, Vector3 place, float height)
    {
        Vector2 size = new(height * Chance(0.7f, 1.5f), height);
        // The last two pairs share one height and so make a flat top. Only band 1, from 35 to 60 %
        // of the height, takes colour 1.
        Vector2[] outline = [new(1.5f, 0), new(1.1f, 0.35f), new(1.02f, 0.6f), new(0.94f, 1), new(0, 1)];
        BlendWithLand(
            AddTurned(place, 9, [.. outline.Select(pair => pair * size)], (ring, _) => line.ColorAt(ring == 1 ? 1 : 0),
                FarLight));
    }

    /// <summary>Gives the foot of a hill the land's own colour, so that it rises without an edge.</summary>
    private void BlendWithLand(Span<Vertex> hill)
    {
        foreach (ref Vertex vertex in hill)
        {
            if (vertex.Position.Y <= 0)
            {
                // The land is drawn without lighting. The foot of the hill is not lit either, and glows in the land's colour.
                vertex.Color = m_Mood.LandColor("ground") with { A = 0 };
                // Light is 0 here and only the glow in Y counts. Dividing by the mood's emission
                // cancels its strength: an emission of 2 gives 0.5. It must not be 0.
                vertex.Extra = Vector4.UnitY / m_Mood["emission"][0];
            }
        }
    }

    private void AddHouse(SheetLine line, int index, Vector3 place, float height)
    {
        Vector3 x = Vector3.UnitX * Chance(5, 9);
        Vector3 z = Vector3.UnitZ * Chance(4, 6);
        (x, z) = index % 3 == 0 ? (Vector3.UnitZ * x.X, Vector3.UnitX * z.Z) : (x, z);
        AddGabled(
            place, x, z, height, line.ColorAt(index), index % 2 == 0 ? m_Colors.Accent * 0.8f : m_Colors.Brick, FarLight);
        MeshBuilder windows = Panes();
        Vector3 eaves = place + s_up * height;
        // Gives the half size on the world's axes whichever way the house is turned, so the
        // windows sit 0.3 m in front of the wall on the low Z side.
        Vector3 half = Vector3.Abs(x + z);
        foreach (float along in (ReadOnlySpan<float>)[-0.5f, 0.5f])
        {
            windows.Card(eaves + new Vector3(half.X * along, -2.4f, -half.Z - 0.3f), Vector3.UnitX * 0.8f, s_up * 0.9f);
        }
    }

    /// <summary>Walls and a roof whose ridge runs along <paramref name="x"/>.</summary>
    private void AddGabled(Vector3 foot, Vector3 x, Vector3 z, float height, Color walls, Color roof, float light)
    {
        Vector3 eaves = foot + s_up * height;
        Vector3 ridge = eaves + s_up * 1.1f * z.Length();
        Plain(walls, light).Box(foot + s_up * height / 2, x, s_up * height / 2, z);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            Plain(walls, light).Polygon(x * side, eaves + x * side - z, eaves + x * side + z, ridge + x * side);
            // The roof overhangs the walls. With a half depth of 5 m it passes about 0.14 m above
            // the top of the wall; with less than about 3.8 m it would cut into the wall.
            Vector3 gutter = eaves + z * side * 1.12f - s_up * 0.5f;
            Plain(roof, light).Polygon(s_up, gutter - x * 1.08f, gutter + x * 1.08f, ridge + x * 1.08f, ridge - x * 1.08f);
        }
    }

    /// <summary>Window panes of small houses, lit from inside except by day.</summary>
    private MeshBuilder Panes() => m_Mood.IsDay ? Plain(Color.Hex(0x4A6080)) : Plain(Color.Hex(0xFFC27A), 0, 0.9f);

    private void AddBlock(SheetLine line, int index, Vector3 place, float height) =>
        AddBuilding(place, new(Chance(9, 16), height, Chance(9, 16)), line.ColorAt(index));

    private void AddWood(SheetLine line, int index, Vector3 place, float height) => AddTreeCard(place, 1.9f * height, height);

    private void AddTreeCard(Vector3 foot, float width, float height)
    {
        // The card stands across the line from the land's centre and so faces the park. A foot
        // right at that centre would have no direction.
        Vector3 right = Vector3.Cross(s_up, foot - s_landCenter).Normalized();
        float grove = m_Chance.Next(ParkPictures.Groves);
        Span<Vertex> card = Picture(Surface.Trees, m_Mood.IsNight ? 0.05f : 1)
            .Card(foot + s_up * height / 2, right * width / 2, s_up * height / 2,
                new(grove / ParkPictures.Groves, 0.99f, (grove + 1) / ParkPictures.Groves, 0.01f));
        foreach (ref Vertex vertex in card)
        {
            vertex.Normal = (vertex.Normal + s_up).Normalized();
        }
    }

    /// <param name="size">Half width, height and half depth.</param>
    private void AddBuilding(Vector3 foot, Vector3 size, Color color)
    {
        const float PictureMetres = 40;
        float light = m_Mood.IsNight ? 0 : 1;
        Vector3 middle = foot + s_up * size.Y / 2;
        for (int side = 0; side < 4; side++)
        {
            Vector3 outward = ParkPlan.Toward(90 * side, 1);
            Vector3 right = Vector3.Cross(outward, s_up) * size;
            // A random start in sixteenths of the picture makes the walls differ. One picture
            // covers 40 m, so a wall 20 m wide and 60 m high shows 0.5 by 1.5 of it.
            Vector2 start = new Vector2(m_Chance.Next(16), m_Chance.Next(16)) / 16;
            Vector4 uv = new(start.X, start.Y + size.Y / PictureMetres, start.X + 2 * right.Length() / PictureMetres, start.Y);
            Paint(Surface.Windows, color, light, m_Mood.IsDay ? 0 : 1.5f)
                .Card(middle + outward * size, right, s_up * size.Y / 2, uv);
        }

        Vector3 roof = foot + s_up * size.Y;
        MeshBuilder top = Plain(color * (m_Mood.IsDay ? 0.8f : 0.3f), light);
        top.Card(roof, Vector3.UnitX * size.X, Vector3.UnitZ * size.Z);
        if (size.Y > 95)
        {
            top.Bar(roof, roof + s_up * 18, 0.5f);
        }
    }

    /// <summary>
    /// Adds a skyline beyond the water, highest left and right of the scoreboard, and low blocks round the park.
    /// </summary>
    private void AddCity()
    {
        const float Grid = 46;
        static float Cluster(float x, float middle, float width) => MathF.Exp(-MathF.Pow((x - middle) / width, 2));
        // The first 40 towers keep to the middle and make it denser. Near x = -190 the cluster
        // adds 60 to 150 m to a base of 16 to 50 m; near 260 it adds 70 % of that.
        for (int i = 0; i < 130; i++)
        {
            Vector3 foot = new(i < 40 ? Chance(-330, 380) : Chance(-900, 900), -0.4f, Chance(520, 940));
            float height = Chance(16, 50) + (Cluster(foot.X, -190, 170) + 0.7f * Cluster(foot.X, 260, 130)) * Chance(60, 150);
            AddBuilding(foot, new(Chance(9, 22), height, Chance(9, 21)), s_cityColors[i % s_cityColors.Length]);
        }

        m_Group++;
        for (int i = 0; i < 90; i++)
        {
            // Snaps to the middle of a 46 m cell, for example x = 100 to 115. A block is at most
            // 32 m wide, which leaves streets of at least 14 m.
            Vector3 foot = (Vector3.Round((s_landCenter + ParkPlan.Toward(Chance(0, 360), Chance(215, 635))) / Grid)
                + new Vector3(0.5f, 0, 0.5f)) * Grid;
            if (foot.Z < 150)
            {
                AddBuilding(foot - s_up * 0.4f, new(Chance(11, 16), Chance(9, 31), Chance(11, 16)),
                    s_cityColors[i % s_cityColors.Length]);
            }
        }

        m_Group++;
    }

    private void AddStreets()
    {
        for (int i = 0; i < 60; i++)
        {
            Vector3 foot = s_landCenter + ParkPlan.Toward(6 * i, 176 + 8 * MathF.Sin(2.4f * i)) - s_up * 0.4f;
            if (foot.Z < 188)
            {
                AddTreeCard(foot, 19, 9);
            }
        }

        foreach (Sector sector in m_Plan.Sectors.Where(sector => MathF.Abs(sector.Angle) > 60))
        {
            AddTreeCard(sector.At(0.5f, 50 + 6 * (sector.Index % 3), -0.4f), 16, 8);
        }

        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            for (int i = 0; i < 20; i++)
            {
                AddTreeCard(s_landCenter + ParkPlan.Toward(side * (52 + 4 * i), 146 + 7 * (i % 3)) - s_up * 0.4f, 17, 8);
            }

            AddParkedCars(side);
        }

        if (!m_Sheet.Has("clubhouse"))
        {
            Sector gate = m_Plan.Sectors[ParkPlan.SectorCount / 2];
            // The sign starts 0.3 m outside the top of a deck's outer wall. It is 2.1 sectors
            // wide, and its picture is mirrored because it is read from outside.
            Vector2 top = (gate.Deck ?? gate.Lower).Back + new Vector2(1.5f, 2.6f);
            Strip(Picture(Surface.Sign, 0.05f, 1.5f), gate, -gate.Inward, top, top + new Vector2(0, 3.4f), new(1, 1, 0, 0),
                -0.55f, 1.55f);
        }
    }

    /// <summary>The fans' parked cars, in rows beside the stands.</summary>
    private void AddParkedCars(int side)
    {
        const float Taken = 0.8f;
        Color[] paints = [m_Colors.Accent, m_Colors.Cream, m_Colors.Navy, m_Colors.Gold, m_Colors.Teal, m_Colors.Stone];
        // Five rows of 18 places. Place 40 is row 2, column 4, at x = 117 on the positive side and
        // z = 25.6.
        for (int place = 0; place < 90; place++)
        {
            (int row, int column) = Math.DivRem(place, 18);
            Vector3 ground = new(side * (100 + 8.5f * row), -0.35f, 12 + 3.4f * column);
            if (Chance() < Taken)
            {
                Plain(paints[m_Chance.Next(paints.Length)], FarLight).Box(ground + s_up * 0.75f, new(2.2f, 0.45f, 0.95f));
                Plain(Color.Hex(0x2E3C52), FarLight).Box(ground + s_up * 1.45f, new(1.1f, 0.3f, 0.85f));
            }
        }
    }

    private void AddMoon(SheetLine line)
    {
        (string Sprite, float Size, float Alpha)[] layers = [("halo", 2.6f, 0.35f), ("dot", 1, 1)];
        foreach ((string sprite, float size, float alpha) in layers)
        {
            MeshBuilder mesh = new MeshBuilder().With(line.Color with { A = alpha });
            AddSkyCard(mesh, line[0], line[1], line[2] * size, line[2] * size);
            m_Model.SkyParts.Add(new ParkPart(mesh.Build(), Material.Sprite(HDATA.IF.LoadTexture($"FX/Sprites/{sprite}"))));
        }
    }

    private void AddClouds()
    {
        Color color = m_Mood["cloud"].Color;
        // Each picture needs its own material and so its own mesh. The clouds are dealt out to the
        // pictures in turn. A colour with no alpha adds no clouds.
        for (int kind = 0; kind < ParkPictures.Clouds.Length && color.A > 0; kind++)
        {
            MeshBuilder mesh = new MeshBuilder().With(color);
            for (int i = kind; i < s_clouds.Length; i += ParkPictures.Clouds.Length)
            {
                AddSkyCard(mesh, s_clouds[i].X, s_clouds[i].Y, s_clouds[i].Z, s_clouds[i].Z * 0.42f);
            }

            m_Model.SkyParts.Add(new ParkPart(mesh.Build(), Material.Sprite(ParkPictures.Clouds[kind])));
        }
    }
}
