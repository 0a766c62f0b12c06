/*
 * Feeds look and hand goals to the animator on each IK pass. The setters choose targets, either a
 * transform that is followed or a fixed point, and switch the head or one hand on.
 * ActiveIKAnimation starts a timed fade that changes Strength, and OnIKPass advances that fade
 * before it builds the goals from the targets and weights. The turn of the head has a second,
 * short fade of its own, so it stays smooth even when Strength jumps.
 */
namespace Longball.Game.Players;

/// <summary>Makes a rig look at a target and reach for one with a hand. Both can fade in and out.</summary>
public sealed class PlayerIK : Component
{
    public bool m_bActiveHeadLookIK;
    public bool m_bActiveLeftHandIK;
    public bool m_bActiveRightHandIK;

    /// <summary>Applies the weights as they are, whatever fade is running.</summary>
    public bool m_bUseInspectorData;

    public float m_fLookAtWeight = 1;
    public float m_fLookAtBodyWeight = 0.33f;
    public float m_fLAtHeadWeight = 1;
    public float m_fLookAtEyesWeight = 1;
    public float m_fLookAtClampWeight = 0.5f;
    public float m_fHandPositionWeight = 0.5f;
    public float m_fHandRotationWeight = 0.5f;
    public IKCatchPoint? m_IKCathPoint;

    private const float GlanceSeconds = 0.2f;

    /// <summary>
    /// The last look goal, kept between passes. Its weight is the current state of the head's own
    /// fade, and its position lets the head turn back from the last seen point after the target is
    /// gone.
    /// </summary>
    private LookGoal m_Gaze;
    private Transform? m_LookTarget;
    private Vector3? m_v3LookTarget;
    private Transform? m_HandTarget;
    private Vector3? m_v3IKHandPos;
    private Vector2 m_v2CatchPos;
    private CustomTimer m_Timer;
    private IKACTIVE_TYPE m_eIKActiveType;
    private float m_IKAnimationTime = 0.3f;
    private float m_IKDiableTime = 0.3f;

    /// <summary>How strongly the figure looks at and reaches for its targets, 0 to 1. Changes during a fade.</summary>
    public float Strength { get; private set; } = 1;

    public bool IsOn => m_bActiveHeadLookIK || m_bActiveLeftHandIK || m_bActiveRightHandIK;

    public void ReSetAnimationWeight() => Strength = 1;

    /// <param name="f">How far the fade-in has come, 0 to 1.</param>
    public void UpdateActiveAnimationWeight(float f) => Strength = Maths.Clamp01(f);

    /// <param name="f">How far the fade-out has come, 0 to 1.</param>
    public void UpdateDisableAnimationWeight(float f) => UpdateActiveAnimationWeight(1 - f);

    public void SetPlayerLookIK(Transform? target)
    {
        m_LookTarget = target;
        // A fixed point takes precedence over a transform in Gaze, so it must be cleared here or
        // the new target would be ignored.
        m_v3LookTarget = null;
        m_bActiveHeadLookIK = target is not null;
    }

    public void SetPlayerLookIK(Vector3 point)
    {
        m_LookTarget = null;
        m_v3LookTarget = point;
        m_bActiveHeadLookIK = true;
    }

    public void SetPlayerHandIK(Transform? target, bool bLeft)
    {
        m_HandTarget = target;
        m_v3IKHandPos = null;
        m_bActiveLeftHandIK = bLeft;
        m_bActiveRightHandIK = !bLeft;
    }

    public void SetPlayerHandIK(Vector3 point, bool bLeft)
    {
        // This call clears the fixed point, so the new one has to be stored after it. It also
        // drops the old target, which leaves the hand with the identity rotation.
        SetPlayerHandIK(null, bLeft);
        m_v3IKHandPos = point;
    }

    /// <summary>
    /// Only the height matters to the catch: it is added to both ends of the path when
    /// ActiveIKCatchPos runs, so it must be set before that call.
    /// </summary>
    public void SetIKCatchPos(Vector2 v2CatchPos) => m_v2CatchPos = v2CatchPos;

    /// <summary>Makes eyes and glove follow the moving catch point. For a right hand, mirrors both offsets.</summary>
    public void ActiveIKCatchPos(Vector3 v3StartDelta, Vector3 v3EndDelta, float fWaitTime, float fPlayTime, bool bLeft)
    {
        if (m_IKCathPoint is null)
        {
            return;
        }

        // Only X changes sign: for a right hand, an offset of (0.3, 0, 0.1) becomes (-0.3, 0,
        // 0.1).
        var side = new Vector3(bLeft ? 1 : -1, 1, 1);
        m_IKCathPoint.IKStart(v3StartDelta * side, v3EndDelta * side, m_v2CatchPos.Y, fWaitTime, fPlayTime);
        SetPlayerLookIK(m_IKCathPoint.Transform);
        SetPlayerHandIK(m_IKCathPoint.Transform, bLeft);
        ReSetAnimationWeight();
    }

