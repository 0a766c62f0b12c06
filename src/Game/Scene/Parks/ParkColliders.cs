namespace Longball.Game.Scene;

/// <summary>
/// The colliders of a park: what a ball bounces off, and the invisible wall above the fence that detects home runs.
/// </summary>
public static class ParkColliders
{
    // Higher than any ball flies, since only a ball that passes through this wall counts as a home run.
    private const float HomeRunWallHeight = 250;
    private const int MoundSides = 28;

    public static void Add(SceneObject park, ParkPlan plan)
    {
        Vector3[] Sweep(Func<Sector, IEnumerable<(Vector2 From, Vector2 To)>> lines) =>
            [.. plan.Sectors.SelectMany(sector => lines(sector).SelectMany(line => sector.Triangles(line.From, line.To)))];

        Add(park, "Fence", SCENE_LAYER.eSL_FENCE, MESH_TYPE.eMT_FENCE,
            Sweep(sector => [(new(0, -0.5f), new(0, sector.WallHeight))]));
        Add(park, "HomerunWall", SCENE_LAYER.eSL_HOMERUN_WALL, MESH_TYPE.eMT_HOMERUN_WALL,
            Sweep(sector => sector.IsFair ? [(new(0, sector.WallHeight), new(0, HomeRunWallHeight))] : []));
        Add(park, "Stands", SCENE_LAYER.eSL_3D, MESH_TYPE.eMT_STAND, Sweep(sector => sector.IsBattersEye ? [] : sector.Solids));

        // A home run vanishes in the batter's eye, and its distance is measured to where it would have landed. If the batter's
        // eye were marked as a stand, the ball would stop there.
        Sector eye = plan.Sectors[0];
        Add(park, "BattersEye", SCENE_LAYER.eSL_3D, MESH_TYPE.eMT_NORMAL,
            [
                .. eye.Solids.SelectMany(line => eye.Triangles(line.From, line.To)),
                .. eye.SideBehind(plan.Sectors[^1], 0), .. eye.SideBehind(plan.Sectors[1], 1),
            ]);
        Add(park, "Mound", SCENE_LAYER.eSL_MOUND, MESH_TYPE.eMT_MOUND, TrianglesOf(AddMound(new MeshBuilder())));

        var board = new MeshBuilder();
        board.Card(plan.BoardCenter, Vector3.UnitX * ParkPlan.BoardHalfSize.X, Vector3.UnitY * ParkPlan.BoardHalfSize.Y);
        Add(park, "Board", SCENE_LAYER.eSL_DERBY_OBJECT, MESH_TYPE.eMT_E_BOARD, TrianglesOf(board));
    }

    public static MeshBuilder AddMound(MeshBuilder builder) =>
        builder.Lathe(ParkPlan.MoundCenter, Vector3.UnitY, MoundSides, ParkPlan.MoundOutline);

    private static Vector3[] TrianglesOf(MeshBuilder builder)
    {
        Mesh mesh = builder.Build();
        return Array.ConvertAll(mesh.Indices, index => mesh.Vertices[index].Position);
    }

    private static void Add(SceneObject park, string name, SCENE_LAYER layer, MESH_TYPE type, Vector3[] triangles)
    {
        var node = new SceneObject(name, park) { Layer = (int)layer };
        node.Add<MeshCollider>().Triangles = triangles;
        node.Add<MeshType>().m_MeshType = type;
    }
}
