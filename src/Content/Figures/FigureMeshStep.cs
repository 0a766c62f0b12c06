/*
 * Builds the figures' meshes in two passes over sheets. The first pass makes the pieces of each
 * row in "pieces", one per level of detail; the second joins pieces into the meshes that "meshes"
 * describes and writes a file per mesh and level. Gather reads which pieces a mesh takes and in
 * which section they go, and Join merges them into one vertex and index list with weights, morphs
 * and sections. The second pass looks up what the first has stored, so the first must have ended.
 */
using System.Collections.Concurrent;

namespace Longball.Content.Figures;

/// <summary>Turns the shapes in assets/Player/Figure into the figures' meshes, each at every level of detail.</summary>
public sealed class FigureMeshStep : ContentStep
{
    internal const string Folder = "Player/Figure";

    public override IEnumerable<string> Inputs =>
    [
        $"assets/{Folder}", $"assets/{Skinner.Skeleton}", "src/Content/Figures", "src/Engine/Drawing/Meshes",
        "src/Engine/Animation/Joint.cs", "src/Game/Players/Figure/FigurePart.cs",
    ];

    public override void Run(ContentBuild build)
    {
        var book = new ShapeBook(
            Assets.List(Folder, ".shape").Select(path => ($"assets/{path}.shape", Assets.ReadText(path, ".shape")!)));
        var skinner = new Skinner(book);
        var pieces = new ConcurrentDictionary<string, Piece[]>();
        // Rows run in parallel, hence the concurrent dictionary. ForEach returns only when all
        // rows are done, so the next loop finds every piece.
        Parallel.ForEach(Sheet.Load($"{Folder}/pieces"), row => pieces[row["name"]] = new PieceMaker(book, skinner, row).Make());
        Parallel.ForEach(Sheet.Load($"{Folder}/meshes"), row =>
        {
            foreach (MeshDetail detail in Enum.GetValues<MeshDetail>())
            {
                string file = build.OutputFile(FigurePart.MeshPath(row["name"], detail) + MeshFile.Extension);
                // The array from PieceMaker is indexed by the value of MeshDetail, so its order
                // must follow that enum.
                Piece PieceOf(string name) => pieces.TryGetValue(name, out Piece[]? made)
                    ? made[(int)detail]
                    : throw row.Fail($"there is no piece {name}");
                Join(Gather(row, book, PieceOf), row).Write(file);
            }
        });
    }

    /// <summary>
    /// A word "a=b:c" puts piece b into section a as a decal, laid out by the vector c. Other words
    /// go to the painted section, and "~b" there means piece b mirrored.
    /// </summary>
    private static List<(string Section, Piece Piece)> Gather(SheetRow row, ShapeBook book, Func<string, Piece> piece) =>
    [
        .. row.Words("pieces").Select(word => word.Split('=', ':') switch
        {
            [string material, string under, string layout] =>
                (material, piece(under).Decal(row.Read("pieces", layout, book.Vector))),
            _ => (FigurePart.PaintedSection, word[0] == '~' ? piece(word[1..]).Mirrored() : piece(word)),
        }),
    ];

    private static MeshFile Join(List<(string Section, Piece Piece)> pieces, SheetRow row)
    {
        // This order gives a bone its index: Pack writes indices into it, and the bind poses below
        // follow it.
        string[] bones = [.. Skinner.Rest.Keys];
        List<PiecePoint> points = [];
        List<Vertex> vertices = [];
        List<int> indices = [];
        OrderedDictionary<string, Range> sections = [];
        foreach ((int number, (string section, Piece piece)) in pieces.Index())
        {
            // A section runs from its first index to the current end, so its pieces must stand
            // next to each other in the row. Two pieces with 30 and 12 indices give 0..30, then
            // 0..42.
            Index start = sections.TryGetValue(section, out Range begun) ? begun.Start : indices.Count;
            // Must come before points grows, because points.Count is the number of the piece's
            // first vertex. After 100 points, corner 3 becomes 103.
            indices.AddRange(piece.Triangles.Select(corner => corner + points.Count));
            sections[section] = start..indices.Count;
            points.AddRange(piece.Points);
            vertices.AddRange(piece.Points.Select(p =>
                new Vertex(p.Position, p.Normal, p.Uv, p.Shade with { B = RestFacing(p) }, new Vector4(p.Rest, number))));
        }

        // The first piece names the morphs for the whole mesh; the points of the others must hold
        // the same morphs in the same order.
        string[] morphs = pieces[0].Piece.MorphNames;
        var mesh = new Mesh([.. vertices], [.. indices])
        {
            Weights = [.. points.Select(point => Pack(point.Weights, bones))],
            BindPoses = [.. bones.Select(bone => Matrix4x4.CreateTranslation(Skinner.Rest[bone] / -1000))],
            Sections = [.. sections.Values],
        };
        mesh.BlendShapes.AddRange(morphs.Select((name, m) => ShapeOf(name, points, m)));
        foreach (string[] preset in row.Words("presets").Chunk(2))
        {
            // IndexOf gives -1 for an unknown name, ElementAtOrDefault turns that into null, and
            // the row fails with a message.
            BlendShape shape = mesh.BlendShapes.ElementAtOrDefault(Array.IndexOf(morphs, preset[0]))
                ?? throw row.Fail($"there is no morph {preset[0]}");
            shape.AddTo(mesh.Vertices, row.Read("presets", preset[^1], text => Fmt.Float(text)));
        }

        return new MeshFile(mesh, [.. sections.Keys]);
    }

    // How far the surface faces sideways, away from the body's middle. Shaders place side seams and stripes by this value.
    private static float RestFacing(PiecePoint point) => point.Normal.X * MathF.Sign(point.Position.X);

    private static BlendShape ShapeOf(string name, List<PiecePoint> points, int morph)
    {
        // Keeps only the points that the morph visibly moves. The length of the move alone
        // decides; a point left out loses its turn as well.
        int[] moved = [.. Enumerable.Range(0, points.Count).Where(i => points[i].Morphs[morph].Move.Length() > 3e-5f)];
        return new BlendShape(
            name,
            moved,
            [.. moved.Select(i => points[i].Morphs[morph].Move)],
            [.. moved.Select(i => points[i].Morphs[morph].Turn)]);
    }

    private static BoneWeight Pack((string Bone, float Weight)[] weights, string[] bones)
    {
        // Pads with zero weights of the first bone, so that there are four entries even for a
        // single weight. With four real weights the padding lies beyond the entries used. At least
        // one weight is required.
        var four = weights.Concat(Enumerable.Repeat(weights[0] with { Weight = 0 }, 3)).ToArray();
        byte[] index = [.. four.Select(w => (byte)Array.IndexOf(bones, w.Bone))];
        return new BoneWeight(index[0], index[1], index[2], index[3], new Vector4([.. four.Select(w => w.Weight)]));
    }
}
