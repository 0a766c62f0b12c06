namespace Longball.Game.Actions;

// The pitcher's and the catcher's actions.
public sealed partial class TBAE_BBPlayer
{
    /// <summary>Starts the wind-up, whose clip ends at the release.</summary>
    public void PitcherThrowStart(PLAYER_MOTION_TYPE ePMType)
    {
        m_tPlayer.LookAt(Vector3.Zero);
        PerformAtOnce(TBA_STATUS.eTBA_PIT_THROW_START, ePMType).Carry(new TBE_THROW { ePMotion = ePMType });
    }

    public void PitchingMachineThrowStart(float fDuration) => PushStatus(TBA_STATUS.eTBA_PIT_MACHINE_THROW_START, fDuration);

    public void PitcherThrowEnd() => PushStatus(TBA_STATUS.eTBA_PIT_THROW_END);

    public void PitcherReturn(bool bFirst)
    {
        var motion = bFirst ? PLAYER_MOTION_TYPE.ePMT_P_RETURN_1 : PLAYER_MOTION_TYPE.ePMT_P_RETURN1;
        m_tPlayer.SetPosition(BBMath.Mound);
        PerformAtOnce(TBA_STATUS.eTBA_PIT_RETURN, motion).Carry(new TBE_TARGET { ePMotion = motion });
    }

    /// <summary>Makes the pitcher walk off towards his dugout after the third out.</summary>
    public void PitcherReturn_Dout(bool bAway)
    {
        var motion = bAway ? PLAYER_MOTION_TYPE.ePMT_P_3OUT_CHANGE_3D : PLAYER_MOTION_TYPE.ePMT_P_3OUT_CHANGE_1D;
        m_tPlayer.SetPosition(BBMath.Mound);
        m_tPlayer.PlayAnimationForce(PLAYER_MOTION_TYPE.ePMT_P_THROW_END1);
        PerformAtOnce(TBA_STATUS.eTBA_PIT_RETURN, motion).Carry(new TBE_TARGET { ePMotion = motion });
    }

    /// <summary>Throws a warm-up pitch after a wait.</summary>
    public void PitcherPracticeThrowWait(float fWaitTime, PLAYER_MOTION_TYPE ePMType) =>
        PushStatus(TBA_STATUS.eTBA_PIT_PRACTICE_THROW_WAIT, fWaitTime).Carry(new TBE_THROW { ePMotion = ePMType });

    public void PitcherPracticeThrowStart(PLAYER_MOTION_TYPE ePMType) =>
        Perform(TBA_STATUS.eTBA_PIT_PRACTICE_THROW_START, ePMType).Carry(new TBE_THROW { ePMotion = ePMType });

    public void PitcherPracticeThrowReturn() =>
        Perform(TBA_STATUS.eTBA_PIT_PRACTICE_THROW_END, PLAYER_MOTION_TYPE.ePMT_P_RETURN_1);

    public void CatcherSighReady() => PerformAtOnce(TBA_STATUS.eTBA_CAT_SIGN_READY, PLAYER_MOTION_TYPE.ePMT_C_SIGN_READY);

    public void Catcher4BallWait(bool bLeft, float fThrowTime)
    {
        var motion = bLeft ? PLAYER_MOTION_TYPE.ePMT_C_BASEONBALL_L_READY : PLAYER_MOTION_TYPE.ePMT_C_BASEONBALL_R_READY;
        PushStatus(TBA_STATUS.eTBA_CAT_4BALL_WAIT, WaitBefore(motion, fThrowTime)).Carry(new TBE_TARGET { ePMotion = motion });
    }

    public void CatcherCatchWait(float fThrowTime)
    {
        var motion = PLAYER_MOTION_TYPE.ePMT_C_CATCH_READY_5;
        PushStatus(TBA_STATUS.eTBA_CAT_CATCH_WAIT, WaitBefore(motion, fThrowTime)).Carry(new TBE_TARGET { ePMotion = motion });
        m_tPlayer.PlayAnimation(motion);
    }

    /// <summary>Catches a pitch that arrives after this many seconds.</summary>
    public void CatcherPracticeCatchEnd(float fDur) => PushStatus(TBA_STATUS.eTBA_CAT_PRACTICE_CATCH_END, fDur);

