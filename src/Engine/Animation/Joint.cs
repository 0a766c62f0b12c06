namespace Longball.Engine;

/// <summary>The joints that key poses describe, parents first; the left limbs repeat the order of the right ones.</summary>
public enum Joint
{
    Pelvis, Spine, Chest, Neck, Head,
    RightClavicle, RightArm, RightForearm, RightHand,
    LeftClavicle, LeftArm, LeftForearm, LeftHand,
    RightThigh, RightCalf, RightFoot,
    LeftThigh, LeftCalf, LeftFoot,
}

public enum BodySide
{
    Right,
    Left,
}

public static class Joints
{
    public const int Count = 19;

    private static readonly int[] s_parents = [-1, 0, 1, 2, 3, 2, 5, 6, 7, 2, 9, 10, 11, 0, 13, 14, 0, 16, 17];
    private static readonly int[] s_opposites = [0, 1, 2, 3, 4, 9, 10, 11, 12, 5, 6, 7, 8, 16, 17, 18, 13, 14, 15];

    public static int Parent(int joint) => s_parents[joint];

    public static int Opposite(int joint) => s_opposites[joint];

    /// <summary>Returns the index of a right joint, or of its left counterpart.</summary>
    public static int On(this Joint rightJoint, BodySide side) =>
        side == BodySide.Right ? (int)rightJoint : s_opposites[(int)rightJoint];

    public static BodySide Other(this BodySide side) => side == BodySide.Right ? BodySide.Left : BodySide.Right;

    /// <summary>Converts a vector from the right side to this side: mirrors it for the left.</summary>
    public static Vector3 Mirror(this BodySide side, Vector3 v) => side == BodySide.Right ? v : v with { X = -v.X };

    /// <summary>Converts a rotation from the right side to this side: mirrors it for the left.</summary>
    public static Quaternion Mirror(this BodySide side, Quaternion q) => side == BodySide.Right ? q : new(q.X, -q.Y, -q.Z, q.W);
}
