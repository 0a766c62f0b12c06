namespace Longball.Game.Ball;

/// <summary>One arc of a batted ball, up to the ground, the fence, a net or the stands.</summary>
public class BBHitBallBound(BallField field) : BallArc(field)
{
    private const int FineSlices = 50;

    // Metres from home plate. If the ball is nearer than this just before it meets the fence, the fence is taken for a side wall.
    // The ball meets a side wall at a flat angle, so the search for the impact is finer.
    private const float OutfieldFenceDistance = 90;

    /// <summary>
    /// When the ball disappears into scenery behind the home-run wall, in seconds from the arc's start; null if it does not. Its
    /// path still goes on to the ground.
    /// </summary>
    public float? VanishTime { get; private set; }

    protected override float Floor => BBHitBallRoll.GetPositiontHeightAtXZ();

    public override BBALL_TYPE GetBallItemType() => BBALL_TYPE.eBBT_HIT_BALL_BOUND;

    public override void Initialize()
    {
        base.Initialize();
        VanishTime = null;
    }

    /// <summary>Builds the first arc, which starts at the bat.</summary>
    public IMPACT_RESULT BuildBallWithFirstBound(Vector3 v3StartPos, Vector3 v3startVelocity, Vector3 v3EForce) =>
        Launch(0, v3StartPos, v3startVelocity, v3EForce) ? FindFenceImpactWithFirstBound() : IMPACT_RESULT.eIR_NONE;

    /// <summary>
    /// Builds an arc, usually after a bounce. If <paramref name="UseFenseIntersection"/> is set, searches for obstacles only when
    /// the arc crosses the fence.
    /// </summary>
    public IMPACT_RESULT BuildBall(
        float fStartTIme, Vector3 v3StartPos, Vector3 v3startVelocity, Vector3 v3EForce, bool UseFenseIntersection)
    {
        if (!Launch(fStartTIme, v3StartPos, v3startVelocity, v3EForce))
        {
            return IMPACT_RESULT.eIR_NONE;
        }

        return UseFenseIntersection ? FindFenceImpact() : FindImpact();
    }

    /// <summary>
    /// The velocity after the arc's impact. The share of speed kept on ground and fence depends on the hit's launch elevation.
    /// </summary>
    public Vector3 GetNextVelocity(IMPACT_RESULT eResult, float fStartLHValue)
    {
        bool curled = BStartTime == 0 && eResult == IMPACT_RESULT.eIR_IMPACT_GROUND;
        var arrival = curled ? GetInstantaneousVelocity(RealImpactTime) : GetTangentialVelocity(RealImpactTime);
        var rebound = Vector3.Reflect(arrival, BImpactNormal);
        return eResult switch
        {
            IMPACT_RESULT.eIR_IMPACT_GROUND => rebound * KeptOnGround(fStartLHValue),
            IMPACT_RESULT.eIR_IMPACT_FENSE => rebound * BBMath.CalcReductionValue(fStartLHValue, BBMath.cfBoundFence),
            IMPACT_RESULT.eIR_IMPACT_STAND => rebound * 0.3f,
            IMPACT_RESULT.eIR_IMPACT_MESH => rebound * 0.1f,
            _ => Vector3.UnitY,
        };
    }

    /// <summary>For each axis, the share of the velocity that a bounce on the ground keeps.</summary>
    protected virtual Vector3 KeptOnGround(float elevation) => new(0.8f, BBMath.CalcGroundBounce(elevation), 0.8f);

    /// <summary>The extra force's y adds to the upward speed. Its z and half its x accelerate the ball horizontally.</summary>
    protected bool Launch(float startTime, Vector3 start, Vector3 velocity, Vector3 extraForce) =>
        Launch(startTime, start, velocity + extraForce.Y * Vector3.UnitY, new(extraForce.X * 0.5f, 0, extraForce.Z), 1);

    protected FieldHit? Search(int layers, float from, float until, int slices = Slices)
    {
        var hit = FindMeshTypeWithLoop(layers, from, until, slices, out _);
        IMPACT_MESH_TYPE = hit?.Mesh;
        return hit;
    }

