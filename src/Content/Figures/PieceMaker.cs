namespace Longball.Content.Figures;

/// <summary>Makes the piece of one row of pieces.csv at each level of detail: meshed, reduced, shaded and weighted.</summary>
internal sealed class PieceMaker
{
    private const float Millimetre = .001f;

    // For each MeshDetail: the limits of its reduction, and by how much the bone weights of merged points may differ.
    private static readonly (Coarseness Limits, float MayDiffer)[] s_details =
    [
        (new(.3f, 45, .9f), .1f),
        (new(1.5f, 80, .6f), .25f),
        (new(3.2f, 120, .3f), .35f),
        (new(8, 200, -.3f), .55f),
    ];

    private static readonly (float Reach, float Share)[] s_occlusionProbes = [(8, .339f), (20, .271f), (45, .217f), (90, .173f)];

    private readonly ShapeBook _book;
    private readonly Skinner _skinner;
    private readonly SheetRow _row;
    private readonly Field? _solid;
    private readonly Field _body;
    private readonly Func<Vector3, Vector3> _toBody;
    private readonly string[] _morphNames;
    private readonly Func<Vector3, double[]> _morphs;
    private readonly Func<Vector3, double[]> _fold;

    public PieceMaker(ShapeBook book, Skinner skinner, SheetRow row)
    {
        _book = book;
        _skinner = skinner;
        _row = row;
        _solid = row["box"] == "" ? null : row.Read("shape", book.Solid);
        _body = book.Solid("BODY");
        _toBody = row.Read("space", space => book.Vector(space == "" ? "x y z" : space));
        _morphs = row.Read("morphs", book.Values);
        _fold = book.Values("fold");

        // The column is empty, or holds the name of one morph or of a formula that lists several.
        bool isList = _morphs(Vector3.Zero).Length > 3;
        _morphNames = isList ? book.Formulas[row["morphs"]].Body.Text.Trim().Split(' ') : row.Words("morphs");
    }

    /// <summary>One piece for each <see cref="MeshDetail"/>.</summary>
    public Piece[] Make()
    {
        float[] grid = _row.Numbers<float>("grid");
        Surface surface = _solid is null ? Sheet(grid, thinning: 1) : Solid(_solid, grid[0]);
        var pieces = new Piece[s_details.Length];
        for (int i = 0; i < pieces.Length; i++)
        {
            // Points on a sheet's edges and seams are never removed, so coarse levels start from a grid with fewer points.
            if (_solid is null && i >= (int)MeshDetail.Coarse)
            {
                surface = Sheet(grid, thinning: i == (int)MeshDetail.Coarse ? 1.5f : 2.4f);
            }

            surface = Reduce(surface, s_details[i].Limits, s_details[i].MayDiffer);
            pieces[i] = Finish(surface);
        }

        return pieces;
    }

    private static float Difference((string Bone, float Weight)[] a, (string Bone, float Weight)[] b) =>
        a.Sum(mine => MathF.Max(0, mine.Weight - Array.Find(b, other => other.Bone == mine.Bone).Weight));

    private static float At(Field field, Vector3 p) => (float)field(p.X, p.Y, p.Z);

    private Surface Sheet(float[] grid, float thinning)
    {
        int Thinned(float cells) => (int)MathF.Max(MathF.Min(cells, 2), MathF.Round(cells / thinning));
        Func<Vector2, Vector3> sheet = _row.Read("shape", shape => _book.Sheet(shape, [.. grid[2..].Select(n => (double)n)]));
        return Surface.OfSheet(sheet, Thinned(grid[0]), Thinned(grid[1]));
    }

    private Surface Solid(Field solid, float cell)
    {
        float[] box = _row.Numbers<float>("box");
        Surface surface = SolidMesher.Mesh(solid, new(box[0], box[2], box[4]), new(box[1], box[3], box[5]), cell);
        return surface.Parts == _row.Number<int>("parts")
            ? surface
            : throw _row.Fail($"column parts: the mesh has {surface.Parts}. Is a wall thinner than the grid?");
    }

    private Surface Reduce(Surface surface, Coarseness limits, float mayDiffer)
    {
        float detail = _row.Number<float>("detail");
        if (detail == 0)
        {
            return surface;
        }

        (string, float)[][] weights = [.. surface.Points.Select(WeightsAt)];
        limits = new(
            limits.Tolerance / detail, limits.LongestEdge / MathF.Sqrt(detail), 1 - ((1 - limits.LeastNormalAgreement) / detail));
        return SurfaceReducer.Reduce(surface, limits, (a, b) => Difference(weights[a], weights[b]) < mayDiffer);
    }

    private (string Bone, float Weight)[] WeightsAt(Vector3 point) =>
        _row["bone"] == "" ? _skinner.WeightsAt(_toBody(point)) : [(_row["bone"], 1)];

    private Piece Finish(Surface surface) =>
        new(
            [.. surface.Points.Select((point, i) => FinishPoint(point, surface.Normals[i], surface.Uvs[i]))],
            [.. surface.Triangles],
            _morphNames);

    private PiecePoint FinishPoint(Vector3 rest, Vector3 restNormal, Vector2 uv)
    {
        Vector3 position = _toBody(rest);
        Vector3 Turned(Vector3 direction) => (_toBody(rest + (10 * direction)) - position).Normalized();
        Vector3 normal = Turned(restNormal);
        Vector3 across = Vector3.Cross(restNormal, MathF.Abs(restNormal.Y) < .9f ? Vector3.UnitY : Vector3.UnitX).Normalized();
        Vector3 along = Vector3.Cross(restNormal, across);
        var shade = new Color(Occlusion(position, normal), Curvature(rest, across, along), 0, (float)_fold(position)[0]);

        // Two short steps along the surface show how a morph tilts the normal.
        Vector3[] probes = [rest, rest + (1.5f * across), rest + (1.5f * along)];
        double[][] moves = [.. probes.Select(_morphs)];
        var changes = new (Vector3, Vector3)[_morphNames.Length];
        for (int m = 0; m < changes.Length; m++)
        {
            Vector3[] move = [.. moves.Select(n => new Vector3((float)n[3 * m], (float)n[(3 * m) + 1], (float)n[(3 * m) + 2]))];
            Vector3 tilted = Vector3.Cross((1.5f * across) + move[1] - move[0], (1.5f * along) + move[2] - move[0]).Normalized();
            changes[m] = ((_toBody(rest + move[0]) - position) * Millimetre, Turned(tilted) - normal);
        }

        return new PiecePoint(position * Millimetre, normal, uv, rest, shade, WeightsAt(rest), changes);
    }

    private float Occlusion(Vector3 position, Vector3 normal) => Maths.Clamp01(1 - (1.25f * s_occlusionProbes.Sum(probe =>
        probe.Share * Maths.Clamp01(1 - (At(_body, position + (normal * probe.Reach)) / probe.Reach)))));

    private float Curvature(Vector3 point, Vector3 across, Vector3 along)
    {
        const float reach = 5;
        if (_solid is null)
        {
            return .5f;
        }

        float rise = new[] { across, -across, along, -along }.Sum(step => At(_solid, point + (reach * step)) - At(_solid, point));
        return Maths.Clamp01(.5f + (6.5f * rise / (reach * reach)));
    }
}
