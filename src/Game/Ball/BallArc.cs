namespace Longball.Game.Ball;

/// <summary>
/// One parabola without drag, up to the ground or to an obstacle that a subclass finds. Flight times are seconds since the arc's
/// start, divided by <see cref="Rate"/>.
/// </summary>
public abstract partial class BallArc(BallField field) : BBBallItem
{
    /// <summary>The usual number of straight chords that replace the curve in a search for obstacles.</summary>
    protected const int Slices = 10;

    // Metres by which neighbouring chords of the arc overlap, so that the search misses no obstacle between them.
    private const float ChordOverlap = 0.002f;

    private const float Gravity = BBMath.cfGravity;

    protected BallField Field { get; } = field;

    /// <summary>Velocity at the start of the arc.</summary>
    protected Vector3 Velocity { get; private set; }

    /// <summary>Horizontal acceleration that curves the flight.</summary>
    protected Vector3 Drift { get; private set; }

    protected float Rate { get; private set; } = 1;

    /// <summary>Flight time until the arc's end.</summary>
    protected float RealImpactTime { get; private set; }

    /// <summary>The ball is never placed lower than this.</summary>
    protected virtual float Floor => float.NegativeInfinity;

    protected float GroundSpeed => BBMath.Flat(Velocity).Length();

    /// <summary>Whether the arc passes the home-run wall.</summary>
    public bool BOverFence { get; private set; }

    /// <summary>Seconds from the arc's start until it passes the home-run wall.</summary>
    public float HRUNWALL_IMPACT_TIME { get; private set; }

    /// <summary>Seconds from the start of the whole path until the ball passes the home-run wall.</summary>
    public float BHomeRunImpactTime => BStartTime + HRUNWALL_IMPACT_TIME;

    public MeshType? IMPACT_MESH_TYPE { get; protected set; }

    public Vector3 CalcBallPosition(float t)
    {
        var position = BStartPos + Velocity * t + (Drift with { Y = -Gravity }) * (0.5f * t * t);
        return position with { Y = MathF.Max(position.Y, Floor) };
    }

    public override Vector3 CalcGlobalPosition(float fTime) => CalcBallPosition((fTime - BStartTime) / Rate);

    public override float CalcReachTime(float fDist) => fDist == 0 ? 0 : Duration * fDist / CalcImpactDistance();

    /// <summary>The arc's highest point, as if there were no obstacles, and the flight time until then.</summary>
    public Vector3 CalcBoundMaxY(out float fTime)
    {
        fTime = MathF.Max(Velocity.Y, 0) / Gravity;
        return CalcBallPosition(fTime);
    }

    public float GetMaxHeight() => CalcBoundMaxY(out _).Y;

    /// <summary>
    /// Returns where the arc's parabola comes down to a height, and sets the seconds from the arc's start. Both are zero if the
    /// parabola stays lower.
    /// </summary>
    public Vector3 CalcRateReachYPosition(float fY, out float fTime)
    {
        int times = GetQECalc(fY, out float first, out float last);
        float time = times == 2 ? last : first;
        fTime = time * Rate;
        return times == 0 ? Vector3.Zero : CalcBallPosition(time);
    }

    /// <summary>The flight times at which the arc's parabola is at a height, and how many there are.</summary>
    public int GetQECalc(float fY, out float fRet1, out float fRet2) =>
        new QuadraticEquation(-Gravity / 2, Velocity.Y, BStartPos.Y).Calc(fY, out fRet1, out fRet2);

    /// <summary>The last flight time at which the ball has moved this far along z; negative if it never does.</summary>
    public float GetTimeForReachingDistanceZ(float distance) => SolveReachTime(distance, Velocity.Z, Drift.Z);

    /// <summary>
    /// The velocity at a flight time. Its horizontal part keeps the initial speed, and points from the arc's start to the ball.
    /// </summary>
    public Vector3 GetTangentialVelocity(float t) => CalcVelocity(t, BStartPos);

    /// <summary>
    /// As <see cref="GetTangentialVelocity"/>, but the horizontal part has the ball's average direction in the last 0.1 seconds.
    /// </summary>
    public Vector3 GetInstantaneousVelocity(float t) => CalcVelocity(t, CalcBallPosition(t - 0.1f));

    public override void Initialize()
    {
        base.Initialize();
        Velocity = Vector3.Zero;
        Drift = Vector3.Zero;
        Rate = 1;
        RealImpactTime = 0;
        BOverFence = false;
        HRUNWALL_IMPACT_TIME = 0;
        IMPACT_MESH_TYPE = null;
    }

    /// <summary>Starts the arc and ends it on the ground. Returns false, and leaves it inactive, if it never lands.</summary>
    protected bool Launch(float startTime, Vector3 start, Vector3 velocity, Vector3 drift, float rate)
    {
        Initialize();
        BStartTime = startTime;
        BStartPos = start;
        Velocity = velocity;
        Drift = drift;
        Rate = rate;
        if (GetQECalc(0, out _, out float landing) < 2)
        {
            return false;
        }

        BActive = true;
        EndAt(landing, CalcBallPosition(landing), Vector3.UnitY);
        return true;
    }

    protected void EndAt(float t, Vector3 point, Vector3 normal)
    {
        RealImpactTime = t;
        Duration = t * Rate;
        BImpactPosition = point;
        BImpactNormal = normal;
    }

    protected void PassWallAt(float t)
    {
        BOverFence = true;
        HRUNWALL_IMPACT_TIME = t * Rate;
    }

    /// <summary>The first obstacle between two flight times, and the direction in which the ball hits it.</summary>
    protected FieldHit? FindMeshTypeWithLoop(int layerMask, float fStartTime, float fEndTime, int count, out Vector3 direction)
    {
        // The start time can be negative: some callers begin shortly before the fence, which may be close to the arc's start.
        fStartTime = MathF.Max(fStartTime, 0);
        float step = (fEndTime - fStartTime) / count;
        var from = CalcBallPosition(fStartTime);
        for (int i = 1; i <= count; i++)
        {
            var to = CalcBallPosition(fStartTime + i * step);
            direction = to - from;
            if (Field.Cast(from, to + direction.Normalized() * ChordOverlap, layerMask) is { } hit)
            {
                return hit;
            }

            from = to;
        }

        direction = Vector3.UnitY;
        return null;
    }

    private Vector3 CalcVelocity(float t, Vector3 cameFrom) =>
        (BBMath.Flat(CalcBallPosition(t) - cameFrom).Normalized() * GroundSpeed) with { Y = Velocity.Y - Gravity * t };

    /// <summary>The last flight time at which the ball is this far along one axis; negative if it never gets there.</summary>
    private static float SolveReachTime(float distance, float speed, float drift)
    {
        if (drift == 0)
        {
            return speed == 0 ? -1 : distance / speed;
        }

        return new QuadraticEquation(drift / 2, speed, 0).Calc(distance, out float first, out float last) switch
        {
            0 => -1,
            1 => first,
            _ => last,
        };
    }
}
