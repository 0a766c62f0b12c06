using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Game.Match;

// One turn, from the check whether there is another to the moment the bat meets the ball or misses it.
public sealed partial class TMatchPlayQRZ7HomerunDerbyPlay
{
    private const float LateTiming = -1.5f;

    private bool IsPitchInFlight =>
        m_Match.MD_STATE is State.eTPS_QRZ7_HDERBY_THROW or State.eTPS_QRZ7_HDERBY_THROW_SLOW && !m_Match.IsLeavingState;

    private static Vector3 ContactPoint => Track?.GetObjectPosition(E_SZONE_OBJECT.BContact) ?? default;

    private void OnEnterCheckTurn()
    {
        SetTimeScale(E_TIME_SCALE.eTS_NORMAL);
        Derby.CheckFeverState();
        Track?.SetObjectPosition(E_SZONE_OBJECT.BContact, new Vector3(0, BBMath.ZoneCenterY, 0));
        Track?.SetBatLocalRotateZero();
        bool missionsDone = IsSingleStage && KOV.SINGLE.m_MissionManager.GetSingleMissionFinishCount() > 2;
        if (missionsDone || (Derby.IS_EMPTY_BALL && Derby.IsCalm))
        {
            EndGame();
            return;
        }

        m_Match.PushState(Derby.OVERDERIVE_STATE switch
        {
            E_HDERBY_OVERDERIVE_STATE.eODR_END_OVERDRIVE => State.eTPS_QRZ7_HDERBY_BATTING_OVERDRIVE_END,
            E_HDERBY_OVERDERIVE_STATE.eODR_START_OVERDRIVE => State.eTPS_QRZ7_HDERBY_BATTING_OVERDRIVE_START,
            _ => State.eTPS_QRZ7_HDERBY_BATTING_READY,
        });
        m_PlayInfo.CheckAllPlayerSkill(Derby);
    }

    private void OnEnterBattingOverDriveStart()
    {
        CutTo(BySide(E_CAMERA_TYPE2.eCT_HDERBY_FEVER_START_L, E_CAMERA_TYPE2.eCT_HDERBY_FEVER_START_R));
        KOV.GROUND_MANAGER.SetActiveBatterFeverEffect(true, new Vector3(BySide(0, -1.7f), 0, 0));
        KOV.GROUND_MANAGER.BAtterFeverAnim(E_GROUND_COMMAND.eGC_PLAY_FEVER_INTRO);
        ChangeMood(bFever: true);
        m_CurDeryBatter.PlayAnimationForce(PLAYER_MOTION_TYPE.ePMT_B_APPEARANCE_3);
    }

    private void OnEnterBattingOverDriveStartComplete()
    {
        KOV.GROUND_MANAGER.BAtterFeverAnim(E_GROUND_COMMAND.eGC_PLAY_FEVER_OVER_DRIVE);
        Show(TPUI2_COMMAND.eTU2C_FEVER_MODE_ON);
        AddMissionCount(E_SINGLE_GOAL_TYPE.eCGT_HDERBY_FEVER);
        AnnounceMissions();
        m_Match.PushState(State.eTPS_QRZ7_HDERBY_BATTING_READY);
    }

    private void OnEnterBattingOverDriveEnd()
    {
        KOV.GROUND_MANAGER.BAtterFeverAnim(E_GROUND_COMMAND.eGC_PLAY_FEVER_END);
        ChangeMood(bFever: false);
        CutTo(BySide(E_CAMERA_TYPE2.eCT_HDERBY_FEVER_END_L, E_CAMERA_TYPE2.eCT_HDERBY_FEVER_END_R));
        m_CurDeryBatter.PlayAnimationForce(PLAYER_MOTION_TYPE.ePMT_B_FEVER_END);
    }

    private void OnEnterBattingOverDriveEndComplete()
    {
        SettleHomerun();
        KOV.GROUND_MANAGER.SetActiveBatterFeverEffect(false, Vector3.Zero);
        Derby.FeverMode_Off();
        if (Derby.IS_EMPTY_BALL)
        {
            EndGame();
        }
        else
        {
            m_Match.PushState(State.eTPS_QRZ7_HDERBY_BATTING_READY);
        }
    }

