namespace Longball.Engine;

/// <summary>
/// Lets a figure catch up smoothly when its object or a new motion makes the hips jump or turn from one frame to the next.
/// After a jump of more than 5 m, the figure appears at the new place at once.
/// </summary>
internal sealed class Momentum
{
    private const float FarAway = 5;

    // A sudden move faster than Jump, or a turn faster than Spin, leaves the figure behind. It then catches up at the speeds Step
    // and Turn. All four are in metres or degrees per second.
    private const float Jump = 11;
    private const float Spin = 1200;
    private const float Step = 5;
    private const float Turn = 600;

    private Vector3 _hips;
    private Vector3 _place;
    private Vector3 _speed;
    private Quaternion _heading;
    private Vector3 _behind;
    private float _turnBehind;
    private bool _isSeen;

    /// <summary>After the hips jump or turn, moves the pose back towards its old place, by less in every frame.</summary>
    public void Apply(BodyPose pose, Transform body, float delta, bool keeps)
    {
        float frame = MathF.Max(delta, 1 / 60f);
        Quaternion facing = body.Rotation;
        Vector3 hips = body.TransformPoint(pose.Pelvis * HumanRig.LegScale) with { Y = 0 };
        Quaternion heading = facing * pose[(int)Joint.Pelvis];
        _behind = Maths.MoveTowards(_behind, Vector3.Zero, Step * delta);
        _turnBehind = Maths.MoveTowards(_turnBehind, 0, Turn * delta);

        Vector3 expected = _place + (_speed * delta);
        if (Vector3.Distance(hips + _behind, expected) > Jump * frame)
        {
            _behind = expected - hips;
        }

        float turned = Maths.YawOf(_heading * Quaternion.Inverse(heading));
        if (MathF.Abs(Maths.DeltaAngle(_turnBehind, turned)) > Spin * frame)
        {
            _turnBehind = turned;
        }

        if (!keeps || !_isSeen || _behind.Length() > FarAway)
        {
            (_behind, _turnBehind) = (Vector3.Zero, 0);
        }

        if (_behind != Vector3.Zero || _turnBehind != 0)
        {
            pose.Turn(_turnBehind);
            pose.Move(Vector3.Transform(_behind, Quaternion.Inverse(facing)) / (HumanRig.LegScale * body.WorldScale.X));
        }

        if (delta > 0)
        {
            Vector3 speed = (hips - _hips) / delta;
            _speed = speed.Length() > Jump ? _speed : speed;
            _hips = hips;
            _place = hips + _behind;
            _heading = facing * pose[(int)Joint.Pelvis];
            _isSeen = true;
        }
    }
}
