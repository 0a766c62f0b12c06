/*
 * Turns the upper body towards a look goal and bends legs and arms to their targets, in the
 * figure's own space. The steps share _turns, which are relative to the figure and not to the
 * parent, and _places, which Locate derives from them and which must be refreshed after a turn.
 * Apply calls Look first, because it moves the shoulders, then places feet and hands, and joins
 * the helping hand last, once the hand it follows is in place.
 */
namespace Longball.Engine;

internal sealed partial class HumanRig
{
    private const float WidestLook = 80;

    // Degrees from straight ahead. A target beyond this turns the head less and less, so that the head does not flip sides.
    private const float LostFromSight = 130;

    private const float HandSpacing = .092f;

    // Metres by which the hands of the stoutest figure are moved outwards to clear the waist, at the side and in front.
    private const float FlankGrowth = .07f;
    private const float BellyGrowth = .11f;

    // The position and the direction of a handle in the right hand.
    private static readonly Vector3 s_grip = (.098f * ArmAxis) + (.037f * Vector3.Normalize(new(-1, -1, 0)));
    private static readonly Vector3 s_handleAxis = Vector3.Normalize((.94f * Vector3.UnitZ) + (.34f * ArmAxis));
    private static readonly Quaternion s_palmDownAhead = Maths.Euler(0, -90, 45);

