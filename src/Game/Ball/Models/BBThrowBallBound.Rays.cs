namespace Longball.Game.Ball;

// Finds what a throw hits. Uses at most five rays, so it can miss small obstacles. The first ray finds the fence, and the second
// what stands at its foot. Their results set the time span that the other three search.
public sealed partial class BBThrowBallBound
{
    private const float FootOfFence = 0.3f;
    private const int Barriers = BallField.FenceLayer | 1 << (int)SCENE_LAYER.eSL_HOMERUN_WALL;
    private const int Anything = Barriers | 1 << (int)SCENE_LAYER.eSL_MOUND;

    /// <summary>Builds the arc and returns what the ball hits.</summary>
    public IMPACT_RESULT CalcIntersection(float fStartTime, Vector3 start, Vector3 velocity, float fRate)
    {
        if (!Launch(fStartTime, start, velocity, fRate))
        {
            return IMPACT_RESULT.eIR_NONE;
        }

        if (Field.CastLevel(BStartPos, BImpactPosition, ProbeHeight, Barriers) is not { } barrier)
        {
            return IMPACT_RESULT.eIR_IMPACT_GROUND;
        }

        float arrival = CalcTimeTo(barrier.Point);
        var foot = Field.CastLevel(CalcBallPosition(arrival - 0.1f), CalcBallPosition(arrival + 0.1f), FootOfFence, Anything);
        var (from, until) = foot?.Type switch
        {
            null => (arrival, RealImpactTime),
            MESH_TYPE.eMT_STAND => (0.75f * RealImpactTime, RealImpactTime),
            MESH_TYPE.eMT_HOMERUN_WALL => (arrival - 0.3f, arrival + 0.3f),
            _ => (arrival - 0.1f, arrival + 0.1f),
        };
        switch (FindMeshTypeWithLoop(Anything, MathF.Max(from, 0), MathF.Min(until, RealImpactTime), 3, out var direction))
        {
            case null:
                return IMPACT_RESULT.eIR_IMPACT_NONE;
            case { Type: MESH_TYPE.eMT_HOMERUN_WALL } wall:
                PassWallAt(CalcTimeTo(wall.Point));
                return IMPACT_RESULT.eIR_IMPACT_NONE;
            case { } hit:
                BImpactFense = hit.Type != MESH_TYPE.eMT_STAND;
                return StopAt(hit, direction, hit.Type switch
                {
                    MESH_TYPE.eMT_FENCE => IMPACT_RESULT.eIR_IMPACT_FENSE,
                    MESH_TYPE.eMT_STAND => IMPACT_RESULT.eIR_IMPACT_STAND,
                    _ => IMPACT_RESULT.eIR_IMPACT_MESH,
                });
        }
    }
}
