/*
 * Builds parks from their templates or sheets and checks them through physics rays, hit balls,
 * moods and mesh data. The theories run once per numbered template: Load puts the park into the
 * scene, then Cast or a BBHitBall probes its walls by layer. The other tests mostly skip the
 * template and combine a ParkSheet with a ParkMood to get a ParkModel, whose parts they inspect.
 * Load has to run before a ray or ball is tried, since the walls come with the park.
 */
namespace Longball.Game.Tests;

/// <summary>The parks as built from the files in <c>assets/Parks</c>.</summary>
public sealed class ParkTests : GameTest
{
    /// <summary>
    /// Keeps the names that start with a digit before Fmt.Int turns them into numbers, so templates
    /// with worded names are left out.
    /// </summary>
    public static TheoryData<int> Stadiums =>
    [
        .. from path in Assets.List("Field", Template.Extension)
           where char.IsDigit(Path.GetFileName(path)[0])
           select Fmt.Int(Path.GetFileName(path)),
    ];

    [Theory]
    [MemberData(nameof(Stadiums))]
    public void TheFenceGoesAllRoundAndOnlyFairGroundHasAHomeRunWall(int groundNo)
    {
        ParkPlan plan = Load(groundNo).Plan;
        // Starting at -179.6 keeps the rays off the foul lines: the steps nearest 45 are 44.9 and
        // 45.4, so rounding can't flip the fair test.
        for (float angle = -179.6f; angle < 180; angle += 0.5f)
        {
            Vector3 way = ParkPlan.Toward(angle, 1);
            bool fair = MathF.Abs(angle) < 45;
            Assert.True(Cast(0.05f, way, SCENE_LAYER.eSL_FENCE, out RayHit fence), $"no fence at {angle}");
            // Cast from a height of 140, the ray still has to meet the home run wall in fair
            // ground and nothing on that layer in foul ground.
            Assert.Equal(fair, Cast(140, way, SCENE_LAYER.eSL_HOMERUN_WALL, out RayHit wall));
            if (fair)
            {
                // The floor of 95 takes over where the plan is short: a planned 95.2 allows 95 to
                // 95.8, not 94.6 to 95.8.
                Assert.InRange(fence.Distance, Math.Max(95, plan.FenceDistance(angle) - 0.6f), plan.FenceDistance(angle) + 0.6f);
                Assert.Equal(fence.Distance, wall.Distance, 0.01f);
            }
        }
    }

    [Theory]
    [MemberData(nameof(Stadiums))]
    public void OnlyALongFairDriveCrossesTheHomeRunWall(int groundNo)
    {
        Load(groundNo);
        foreach (float direction in new[] { -44, -20, 0, 13, 44 })
        {
            Assert.True(IsHomeRun(390, direction), $"long at {direction}");
            Assert.False(IsHomeRun(270, direction), $"short at {direction}");
        }

        // The same force as the long drives, but 48 degrees lies outside the 45 degree foul line.
        Assert.False(IsHomeRun(390, 48));

        static bool IsHomeRun(float force, float direction)
        {
            var ball = new BBHitBall { BForce = force, BLHDegree = 30, BLRDegree = direction, BHitPos = new Vector3(0, 0.8f, 0) };
            ball.BuildBall();
            return ball.CheckHomeRun();
        }
    }

    [Theory]
    [InlineData("Harbour", "night", "night", 0x222740)]
    [InlineData("Snow", "day", "day", 0xEEF3FA)]
    [InlineData("Snow", "night", "night", 0x646669)]
    [InlineData("Neon", "day", "night", 0x241A48)]
    public void ParksAreDarkerAtNightAndSomeHaveAFixedTimeOfDay(string park, string asked, string given, uint land)
    {
        var mood = new ParkMood(ParkSheet.Load(park), asked);

        Assert.Equal(given, mood.Name);
        // Both colours pass through ToHex, so they are compared as rounded hex values and not as
        // raw channel values.
        Assert.Equal(Color.Hex(land).ToHex(), mood.LandColor("ground").ToHex());
    }

    [Fact]
    public void TheWallsShowDistancesInThePlayersUnit()
    {
        ParkSheet sheet = ParkSheet.Load("Brick");
        // The picture with the distances is recognised by this width alone; First throws if no
        // part has one.
        int width = 192 * ParkPictures.MarkedSectors.Length;
        Texture Marks() => ParkModel.Get(sheet, new ParkMood(sheet, ParkMood.Day)).Value.Parts
            .Select(part => part.Material.MainTexture).First(picture => picture?.Width == width)!;

        Texture metres = Marks();
        // The first picture must be taken before this switch, and Marks has to fetch the model
        // again to see its effect.
        GAME_OPTION_MANAGER.METRIC_SYSTEM = true;
        Assert.NotEqual(metres.Pixels, Marks().Pixels);
    }