    private void OnEnterBattingReady()
    {
        Track?.SetActive(E_SZONE_OBJECT.PitcherBallPos, false);
        TakePositions();
        m_PlayInfo.BSWING_JUDGE = BATTER_SWING_JUDGMENT.eBSJ_NONE;
        Track?.SetActive(E_SZONE_OBJECT.StrikeZone, true);
        if (Derby.IsFeverRunning)
        {
            Show(TPUI2_COMMAND.eTU2C_CHECK_FEVER_START_TEXT);
        }

        ReturnToBatter();
        Derby.CheckAndUpdatePowerMode();
    }

    private void TakePositions()
    {
        KOV.OBJ_MANAGER.ApplyBattercontact(true, m_CurDeryBatter, m_PlayInfo.BSWING_MODE, true);
        m_PlayInfo.ATTACK_TEAM.BatterResetPosition();
        m_PlayInfo.DEFENSE_TEAM.PitcherResetPosition();
        Pitcher.PlayAnimation(PLAYER_MOTION_TYPE.ePMT_P_WAIT_1);
    }

    private void OnEnterThrowStart()
    {
        const PLAYER_MOTION_TYPE WindUp = PLAYER_MOTION_TYPE.ePMT_P_THROW_1;
        Pitcher.CalcPitcherThrowPos(WindUp);
        Param.CalcThrowForNewDerby(m_PlayInfo, Pitcher);
        Pitcher.PitcherThrowStart(WindUp);
        Track?.SetActive(E_SZONE_OBJECT.PitcherBallPos, false);
        Track?.SetActive(E_SZONE_OBJECT.StrikeZone, true);
        Track?.SetActive(E_SZONE_OBJECT.AimControl, true);
        if (Derby.IsCalm)
        {
            Derby.DecBall();
        }
    }

    private void OnPitchReleased() => Advance(
        State.eTPS_QRZ7_HDERBY_THROW_START,
        Derby.IS_POWER_MODE && Derby.IsCalm ? State.eTPS_QRZ7_HDERBY_THROW_SLOW : State.eTPS_QRZ7_HDERBY_THROW);

    private void OnEnterThrow()
    {
        SettleHomerun();
        Derby.NewTurn();
        Balls.DestroyAllBallForHomerunDerby();
        Balls.CreatePitcherThrowBall().Initialize(Param, BALL_UPDATE_TYPE.e_BUT_OUTSIDE);
        PlaySound(SOUND_TYPE.eST_EFX, AUDIO_CLIP.eff_gameplay_throw_swing);
        Derby.UpdatePitcherReduce(Pitcher.PLAYER_CARD);
        m_CurDeryBatter.BatterReady(Param.SPEED);
        KOV.OBJ_MANAGER.OnEnterThrow();
        KOV.OBJ_MANAGER.ApplyBattercontact(true, m_CurDeryBatter, m_PlayInfo.BSWING_MODE, false);
        m_CurDeryBatter.Apply_Batter_Skill(Param.BALL_TYPE);
        Show(TPUI2_COMMAND.eTU2C_INGAME_SKILL_REFRESH_PITCHER_STAT_INFO);
        m_scoreBoard.SetHomerun(false);
    }

    private void OnEnterThrowSlow()
    {
        OnEnterThrow();
        SetTimeScale(E_TIME_SCALE.eTS_SLOW);
        CutTo(E_CAMERA_TYPE2.eCT_HDERBY_POWER_MODE);
    }

    private void UpdatePitch()
    {
        if (!IsPitchInFlight)
        {
            return;
        }

        BBPithcerThrowBall? ball = Balls.PTHROW_BALL;
        if (ball?.ForceUpdate(KOV.UPDATE_TIME) != true)
        {
            m_Match.PushState(State.eTPS_QRZ7_HDERBY_THROW_END);
        }

        if (ball is not null)
        {
            m_BatterAim.UpdateBatter(ball);
        }
    }

    private void UpdateHitStick(Vector3 stick)
    {
        if (m_CurDeryBatter is not null && Track is { } track)
        {
            var point = new Vector3(stick.X, stick.Y + BBMath.ZoneCenterY, ContactPoint.Z);
            track.SetObjectPosition(E_SZONE_OBJECT.BContact, point);
            track.ApplyBatRotate(point.Y, BatterCard.IS_LEFTHITTER);
        }
    }

