namespace Longball.Game.Players;

public sealed partial class TBAE3DObject
{
    private const float BlendTime = 0.1f;
    private const float SettleTime = 0.25f;
    private const float StanceTime = 0.5f;
    private const float SlowestLegs = 0.75f;
    private const float QuickestLegs = 1.35f;

    private Vector3 m_LastPlace;

    public PLAYER_MOTION_TYPE LAST_MOTION { get; set; } = PLAYER_MOTION_TYPE.ePMT_NONE;

    public int LAST_MOTION_ID { get; set; }

    public void PlayAnimation(PLAYER_MOTION_TYPE ePMotionType, float fSpeedRate, float fStartRate) =>
        PlayAnimationAll(ePMotionType, fSpeedRate, fStartRate, bFroce: false, bRandPos: false);

    public void PlayAnimationForce(PLAYER_MOTION_TYPE ePMotionType, float fSpeedRate, float fStartRate) =>
        PlayAnimationAll(ePMotionType, fSpeedRate, fStartRate, bFroce: true, bRandPos: false);

    public void PlayAnimationForceRandom(PLAYER_MOTION_TYPE ePMotionType) =>
        PlayAnimationAll(ePMotionType, 1, 0, bFroce: true, bRandPos: true);

    public void PlayAnimation(string strMotion) => ANIMATOR?.Play(strMotion);

    public void CrossFade(PLAYER_MOTION_TYPE ePMotionType, float fCrossDelta, float fStartRate)
    {
        if (FindClip(ePMotionType) is not { } clip)
        {
            return;
        }

        ApplyIKData(clip);
        Mirror(ePMotionType);
        LAST_MOTION = ePMotionType;
        LAST_MOTION_ID = clip.NameID;
        ANIMATOR?.CrossFade(clip.NameID, fCrossDelta, fStartRate > 0 ? fStartRate : clip.StartRate);
    }

    public void LastSample(PLAYER_MOTION_TYPE ePMType, float fValue = 1)
    {
        if (FindClip(ePMType) is { } clip)
        {
            Mirror(ePMType);
            ANIMATOR?.Play(clip.NameID, fValue);
            ANIMATOR?.Evaluate(0);
        }
    }

    public void AnimatorParam(string szParam, bool bValue) => ANIMATOR?.SetBool(szParam, bValue);

    public void AnimatorParam(string szParam, float fValue) => ANIMATOR?.SetFloat(szParam, fValue);

    public void ForceAnimationUpdate(float fDelta) => ANIMATOR?.Evaluate(fDelta);

    /// <summary>Ground speed of the feet in an ordinary run or walk, in metres a second; 0 for other motions.</summary>
    private static float PaceOf(PLAYER_MOTION_TYPE type) => type switch
    {
        PLAYER_MOTION_TYPE.ePMT_R_RUN or PLAYER_MOTION_TYPE.ePMT_DC_RUN or PLAYER_MOTION_TYPE.ePMT_DC_RUN_BLEND => 7.4f,
        PLAYER_MOTION_TYPE.ePMT_R_RUN_SLOW or PLAYER_MOTION_TYPE.ePMT_DC_RUN_SLOW => 3.7f,
        PLAYER_MOTION_TYPE.ePMT_DC_WALK_1 or PLAYER_MOTION_TYPE.ePMT_DC_WALK_2 => 1.4f,
        _ => 0,
    };

    /// <summary>
    /// Seconds to blend into a batter's stance, or into a pitcher's after a pitch; 0 for other changes of motion. The camera
    /// often stays on the player, so a jump would be seen.
    /// </summary>
    private static float SettlingTime(PLAYER_MOTION_TYPE from, PLAYER_MOTION_TYPE to) => (from, to) switch
    {
        (not PLAYER_MOTION_TYPE.ePMT_NONE, PLAYER_MOTION_TYPE.ePMT_B_WAIT) => StanceTime,
        (PLAYER_MOTION_TYPE.ePMT_P_RETURN1 or PLAYER_MOTION_TYPE.ePMT_P_THROW_END1, PLAYER_MOTION_TYPE.ePMT_P_WAIT_1)
            => SettleTime,
        _ => 0,
    };

    /// <summary>Mirrors left-handed players' motions, except on the bases: runners all lead off and turn the same way.</summary>
    private void Mirror(PLAYER_MOTION_TYPE type)
    {
        ANIMATOR?.LeftHanded = m_IsMirrored && !MOTION_CONVERT.IsRunning(type);
        ANIMATOR?.KeepsMomentum = type is >= PLAYER_MOTION_TYPE.ePMT_P_DODGE_HIGHBALL and <= PLAYER_MOTION_TYPE.ePMT_R_HOMEIN_3D;
    }

    /// <summary>Matches the speed of the legs to that of the player, so that his feet slip less.</summary>
    private void MatchLegsToRun()
    {
        Vector3 place = GetPosition();
        float speed = Vector3.Distance(place, m_LastPlace) / KOV.UPDATE_TIME;
        m_LastPlace = place;
        if (PaceOf(LAST_MOTION) is > 0 and var pace && speed > 0)
        {
            ANIMATOR?.Speed = Math.Clamp(speed / pace, SlowestLegs, QuickestLegs);
        }
    }

    private SIAnimationNameData? FindClip(PLAYER_MOTION_TYPE type) => m_TPlayer is null
        ? null
        : MOTION_CONVERT.FindClip(m_TPlayer.GetMotionData(MOTION_CONVERT.ForThrowingHand(m_TPlayer.PLAYER_CARD, type)));

    private void PlayAnimationAll(PLAYER_MOTION_TYPE ePMotionType, float fSpeedRate, float fStartRate, bool bFroce, bool bRandPos)
    {
        if (ePMotionType == PLAYER_MOTION_TYPE.ePMT_NONE)
        {
            return;
        }

        float settling = SettlingTime(LAST_MOTION, ePMotionType);
        LAST_MOTION = ePMotionType;
        if (m_TPlayer is null || OBJECT is not { ActiveSelf: true } || ANIMATOR is not { } animator)
        {
            return;
        }

        int state;
        float start = 0;
        var clip = FindClip(ePMotionType);
        if (MOTION_CONVERT.IsBlend(ePMotionType))
        {
            state = clip?.NameID ?? Animator.Hash(m_TPlayer.GetMotionData(ePMotionType).ToString());
        }
        else if (clip is not null)
        {
            state = LAST_MOTION_ID = clip.NameID;
            start = fStartRate > 0 ? fStartRate : clip.StartRate;
        }
        else
        {
            return;
        }

        ApplyIKData(clip);
        Mirror(ePMotionType);
        animator.Speed = fSpeedRate;
        bool blends = !bFroce && animator.NormalizedTime < 1;
        Show(animator, state, settling > 0 ? settling : blends ? BlendTime : 0, bRandPos ? Rng.Range(start, 1f) : start);
    }

    /// <summary>Plays a clip: from its first frame if a blend time is given, else from <c>start</c>.</summary>
    private static void Show(Animator animator, int state, float blend, float start)
    {
        if (blend > 0)
        {
            animator.CrossFade(state, blend);
        }
        else
        {
            animator.CrossFade(state, animator.KeepsMomentum ? BlendTime : 0, start);
        }

        // The position of the hands is read in this same frame.
        animator.Evaluate(0);
    }
}