    /// <summary>Makes the catcher get up to throw a runner out.</summary>
    public void CatcherStealbaseThrow()
    {
        var motion = PLAYER_MOTION_TYPE.ePMT_C_PITCHOUT_END;
        float seconds = 0.01f;
        if (!m_tPlayer.IsUpForThrow)
        {
            float rate = m_tPlayer.CalcStandUpRate();
            motion = PLAYER_MOTION_TYPE.ePMT_C_STEEL_STAND;
            seconds = TimeOf(motion) / rate;
            m_tPlayer.PlayAnimationRate(motion, rate);
        }

        PushStatus(TBA_STATUS.eTBA_CAT_STEALBASE_THROW_READY, seconds).Carry(new TBE_TARGET { ePMotion = motion });
    }

    public void CatcherCatchMotionSatus(PLAYER_MOTION_TYPE ePMotion) => Perform(TBA_STATUS.eTBA_CAT_MOTION_STATUS, ePMotion);

    /// <summary>Plays a catch at an offset from the strike zone's middle: x to the glove side, y up, ±1 at the edges.</summary>
    public void CatcherCatchBlendSatus(Vector2 v2Pos, bool bActive)
    {
        PushStatus(TBA_STATUS.eTBA_CAT_BLENDTREE_STATUS).Carry(new TBE_TARGET { v3Target = new Vector3(v2Pos, 0) });
        if (bActive && m_tPlayer.POBJECT is { } body)
        {
            body.PlayAnimation(nameof(PLAYER_MOTION.C_Catch_Blend));
            body.AnimatorParam("CLR", v2Pos.X);
            body.AnimatorParam("CLH", v2Pos.Y);
        }
    }

    /// <summary>Makes the catcher take the ball from his mitt and wind up to throw it back to the pitcher.</summary>
    public void CatcherThrowReturn()
    {
        bool standing = m_tPlayer.LAST_MOTION
            is PLAYER_MOTION_TYPE.ePMT_C_BASEONBALL_L_CATCH or PLAYER_MOTION_TYPE.ePMT_C_BASEONBALL_R_CATCH
            or PLAYER_MOTION_TYPE.ePMT_C_PITCHOUT_L_CATCH or PLAYER_MOTION_TYPE.ePMT_C_PITCHOUT_R_CATCH;
        if (KOV.BALL_MANAGER.ATTACH_BALL is null or { AttachedPlayer.PLAYER_ROLE: SIPLAYER_ROLE.eSR_CATCHER })
        {
            KOV.BALL_MANAGER.DestroyAndAttachBall(m_tPlayer, E_ATTACH_TYPE.eAT_PTHROW_CATCHER_THROW);
        }

        Perform(
            TBA_STATUS.eTBA_CATCHER_THROW_END,
            standing ? PLAYER_MOTION_TYPE.ePMT_C_PITCHOUT_END : PLAYER_MOTION_TYPE.ePMT_C_THROW);
    }

    /// <summary>
    /// Throws the ball back to the pitcher if the result is <c>eSI_NONE</c>. After a strikeout, throws it to first base, or to
    /// third if the batter is left-handed. After any other result or the third out, the catcher keeps the ball.
    /// </summary>
    public void CatcherThrowEnd_New(SI_RESULT result)
    {
        bool strikeout = result is SI_RESULT.eSI_HUTSWING_OUT or SI_RESULT.eSI_LOOKING_OUT or SI_RESULT.eSI_BUNT_HUTSWING_OUT;
        if (strikeout && PlayInfo.OUT_COUNT >= 3)
        {
            PlayerMotionStatus(
                m_PlayerTeam.IS_AWAY_TEAM ? PLAYER_MOTION_TYPE.ePMT_C_3OUT_CHANGE_3D : PLAYER_MOTION_TYPE.ePMT_C_3OUT_CHANGE_1D,
                bForce: false);
        }
        else if (strikeout)
        {
            bool leftHitter = PlayInfo.ATTACK_TEAM.CURR_BATTER is { PLAYER_CARD.IS_LEFTHITTER: true };
            var receiver = m_PlayerTeam.GetDefenceLineup(leftHitter ? DEFENSE_ROLE.eDR_TBMAN : DEFENSE_ROLE.eDR_FBMAN);
            m_tPlayer.LookAt(receiver.GetPosition(), bSmooth: true);
            KOV.BALL_MANAGER.DestroyAndAttachBall(m_tPlayer, E_ATTACH_TYPE.eAT_PTHROW_CATCHER_THROW);
            Perform(TBA_STATUS.eTBA_CATCHER_KKK_START, PLAYER_MOTION_TYPE.ePMT_C_THROW_11)
                .D.targetData.iTarget = (int)receiver.PLAYER_ROLE;
        }
        else if (result == SI_RESULT.eSI_NONE && PlayInfo.OUT_COUNT < 3)
        {
            CatcherThrowReturn();
        }
    }

