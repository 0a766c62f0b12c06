using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Game.Match;

// One pitch, from the check whether another is due until the bat meets the ball or misses it.
public abstract partial class PitchCycle
{
    private const float LateTiming = -1.5f;

    /// <summary>A frame longer than this many seconds interrupts a pitch as a pause does.</summary>
    private const float LongestHitch = 0.4f;

    /// <summary>Seconds since the release, counted until the user has seen the end of the pitch.</summary>
    private float m_fPitchTime;

    /// <summary>
    /// Whether this pitch has been released before. Repeating it after a pause does not tire the pitcher again.
    /// </summary>
    private bool m_bHasBeenThrown;

    /// <summary>
    /// Whether a pause has ended while a change of state was queued. If so, the next update decides whether to repeat the pitch.
    /// </summary>
    private bool m_bInterrupted;

    protected static Vector3 ContactPoint => Track?.GetObjectPosition(E_SZONE_OBJECT.BContact) ?? default;

    /// <summary>Seconds of the pitch that the user has seen: until now or, if he swings, until he let go of the mouse.</summary>
    private float SeenPitchTime => m_fPitchTime + Input.Seen * Clock.TimeScale;

    private static Vector3 MarkedBall => Track?.GetObjectPosition(E_SZONE_OBJECT.PitcherBallPos) ?? default;

    /// <summary>The state that follows when the batter gets no more pitches.</summary>
    protected abstract State AfterLastTurn { get; }

    /// <summary>Whether the game is decided, so that it can end although pitches are left.</summary>
    protected abstract bool IsDecided { get; }

    /// <summary>Whether the pitch has been released and is not over yet, also while it changes to slow motion.</summary>
    protected bool IsPitchInFlight => IsFlight(Match.MD_STATE) && IsFlight(Match.PUSHED_MD_STATE);

    protected static bool IsPowerPitch => Derby.IS_POWER_MODE && Derby.IsCalm;

    /// <summary>The state that follows when the ball leaves the hand.</summary>
    protected virtual State ReleasedPitch =>
        IsPowerPitch ? State.eTPS_QRZ7_HDERBY_THROW_SLOW : State.eTPS_QRZ7_HDERBY_THROW;

    /// <summary>Lets the point of contact decide where the ball goes, if the batter has the skill for that.</summary>
    public void ApplyPreciseSwing()
    {
        bool precise = GameUtil.IsHaveManualStrikeSkill(BatterCard);
        PlayInfo.BHIT_DEFINE = precise ? BATTER_HIT_DEFINE.eBHD_PRECISE : BATTER_HIT_DEFINE.eBHD_NORMAL;
        Track?.ChangeContactSetProperty(PlayInfo.BHIT_DEFINE);
    }

    /// <summary>Sets where hits without the precise swing go: left if the stick's x is below 34, right if above 66.</summary>
    public void UpdateHitStick_Normal(Vector3 stick)
    {
        Param.HIT_INDEX = (int)stick.X;
        Log.Info($"히트인덱스={Param.HIT_INDEX}");
    }

    /// <summary>
    /// After a pause while the user bats, throws the interrupted pitch again unless he has swung. Its type and speed stay, but it
    /// gets a new target. Each pitch is repeated only once, or he could pause until he likes the target.
    /// </summary>
    public virtual void OnPlayOn()
    {
        m_bInterrupted = Match.IsLeavingState;
        bool isPitching = Match.MD_STATE == State.eTPS_QRZ7_HDERBY_THROW_START || IsFlight(Match.MD_STATE);
        if (!isPitching || m_bInterrupted || !UserBats || !CanSwing || Derby.IsPitchRepeated)
        {
            return;
        }

        Balls.DestroyAllBallForHomerunDerby();
        SetTimeScale(E_TIME_SCALE.eTS_NORMAL);
        Derby.RepeatPitch();
        Match.PushState(State.eTPS_QRZ7_HDERBY_BATTING_READY);
    }

