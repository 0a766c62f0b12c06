namespace Longball.Game.Ball;

/// <summary>
/// One arc of a batted ball, with simpler rules than the base class has. For example, every bounce on the ground reduces the
/// speed by the same factors.
/// </summary>
public sealed class BBNewHitBallBound(BallField field) : BBHitBallBound(field)
{
    protected override IMPACT_RESULT ClearedFence => IMPACT_RESULT.eIR_IMPACT_NONE;

    protected override Vector3 KeptOnGround(float elevation) => new(0.6f, 0.3f, 0.6f);

    protected override IMPACT_RESULT FindImpact() => Classify(Search(BallField.ParkLayers, 0, RealImpactTime));
}
