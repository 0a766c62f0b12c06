/*
 * Models the lobby's room in code and draws it as three parts: the room, the rug and the floor,
 * each with its own material. The parts are static, so all instances share them, and s_parts
 * builds them on first use. Prepare triggers that on a worker thread and then warms up one
 * material per frame, which spares the first Draw the wait. The Add methods append painted boxes
 * and turned shapes to one MeshBuilder, so lockers, ceiling, rail and gear end up in a single
 * mesh.
 */
using System.Collections;

namespace Longball.Game.Scene;

/// <summary>
/// The room behind the menus: plank floor, lockers and lamps, open to the field at +z. The rug of the user's own player lies at
/// the origin.
/// </summary>
public sealed partial class Clubhouse : Renderer
{
    private const string ParkOutside = "Lobby";
    private const string Motions = "Player/Motions";
    private const string Baseball = "Ball/Leather";

    private static readonly Palette s_colors = new();
    private static readonly Color s_lightWood = Color.Hex(0xC28D58);
    private static readonly Color s_darkWood = Color.Hex(0x744A2A);
    private static readonly Vector3[] s_lamps =
        [new(-0.95f, 2.56f, 0.4f), new(0.95f, 2.56f, 0.4f), new(-0.95f, 2.56f, 2.1f), new(0.95f, 2.56f, 2.1f)];
    /// <summary>
    /// Lazy runs Build once, even if the worker in Prepare and a Draw ask at the same time; the
    /// later one waits. An exception from Build is kept and thrown again at each access.
    /// </summary>
    private static readonly Lazy<ParkPart[]> s_parts = new(Build);

    public override Bounds Bounds => Bounds.Everywhere;

    /// <summary>Drawn before the park, since the room hides most of it.</summary>
    public override int Order => DrawOrder.Scenery - 1;

    /// <summary>
    /// Routine that the title screen runs: builds room and park, loads the figures' motions, prepares all their materials in the
    /// graphics driver, and reserves space for the menus' pictures.
    /// </summary>
    public static IEnumerator Prepare()
    {
        Task<ParkPart[]> room = Task.Run(() => s_parts.Value);
        Task motions = Task.Run(() => MotionSet.Load(Motions));
        IEnumerator park = Park.Prepare(ParkSheet.Load(ParkOutside));
        // MoveNext stands first so that the park advances on each pass; after it has finished, the
        // two tasks alone keep the loop going. IsCompleted is also true for a failed task, so a
        // failed Build shows up at s_parts.Value below.
        while (park.MoveNext() || !room.IsCompleted || !motions.IsCompleted)
        {
            yield return null;
        }

        foreach (ParkPart part in s_parts.Value)
        {
            Rendering.WarmUp(part.Material, part.Mesh);
            yield return null;
        }

        foreach (Material paint in FigurePart.Samples.Append(HDATA.IF.LoadMaterial(Baseball)!))
        {
            Rendering.WarmUp(paint);
            yield return null;
        }

        Canvas.MakeRoom();
    }

    public override void Draw(View view)
    {
        foreach (ParkPart part in s_parts.Value)
        {
            view.Draw(part.Mesh, part.Material, Transform.LocalToWorld);
        }
    }

    protected override void Created()
    {
        foreach (Vector3 lamp in s_lamps)
        {
            SpriteRenderer glow = new SceneObject("Glow", Owner).Add<SpriteRenderer>();
            // Shifts the glow down and towards the back of the room: the lamp at (-0.95, 2.56,
            // 0.4) gets its glow at (-0.95, 2.52, 0.2). That puts its centre outside the shade,
            // whose radius is 0.17.
            glow.Transform.LocalPosition = lamp - new Vector3(0, 0.04f, 0.2f);
            glow.Material = Material.Sprite(HDATA.IF.LoadTexture("FX/Sprites/glow"), Blending.Additive);
            glow.Color = Color.Hex(0xFFC880, 0.6f);
            glow.Size = 1.4f;
        }
    }

    private static ParkPart[] Build()
    {
        var room = new MeshBuilder();
        // The side is a factor for x, so both calls build the same shapes, mirrored.
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            AddLockers(room, side);
            AddPillar(room, side);
        }

