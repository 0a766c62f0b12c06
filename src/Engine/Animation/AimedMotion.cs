namespace Longball.Engine;

/// <summary>A swing in its own style that blends into an aimed motion around contact, so that every style can hit.</summary>
/// <param name="Name">The name it is played by.</param>
/// <param name="Style">The clip before and after contact. Its mark "contact" gives the time of contact.</param>
/// <param name="Aim">The motion around contact, with the same contact time. Follows the animator's parameters.</param>
public sealed record AimedMotion(string Name, MotionClip Style, Motion Aim) : Motion(Name)
{
    // Seconds before and after contact in which only the aimed motion is seen, and seconds to blend it in and out.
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
