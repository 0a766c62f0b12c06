namespace Longball.Engine;

/// <summary>A clip that blends into another motion while the bat meets the ball, so that its style never costs a hit.</summary>
/// <param name="Name">The name it is played by.</param>
/// <param name="Style">Plays before and after the hit, whose time its mark "contact" gives.</param>
/// <param name="Aim">Follows the animator's parameters, and has its contact at the same time.</param>
public sealed record AimedMotion(string Name, MotionClip Style, Motion Aim) : Motion(Name)
{
    // Seconds before and after contact in which only the aim is seen, and seconds to blend it in and out.
    private const float Before = .05f;
    private const float After = .06f;
    private const float Ease = .1f;

    private readonly BodyPose _aimed = new();

    internal override void Sample(float time, Animator player, BodyPose pose)
    {
        Style.Sample(time, player, pose);
        float sinceContact = time - TimeOf("contact")!.Value;
        float away = MathF.Max(-sinceContact - Before, sinceContact - After) / Ease;
        if (away < 1)
        {
            Aim.Sample(time, player, _aimed);
            pose.BlendTo(_aimed, 1 - Maths.SmoothStep(Maths.Clamp01(away)));
        }
    }
}
