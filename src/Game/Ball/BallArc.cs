namespace Longball.Game.Ball;

/// <summary>
/// One parabola without drag, shared by batted, derby and thrown balls; they differ in what ends it. The formulas run on the
/// arc's own flight time, which the path shows stretched by the ball's time rate.
/// </summary>
public abstract class BallArc(BallField field) : BBBallItem
{
    /// <summary>Chords that stand for an arc when it is searched for obstacles.</summary>
    protected const int Slices = 10;

    // Metres. An obstacle just where two chords meet must not fall between them.
    private const float ChordOverlap = 0.002f;

    private const float Gravity = BBMath.cfGravity;

    protected BallField Field { get; } = field;

    /// <summary>At the start of the arc.</summary>
    protected Vector3 Velocity { get; private set; }

    /// <summary>Level acceleration that makes the ball tail off.</summary>
    protected Vector3 Drift { get; private set; }

    protected float Rate { get; private set; } = 1;

    /// <summary>Flight time until the arc's end.</summary>
    protected float RealImpactTime { get; private set; }

    /// <summary>The ball is never placed lower than this.</summary>
    protected virtual float Floor => float.NegativeInfinity;

    protected float GroundSpeed => BBMath.Flat(Velocity).Length();

    /// <summary>Whether the arc passes the home-run wall.</summary>
    public bool BOverFence { get; private set; }

    /// <summary>When it does, in seconds from the arc's start.</summary>
    public float HRUNWALL_IMPACT_TIME { get; private set; }

    /// <summary>The same moment, from the start of the whole path.</summary>
    public float BHomeRunImpactTime => BStartTime + HRUNWALL_IMPACT_TIME;

    public MeshType? IMPACT_MESH_TYPE { get; protected set; }

    public Vector3 CalcBallPosition(float t)
    {
        var position = BStartPos + Velocity * t + (Drift with { Y = -Gravity }) * (0.5f * t * t);
        return position with { Y = MathF.Max(position.Y, Floor) };
    }

    public override Vector3 CalcGlobalPosition(float fTime) => CalcBallPosition((fTime - BStartTime) / Rate);

    public override float CalcReachTime(float fDist) => fDist == 0 ? 0 : Duration * fDist / CalcImpactDistance();

    public float GetMaxHeight() => CalcBallPosition(MathF.Max(Velocity.Y, 0) / Gravity).Y;

    /// <summary>Where and when the ball comes down through a height; zeros when it never gets there.</summary>
    public Vector3 CalcRateReachYPosition(float fY, out float fTime)
    {
        float? descent = FindDescent(fY);
        fTime = descent * Rate ?? 0;
        return descent is { } t ? CalcBallPosition(t) : Vector3.Zero;
    }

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

    /// <summary>Starts the arc and lets it end on the ground. False, and inactive, when it never comes down there.</summary>
    protected bool Launch(float startTime, Vector3 start, Vector3 velocity, Vector3 drift, float rate)
    {
        Initialize();
        BStartTime = startTime;
        BStartPos = start;
        Velocity = velocity;
        Drift = drift;
        Rate = rate;
        if (FindDescent(0) is not { } landing)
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

    /// <summary>The first thing that the ball meets between two flight times, and the direction in which it comes.</summary>
    protected FieldHit? FindMeshTypeWithLoop(int layerMask, float fStartTime, float fEndTime, int count, out Vector3 direction)
    {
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

    private float? FindDescent(float height)
    {
        float squaredSpeed = Velocity.Y * Velocity.Y + 2 * Gravity * (BStartPos.Y - height);
        return squaredSpeed > 0 ? (Velocity.Y + MathF.Sqrt(squaredSpeed)) / Gravity : null;
    }
}
