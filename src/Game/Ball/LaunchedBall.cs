namespace Longball.Game.Ball;

/// <summary>A ball whose path is computed from its launch values: set them, build, then query.</summary>
public abstract partial class LaunchedBall
{
    public float BForce { get; set; }

    public float BLHDegree { get; set; }

    public float BLRDegree { get; set; }

    public Vector3 BHitPos { get; set; }

    public Vector3 BEForce { get; set; }

    /// <summary>When the path ends, in seconds from the launch.</summary>
    public float BLiveTime { get; protected set; }

    public virtual Vector3 StartVelocity => BBMath.GetStartVelocity(BLHDegree, BLRDegree, StartSpeed);

    /// <summary>The launch speed in metres a second.</summary>
    protected virtual float StartSpeed => BForce * BBMath.cfRateForceUnit;

    /// <summary>Resets the launch values and <see cref="BLiveTime"/>.</summary>
    public virtual void Initialize()
    {
        BForce = 0;
        BLHDegree = 0;
        BLRDegree = 0;
        BHitPos = Vector3.Zero;
        BEForce = Vector3.Zero;
        BLiveTime = 0;
    }

    public abstract Vector3 GetPosition(float fTime);

    public Vector3 GetLastPosition() => GetPosition(BLiveTime);

    public abstract Vector3 GetFirstImpactPosition();

    public abstract float GetFirstImpactTime();
}
