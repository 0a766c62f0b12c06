/*
 * Stores the weights, times and offsets that steer a figure's gaze and hands during a motion, and
 * finds them by that motion. Define binds the columns in order for both the text and the binary
 * form. Rows are keyed by PlayerMotion cast to long, so FindData casts its argument in the same
 * way.
 */
using System.Diagnostics.CodeAnalysis;

namespace Longball.Game.Tables;

/// <summary>How a figure looks at and reaches for the ball during one motion.</summary>
public sealed class SIMotionIKData : ITableRow
{
    public PLAYER_MOTION PlayerMotion;
    public string AnimName = "";
    public IKACTION_TYPE eIKActionType;
    public float LookAtWeight;
    public float LookAtBodyWeight;
    public float LAtHeadWeight;
    public float LookAtEyesWeight;
    public float LookAtClampWeight;
    public float HandPositionWeight;
    public float HandRotationWeight;
    public float IKCATCHRateTime1;
    public float IKCATCHRateTime2;
    public Vector3 v3StartDelta;
    public Vector3 v3EndDelta;
    public float PlayMotionApplyTime;
    public float StopMotionApplyTime;

    public void Define(Columns c)
    {
        c.IntEnum("motion", ref PlayerMotion);
        // Only the text form has a name column. Asking for it in the binary form would take the
        // data of the action column and shift all that follow, so there AnimName keeps its empty
        // default.
        if (c.IsText)
        {
            c.Add("name", ref AnimName);
        }

        c.IntEnum("action", ref eIKActionType);
        c.Add("look", ref LookAtWeight);
        c.Add("look_body", ref LookAtBodyWeight);
        c.Add("look_head", ref LAtHeadWeight);
        c.Add("look_eyes", ref LookAtEyesWeight);
        c.Add("look_clamp", ref LookAtClampWeight);
        c.Add("hand_position", ref HandPositionWeight);
        c.Add("hand_rotation", ref HandRotationWeight);
        c.Add("catch_time1", ref IKCATCHRateTime1);
        c.Add("catch_time2", ref IKCATCHRateTime2);
        c.Add("start", ref v3StartDelta);
        c.Add("end", ref v3EndDelta);
        c.Add("ease_in", ref PlayMotionApplyTime);
        c.Add("ease_out", ref StopMotionApplyTime);
    }
}

/// <summary>Inverse kinematics by motion.</summary>
public sealed class SI2MotionIKTBL() : KeyedTable<SIMotionIKData>(row => (long)row.PlayerMotion)
{
    /// <summary>
    /// Returns false for a motion without a row; pData may then be null, so test the result first.
    /// </summary>
    public bool FindData(PLAYER_MOTION idx, [NotNullWhen(true)] out SIMotionIKData? pData) => Find((long)idx, out pData);
}
