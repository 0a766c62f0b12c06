namespace Longball.Game.Scene;

/// <summary>Stretches a pitched ball back to where it was a moment ago.</summary>
public sealed class BallMotionBlur : Component
{
    [TemplateName("ball")]
    public BBPithcerThrowBall ThrowBall = null!;

    /// <summary>Length of the blur in seconds of flight.</summary>
    [TemplateName("seconds")]
    public float fUpdateDelta = 0.1f;

    protected override void LateUpdate()
    {
        if (ThrowBall.BACTIVE)
        {
            Owner.Get<MeshRenderer>()!.Material
                .Set("uMyPosition", new Vector4(ThrowBall.GetPosition(), 1))
                .Set("uDelayPosition", new Vector4(ThrowBall.GetPosition(MathF.Max(ThrowBall.CUR_TIME - fUpdateDelta, 0)), 1));
        }
    }
}
