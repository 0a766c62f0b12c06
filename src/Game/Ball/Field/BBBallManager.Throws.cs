namespace Longball.Game.Ball;

// Computes throws for the fielders' decisions, repeats recorded throws and hits, and finds the ball in play.
public sealed partial class BBBallManager
{
    private readonly BBThrowBall m_CalcBBall = new();

    /// <summary>A reusable flight for calculations. Reading this property resets the flight.</summary>
    public BallBoundCalc CALC_BALL
    {
        get
        {
            field.Initialize();
            return field;
        }
    } = new();

    /// <summary>Finds the position of the batted, thrown or held ball. Returns false if there is none.</summary>
    public bool GetBallDistance(out Vector3 pos)
    {
        BObject? ball = HIT_BALL ?? THROW_BALL ?? (BObject?)ATTACH_BALL;
        pos = ball?.GetPosition() ?? Vector3.Zero;
        return ball is not null;
    }

    /// <summary>Finds when a throw has covered a distance; false if its last bounce comes before that.</summary>
    public bool CalcTBallReachTime2(
        Vector3 v3Dir, Vector3 v3StartPos, float fLHDegree, float fForce, float fDistance, out float fReachTime)
    {
        var ball = BuildCalcBall(v3Dir, v3StartPos, fLHDegree, fForce);
        bool reached = fDistance <= Vector3.Distance(v3StartPos, ball.GetLastImpactPosition());
        fReachTime = reached ? ball.GetReachTime(fDistance) : 0;
        return reached;
    }

    /// <summary>Whether a throw covers a distance with at most one bounce.</summary>
    public bool CalcBBallReachDist(Vector3 v3Dir, Vector3 v3StartPos, float fLHDegree, float fForce, float fDistance) =>
        fDistance <= Vector3.Distance(v3StartPos, BuildCalcBall(v3Dir, v3StartPos, fLHDegree, fForce).GetImpactPosition(1));

    /// <summary>Throws a recorded ball again.</summary>
    public void Rethrow(TBAEPlayer thrower, TBE_BALL launch, BALL_UPDATE_TYPE eUpdateType)
    {
        DestroyAllBall();
        BBThrowBallObject ball = CreateThrowBall(thrower);
        ball.SetLaunch(launch);
        ball.BuildBall(bApplyVornStandard: true, BBMath.BALL_RATE, eUpdateType);
    }

    /// <summary>Hits a recorded ball again.</summary>
    public void Rehit(TBE_BALL launch, BALL_UPDATE_TYPE eUpdateType)
    {
        DestroyAllBall();
        BBHitBallObject ball = CreateHitBall();
        ball.SetLaunch(launch);
        ball.BuildBall(eUpdateType);
        ball.ShowTrailRender(true);
    }

    // The force is the ball's mass in kg times its launch speed in m/s, before BALL_RATE slows the ball.
    private BBThrowBall BuildCalcBall(Vector3 direction, Vector3 start, float elevation, float force)
    {
        m_CalcBBall.BRotate = Maths.LookRotation(direction);
        m_CalcBBall.BLHDegree = elevation;
        m_CalcBBall.BHitPos = start;
        m_CalcBBall.BForce = force;
        m_CalcBBall.BuildBall(bApplyVornStandard: true, BBMath.BALL_RATE);
        return m_CalcBBall;
    }
}