        AddCeiling(room);
        AddRail(room);
        AddBenchAndGear(room);
        Material rug = Lit("PICTURE SHADOWS");
        rug.MainTexture = Pen.Paint(1024, 1024, pen =>
        {
            pen.Fill(s_colors.Navy);
            ParkPictures.DrawEmblem(pen, s_colors, 512, 512, 500);
        });
        rug.MainTexture.Anisotropic = true;
        // Lies 0.004 above the planks, since two surfaces at the same height would flicker.
        Mesh disc = Paint(new MeshBuilder(), Color.White * 0.92f)
            .Disc(new(0, 0.004f, 0), Vector3.UnitX * 1.25f, Vector3.UnitZ * 1.25f, 64).Build();
        return [new(room.Build(), Lit("")), new(disc, rug), new(MakeFloor(), Lit("SHADOWS"))];
    }

    private static Material Lit(string defines) => new Material("Shaders/Park/Structure") { Defines = defines }
        .Set("uKey", new Vector4(0, 3.1f, -1.2f, 1))
        .Set("uKeyColor", new Color(1.35f, 1.08f, 0.78f, 1.2f))
        .Set("uScroll", 0);

    /// <summary>
    /// Sets the colour and light for the shapes that follow and returns the builder for chaining.
    /// The setting lasts until the next Paint; the rail's posts and the balls in the bucket rely on
    /// that. The alpha of the given colour is replaced by 0.85.
    /// </summary>
    private static MeshBuilder Paint(MeshBuilder mesh, Color color, float light = 1, float glow = 0) =>
        mesh.With(color with { A = 0.85f }, new Vector4(light, glow, 0, 0));

    private static Mesh MakeFloor()
    {
        const float Gap = 0.006f;
        uint[] woods = [0xB07A48, 0xA87142, 0xBA8350, 0x9F693C];
        // The fixed seed gives the same floor on each run. An additional draw from it would change
        // all planks after that point.
        var chance = new Random(9);
        var floor = new MeshBuilder();
        // Makes 16 rows, the last from 2.1 to 2.4. The limit of 2.3 instead of 2.4 keeps rounding
        // errors from adding a 17th.
        for (float x = -2.4f; x < 2.3f; x += 0.3f)
        {
            // Each row starts at random between -9 and -7, so that the joints of neighbouring rows
            // don't line up.
            for (float z = -7 - 2 * chance.NextSingle(); z < 3.2f; z += 2)
            {
                // Cuts the last plank at the room's edge: one that starts at z = 2 gets half = 0.6
                // instead of 1.
                float half = (Math.Min(z + 2, 3.2f) - z) / 2;
                Paint(floor, Color.Hex(woods[chance.Next(woods.Length)]), 0.9f)
                    .Card(new(x + 0.15f, 0, z + half), Vector3.UnitX * (0.15f - Gap), Vector3.UnitZ * (half - Gap));
            }
        }

        // A dark sheet just below the planks, visible through the gaps of 2 × 0.006 between them.
        Paint(floor, Color.Hex(0x5A3A22), 0.6f).Card(new(0, -0.004f, -2), Vector3.UnitX * 2.4f, Vector3.UnitZ * 5.2f);
        return floor.Build();
    }

    private static void AddPillar(MeshBuilder room, int side)
    {
        // The core is slightly narrower than the bricks (0.405 against 0.42), so it shows as
        // mortar in the joints of 0.016 between the rows.
        Paint(room, s_colors.Stone * 0.8f).Box(new(1.95f * side, 1.7f, 2.75f), new(0.405f, 1.7f, 0.325f));
        for (int i = 0; i < 14; i++)
        {
            Paint(room, s_colors.Brick * (i % 2 == 0 ? 0.92f : 0.85f))
                .Box(new(1.95f * side, 0.12f + 0.24f * i, 2.75f), new(0.42f, 0.112f, 0.34f));
        }
    }

    private static void AddCeiling(MeshBuilder room)
    {
        Paint(room, Color.Hex(0x2E2430), 0.5f).Box(new(0, 3.35f, -1.95f), new(3.1f, 0.05f, 5.05f));
        for (int i = 0; i < 4; i++)
        {
            Paint(room, Color.Hex(0x6A4630), 0.7f).Box(new(0, 3.2f, -4 + 1.7f * i), new(3, 0.12f, 0.1f));
        }

        Paint(room, s_colors.Navy).Box(new(0, 3.18f, 2.85f), new(1.9f, 0.26f, 0.2f));
        Paint(room, s_colors.Gold).Box(new(0, 2.93f, 2.63f), new(1.8f, 0.02f, 0.02f));
        foreach (Vector3 lamp in s_lamps)
        {
            // The cord ends at 3.3, the underside of the ceiling slab (3.35 - 0.05).
            Paint(room, Color.Hex(0x222222)).Bar(lamp, lamp with { Y = 3.3f }, 0.012f);
            Paint(room, s_colors.Navy).Lathe(lamp, Vector3.UnitY, 20, new(0.17f, 0), new(0.12f, 0.11f), new(0.04f, 0.18f));
            Paint(room, Color.Hex(0xFFE2B0), 0.5f, 2.2f).Sphere(lamp, 0.085f, 12);
        }
    }

    private static void AddRail(MeshBuilder room)
    {
        Paint(room, s_colors.Navy).Box(new(0, 0.32f, 2.95f), new(2.15f, 0.32f, 0.05f));
        Paint(room, s_colors.Roof * 0.9f).Box(new(0, 1.02f, 2.9f), new(2.15f, 0.035f, 0.05f));
        for (int x = -2; x <= 2; x++)
        {
            room.Box(new(x, 0.8f, 2.9f), new(0.025f, 0.22f, 0.025f));
        }
    }

    /// <summary>The pitcher's bench, a bucket of balls and three bats.</summary>
    private static void AddBenchAndGear(MeshBuilder room)
    {
        Paint(room, s_lightWood).Box(new(0.95f, 0.39f, 1.75f), new(0.62f, 0.04f, 0.24f));
        Paint(room, s_darkWood).Box(new(0.5f, 0.2f, 1.75f), new(0.05f, 0.2f, 0.2f))
            .Box(new(1.4f, 0.2f, 1.75f), new(0.05f, 0.2f, 0.2f));
        Vector3 bucket = new(-0.79f, 0, 1.35f);
        // The profile is pairs of radius and height: up the outside to 0.46, over the rim, then
        // inwards to a closed surface at 0.4 that carries the balls.
        Paint(room, s_colors.Teal * 0.85f)
            .Lathe(bucket, Vector3.UnitY, 24, new(0.19f, 0), new(0.24f, 0.46f), new(0.2f, 0.47f), new(0, 0.4f));
        Paint(room, s_colors.Cream).Lathe(bucket, Vector3.UnitY, 24, new(0.222f, 0.26f), new(0.231f, 0.34f));
        Paint(room, Color.Hex(0xFFFDF6)).Sphere(bucket + Vector3.UnitY * 0.57f, 0.05f, 10);
        for (int i = 0; i < 12; i++)
        {
            // Eight balls form a ring at steps of 45°. The other four lie higher and closer in; i
            // = 8 gives 740°, which is 20°, and the rest follow at steps of 90°.
            room.Sphere(bucket + ParkPlan.Toward(i < 8 ? 45 * i : 90 * i + 20, i < 8 ? 0.15f : 0.07f)
                + Vector3.UnitY * (i < 8 ? 0.48f : 0.52f), 0.05f, 10);
        }

        uint[] bats = [0xD9A05E, 0x2A2A30, 0xC0392B];
        for (int i = 0; i < bats.Length; i++)
        {
            Vector3 foot = new(-1.14f + 0.14f * i, 0, 2.5f);
            // The axis leans towards the rail at +z, and its x of -0.03, 0 or 0.03 spreads the
            // bats like a fan.
            Paint(room, Color.Hex(bats[i])).Lathe(
                foot, new Vector3(0.03f * (i - 1), 1, 0.34f), 10,
                new(0.02f, 0), new(0.038f, 0.03f), new(0.034f, 0.42f), new(0.016f, 0.72f), new(0.016f, 0.98f), new(0.028f, 1),
                new(0, 1.02f));
        }
    }
}