    private void PlantFoot(BodyPose pose, Limbs limb)
    {
        int thigh = Joint.RightThigh.On(limb.Side);
        Quaternion foot = pose.GetFootTurn(limb.Side);
        Vector3 ball = (pose.GetFoot(limb.Side) * LegScale) + new Vector3(0, SoleLift, 0);
        ball.Y = MathF.Max(ball.Y, .03f);
        // The pose gives the ball of the foot but Reach needs the ankle, so the toe bone's offset
        // is taken off, turned as the foot is.
        Reach(thigh, ball - Vector3.Transform(limb.Toe.LocalPosition, foot), Vector3.UnitX);
        _turns[thigh + 2] = foot;

        // The toes stay flat on the ground while the heel is up.
        float heelUp = MathF.Asin(Math.Clamp(-Vector3.Transform(Vector3.UnitZ, foot).Y, 0, 1));
        // Falls from 1 with the ball at 5 cm to 0 at 14 cm, so that the toes of a lifted foot stay
        // in line with it.
        float onGround = 1 - Maths.SmoothStep(Maths.InverseLerp(.05f, .14f, ball.Y));
        limb.Toe.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, -heelUp * onGround);
    }

    private void Look(LookGoal goal)
    {
        Gaze = default;
        if (goal.Weight <= 0)
        {
            return;
        }

        const int head = (int)Joint.Head;
        Vector3 wanted = _root.InverseTransformPoint(goal.Position) - _places[head];
        Quaternion whole = Maths.FromTo(Vector3.Transform(Vector3.UnitZ, _turns[head]), wanted);
        float angle = float.RadiansToDegrees(2 * MathF.Acos(Math.Min(whole.W, 1)));
        // Clamp weight .75 allows 45°; .5 would allow 90° but is held to 80°; 1 leaves nothing for
        // body and head.
        float limit = MathF.Min(WidestLook, 180 * (1 - goal.ClampWeight));
        // Drops from the full weight at 130° to none at 180°; 155° gives half.
        float seen = goal.Weight * Maths.InverseLerp(180, LostFromSight, angle);
        float allowed = seen * (angle > limit ? limit / angle : 1);
        float body = allowed * goal.BodyWeight / 2;
        float all = MathF.Max(body, allowed * goal.HeadWeight);
        // The arms need the chest's share too, since _turns do not inherit from the parent. With
        // shares of .25 for the body and 1 for the head, the neck gets .625.
        for (int joint = (int)Joint.Chest; joint <= (int)Joint.LeftHand; joint++)
        {
            _turns[joint] =
                Share(whole, joint == head ? all : joint == (int)Joint.Neck ? (all + body) / 2 : body) * _turns[joint];
        }

        Locate();
        // The head has moved, so the direction is measured again. The eyes take what remains,
        // scaled by seen and not by allowed, to make up for the clamp.
        wanted = _root.InverseTransformPoint(goal.Position) - _places[head];
        Vector3 left = Vector3.Transform(wanted, Quaternion.Inverse(_turns[head]));
        Gaze = seen * goal.EyesWeight * new Vector2(left.X, left.Y) / MathF.Max(left.Length(), .001f);
    }

    private void ClearWaist(BodySide side, float girth)
    {
        const int spine = (int)Joint.Spine;
        int hand = Joint.RightHand.On(side);
        Vector3 wrist = Vector3.Transform(_places[hand] - _places[spine], Quaternion.Inverse(_turns[spine]));
        Vector3 level = wrist with { Y = 0 };
        // Fades from 1 to 0 between 30 and 50 cm of level distance from the spine joint, and
        // between 20 and 45 cm of height.
        float near = Maths.InverseLerp(.5f, .3f, level.Length()) * Maths.InverseLerp(.45f, .2f, MathF.Abs(wrist.Y));
        if (girth * near <= 0)
        {
            return;
        }

        Vector3 outward = level.Normalized();
        float room = girth * near * float.Lerp(FlankGrowth, BellyGrowth, Maths.Clamp01(outward.Z));
        Quaternion turn = _turns[hand];
        ReachHand(side, _places[hand] + Vector3.Transform(outward * room, _turns[spine]));
        _turns[hand] = turn;
    }

    private void ReachFor(HandGoal goal, BodySide side)
    {
        int hand = Joint.RightHand.On(side);
        if (goal.PositionWeight > 0)
        {
            ReachHand(side, Vector3.Lerp(_places[hand], _root.InverseTransformPoint(goal.Position), goal.PositionWeight));
        }

        if (goal.RotationWeight > 0)
        {
            Quaternion wanted = Quaternion.Inverse(_root.Rotation) * goal.Rotation * side.Mirror(s_palmDownAhead);
            _turns[hand] = Quaternion.Slerp(_turns[hand], wanted, goal.RotationWeight);
        }
    }

    private void JoinHandle(BodySide side, float weight)
    {
        if (weight <= 0)
        {
            return;
        }

        int hand = Joint.RightHand.On(side);
        int holder = Joints.Opposite(hand);
        Vector3 handle = Vector3.Transform(side.Other().Mirror(s_handleAxis), _turns[holder]);
        // The helper grips 9.2 cm back along the handle. Mirror takes the holder's side here, as
        // both constants describe a right hand.
        Vector3 grip = _places[holder] + Vector3.Transform(side.Other().Mirror(s_grip), _turns[holder]) - (HandSpacing * handle);
        Quaternion turn =
            Share(Maths.FromTo(Vector3.Transform(side.Mirror(s_handleAxis), _turns[hand]), handle), weight) * _turns[hand];
        ReachHand(side, Vector3.Lerp(_places[hand], grip - Vector3.Transform(side.Mirror(s_grip), turn), weight));
        _turns[hand] = turn;
    }

    private void ReachHand(BodySide side, Vector3 target)
    {
        int arm = Joint.RightArm.On(side);
        Vector3 shoulder = _places[arm] - _places[arm - 1];
        // Counts from 98% of the arm's length. A target 5 cm beyond that asks the shoulder to give
        // 6.5 cm; the cap of 9 cm applies from about 7 cm.
        float tooFar =
            Vector3.Distance(_places[arm], target) - (.98f * (_offsets[arm + 1].Length() + _offsets[arm + 2].Length()));
        if (tooFar > 0)
        {
            // Moves the shoulder if the arm is too short.
            Vector3 give = Vector3.Normalize(target - _places[arm]) * MathF.Min(1.3f * tooFar, .09f);
            _turns[arm - 1] = Maths.FromTo(shoulder, shoulder + give) * _turns[arm - 1];
            Locate();
        }

        // In the arm's own axes, this hinge folds the forearm forward on both sides, whereas UnitX
        // folds the calf backward.
        Reach(arm, target, Vector3.Cross(side.Mirror(ArmAxis), Vector3.UnitZ));
    }

    /// <summary>
    /// Bends a limb at its middle joint until the limb spans the distance to the target, then swings the limb to the target.
    /// </summary>
    private void Reach(int upper, Vector3 target, Vector3 hinge)
    {
        float a = _offsets[upper + 1].Length();
        float b = _offsets[upper + 2].Length();
        Vector3 first = _places[upper + 1] - _places[upper];
        Vector3 second = _places[upper + 2] - _places[upper + 1];
        Vector3 axis = Vector3.Transform(hinge, _turns[upper]);
        // Keeps the limb from locking straight or folding flat; a target out of range is pointed
        // at but not reached.
        float length = Math.Clamp(Vector3.Distance(target, _places[upper]), .2f * (a + b), .999f * (a + b));
        // The law of cosines, with 0 for a straight limb: a = b = .3 and a length of .424 give
        // 90°.
        float wanted = MathF.Acos(((length * length) - (a * a) - (b * b)) / (2 * a * b));
        float present = MathF.Atan2(Vector3.Dot(Vector3.Cross(first, second), axis), Vector3.Dot(first, second));
        Quaternion bend = Quaternion.CreateFromAxisAngle(axis, wanted - present);
        Quaternion swing = Maths.FromTo(first + Vector3.Transform(second, bend), target - _places[upper]);
        _turns[upper] = swing * _turns[upper];
        _turns[upper + 1] = swing * bend * _turns[upper + 1];
        // The end joint turns with the middle one, so a caller that wants another rotation for
        // hand or foot must set it after this.
        _turns[upper + 2] = swing * bend * _turns[upper + 2];
        Locate();
    }
}
