namespace Longball.Engine;

/// <summary>The named poses of a motion set, and the little language in which a clip varies them (docs/motions.md).</summary>
internal sealed class KeyPoses
{
    private const float Centimetre = 0.01f;
    private const float GripReach = 0.04f;

    // The T-pose of the reference person: offsets from the parent joint, in metres.
    private static readonly Vector3[] s_offsets =
    [
        new(0, 0, 0), new(0, .10f, 0), new(0, .15f, 0), new(0, .26f, -.01f), new(0, .09f, .02f),
        new(.03f, .19f, 0), new(.16f, 0, 0), new(.29f, 0, 0), new(.26f, 0, 0),
        new(-.03f, .19f, 0), new(-.16f, 0, 0), new(-.29f, 0, 0), new(-.26f, 0, 0),
        new(.09f, -.03f, 0), new(0, -.44f, 0), new(0, -.42f, 0),
        new(-.09f, -.03f, 0), new(0, -.44f, 0), new(0, -.42f, 0),
    ];

    private static readonly Vector3 s_ballOfFoot = new(0, -.065f, .13f);
    private static readonly Vector3 s_palm = new(.08f, -.025f, 0);
    private static readonly Vector3 s_secondGrip = s_palm - (.09f * new Vector3(.342f, 0, .94f));

    /// <summary>How many numbers each part of a pose has.</summary>
    private static readonly int[] s_parts = [3, 3, 3, 3, 8, 8, 7, 7];

    private readonly Dictionary<string, BodyPose> _poses = [];

    /// <summary>Reads "name | pelvis position | pelvis | spine | neck | right arm | left arm | right leg | left leg".</summary>
    public void Add(string line)
    {
        string[] cells = line.Split('|');
        if (cells.Length != s_parts.Length + 1)
        {
            throw new FormatException($"a pose has {s_parts.Length} parts behind its name, not {cells.Length - 1}");
        }

        float[][] n = [.. cells.Skip(1).Zip(s_parts, Numbers)];
        var pose = new BodyPose { Pelvis = new Vector3(n[0]) * Centimetre };
        pose[(int)Joint.Pelvis] = Turn(n[1], 0);
        pose[(int)Joint.Spine] = pose[(int)Joint.Chest] = Turn(n[2], 0);
        pose[(int)Joint.Neck] = pose[(int)Joint.Head] = Turn(n[3], 0);
        foreach (BodySide side in Enum.GetValues<BodySide>())
        {
            float[] arm = n[4 + (int)side];
            pose[Joint.RightClavicle.On(side)] = Maths.Euler(0, 0, arm[0]);
            pose[Joint.RightArm.On(side)] = Turn(arm, 1);
            pose[Joint.RightForearm.On(side)] = Maths.Euler(arm[4], arm[5], 0);
            pose[Joint.RightHand.On(side)] = Maths.Euler(0, arm[6], arm[7]);

            float[] leg = n[6 + (int)side];
            pose[Joint.RightThigh.On(side)] = Turn(leg, 0);
            pose[Joint.RightCalf.On(side)] = Maths.Euler(leg[3], 0, 0);
            pose[Joint.RightFoot.On(side)] = Turn(leg, 4);
        }

        PlaceFeetAndHands(pose);
        _poses.Add(cells[0].Trim(), pose);
    }

    /// <summary>
    /// Builds a pose from "Legs/Upper@x,z,yaw^tilt,x,y": the legs of one pose and the upper body of another. @ moves and turns
    /// the figure, ^ tilts the trunk and shifts the hips. Only the first name is required; a ~ before a name mirrors that pose.
    /// </summary>
    public BodyPose Compose(string key)
    {
        string[] leaned = key.Split('^');
        string[] moved = leaned[0].Split('@');
        string[] halves = moved[0].Split('/');
        BodyPose pose = Copy(halves[0]);
        if (halves.Length > 1)
        {
            BodyPose upper = Copy(halves[1]);
            for (int joint = (int)Joint.Spine; joint <= (int)Joint.LeftHand; joint++)
            {
                pose[joint] = upper[joint];
            }
        }

        if (moved.Length > 1)
        {
            float[] move = Numbers(moved[1], 3);
            Quaternion yaw = Maths.Euler(0, move[2], 0);
            pose.Pelvis = Vector3.Transform(pose.Pelvis, yaw) + (new Vector3(move[0], 0, move[1]) * Centimetre);
            pose[(int)Joint.Pelvis] = yaw * pose[(int)Joint.Pelvis];
        }

        PlaceFeetAndHands(pose);
        if (leaned.Length > 1)
        {
            Lean(pose, Numbers(leaned[1], 3));
        }

        return pose;
    }

    private static float[] Numbers(string text, int count) => Fmt.Floats(text) is var numbers && numbers.Length == count
        ? numbers
        : throw new FormatException($"\"{text.Trim()}\" should be {count} numbers");

    // Tilts the trunk about the figure's forward axis and shifts the hips; the feet stay, and the head keeps its rotation.
    private static void Lean(BodyPose pose, float[] lean)
    {
        const int spine = (int)Joint.Spine;
        Quaternion head = Locate(pose, (int)Joint.Neck).Turn;
        Quaternion pelvis = pose[(int)Joint.Pelvis];
        pose[spine] = Quaternion.Inverse(pelvis) * Maths.Euler(0, 0, lean[0]) * pelvis * pose[spine];
        pose[(int)Joint.Neck] = Quaternion.Inverse(Locate(pose, (int)Joint.Chest).Turn) * head;
        pose.Pelvis += new Vector3(lean[1], lean[2], 0) * Centimetre;
    }

    private static Quaternion Turn(float[] angles, int at) => Maths.Euler(angles[at], angles[at + 1], angles[at + 2]);

    private static (Vector3 Place, Quaternion Turn) Locate(BodyPose pose, int joint)
    {
        if (joint == (int)Joint.Pelvis)
        {
            return (pose.Pelvis, pose[joint]);
        }

        (Vector3 place, Quaternion turn) = Locate(pose, Joints.Parent(joint));
        return (place + Vector3.Transform(s_offsets[joint], turn), turn * pose[joint]);
    }

    private static Vector3 PointOn(BodyPose pose, Joint joint, BodySide side, Vector3 point)
    {
        (Vector3 place, Quaternion turn) = Locate(pose, joint.On(side));
        return place + Vector3.Transform(side.Mirror(point), turn);
    }

    private static void PlaceFeetAndHands(BodyPose pose)
    {
        pose.SharedGrip = 0;
        foreach (BodySide side in (BodySide[])[BodySide.Left, BodySide.Right])
        {
            pose.SetFoot(side, PointOn(pose, Joint.RightFoot, side, s_ballOfFoot), Locate(pose, Joint.RightFoot.On(side)).Turn);
            Vector3 handle = PointOn(pose, Joint.RightHand, side, s_secondGrip);
            if (Vector3.Distance(handle, PointOn(pose, Joint.RightHand, side.Other(), s_palm)) < GripReach)
            {
                pose.SharedGrip = side == BodySide.Right ? 1 : -1;
            }
        }
    }

    private BodyPose Copy(string name)
    {
        var pose = new BodyPose();
        pose.CopyFrom(_poses.GetValueOrDefault(name.TrimStart('~')) ?? throw new FormatException($"there is no pose {name}"));
        if (name[0] == '~')
        {
            pose.Mirror();
        }

        return pose;
    }
}
