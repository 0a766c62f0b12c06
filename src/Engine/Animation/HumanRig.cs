namespace Longball.Engine;

/// <summary>
/// Applies a <see cref="BodyPose"/> to a figure's "Bip001" bones. In their rest pose, the bones are not rotated, and the arms
/// point 45° down. Works in the figure's own space: joints first, then gaze, feet and hands.
/// </summary>
internal sealed partial class HumanRig
{
    /// <summary>Leg length of the figure relative to the reference person's.</summary>
    public const float LegScale = .94f;

    public static readonly Vector3 ArmAxis = Vector3.Normalize(new(1, -1, 0));

    // Metres by which the figure's thicker soles raise its hips and its feet.
    private const float HipLift = .022f;
    private const float SoleLift = .014f;
    private const float BreathSeconds = 3.6f;

    private static readonly Quaternion s_armsOut = Maths.Euler(0, 0, 45);

    private static readonly string[] s_boneNames =
    [
        "Pelvis", "Spine", "Spine2", "Neck", "Head",
        "R Clavicle", "R UpperArm", "R Forearm", "R Hand", "L Clavicle", "L UpperArm", "L Forearm", "L Hand",
        "R Thigh", "R Calf", "R Foot", "L Thigh", "L Calf", "L Foot",
    ];

    private readonly Transform _root;
    private readonly Transform[] _bones;
    private readonly Transform _waist;
    private readonly Limbs[] _limbs;
    private readonly Vector3[] _offsets;
    private readonly Vector3[] _places = new Vector3[Joints.Count];
    private readonly Quaternion[] _turns = new Quaternion[Joints.Count];

    public HumanRig(SceneObject figure)
    {
        _root = figure.Transform;
        _bones = [.. s_boneNames.Select(Bone)];
        _offsets = [.. _bones.Select(bone => bone.LocalPosition)];
        _waist = Bone("Spine1");
        _limbs = [LimbsOf(BodySide.Right, "R"), LimbsOf(BodySide.Left, "L")];

        Transform Bone(string name) => figure.FindDeep($"Bip001 {name}")?.Transform
            ?? throw new InvalidOperationException($"{figure.Name} has no bone Bip001 {name}");

        Limbs LimbsOf(BodySide side, string letter) => new(
            side,
            Bone($"{letter} UpArmTwist"),
            Bone($"{letter} ForeTwist"),
            Bone($"{letter} Toe0"),
            new HumanHand(side, name => Bone($"{letter} {name}")));
    }

    /// <summary>See <see cref="Animator.Gaze"/>.</summary>
    public Vector2 Gaze { get; private set; }

    private Quaternion WaistTurn => Quaternion.Lerp(_turns[(int)Joint.Spine], _turns[(int)Joint.Chest], .5f);

    public void Apply(BodyPose pose, float age, bool[] holding, IKGoals goals, float girth)
    {
        TurnJoints(pose, MathF.Sin(age * MathF.Tau / BreathSeconds));
        Locate();
        Look(goals.Look);
        float joined = Math.Min(1, MathF.Abs(pose.SharedGrip));
        foreach (Limbs limb in _limbs)
        {
            PlantFoot(pose, limb);

            // Does not push the hands away from the waist while both hold a bat: a swing must go where it is aimed.
            ClearWaist(limb.Side, girth * (1 - joined));
            ReachFor(goals.Hands[(int)limb.Side], limb.Side);
        }

        BodySide helper = pose.SharedGrip > 0 ? BodySide.Left : BodySide.Right;
        JoinHandle(helper, joined);
        WriteBones();
        foreach (Limbs limb in _limbs)
        {
            limb.Hand.Close(holding[(int)limb.Side] ? 1 : joined);
        }
    }

    /// <summary>The part of a rotation that twists about an axis.</summary>
    private static Quaternion Roll(Quaternion turn, Vector3 axis)
    {
        var roll = new Quaternion(axis * Vector3.Dot(axis, new Vector3(turn.X, turn.Y, turn.Z)), turn.W);
        return roll.LengthSquared() < 1e-8f ? Quaternion.Identity : Quaternion.Normalize(roll);
    }