    /// <summary>
    /// Without a fade-out time, the last one given stays in force, 0.3 at first. Strength is set to
    /// 1 here, but a running fade replaces it on the next pass before it is used. With eIKAT_KEEP
    /// no fade runs, so it stays at 1 until something else changes it.
    /// </summary>
    public void ActiveIKAnimation(IKACTIVE_TYPE eIActiveType, float fAnimTime, float? fDiableTime = null)
    {
        m_Timer.ACTIVE = true;
        m_eIKActiveType = eIActiveType;
        m_IKAnimationTime = fAnimTime;
        m_IKDiableTime = fDiableTime ?? m_IKDiableTime;
        ReSetAnimationWeight();
    }

    /// <summary>
    /// Hands lose their weight on the next pass, while the head eases back through Gaze. The target
    /// transforms are kept, but the flags stop them from having an effect.
    /// </summary>
    public void StopIK()
    {
        if (IsOn)
        {
            ReSetAnimationWeight();
        }

        m_Timer.ACTIVE = false;
        m_bActiveHeadLookIK = m_bActiveLeftHandIK = m_bActiveRightHandIK = false;
        m_v3LookTarget = m_v3IKHandPos = null;
        m_eIKActiveType = IKACTIVE_TYPE.eIKAT_DISABLE;
    }

    protected override void Created() => Owner.Get<Animator>()?.IKPass += OnIKPass;

    /// <summary>
    /// A target that is destroyed or inactive counts as no target, so the figure doesn't look at or
    /// reach for a hidden object.
    /// </summary>
    private static Vector3? PlaceOf(Transform? target) =>
        target is { Owner: { IsDestroyed: false, ActiveInHierarchy: true } } ? target.Position : null;

    private void OnIKPass(IKGoals goals, float delta)
    {
        Fade(delta);
        float strength = m_bUseInspectorData ? 1 : Strength;
        goals.Look = Gaze(strength, delta);
        if ((m_v3IKHandPos ?? PlaceOf(m_HandTarget)) is { } reach)
        {
            Quaternion turn = m_HandTarget?.Rotation ?? Quaternion.Identity;
            var goal = new HandGoal(reach, turn, m_fHandPositionWeight * strength, m_fHandRotationWeight * strength);
            // The hand that is switched off gets an empty goal, so a change of hands doesn't leave
            // the other one reaching.
            goals.Hands[(int)BodySide.Left] = m_bActiveLeftHandIK ? goal : default;
            goals.Hands[(int)BodySide.Right] = m_bActiveRightHandIK ? goal : default;
        }
    }

    /// <summary>Fades the turn of the head in or out when its target suddenly appears or vanishes.</summary>
    private LookGoal Gaze(float strength, float delta)
    {
        float attention = 0;
        if (m_bActiveHeadLookIK && (m_v3LookTarget ?? PlaceOf(m_LookTarget)) is { } sight)
        {
            attention = m_fLookAtWeight * strength;
            m_Gaze = new LookGoal(
                sight, m_Gaze.Weight, m_fLookAtBodyWeight, m_fLAtHeadWeight, m_fLookAtEyesWeight, m_fLookAtClampWeight);
        }

        // A full change of weight takes 0.2 seconds: a pass of 0.02 seconds moves it by at most
        // 0.1. Without a visible target, attention is 0 and the head eases back.
        m_Gaze = m_Gaze with { Weight = Maths.MoveTowards(m_Gaze.Weight, attention, delta / GlanceSeconds) };
        return m_Gaze;
    }

    private void Fade(float delta)
    {
        if (!m_Timer.ACTIVE || m_eIKActiveType == IKACTIVE_TYPE.eIKAT_KEEP)
        {
            return;
        }

        m_Timer.TIME += delta;
        // With a fade time of 0.3, a timer at 0.06 gives 0.2, so Strength is 0.8 when fading out
        // and 0.2 when fading in. A time of zero skips the fade and avoids the division.
        if (m_IKAnimationTime > 0 && m_Timer.TIME <= m_IKAnimationTime)
        {
            float done = m_Timer.TIME / m_IKAnimationTime;
            if (m_eIKActiveType == IKACTIVE_TYPE.eIKAT_DISABLE)
            {
                UpdateDisableAnimationWeight(done);
            }
            else
            {
                UpdateActiveAnimationWeight(done);
            }
        }
        else if (m_eIKActiveType == IKACTIVE_TYPE.eIKAT_ENABLE_DISABLE)
        {
            // The fade-in is over, so the same timer now runs the fade-out, whose end leads to
            // StopIK.
            ActiveIKAnimation(IKACTIVE_TYPE.eIKAT_DISABLE, m_IKDiableTime);
        }
        else
        {
            StopIK();
        }
    }
}
