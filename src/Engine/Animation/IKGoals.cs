namespace Longball.Engine;

/// <summary>
/// A point in the world to look at. Body and head share the turn, the eyes do the rest, and a clamp of 1 allows none at all.
/// </summary>
public readonly record struct LookGoal(
    Vector3 Position, float Weight, float BodyWeight, float HeadWeight, float EyesWeight, float ClampWeight);

/// <summary>A place and turn in the world for a hand. With the identity turn it points forward, palm down.</summary>
public readonly record struct HandGoal(Vector3 Position, Quaternion Rotation, float PositionWeight, float RotationWeight);

/// <summary>What is asked of a figure on top of its motion. Forgotten before every IK pass.</summary>
public sealed class IKGoals
{
    public LookGoal Look { get; set; }

    /// <summary>Indexed by <see cref="BodySide"/>.</summary>
    public HandGoal[] Hands { get; } = new HandGoal[2];

    internal void Clear()
    {
        Look = default;
        Array.Clear(Hands);
    }
}
