namespace Longball.Game.Ball;

// Queries about a rolling ball. Times are from the roll's start.
public abstract partial class BallRoll
{
    /// <summary>Finds when the ball has rolled a distance, ignoring the fence; false if friction stops the ball first.</summary>
    public bool Calc(float fDist, out float fRet1)
    {
        bool reached = fDist <= GetDistance(StopTime);
        fRet1 = reached ? CalcReachTime(fDist) : 0;
        return reached;
    }

    /// <summary>When the ball has slowed down to a speed, ignoring the fence; infinite if it never was that fast.</summary>
    public float GetTimeAtSpeed(float fSpeed) =>
        fSpeed > m_fStartSpeed ? float.PositiveInfinity : (m_fStartSpeed - fSpeed) / deceleration;

    public Vector3 GetTangentialVelocity(float t) => m_v3Direction * GetSpeed(t);

    public Vector2 GetPosition2D(float t) => CalcBallPosition(t).ToVector2XZ();
}