    /// <summary>Records a throw so that a replay can repeat it. Does not launch the ball.</summary>
    public void BuildTHrowBallStatus(BBThrowBall ball) =>
        PushStatus(TBA_STATUS.eTBA_CREATE_THROWBALL).Carry(
            new TBE_BALL(TMSG_BALL_TTYPE.eTBT_NORMAL, ball.BLHDegree, ball.BLRDegree, ball.BForce, ball.BHitPos, ball.BEForce));

    /// <summary>Records a hit so that a replay can repeat it. Does not launch the ball.</summary>
    public void CreateHitStatus(TMSG_BALL_TTYPE eType, TBParameter hit) =>
        PushStatus(TBA_STATUS.eTBA_CREATE_HITBALL).Carry(
            new TBE_BALL(eType, hit.HIT_LHVALUE, hit.HIT_LRVALUE, hit.HIT_POWER, hit.HIT_POS, hit.HIT_EFORCE));

    private void PitcherThrow(PLAY_EVENT release)
    {
        Raise(release);
        PushStatus(TBA_STATUS.eTBA_PIT_TBPARAM).Carry(KOV.TB_PARAM.BuildTBParam());
        Perform(TBA_STATUS.eTBA_PIT_THROW, PLAYER_MOTION_TYPE.ePMT_P_THROW_END1);
    }

    private void PitcherPracticeThrow()
    {
        KOV.BALL_MANAGER.DestroyAllBall();
        KOV.BALL_MANAGER.CreatePitcherThrowBall().Initialize(KOV.TB_PARAM, BALL_UPDATE_TYPE.e_BUT_NORMAL);
        Perform(TBA_STATUS.eTBA_PIT_PRACTICE_THROW, PLAYER_MOTION_TYPE.ePMT_P_THROW_END1);
        TBAEPlayer catcher = m_PlayerTeam.CURR_PRACTICE_CATCHER ?? m_PlayerTeam.GetDefenceLineup(DEFENSE_ROLE.eDR_CATCHER);
        catcher.TBA_PLAYER?.CatcherPracticeCatchEnd(KOV.TB_PARAM.SPEED);
    }

    private void GiveSign() => m_tPlayer.PlayAnimation(
        BBMath.CalcRandomPer100(33) ? PLAYER_MOTION_TYPE.ePMT_C_SIGN_2
        : BBMath.CalcRandomPer100(33) ? PLAYER_MOTION_TYPE.ePMT_C_SIGN_1
        : PLAYER_MOTION_TYPE.ePMT_C_SIGN_3);

    private void CatcherThrowBall(TBAEPlayer receiver)
    {
        bool shown = m_tPlayer.GetBaseObject() is { ActiveSelf: true };
        m_PlayerTeam.LAST_RECVPLAYER = receiver;
        m_PlayerTeam.LAST_THROWPLAYER = m_tPlayer;
        KOV.BALL_MANAGER.DestroyAllBall();
        var ball = KOV.BALL_MANAGER.CreateThrowBall(m_tPlayer);
        PLAYER_AI.BuildThrowBall(
            ball.BBall, m_tPlayer, shown ? THROW_TYPE.eTT_CATCHER_2_PITCHER_SHOW : THROW_TYPE.eTT_CATCHER_2_PITCHER_HIDE,
            receiver, THROW_BALL_SPEED_TYPE.eTBS_CATCHBALL_SPEED);
        m_tPlayer.Throw(ball);
        m_PlayerTeam.DefenderTHrowBallEvent();
    }
}