    [Fact]
    public void EveryParkCanBeBuiltInEveryMood()
    {
        foreach (string path in Assets.List("Parks", ".park"))
        {
            ParkSheet sheet = ParkSheet.Load(Path.GetFileName(path));
            foreach (string mood in new[] { ParkMood.Day, ParkMood.Night, ParkMood.Evening })
            {
                IEnumerable<Vertex> vertices =
                    ParkModel.Get(sheet, new ParkMood(sheet, mood)).Value.Parts.SelectMany(part => part.Mesh.Vertices);
                // A NaN or infinity in any coordinate makes the sum of the two lengths non-finite,
                // so one check covers six numbers.
                Assert.True(
                    vertices.All(vertex => float.IsFinite(vertex.Position.Length() + vertex.Normal.Length())), $"{path} {mood}");
            }
        }
    }

    [Fact]
    public void AParkWithoutAParkSheetIsReportedAsDamaged()
    {
        var park = new SceneObject("Park").Add<Park>();
        Assert.Same(Assert.Throws<InvalidDataException>(() => park.Model), Assets.Damage);
        // The error was provoked on purpose, so it must not stay behind in Caught.
        Caught.Clear();
    }

    /// <summary>
    /// The edge of a quad may cut through a tree only if the next quad shows the rest of the tree. Corn grows without gaps, so
    /// its edges are not checked.
    /// </summary>
    [Fact]
    public void TreesAreNotCutOffWhereTheirPictureEnds()
    {
        foreach (string path in Assets.List("Parks", ".park"))
        {
            ParkSheet sheet = ParkSheet.Load(Path.GetFileName(path));
            List<ParkPart> parts = ParkModel.Get(sheet, new ParkMood(sheet, ParkMood.Day)).Value.Parts;
            ParkPart[] woods = [.. parts.Where(part => part.Material.Defines == "CUTOUT")];
            if (sheet.Word("trees") == "corn")
            {
                Texture field = woods[0].Material.MainTexture!;
                // Shows why corn is exempt: wherever its picture is cut, the cut runs through a
                // plant.
                Assert.All(Enumerable.Range(0, field.Width), column => Assert.True(CutsTree(field, column), path));
                continue;
            }

            (Vector3 Place, float Column)[] ends =
            [
                .. from part in woods
                   from vertex in part.Mesh.Vertices
                   let column = vertex.Uv.X * part.Material.MainTexture!.Width
                   where CutsTree(part.Material.MainTexture!, (int)MathF.Round(column))
                   select (vertex.Position, column),
            ];
            // Each end also counts itself, so more than 1 means another vertex at the same place
            // with the same picture column.
            Assert.All(ends, end => Assert.True(
                ends.Count(other => Vector3.Distance(end.Place, other.Place) + MathF.Abs(end.Column - other.Column) < 0.1f) > 1,
                $"{path} cuts a tree at {end.Place:0}"));
        }

        static bool CutsTree(Texture trees, int column)
        {
            // Columns wrap: for column 0 the left neighbour is Width - 1, and column Width is read
            // as 0. A tree counts as cut when both sides of the edge are opaque in the same row.
            bool Grows(int x, int y) => trees[(x + trees.Width) % trees.Width, y].A > 127;
            return Enumerable.Range(0, trees.Height).Any(y => Grows(column - 1, y) && Grows(column, y));
        }
    }

    [Fact]
    public void TheMoundIsWhereThePitcherStands()
    {
        Load(10107);

        // The ray drops from 100 above the pitcher's spot; the layer number is shifted into a bit
        // mask, so other ground can't be hit.
        Assert.True(Physics.Raycast(new(0, 100, 18.44f), -Vector3.UnitY, out RayHit hit, 200, 1 << (int)SCENE_LAYER.eSL_MOUND));
        Assert.Equal(0.25f, hit.Point.Y, 0.001f);
    }

    private static Park Load(int groundNo) => Template.Load($"Field/{groundNo}/Prefabs/{groundNo}")!.Get<Park>()!;

    /// <summary>
    /// Rays start above the origin and reach 150, so a wall farther away counts as missing.
    /// </summary>
    private static bool Cast(float height, Vector3 way, SCENE_LAYER layer, out RayHit hit) =>
        Physics.Raycast(Vector3.UnitY * height, way, out hit, 150, 1 << (int)layer);
}
