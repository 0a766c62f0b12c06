namespace Longball.Engine;

/// <summary>
/// A whole-body pose of the 1.80 m reference person, in one array so that curves and blends treat all numbers alike. Joint
/// rotations are relative to the parent and the T-pose; feet are placed in the figure's own space.
/// </summary>
public sealed class BodyPose
{
    internal const int Size = TurnsAt + (4 * (Joints.Count + 2));

    private const int BallsAt = 3;
    private const int SharedGripAt = 9;
    private const int TurnsAt = 10;

    internal float[] Numbers { get; } = new float[Size];

    public Vector3 Pelvis
    {
        get => new(Numbers);
        set => value.CopyTo(Numbers);
    }

    /// <summary>1: the left hand also grips the handle in the right hand; -1: the reverse; 0: neither.</summary>
    public float SharedGrip
    {
        get => Numbers[SharedGripAt];
        set => Numbers[SharedGripAt] = value;
    }

    public Quaternion this[int joint]
    {
        get => Quaternion.Normalize(RawTurn(joint).AsQuaternion());
        set => value.AsVector4().CopyTo(Numbers, TurnsAt + (4 * joint));
    }

    /// <summary>The position of the ball of the foot.</summary>
    public Vector3 GetFoot(BodySide side) => new(Numbers.AsSpan(BallsAt + (3 * (int)side)));

    public Quaternion GetFootTurn(BodySide side) => this[Joints.Count + (int)side];

    public void SetFoot(BodySide side, Vector3 ball, Quaternion turn)
    {
        ball.CopyTo(Numbers, BallsAt + (3 * (int)side));
        this[Joints.Count + (int)side] = turn;
    }

    public void Move(Vector3 by)
    {
        Pelvis += by;
        SetFoot(BodySide.Left, GetFoot(BodySide.Left) + by, GetFootTurn(BodySide.Left));
        SetFoot(BodySide.Right, GetFoot(BodySide.Right) + by, GetFootTurn(BodySide.Right));
    }

    /// <summary>Turns the whole figure about its pelvis.</summary>
    public void Turn(float degrees)
    {
        Quaternion yaw = Maths.Euler(0, degrees, 0);
        this[(int)Joint.Pelvis] = yaw * this[(int)Joint.Pelvis];
        TurnFoot(BodySide.Left);
        TurnFoot(BodySide.Right);

        void TurnFoot(BodySide side) =>
            SetFoot(side, Pelvis + Vector3.Transform(GetFoot(side) - Pelvis, yaw), yaw * GetFootTurn(side));
    }

    /// <summary>Takes the other pose's position on the ground and its heading.</summary>
    public void StandLike(BodyPose other)
    {
        const int hips = (int)Joint.Pelvis;
        Turn(Maths.YawOf(other[hips] * Quaternion.Inverse(this[hips])));
        Move((other.Pelvis - Pelvis) with { Y = 0 });
    }

    public void CopyFrom(BodyPose other) => other.Numbers.CopyTo(Numbers, 0);

    /// <summary>Blends this pose towards another by a fraction from 0 to 1.</summary>
    public void BlendTo(BodyPose other, float share)
    {
        AlignWith(other);
        for (int i = 0; i < Size; i++)
        {
            Numbers[i] += (other.Numbers[i] - Numbers[i]) * share;
        }
    }

    /// <summary>Swaps right and left.</summary>
    public void Mirror()
    {
        const BodySide left = BodySide.Left;
        Pelvis = left.Mirror(Pelvis);
        SharedGrip = -SharedGrip;
        for (int joint = 0; joint < Joints.Count; joint++)
        {
            int twin = Joints.Opposite(joint);
            if (twin >= joint)
            {
                (this[joint], this[twin]) = (left.Mirror(this[twin]), left.Mirror(this[joint]));
            }
        }

        Vector3 ball = GetFoot(left);
        Quaternion turn = GetFootTurn(left);
        SetFoot(left, left.Mirror(GetFoot(BodySide.Right)), left.Mirror(GetFootTurn(BodySide.Right)));
        SetFoot(BodySide.Right, left.Mirror(ball), left.Mirror(turn));
    }

    /// <summary>Changes the signs of quaternions so that a blend with the other pose turns each joint the short way.</summary>
    internal void AlignWith(BodyPose other)
    {
        for (int turn = 0; turn < Joints.Count + 2; turn++)
        {
            if (Vector4.Dot(RawTurn(turn), other.RawTurn(turn)) < 0)
            {
                this[turn] = (-RawTurn(turn)).AsQuaternion();
            }
        }
    }

    private Vector4 RawTurn(int index) => new(Numbers.AsSpan(TurnsAt + (4 * index)));
}