    private void SwingByAction()
    {
        if (KOV.TIME_SCALE.IsStopped
            || m_Match.MD_STATE is < State.eTPS_QRZ7_HDERBY_THROW or > State.eTPS_QRZ7_HDERBY_THROW_END
            || m_CurDeryBatter.LAST_MOTION is not (PLAYER_MOTION_TYPE.ePMT_B_WAIT or PLAYER_MOTION_TYPE.ePMT_B_READY))
        {
            return;
        }

        m_PlayInfo.BSWING_TYPE = BATTER_SWING_TYPE.eBST_SWING;
        m_CurDeryBatter.BatterSwingStart(ContactPoint);
        KOV.UI_MANAGER.ExecuteUICommand(TPUI2_COMMAND.eTU2C_STICK_HIDE_BY_SWING);
        m_CurDeryBatter.FixedUpdatePlayer();
    }

    private void OnSwingReachesBall()
    {
        if (!IsPitchInFlight)
        {
            m_PlayInfo.BSWING_JUDGE = BATTER_SWING_JUDGMENT.eBSJ_LATE;
            m_PlayInfo.SWING_TIMING_VALUE = LateTiming;
            ProcessBatterHutSwing();
            return;
        }

        Vector2 contact = ContactPoint.AsVector2();
        Vector3 ball = Track?.GetObjectPosition(E_SZONE_OBJECT.PitcherBallPos) ?? default;
        bool tired = Derby.CheckApplyStrength();
        if (m_CurDeryBatter.CheckBatterHitFromHitRange(m_PlayInfo, Balls.PTHROW_BALL)
            && Param.BuildHitParameter(m_CurDeryBatter, m_PlayInfo, ball, contact, m_PlayInfo.BHIT_DEFINE, tired))
        {
            KOV.EFFECT.OnHitEffectfByHomerunDerby(ball, Param.HIT_POWER);
            BatterHit();
        }
        else
        {
            ProcessBatterHutSwing();
        }
    }

    private void ProcessBatterHutSwing()
    {
        PlaySound(SOUND_TYPE.eST_EFX_SPECIAL, AUDIO_CLIP.eff_game_swing);
        m_CurDeryBatter.PlayerMotionStatus(GameUtil.CalcSwingMissMotionType(), false);
    }

    private void OnEnterThrowEnd()
    {
        SetTimeScale(E_TIME_SCALE.eTS_NORMAL);
        Track?.SetActive(E_SZONE_OBJECT.StrikeZone, true);
        Track?.PlayAnimation(E_SZONE_OBJECT.PitcherBallPos, "On");
        if (Camera.CAMERA_TYPE == E_CAMERA_TYPE2.eCT_HDERBY_POWER_MODE)
        {
            CutTo(BattingCamera);
        }

        PlaySound(SOUND_TYPE.eST_EFX, AUDIO_CLIP.eff_game_catcher);
        Sound.PlayCrowdReaction(AUDIO_CLIP.cheer_People_boo3);
        Pitcher.PlayAnimationForce(PLAYER_MOTION_TYPE.ePMT_P_RETURN1);
        Derby.ClearComboState();
        Balls.DestroyAllBallForHomerunDerby();
        KOV.OBJ_MANAGER.OnEnterThrowEnd(true);
    }

    private void OnEnterThrowEndResult()
    {
        m_Match.PushState(State.eTPS_QRZ7_HDERBY_THROW_END_VISUAL1);
        Derby.PowerMode_Off(E_HDERBY_POWER_STATE.ePS_NORMAL);
        if (!Derby.IS_FEVER_MODE)
        {
            KOV.UI_MANAGER.ExecuteUICommand(TPUI2_COMMAND.eTU2C_OVERDRIVE_SUB_GAUGE);
        }

        Derby.PREV_BALL_RESULT = E_PREV_BALL_RESULT.ePBR_NOT_HIT;
    }

    private void OnEnterVisual2() => m_CurDeryBatter.CatcherThrowBall(Pitcher);
}
