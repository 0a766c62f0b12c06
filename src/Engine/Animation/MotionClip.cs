namespace Longball.Engine;

/// <summary>
/// Key poses joined by curves that never overshoot. Lifts a planted foot that has to move, unless the keys describe a walk.
/// </summary>
public sealed record MotionClip : Motion
{
    private const float GroundHeight = 0.05f;
    private const float ShortestStep = 0.07f;
    private const float QuickestStep = 0.1f;

    private readonly float[] _times;
    private readonly BodyPose[] _keys;
    private readonly float[][] _slopes;
    private readonly bool _takesSteps;

    /// <summary>Keys before 0 or after the length are never reached, but affect how fast the motion starts and ends.</summary>
    public MotionClip(string name, float length, float[] times, BodyPose[] keys, bool loops, bool takesSteps)
        : base(name)
    {
        Length = length;
        Loops = loops;
        _times = times;
        _keys = keys;
        _takesSteps = takesSteps;
        for (int i = 1; i < keys.Length; i++)
        {
            keys[i].AlignWith(keys[i - 1]);
        }

        _slopes = [.. Enumerable.Range(0, keys.Length).Select(SlopesAt)];
    }

    internal override void Sample(float time, Animator player, BodyPose pose)
    {
        time = Loops ? time % Length : Math.Clamp(time, 0, Length);
        int i = _times.Length - 2;
        while (i > 0 && time < _times[i])
        {
            i--;
        }

        float span = Span(i);
        float u = Math.Clamp((time - _times[i]) / span, 0, 1);
        float arrived = Maths.SmoothStep(u);
        float leaving = u * (1 - u) * (1 - u) * span;
        float entering = -u * u * (1 - u) * span;
        for (int n = 0; n < BodyPose.Size; n++)
        {
            pose.Numbers[n] = float.Lerp(_keys[i].Numbers[n], _keys[i + 1].Numbers[n], arrived)
                + (leaving * _slopes[i][n]) + (entering * _slopes[i + 1][n]);
        }

        if (_takesSteps && span > QuickestStep)
        {
            Step(_keys[i], _keys[i + 1], u, pose);
        }
    }

    private static float StepLength(BodyPose from, BodyPose to, BodySide side)
    {
        Vector3 start = from.GetFoot(side);
        Vector3 end = to.GetFoot(side);
        float length = Vector3.Distance(start, end);
        return start.Y < GroundHeight && end.Y < GroundHeight && length > ShortestStep ? length : 0;
    }

    private static void Step(BodyPose from, BodyPose to, float u, BodyPose pose)
    {
        bool both = StepLength(from, to, BodySide.Right) > 0 && StepLength(from, to, BodySide.Left) > 0;
        for (BodySide side = BodySide.Right; side <= BodySide.Left; side++)
        {
            float length = StepLength(from, to, side);
            if (length == 0)
            {
                continue;
            }

            // When both feet move, the right one goes first.
            float progress = Maths.SmoothStep(Math.Clamp(both ? (u - (0.42f * (int)side)) / 0.58f : (u - 0.05f) / 0.9f, 0, 1));
            Vector3 ball = Vector3.Lerp(from.GetFoot(side), to.GetFoot(side), progress);
            ball.Y += MathF.Min(0.12f, 0.03f + (0.2f * length)) * MathF.Sin(MathF.PI * progress);
            pose.SetFoot(side, ball, Quaternion.Lerp(from.GetFootTurn(side), to.GetFootTurn(side), progress));
        }
    }

    private float Span(int key) => _times[key + 1] - _times[key];

    // Harmonic means of the slopes on both sides of the key; 0 at a peak or trough, and at the ends of a clip without a loop.
    private float[] SlopesAt(int key)
    {
        float[] result = new float[BodyPose.Size];
        bool atEnd = key == 0 || key == _keys.Length - 1;
        if (atEnd && !Loops)
        {
            return result;
        }

        int before = atEnd ? _keys.Length - 2 : key - 1;
        int after = atEnd ? 0 : key;
        float weightIn = (2 * Span(after)) + Span(before);
        float weightOut = Span(after) + (2 * Span(before));
        for (int n = 0; n < result.Length; n++)
        {
            float slopeIn = (_keys[before + 1].Numbers[n] - _keys[before].Numbers[n]) / Span(before);
            float slopeOut = (_keys[after + 1].Numbers[n] - _keys[after].Numbers[n]) / Span(after);
            if (slopeIn * slopeOut > 0)
            {
                result[n] = (weightIn + weightOut) / ((weightIn / slopeIn) + (weightOut / slopeOut));
            }
        }

        return result;
    }
}
