namespace Longball.Game.Players;

public sealed partial class TBAEUIPlayer
{
    private const float BlendTime = 0.1f;

    private readonly PLAYER_MOTION[] m_MotionList = new PLAYER_MOTION[(int)PLAYER_MOTION_TYPE.ePMT_MAX];
    private readonly TBAEUIPlayerMotionAI m_MotionAI;
    private BATTER_OVERIDE_MOTION m_BatterOverride;
    private PITCHER_OVERIDE_MOTION m_PitcherOverride;
    private string? m_CurrAnimString;

    public PLAYER_MOTION_TYPE LAST_MOTION { get; private set; } = PLAYER_MOTION_TYPE.ePMT_NONE;

    /// <summary>Whether the motion has ended or, if it loops, has been played once.</summary>
    public bool HasPlayedOut => m_BAnimator?.NormalizedTime >= 1;

    public void ClearMotionData()
    {
        Array.Clear(m_MotionList);
        m_BatterOverride = default;
        m_PitcherOverride = default;
        LAST_MOTION = PLAYER_MOTION_TYPE.ePMT_NONE;
    }

    public void BuildMotionList(E_UIPLAYER_BUILD_TYPE eBuildType)
    {
        for (PLAYER_MOTION_TYPE type = 0; type < PLAYER_MOTION_TYPE.ePMT_MAX; type++)
        {
            m_MotionList[(int)type] = IsDefender(eBuildType) ? MOTION_CONVERT.DEFENDER_MOTION(type)
                : m_PlayerCard.IS_LEFTHITTER ? MOTION_CONVERT.ATTACKER_L_MOTION(type)
                : MOTION_CONVERT.ATTACKER_R_MOTION(type);
        }
    }

    public PLAYER_MOTION GetMotionData(PLAYER_MOTION_TYPE ePMType) => m_MotionList.ElementAtOrDefault((int)ePMType);

    public void SetBatterOverride(BATTER_OVERIDE_MOTION motions) => m_BatterOverride = motions;

    public void SetPitcherOverride(PITCHER_OVERIDE_MOTION motions) => m_PitcherOverride = motions;

    /// <summary>The clip of a batter's waiting motion, in his own stance if he has one; none for other motions.</summary>
    public PLAYER_MOTION GetBatterOverrideMotion(PLAYER_MOTION id) =>
        id is PLAYER_MOTION.B_L_wait or PLAYER_MOTION.B_R_wait ? m_BatterOverride.Apply(id) : PLAYER_MOTION.ePM_NONE;

    /// <summary>
    /// Returns the pitcher's own version of a standard delivery clip, or the standard clip if he has none. Returns
    /// <c>ePM_NONE</c> for a clip that is not part of the delivery.
    /// </summary>
    public PLAYER_MOTION GetPitcherOverrideMotion(PLAYER_MOTION id) =>
        MOTION_CONVERT.CheckPitcherOverrideMotion(id) ? m_PitcherOverride.Apply(id) : PLAYER_MOTION.ePM_NONE;

    /// <summary>The clip for a motion: that of the figure's own stance or delivery, else the standard one.</summary>
    public PLAYER_MOTION GetOwnMotion(PLAYER_MOTION_TYPE type) =>
        m_PitcherOverride.Apply(m_BatterOverride.Apply(GetMotionData(type)));

    public void PlayAnimation(PLAYER_MOTION_TYPE type) => PlayAnimationAll(type, 1, bFroce: false, bRandPos: false);

    public void PlayAnimationForce(PLAYER_MOTION_TYPE type, float fFade = 0) => Play(type, fFade);

    /// <summary>Blends into the motion's first pose within these seconds, and only then starts the motion.</summary>
    public void PlayAnimationAfter(PLAYER_MOTION_TYPE type, float seconds) =>
        Play(type, seconds, start: -seconds / MathF.Max(MOTION_CONVERT.GetMotionTime(this, type), seconds));

    /// <summary>
    /// Blends into the motion, or switches at once if forced or <see cref="HasPlayedOut"/>. A blend ignores <c>bRandPos</c>.
    /// </summary>
    public void PlayAnimationAll(PLAYER_MOTION_TYPE type, float fRate, bool bFroce, bool bRandPos)
    {
        bool blends = !bFroce && m_BAnimator?.NormalizedTime < 1;
        Play(type, blends ? BlendTime : 0, fRate, bRandPos && !blends ? Rng.Range(0f, 1) : 0);
    }

    public void PlayAnimationString(string name, float fFade = 0)
    {
        m_BAnimator?.CrossFade(name, fFade);
        m_CurrAnimString = name;
    }

    public void PlayAnimationID(int hash, float fPos) => m_BAnimator?.Play(hash, fPos);

    /// <summary>Whether this was the last name passed to <see cref="PlayAnimationString"/>, whatever plays now.</summary>
    public bool CheckCurrentAnimation(string name) => name == m_CurrAnimString;

    public void UpdateAnimation(float fDelta) => m_BAnimator?.Evaluate(fDelta);

    /// <summary>The state and time that <see cref="PlayAnimationID"/> needs to go on with the motion after a rebuild.</summary>
    public void SaveAnimation(out int hash, out float time)
    {
        hash = m_BAnimator?.StateHash ?? 0;
        time = m_BAnimator?.NormalizedTime ?? 0;
    }

    public void BatterMotionAI() => m_MotionAI.BatterMotionAI(Look.m_FormType);

    public void PitcherMotionAI() => m_MotionAI.PitcherMotionAI();

    /// <summary>Advances a show of swings or a pitch. The figure's owner must call this every frame.</summary>
    public void FixedUpdate() => m_MotionAI.OnUpdate();

    private void Play(PLAYER_MOTION_TYPE type, float fade, float rate = 1, float start = 0)
    {
        if (MOTION_CONVERT.FindClip(GetMotionData(type)) is { } clip)
        {
            LAST_MOTION = type;
            m_BAnimator?.Speed = rate;
            m_BAnimator?.CrossFade(clip.NameID, fade, start);
        }
    }
}
