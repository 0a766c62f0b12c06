namespace Longball.Engine;

/// <summary>
/// A point in the world to look at. Body and head share the turn, the eyes do the rest. At clamp weight 1, only the eyes turn.
/// </summary>
public readonly record struct LookGoal(
    Vector3 Position, float Weight, float BodyWeight, float HeadWeight, float EyesWeight, float ClampWeight);

/// <summary>A world position and rotation for a hand. With the identity rotation, the hand points along +z, palm down.</summary>
public readonly record struct HandGoal(Vector3 Position, Quaternion Rotation, float PositionWeight, float RotationWeight);

/// <summary>Where a figure looks and reaches, on top of its motion. Cleared before every IK pass.</summary>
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