    /// <summary>Ends the current pitch or hit, unless it is already ending.</summary>
    public void CalcTurnEndMessage()
    {
        if (Match.MD_STATE != State.eTPS_QRZ7_HDERBY_HIT_END)
        {
            Advance(Match.MD_STATE, State.eTPS_QRZ7_HDERBY_HIT_END);
        }
    }

    /// <summary>Whether the match waits in this state for the other user's game, or for the user to choose a pitch.</summary>
    protected virtual bool AwaitsOther(State eState) => false;

    /// <summary>Builds the coming pitch, unless the user still aims it. The pitcher's release point is already set.</summary>
    protected abstract void BuildPitch();

    /// <summary>Returns whether the bat meets the ball. If it does, the match's parameters then describe the hit.</summary>
    protected virtual bool BuildHit(Vector3 ball) => Batter.CheckBatterHitFromHitRange(PlayInfo, Balls.PTHROW_BALL)
        && Param.BuildHitParameter(
            Batter, PlayInfo, ball, ContactPoint.AsVector2(), PlayInfo.BHIT_DEFINE, Derby.CheckApplyStrength());

    /// <summary>Lets the batter swing at a point over the plate.</summary>
    protected void StartSwing(Vector3 point)
    {
        PlayInfo.BSWING_TYPE = BATTER_SWING_TYPE.eBST_SWING;
        Batter.BatterSwingStart(point);
        Batter.FixedUpdatePlayer();
    }

    protected void TakePositions()
    {
        m_scoreBoard.Dim();
        KOV.OBJ_MANAGER.ApplyBattercontact(UserBats, Batter, PlayInfo.BSWING_MODE, true);
        PlayInfo.ATTACK_TEAM.BatterResetPosition();
        PlayInfo.DEFENSE_TEAM.PitcherResetPosition();
        Pitcher.PlayAnimation(PLAYER_MOTION_TYPE.ePMT_P_WAIT_1);
    }

    private void OnEnterCheckTurn()
    {
        Derby.ForgetRepeat();
        SetTimeScale(E_TIME_SCALE.eTS_NORMAL);
        Derby.CheckFeverState();
        Track?.SetObjectPosition(E_SZONE_OBJECT.BContact, new Vector3(0, BBMath.ZoneCenterY, 0));
        Track?.SetBatLocalRotateZero();
        ChooseTurn();
    }

    protected virtual void ChooseTurn() => StartTurn(NextTurn());

    /// <summary>Returns the match's next state, given the pitches left, the fever, and whether the game is decided.</summary>
    protected State NextTurn() => IsDecided || (Derby.IS_EMPTY_BALL && Derby.IsCalm)
        ? AfterLastTurn
        : Derby.OVERDERIVE_STATE switch
        {
            E_HDERBY_OVERDERIVE_STATE.eODR_END_OVERDRIVE => State.eTPS_QRZ7_HDERBY_BATTING_OVERDRIVE_END,
            E_HDERBY_OVERDERIVE_STATE.eODR_START_OVERDRIVE => State.eTPS_QRZ7_HDERBY_BATTING_OVERDRIVE_START,
            _ => State.eTPS_QRZ7_HDERBY_BATTING_READY,
        };

    protected void StartTurn(State eTurn)
    {
        if (eTurn == AfterLastTurn)
        {
            EndTurns();
        }
        else
        {
            Match.PushState(eTurn);
            PlayInfo.CheckAllPlayerSkill(Derby);
        }
    }

    private void EndTurns()
    {
        if (UserBats)
        {
            KOV.NET_CLIENT.DropBoosterRequests();
        }

        SettleHomerun();
        Balls.DestroyAllBall();
        KOV.GROUND_MANAGER.SetActiveBatterFeverEffect(false, Vector3.Zero);
        Match.PushState(AfterLastTurn);
    }

    private void OnEnterBattingReady()
    {
        Track?.SetActive(E_SZONE_OBJECT.PitcherBallPos, false);
        TakePositions();
        PlayInfo.BSWING_JUDGE = BATTER_SWING_JUDGMENT.eBSJ_NONE;
        Track?.SetActive(E_SZONE_OBJECT.StrikeZone, true);
        Derby.CheckFeverStartText();
        ReturnToBatter();
        Derby.CheckAndUpdatePowerMode();
    }

