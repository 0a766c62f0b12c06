namespace Longball.Game.Ball;

// For callers that set the launch values or advance the ball themselves.
public abstract partial class FlyingBall
{
    public float BForce { get => Flight.BForce; set => Flight.BForce = value; }

    public float BLHDegree { get => Flight.BLHDegree; set => Flight.BLHDegree = value; }

    public float BLRDegree { get => Flight.BLRDegree; set => Flight.BLRDegree = value; }

    public Vector3 BHitPos { get => Flight.BHitPos; set => Flight.BHitPos = value; }

    public Vector3 BEForce { get => Flight.BEForce; set => Flight.BEForce = value; }

    /// <summary>Whether another object, such as the match or a playback, advances the ball.</summary>
    protected bool IsDriven => UPDATE_TYPE != BALL_UPDATE_TYPE.e_BUT_NORMAL;

    public void SetLaunch(TBE_BALL launch)
    {
        (BLHDegree, BLRDegree, BForce) = (launch.fLHDegree, launch.fLRDegree, launch.fForce);
        (BHitPos, BEForce) = (launch.v3StartPos, launch.v3EForce);
    }

    /// <summary>Starts or stops the ball, and sets its time back to 0.</summary>
    public void SetActive(bool bActive)
    {
        IsActive = bActive;
        BActionTime = 0;
    }

    public void SetBallSize(float fSize) => Transform.LocalScale = new Vector3(fSize);

    public bool IsImpact() => GetFirstImpactTime() < BActionTime;

    public float GetFirstImpactDistance(Vector3 v3Pos) => Vector3.Distance(v3Pos, GetFirstImpactPosition());

    /// <summary>When a ground-rule double can be called: one second after the first impact.</summary>
    public float Calc2BaseRunTime() => GetFirstImpactTime() + 1;
}
