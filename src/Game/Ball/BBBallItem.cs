namespace Longball.Game.Ball;

/// <summary>One segment of a ball's path, an arc or a roll. Its start and end times count from the start of the path.</summary>
public abstract class BBBallItem
{
    /// <summary>Whether the current path uses this segment.</summary>
    public bool BActive { get; protected set; }

    public float BStartTime { get; protected set; }

    public float BImpactTime => BStartTime + Duration;

    public Vector3 BStartPos { get; protected set; }

    public Vector3 BImpactPosition { get; protected set; }

    public Vector3 BImpactNormal { get; protected set; } = Vector3.UnitY;

    /// <summary>Whether a thrown ball's segment ends at an obstacle that <c>CalcFenseImpactPosition</c> reports.</summary>
    public bool BImpactFense { get; protected set; }

    public float Duration { get; protected set; }

    public abstract BBALL_TYPE GetBallItemType();

    public abstract Vector3 CalcGlobalPosition(float fTime);

    /// <summary>Distance along the ground from start to end.</summary>
    public float CalcImpactDistance() => BBMath.Flat(BImpactPosition - BStartPos).Length();

    /// <summary>Seconds from the segment's start until the ball has covered a distance.</summary>
    public abstract float CalcReachTime(float fDist);

    public bool CheckRange(float fTime) => BActive && fTime >= BStartTime && fTime <= BImpactTime;

    /// <summary>The end point, moved 1 cm off the surface so that the next segment does not hit it again.</summary>
    public Vector3 GetReflectImpactPos() => BImpactPosition + BImpactNormal * 0.01f;

    public virtual void Initialize()
    {
        BActive = false;
        BImpactFense = false;
        BStartTime = 0;
        Duration = 0;
        BStartPos = Vector3.Zero;
        BImpactPosition = Vector3.Zero;
        BImpactNormal = Vector3.UnitY;
    }
}
