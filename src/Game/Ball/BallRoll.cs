namespace Longball.Game.Ball;

/// <summary>A straight roll that slows down evenly until the ball stops or meets the fence.</summary>
public abstract partial class BallRoll(BallField field, float deceleration) : BBBallItem
{
    private float m_fStartSpeed;
    private Vector3 m_v3Direction;

    private float StopTime => m_fStartSpeed / deceleration;

    /// <summary>
    /// The ball's velocity after it bounces off the obstacle that ends the roll, without the loss of speed in the bounce.
    /// </summary>
    protected Vector3 Rebound => Vector3.Reflect(m_v3Direction * GetSpeed(Duration), BImpactNormal);

    public IMPACT_RESULT Build(float fStartTime, Vector3 v3StartPos, Vector3 v3startVelocity)
    {
        Initialize();
        BActive = true;
        BStartTime = fStartTime;
        BStartPos = v3StartPos;
        m_fStartSpeed = v3startVelocity.Length();
        m_v3Direction = Maths.Normalized(v3startVelocity);
        Duration = StopTime;
        BImpactPosition = CalcBallPosition(Duration);
        if (field.CastAtFence(BStartPos, BImpactPosition) is not { } hit || !Stops(hit))
        {
            return IMPACT_RESULT.eIR_IMPACT_GROUND;
        }

        Duration = CalcReachTime(BBMath.Flat(hit.Point - BStartPos).Length());
        BImpactPosition = CalcBallPosition(Duration);
        BImpactNormal = hit.Normal;
        return IMPACT_RESULT.eIR_IMPACT_FENSE;
    }

    public float GetDistance(float t) => (m_fStartSpeed - deceleration / 2 * t) * t;

    public float GetSpeed(float t) => m_fStartSpeed - deceleration * MathF.Min(t, StopTime);

    public Vector3 CalcBallPosition(float t) => BStartPos + m_v3Direction * GetDistance(t);

    public override Vector3 CalcGlobalPosition(float fTime) => CalcBallPosition(fTime - BStartTime);

    /// <summary>If the ball stops before this distance, returns the time at which it stops.</summary>
    public override float CalcReachTime(float fDist) =>
        (m_fStartSpeed - MathF.Sqrt(MathF.Max(m_fStartSpeed * m_fStartSpeed - 2 * deceleration * fDist, 0))) / deceleration;

    protected abstract bool Stops(FieldHit hit);
}

public sealed class BBHitBallRoll(BallField field) : BallRoll(field, BBMath.cfBallRollRecdution)
{
    public override BBALL_TYPE GetBallItemType() => BBALL_TYPE.eBBT_HIT_BALL_ROLL;

    /// <summary>Height of a rolling ball, the same everywhere.</summary>
    public static float GetPositiontHeightAtXZ() => 0.05f;

    public Vector3 GetNextVelocity() => Rebound * 0.3f;

    protected override bool Stops(FieldHit hit) => hit.Type == MESH_TYPE.eMT_FENCE;
}

/// <summary>The roll of a thrown ball, which bounces off anything on the fence layer.</summary>
public sealed class BBThrowBallRoll(BallField field) : BallRoll(field, -BBMath.cfBallRecdution)
{
    public float ReboundLRDegree => BBMath.XZAngle(Vector3.Zero, Rebound);

    public override BBALL_TYPE GetBallItemType() => BBALL_TYPE.eBBT_THROW_BALL_ROLL;

    protected override bool Stops(FieldHit hit)
    {
        BImpactFense = hit.Type == MESH_TYPE.eMT_FENCE;
        return true;
    }
}
