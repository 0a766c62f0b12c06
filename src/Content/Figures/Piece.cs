namespace Longball.Content.Figures;

/// <summary>
/// A point of a piece. Position and Move are in metres in the figure's space. <paramref name="Rest"/>, used for painting, is
/// the position in the piece's own space, in millimetres. Shade holds occlusion in red, curvature in green and,
/// in alpha, how much a raised or bent arm folds the surface.
/// </summary>
internal sealed record PiecePoint(
    Vector3 Position,
    Vector3 Normal,
    Vector2 Uv,
    Vector3 Rest,
    Color Shade,
    (string Bone, float Weight)[] Weights,
    (Vector3 Move, Vector3 Turn)[] Morphs)
{
    public PiecePoint Mirrored() => new(
        Flip(Position),
        Flip(Normal),
        Uv,
        Flip(Rest),
        Shade,
        [.. Weights.Select(w => (Skinner.Opposite(w.Bone), w.Weight))],
        [.. Morphs.Select(morph => (Flip(morph.Move), Flip(morph.Turn)))]);

    private static Vector3 Flip(Vector3 v) => BodySide.Left.Mirror(v);
}

/// <summary>One shape of the figure, ready to be put into meshes.</summary>
internal sealed record Piece(PiecePoint[] Points, int[] Triangles, string[] MorphNames)
{
    private const float DecalLift = .0008f;

    public Piece Mirrored() => new([.. Points.Select(point => point.Mirrored())], [.. Enumerable.Reverse(Triangles)], MorphNames);

    /// <summary>
    /// A copy of the triangles under a picture, slightly lifted. The copy bends with the original, so neither cuts through the
    /// other.
    /// </summary>
    public Piece Decal(Func<Vector3, Vector3> layout)
    {
        Vector3[] places = [.. Points.Select(point => layout(point.Rest))];
        int[] covered = [.. Triangles.Chunk(3).Where(IsCovered).SelectMany(triangle => triangle)];
        int[] used = [.. covered.Distinct().Order()];
        return new Piece([.. used.Select(Lifted)], [.. covered.Select(corner => Array.BinarySearch(used, corner))], MorphNames);

        bool IsCovered(int[] triangle)
        {
            Vector3 min = triangle.Select(corner => places[corner]).Aggregate(Vector3.Min);
            Vector3 max = triangle.Select(corner => places[corner]).Aggregate(Vector3.Max);
            return min is { X: < 1, Y: < 1, Z: > 0 } && max is { X: > 0, Y: > 0 };
        }

        PiecePoint Lifted(int i) =>
            Points[i] with { Position = Points[i].Position + (DecalLift * Points[i].Normal), Uv = places[i].AsVector2() };
    }
}
