using Longball.Content.Figures;

namespace Longball.Content.Tests;

/// <summary>The language of the shape files, and the meshes made from it.</summary>
public sealed class ShapeTests
{
    [Theory]
    [InlineData("20 -26, 20-26 20 - 26", new double[] { 20, -26, -6, -6 })]
    [InlineData("-x^2 |x| (y>1 ? 5 : 6)*(z<0)", new double[] { -9, 3, 0 })]
    [InlineData("twice(y+1) cr(.5, Row)", new double[] { 3, 4 })]
    [InlineData("ball(±3 2 1, 2) ball(3 2 1, 2) MOVED", new double[] { -2, 4, -1 })]
    public void ShapeFormulasSupportOperatorsFunctionsAndSolids(string formula, double[] expected)
    {
        ShapeBook book = Book($"twice(y) = 2*y + x\nRow = 0 4 0\nIt = {formula}\n\nMOVED @ x+3 y-2 z-1\n= ball(0 0 0, 1)");
        Assert.Equal(expected, book.Values("It")(new Vector3(-3, 2, 1)), (a, b) => Math.Abs(a - b) < 1e-9);
    }

    [Fact]
    public void AFaultInAShapeFileNamesItsLine() => Assert.StartsWith(
        "test.shape(3):",
        Assert.Throws<SourceException>(() => Book("LUMP\n= ball(0 0 0, 9)\n+4 blob").Solid("LUMP")).Message);

    [Fact]
    public void AReducedMeshKeepsItsShapeAndStaysClosed()
    {
        Field solid = Book("PAWN\n= ball(0 40 0, 30)\n+20 box(0 0 0, 40 20 40, 6)").Solid("PAWN");
        Surface full = SolidMesher.Mesh(solid, new Vector3(-60), new Vector3(90), 3);
        Surface reduced = SurfaceReducer.Reduce(full, new Coarseness(0.3f, 45, 0.9f), (_, _) => true);
        int[][] triangles = [.. reduced.Triangles.Chunk(3)];
        HashSet<(int, int)> edges = [.. triangles.SelectMany(t => ((int, int)[])[(t[0], t[1]), (t[1], t[2]), (t[2], t[0])])];

        Assert.InRange(reduced.Triangles.Count, 1, full.Triangles.Count / 3);
        Assert.All(edges, edge => Assert.Contains((edge.Item2, edge.Item1), edges));
        Assert.All(triangles, t =>
        {
            Vector3 middle = (reduced.Points[t[0]] + reduced.Points[t[1]] + reduced.Points[t[2]]) / 3;
            Assert.InRange(solid(middle.X, middle.Y, middle.Z), -1, 1);
            Assert.True(Vector3.Dot(reduced.Cross(t[0], t[1], t[2]), reduced.Normals[t[0]]) > 0);
        });
    }

    /// <summary>
    /// <c>Parts</c> is the number of separate parts less the holes through them: 0 for a pipe, unless its wall is torn.
    /// </summary>
    [Theory]
    [InlineData(8, true)]
    [InlineData(4, false)]
    [InlineData(2, false)]
    public void AWallTooThinForTheGridIsDetected(int thickness, bool isWhole)
    {
        int bore = 30 - thickness;
        Field pipe = Book($"PIPE\n= cone(0 -30 0, 0 30 0, 30 30)\n-0 cone(0 -90 0, 0 90 0, {bore} {bore})").Solid("PIPE");
        Assert.Equal(isWhole, SolidMesher.Mesh(pipe, new Vector3(-70), new Vector3(70), 5).Parts == 0);
    }

    [Theory]
    [InlineData("CROP")]
    [InlineData("CLIPPED")]
    [InlineData("SHAG")]
    [InlineData("CURLS")]
    [InlineData("LONG")]
    public void NoHairComesThroughACapHelmetOrMask(string style)
    {
        ShapeBook shapes = new(Assets.List("Player/Figure", ".shape").Select(path => (path, Assets.ReadText(path, ".shape")!)));
        Field hair = shapes.Solid(style);
        Func<Vector3, Vector3> onHead = shapes.Vector("HatSpace");
        Vector3 Worn(Vector3 point) => (onHead(point) - new Vector3(0, 1474, 4)) / 1.055f;

        // Leaves out the rim of the cap, which the hair touches.
        Func<Vector2, Vector3> crown = shapes.Sheet("CROWN", []);
        (string Name, Surface Surface, Func<Vector3, Vector3> Place)[] headgear =
        [
            ("cap", Surface.OfSheet(uv => crown(uv with { Y = float.Lerp(.16f, 1, uv.Y) }), 60, 30), Worn),
            ("helmet", SolidMesher.Mesh(shapes.Solid("HELMET"), new(-150, 53, -180), new(150, 353, 150), 5), Worn),
            ("mask", SolidMesher.Mesh(shapes.Solid("MASK"), new(-160, 13, -190), new(160, 353, 170), 6), point => point),
        ];
        Assert.All(headgear, gear =>
        {
            foreach ((Vector3 rest, Vector3 normal) in gear.Surface.Points.Zip(gear.Surface.Normals))
            {
                Vector3 point = gear.Place(rest);
                bool outside = Vector3.Dot(normal, Vector3.Normalize(rest - new Vector3(0, 200, -16))) > .7f;
                Assert.False(outside && hair(point.X, point.Y, point.Z) < 0, $"{style} comes through the {gear.Name} at {point}");
            }
        });
    }

    private static ShapeBook Book(string text) => new([("test.shape", text)]);
}
