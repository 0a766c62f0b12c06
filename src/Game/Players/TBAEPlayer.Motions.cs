namespace Longball.Game.Players;

public sealed partial class TBAEPlayer
{
    /// <summary>The clips of the pitcher's own delivery, set when a visible body is built.</summary>
    public PITCHER_OVERIDE_MOTION m_PitcherOverride;

    /// <summary>The clips of the batter's own stance, set when a visible body is built.</summary>
    public BATTER_OVERIDE_MOTION m_BatterOverride;

    private readonly PLAYER_MOTION[] m_MotionList = new PLAYER_MOTION[(int)PLAYER_MOTION_TYPE.ePMT_MAX];

    public PLAYER_MOTION_TYPE LAST_MOTION => POBJECT?.LAST_MOTION ?? PLAYER_MOTION_TYPE.ePMT_NONE;

    private float DefenceRate => Maths.Clamp01(PLAYER_CARD.GetPhysicsStatRate(NMPLAYER_STAT.E_DEFENSE, false));

    public void BuildMotionList(bool bAttack)
    {
        Func<PLAYER_MOTION_TYPE, PLAYER_MOTION> convert = !bAttack ? MOTION_CONVERT.DEFENDER_MOTION
            : PLAYER_CARD.IS_LEFTHITTER ? MOTION_CONVERT.ATTACKER_L_MOTION
            : MOTION_CONVERT.ATTACKER_R_MOTION;
        for (int type = 0; type < m_MotionList.Length; type++)
        {
            m_MotionList[type] = convert((PLAYER_MOTION_TYPE)type);
        }
    }

    public void ClearMotionData()
    {
        Array.Clear(m_MotionList);
        m_PitcherOverride.Initialize();
        m_BatterOverride.Initialize();
    }

    /// <summary>The standard clip for a motion; none for a motion that the player's side, batting or fielding, lacks.</summary>
    public PLAYER_MOTION GetMotionData(PLAYER_MOTION_TYPE type) =>
        (uint)type < m_MotionList.Length ? m_MotionList[(int)type] : PLAYER_MOTION.ePM_NONE;

    /// <summary>The clip for a motion: that of the player's own delivery or stance, else the standard one.</summary>
    public PLAYER_MOTION GetOwnMotion(PLAYER_MOTION_TYPE type)
    {
        PLAYER_MOTION id = GetMotionData(type);
        return IsPitching ? GetPitcherOverrideMotion(id) : IsBatting ? GetBatterOverrideMotion(id) : id;
    }

    public PLAYER_MOTION GetPitcherOverrideMotion(PLAYER_MOTION id) => m_PitcherOverride.Apply(id);

    public PLAYER_MOTION GetBatterOverrideMotion(PLAYER_MOTION id) => m_BatterOverride.Apply(id);

    public void SetPitcherOverride(PITCHER_OVERIDE_MOTION motions) => m_PitcherOverride = motions;

    public void SetBatterOverride(BATTER_OVERIDE_MOTION motions) => m_BatterOverride = motions;

    public void PlayAnimation(PLAYER_MOTION_TYPE type, float fStartRate = 0)
    {
        CheckAttachBall(type);
        POBJECT?.PlayAnimation(type, CalcMotionSpeed(type), fStartRate);
    }

    public void PlayAnimationForce(PLAYER_MOTION_TYPE type, float fStartRate = 0) =>
        PlayAnimationRate(type, CalcMotionSpeed(type), fStartRate);

    public void PlayAnimationRate(PLAYER_MOTION_TYPE type, float fRate, float fStartRate = 0)
    {
        CheckAttachBall(type);
        POBJECT?.PlayAnimationForce(type, fRate, fStartRate);
    }

    public void PlayAnimationForceRandom(PLAYER_MOTION_TYPE type)
    {
        CheckAttachBall(type);
        POBJECT?.PlayAnimationForceRandom(type);
    }

    public void CrossFade(PLAYER_MOTION_TYPE type, float fCrossDelta, float fStartRate = 0)
    {
        if (type != LAST_MOTION)
        {
            CheckAttachBall(type);
            POBJECT?.CrossFade(type, fCrossDelta, fStartRate);
        }
    }

    /// <summary>Plays a motion at normal speed, without putting the ball into the player's hand.</summary>
    public void PlayAnimationAI(PLAYER_MOTION_TYPE type, float fStartRate = 0) => POBJECT?.PlayAnimation(type, 1, fStartRate);

    /// <summary>Jumps to the last pose of a motion.</summary>
    public void LastSampleAnimation(PLAYER_MOTION_TYPE type) => POBJECT?.LastSample(type);

    /// <summary>Plays a motion in place of the current action. If forced, also skips that action's follow-up.</summary>
    public void PlayerMotionStatus(PLAYER_MOTION_TYPE type, bool bForce)
    {
        if (USE_TBE)
        {
            PlayAnimationAI(type);
        }
        else
        {
            TBA_PLAYER?.PlayerMotionStatus(type, bForce);
        }
    }