    private static Quaternion Share(Quaternion turn, float share) => Quaternion.Slerp(Quaternion.Identity, turn, share);

    private void TurnJoints(BodyPose pose, float breath)
    {
        _places[0] = (pose.Pelvis * LegScale) + new Vector3(0, HipLift, 0);
        _turns[0] = pose[0];
        for (int joint = 1; joint < Joints.Count; joint++)
        {
            _turns[joint] = _turns[Joints.Parent(joint)] * pose[joint];
            if (joint is (int)Joint.Chest or (int)Joint.Neck)
            {
                _turns[joint] *= Maths.Euler(joint == (int)Joint.Chest ? -1.2f * breath : breath, 0, 0);
            }
        }

        Quaternion intoChest = Quaternion.Inverse(_turns[(int)Joint.Chest]);
        foreach (Limbs limb in _limbs)
        {
            int arm = Joint.RightArm.On(limb.Side);
            for (int joint = arm; joint <= arm + 2; joint++)
            {
                _turns[joint] *= limb.Side.Mirror(s_armsOut);
            }

            // The shoulder rises with the arm, and a little with each breath.
            float raised = Vector3.Transform(limb.Side.Mirror(ArmAxis), intoChest * _turns[arm]).Y;
            float lift = (28 * Maths.SmoothStep(Maths.InverseLerp(-.7f, 1, raised))) - 5 + breath;
            _turns[arm - 1] *= limb.Side.Mirror(Maths.Euler(0, 0, lift));
        }
    }

    private void Locate()
    {
        for (int joint = 1; joint < Joints.Count; joint++)
        {
            int parent = Joints.Parent(joint);
            _places[joint] = _places[parent] + (joint == (int)Joint.Chest
                ? Vector3.Transform(_waist.LocalPosition, _turns[parent]) + Vector3.Transform(_offsets[joint], WaistTurn)
                : Vector3.Transform(_offsets[joint], _turns[parent]));
        }
    }

    private void WriteBones()
    {
        foreach (Limbs limb in _limbs)
        {
            SpreadRoll(limb);
        }

        _bones[0].LocalPosition = _places[0];
        _bones[0].LocalRotation = _turns[0];
        _waist.LocalRotation = Quaternion.Inverse(_turns[(int)Joint.Spine]) * WaistTurn;
        for (int joint = 1; joint < Joints.Count; joint++)
        {
            Quaternion parent = joint == (int)Joint.Chest ? WaistTurn : _turns[Joints.Parent(joint)];
            _bones[joint].LocalRotation = Quaternion.Inverse(parent) * _turns[joint];
        }
    }

    // Spreads the twist of shoulder and wrist over the arm's twist bones, as a real arm twists along its length.
    private void SpreadRoll(Limbs limb)
    {
        int arm = Joint.RightArm.On(limb.Side);
        Vector3 axis = limb.Side.Mirror(ArmAxis);
        Quaternion bend = Quaternion.Inverse(_turns[arm]) * _turns[arm + 1];
        Quaternion unrolled = _turns[arm + 1] * Quaternion.Inverse(Roll(bend, axis));
        Quaternion wrist = Roll(Quaternion.Inverse(unrolled) * _turns[arm + 2], axis);
        _turns[arm + 1] = unrolled * Share(wrist, .12f);
        limb.ForearmTwist.LocalRotation = Share(wrist, .63f);

        Quaternion shoulder = Share(Roll(Quaternion.Inverse(_turns[arm - 1]) * _turns[arm], axis), .55f);
        _turns[arm] *= Quaternion.Inverse(shoulder);
        limb.ArmTwist.LocalRotation = shoulder;
    }

    private sealed record Limbs(BodySide Side, Transform ArmTwist, Transform ForearmTwist, Transform Toe, HumanHand Hand);
}