    private void OnEnterThrowStart()
    {
        const PLAYER_MOTION_TYPE WindUp = PLAYER_MOTION_TYPE.ePMT_P_THROW_1;
        Track?.ClearTrackDrawList();
        Pitcher.CalcPitcherThrowPos(WindUp);
        if (Derby.IsPitchRepeated)
        {
            Param.AimDerbyThrowAnew(Pitcher, PlayInfo.MATCH_INFO.ThrowPattern);
        }
        else
        {
            BuildPitch();
            Derby.NoteWindUp();
            m_bHasBeenThrown = false;
        }

        Pitcher.PitcherThrowStart(WindUp);
        Track?.SetActive(E_SZONE_OBJECT.PitcherBallPos, false);
        Track?.SetActive(E_SZONE_OBJECT.StrikeZone, true);
        Track?.SetActive(E_SZONE_OBJECT.AimControl, UserBats);
        if (Derby.IsCalm && !Derby.IsPitchRepeated)
        {
            Derby.DecBall();
            Balls.ForgetHitBalls();
            KOV.OBJ_MANAGER.SetActive(GOB.Mark, false);
        }
    }

    private void OnPitchReleased() => Advance(State.eTPS_QRZ7_HDERBY_THROW_START, ReleasedPitch);

    private void OnEnterThrow()
    {
        SettleHomerun();
        Derby.NewTurn();
        Balls.DestroyAllBallForHomerunDerby();
        Balls.CreatePitcherThrowBall().Initialize(Param, BALL_UPDATE_TYPE.e_BUT_OUTSIDE);
        m_fPitchTime = 0;
        PlaySound(SOUND_TYPE.eST_EFX, AUDIO_CLIP.eff_gameplay_throw_swing);
        Batter.BatterReady(Param.SPEED);
        KOV.OBJ_MANAGER.OnEnterThrow(PlayInfo.DEFENSE_TEAM.TEAM_TYPE, Pitcher.PLAYER_CARD.GetPitcherHand());
        KOV.OBJ_MANAGER.ApplyBattercontact(UserBats, Batter, PlayInfo.BSWING_MODE, false);
        if (!m_bHasBeenThrown)
        {
            m_bHasBeenThrown = true;
            Derby.UpdatePitcherReduce(Pitcher.PLAYER_CARD);
            Batter.Apply_Batter_Skill(Param.BALL_TYPE);
        }

        Show(TPUI2_COMMAND.eTU2C_INGAME_SKILL_REFRESH_PITCHER_STAT_INFO);
        m_scoreBoard.SetHomerun(false);
    }

    private void OnEnterThrowSlow()
    {
        OnEnterThrow();
        SlowDown();
    }

    protected static void SlowDown()
    {
        SetTimeScale(E_TIME_SCALE.eTS_SLOW);
        CutTo(E_CAMERA_TYPE2.eCT_HDERBY_POWER_MODE);
    }

    private bool CanSwing => Batter.LAST_MOTION is PLAYER_MOTION_TYPE.ePMT_B_WAIT or PLAYER_MOTION_TYPE.ePMT_B_READY;

    private static bool IsBeforePitch(State eState) =>
        eState is State.eTPS_QRZ7_HDERBY_BATTING_READY or State.eTPS_QRZ7_HDERBY_BATTING_PLAYBALL;

    private static bool IsFlight(State eState) => eState is State.eTPS_QRZ7_HDERBY_THROW or State.eTPS_QRZ7_HDERBY_THROW_SLOW;

    /// <summary>Moves the ball by one step. Returns false when the pitch is over.</summary>
    protected virtual bool MovePitch(BBPithcerThrowBall? ball) => ball?.ForceUpdate(KOV.UPDATE_TIME) == true;

