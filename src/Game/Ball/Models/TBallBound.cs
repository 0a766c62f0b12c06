namespace Longball.Game.Ball;

/// <summary>Moves its object along one flight. The object stays where the flight ends.</summary>
public sealed class TBallBound : GameStepComponent
{
    private float m_fActionTime;

    public BallBoundCalc Arc { get; } = new();

    /// <summary>Starts the flight that has been built on <see cref="Arc"/>.</summary>
    public void Restart() => m_fActionTime = 0;

    protected override void GameStep()
    {
        m_fActionTime += KOV.UPDATE_TIME;
        if (Arc.CheckRange(m_fActionTime))
        {
            Transform.Position = Arc.CalcGlobalPosition(m_fActionTime) + BBMath.cfBallImpactY * Vector3.UnitY;
        }
    }
}