    /// <summary>The length of a fielding motion, relative to its clip: 1 at defence 40, 0.7 at 140.</summary>
    public float CalcDEFMotionRatio() => BBMath.Lerp(BBMath.minRate, BBMath.maxRate, DefenceRate);

    /// <summary>The playback speed of a fielding motion. Faster motions are also cut short before their clip ends.</summary>
    public float CalcDEFMotionSpeed() =>
        BBMath.Lerp(BBMath.minMotionSpeed, BBMath.maxMotionSpeed, (1 - CalcDEFMotionRatio()) / BBMath.maxRate);

    /// <summary>Plays the pitcher's entrance. Like the entrances below, returns its length in seconds.</summary>
    public float PitcherAppearanceMotion() => Present(PLAYER_MOTION_TYPE.ePMT_P_APPEARANCE_03);

    public float PitcherAppearanceMotion2() =>
        Present(BBMath.CalcRandomPer100(30) ? PLAYER_MOTION_TYPE.ePMT_P_APPEARANCE_04 : PLAYER_MOTION_TYPE.ePMT_P_APPEARANCE_02);

    public float PitcherAppearanceMotionTargetView() => Present(PLAYER_MOTION_TYPE.ePMT_P_APPEARANCE_01);

    public float BatterAppearanceMotion()
    {
        if (BBMath.CalcRandomPer100(30))
        {
            return Either(50, PLAYER_MOTION_TYPE.ePMT_B_APPEARANCE_2, PLAYER_MOTION_TYPE.ePMT_B_APPEARANCE_1);
        }

        return Either(30, PLAYER_MOTION_TYPE.ePMT_B_APPEARANCE_3, PLAYER_MOTION_TYPE.ePMT_B_APPEARANCE_4);

        float Either(int percent, PLAYER_MOTION_TYPE motion, PLAYER_MOTION_TYPE otherwise) =>
            Present(BBMath.CalcRandomPer100(percent) ? motion : otherwise);
    }

    /// <summary>Turns to another player with a turning motion; false when facing him already.</summary>
    public bool LookPlayer(TBAEPlayer other) => TurnTo(other.GetPosition());

    /// <summary>As <see cref="LookPlayer"/>, but turns to where the fielding side catches the ball.</summary>
    public bool LookBall() => TurnTo(PlayInfo.DEFENSE_TEAM.CatchPosition);

    /// <summary>The figure's offset from the player's position at the end of a motion, in local space.</summary>
    public Vector3 GetRepositionData(PLAYER_MOTION_TYPE type) => FindReposition(type)?.v3EndPosition ?? default;

    /// <summary>Moves the player to where a motion has carried his figure.</summary>
    public void ApplyAnimationReposition(PLAYER_MOTION_TYPE type)
    {
        if (FindReposition(type) is { } row)
        {
            POBJECT?.ApplyReposition(row.v3EndPosition);
        }
    }

    public Vector3 GetAnimationReposition(PLAYER_MOTION_TYPE type) => POBJECT?.GetReposition(GetRepositionData(type)) ?? default;

    /// <summary>Turns to a point with a turning motion; false when facing it already.</summary>
    public bool TurnTo(Vector3 target)
    {
        var side = BBMath.CalcRelativePositionFBLR(GetForward(), target - GetPosition());
        if (side == TARGET_POS_TYPE.eTPT_FORWARD)
        {
            return false;
        }

        var turn = side == TARGET_POS_TYPE.eTPT_LEFT ? PLAYER_MOTION_TYPE.ePMT_DC_TURN_L : PLAYER_MOTION_TYPE.ePMT_DC_TURN_R;
        LookAtTurn(target, MOTION_CONVERT.GetMotionTime(this, turn), bLeft: true);
        PlayAnimation(turn);
        return true;
    }

    private SIRepositionData? FindReposition(PLAYER_MOTION_TYPE type) =>
        KOV.TBL.Get<SI2RepositionTBL>().FindFromTBL(GetOwnMotion(MOTION_CONVERT.ForThrowingHand(PLAYER_CARD, type)), out var row)
            ? row
            : null;

    private float Present(PLAYER_MOTION_TYPE type)
    {
        PlayAnimationForce(type);
        return MOTION_CONVERT.GetMotionTime(this, type);
    }

    private float CalcMotionSpeed(PLAYER_MOTION_TYPE type) => MOTION_CONVERT.CHECK_D_STAT_MOTION(type) ? CalcDEFMotionSpeed() : 1;

    /// <summary>For a motion that needs the ball, puts it into the player's hand or glove.</summary>
    private void CheckAttachBall(PLAYER_MOTION_TYPE type)
    {
        if (USE_TBE)
        {
            return;
        }

        if (type == PLAYER_MOTION_TYPE.ePMT_P_APPEARANCE_01)
        {
            KOV.BALL_MANAGER.DestroyAndAttachBall(this, E_ATTACH_TYPE.eAT_NORMAL_CATCH);
        }
        else if (MOTION_CONVERT.HoldsBall(type))
        {
            KOV.BALL_MANAGER.DestroyAndAttachBall(this, E_ATTACH_TYPE.eAT_THROW);
        }
    }
}