    private void UpdatePitch()
    {
        if (!IsPitchInFlight)
        {
            return;
        }

        // The user may swing until he has seen the end of the pitch.
        BBPithcerThrowBall? ball = Balls.PTHROW_BALL;
        bool mayReach = UserBats && SeenPitchTime < ball?.SecPerMeter;
        m_fPitchTime += KOV.UPDATE_TIME;
        if (!MovePitch(ball) && !mayReach)
        {
            Match.PushState(State.eTPS_QRZ7_HDERBY_THROW_END);
        }

        if (ball is null)
        {
            return;
        }

        if (UserBats)
        {
            m_BatterAim.UpdateBatter(ball);
        }
        else
        {
            m_BatterAim.UpdatePitcher(ball);
            KOV.OBJ_MANAGER.OnUpdateThrow(ball);
        }
    }

    private void UpdateHitStick(Vector3 stick)
    {
        if (Track is { } track)
        {
            var point = new Vector3(stick.X, stick.Y + BBMath.ZoneCenterY, ContactPoint.Z);
            track.SetObjectPosition(E_SZONE_OBJECT.BContact, point);
            track.ApplyBatRotate(point.Y, BatterCard.IS_LEFTHITTER);
        }
    }

    private void SwingByAction()
    {
        if (KOV.TIME_SCALE.IsStopped || !CanSwing
            || Match.MD_STATE is < State.eTPS_QRZ7_HDERBY_THROW or > State.eTPS_QRZ7_HDERBY_THROW_END)
        {
            return;
        }

        KOV.UI_MANAGER.ExecuteUICommand(TPUI2_COMMAND.eTU2C_STICK_HIDE_BY_SWING);
        BBPithcerThrowBall? ball = IsPitchInFlight ? Balls.PTHROW_BALL : null;
        PutPitch(ball, SeenPitchTime);
        StartSwing(ContactPoint);
        if (IsPitchInFlight)
        {
            PutPitch(ball, m_fPitchTime);
        }
    }

    /// <summary>Moves the ball and its mark to where they are this many seconds after the release.</summary>
    private void PutPitch(BBPithcerThrowBall? ball, float time)
    {
        if (ball is not null)
        {
            ball.GoTo(time);
            m_BatterAim.UpdateBatter(ball);
        }
    }

    private void OnSwingReachesBall()
    {
        if (!IsPitchInFlight)
        {
            PlayInfo.BSWING_JUDGE = BATTER_SWING_JUDGMENT.eBSJ_LATE;
            PlayInfo.SWING_TIMING_VALUE = LateTiming;
            ProcessBatterHutSwing();
            return;
        }

        if (BuildHit(MarkedBall))
        {
            BatterHit();
        }
        else
        {
            ProcessBatterHutSwing();
        }
    }

    private void ProcessBatterHutSwing() => ShowMiss(
        Batter.LAST_MOTION == PLAYER_MOTION_TYPE.ePMT_B_BUNT_HIT ? PLAYER_MOTION_TYPE.ePMT_B_BUNT_SWINGMISS
        : PlayInfo.STRIKE_COUNT > 1 ? PLAYER_MOTION_TYPE.ePMT_B_SWINGOUT
        : GameUtil.CalcSwingMissMotionType());

    protected virtual void ShowMiss(PLAYER_MOTION_TYPE eMotion)
    {
        if (eMotion != PLAYER_MOTION_TYPE.ePMT_B_BUNT_SWINGMISS)
        {
            PlaySound(SOUND_TYPE.eST_EFX_SPECIAL, AUDIO_CLIP.eff_game_swing);
        }

        // The motion begins just before contact, so that the bat passes the plate at once.
        Batter.PlayerMotionStatus(eMotion, bForce: true);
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
        KOV.OBJ_MANAGER.OnEnterThrowEnd(UserBats);
    }

    private void OnEnterThrowEndResult()
    {
        Match.PushState(State.eTPS_QRZ7_HDERBY_THROW_END_VISUAL1);
        Derby.PowerMode_Off(E_HDERBY_POWER_STATE.ePS_NORMAL);
        if (!Derby.IS_FEVER_MODE)
        {
            Derby.SubGauge();
        }

        Derby.PREV_BALL_RESULT = E_PREV_BALL_RESULT.ePBR_NOT_HIT;
    }

    private void OnEnterVisual2() => Batter.CatcherThrowBall(Pitcher);
}