    protected IMPACT_RESULT StopAt(FieldHit hit, IMPACT_RESULT result)
    {
        EndAt(CalcTimeTo(hit.Point), hit.Point, hit.Normal);
        return result;
    }

    /// <summary>The impact reported for an arc that comes down behind the fence without meeting anything.</summary>
    protected virtual IMPACT_RESULT ClearedFence => IMPACT_RESULT.eIR_IMPACT_GROUND;

    private float CalcTimeTo(Vector3 point, float beyond = 0)
    {
        float depth = point.Z - BStartPos.Z;
        if (MathF.Abs(depth) > 0.001f)
        {
            return GetTimeForReachingDistanceZ(depth + beyond * MathF.Sign(depth));
        }

        return GroundSpeed == 0 ? 0 : (Vector3.Distance(point, BStartPos) + beyond) / GroundSpeed;
    }

    private Vector3? FindFence()
    {
        var hit = Field.CastAtFence(BStartPos, BImpactPosition);
        IMPACT_MESH_TYPE = hit?.Mesh;
        return hit?.Type == MESH_TYPE.eMT_FENCE ? hit.Value.Point : null;
    }

    private IMPACT_RESULT FindFenceImpactWithFirstBound()
    {
        if (FindFence() is not { } fence)
        {
            return IMPACT_RESULT.eIR_IMPACT_GROUND;
        }

        float before = GetTimeForReachingDistanceZ(0.9f * fence.Z);
        float after = GetTimeForReachingDistanceZ(1.1f * fence.Z);
        float from = MathF.Max(before, 0);
        bool outfield = after > 0 && BBMath.Flat(CalcBallPosition(from)).Length() >= OutfieldFenceDistance;
        return SearchFence(from, outfield ? after : RealImpactTime, outfield && before > 0 ? Slices : FineSlices);
    }

    private IMPACT_RESULT FindFenceImpact() =>
        FindFence() is { } fence
            ? SearchFence(CalcTimeTo(fence, beyond: -0.5f), RealImpactTime, Slices)
            : IMPACT_RESULT.eIR_IMPACT_GROUND;

    private IMPACT_RESULT SearchFence(float from, float until, int slices)
    {
        var hit = Search(BallField.ParkLayers, from, until, slices);
        if (hit is not { Type: MESH_TYPE.eMT_HOMERUN_WALL } wall)
        {
            return hit is null ? ClearedFence : Classify(hit);
        }

        PassWallAt(CalcTimeTo(wall.Point));
        var behind = Search(BallField.SolidLayers, from, RealImpactTime, slices);
        if (behind is { Type: MESH_TYPE.eMT_STAND } stand)
        {
            return StopAt(stand, IMPACT_RESULT.eIR_IMPACT_STAND);
        }

        VanishTime = behind is { } scenery ? CalcTimeTo(scenery.Point) * Rate : null;
        return IMPACT_RESULT.eIR_IMPACT_NONE;
    }

    protected virtual IMPACT_RESULT FindImpact()
    {
        var hit = Search(BallField.ParkLayers, 0, RealImpactTime);
        if (hit is not { Type: MESH_TYPE.eMT_HOMERUN_WALL } wall)
        {
            return Classify(hit);
        }

        PassWallAt(CalcTimeTo(wall.Point));
        return IMPACT_RESULT.eIR_IMPACT_FENSE;
    }

    // The ball does not bounce off other scenery: it flies on to the ground, and the path ends there.
    protected IMPACT_RESULT Classify(FieldHit? found) => found switch
    {
        null => IMPACT_RESULT.eIR_IMPACT_GROUND,
        { Type: MESH_TYPE.eMT_WIRE or MESH_TYPE.eMT_WEB } hit => StopAt(hit, IMPACT_RESULT.eIR_IMPACT_MESH),
        { Type: MESH_TYPE.eMT_FENCE } hit => StopAt(hit, IMPACT_RESULT.eIR_IMPACT_FENSE),
        { Type: MESH_TYPE.eMT_STAND } hit => StopAt(hit, IMPACT_RESULT.eIR_IMPACT_STAND),
        _ => IMPACT_RESULT.eIR_IMPACT_NONE,
    };
}
