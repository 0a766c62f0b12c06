namespace Longball.Engine;

/// <summary>Clips at points (x, y), blended by one or two float parameters. A mirrored motion changes the sign of x.</summary>
public sealed record MotionBlend(string Name, string[] Parameters, (MotionClip Clip, Vector2 Place)[] Points) : Motion(Name)
{
    private readonly BodyPose _sampled = new();

    internal override void Sample(float time, Animator player, BodyPose pose)
    {
        var place = new Vector2(player.GetFloat(Parameters[0]), Parameters.Length > 1 ? player.GetFloat(Parameters[1]) : 0);
        place.X *= player.Mirrors ? -1 : 1;
        float total = 0;
        foreach ((MotionClip clip, Vector2 point) in Points)
        {
            float weight = WeightOf(point, place);
            if (weight <= 0)
            {
                continue;
            }

            clip.Sample(time / Length * clip.Length, player, _sampled);
            total += weight;
            pose.BlendTo(_sampled, weight / total);
        }
    }

    // Returns the weight of a point's clip: 1 if the parameters are at that point, falling to 0 as they reach another point.
    private float WeightOf(Vector2 point, Vector2 place)
    {
        float weight = 1;
        foreach ((_, Vector2 other) in Points)
        {
            if (other != point)
            {
                weight = MathF.Min(weight, 1 - (Vector2.Dot(place - point, other - point) / (other - point).LengthSquared()));
            }
        }

        return weight;
    }
}
