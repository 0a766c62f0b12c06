using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Game.Match;

/// <summary>
/// Plays a batter against a pitcher, ball by ball: opening shots, pitch, swing, flight, score and fever. A derived mode adds its
/// own states to <see cref="Stages"/>, builds each pitch, may swing for the batter, and names the state after the last ball.
/// </summary>
public abstract partial class PitchCycle : TBAECacheObject, TMatchPlayer
{
    private readonly EHomerunDerbyScoreBoard m_scoreBoard = new();
    private readonly BatterAimController m_BatterAim = new();
    private DerbyTuning m_Tuning;

    protected PitchCycle() => Stages = CreateStages();

    public TBAEPlayInfo? TPLAY_INFO => PlayInfo;

    public abstract State FirstState { get; }

    public abstract TPUI2_GROUP ScreenId { get; }

    public abstract UI2_EVENT WayOut { get; }

    protected static HHomerunDerbyManager Derby => KOV.DERBY_MANAGER;

    protected static TBParameter Param => KOV.TB_PARAM;

    protected static BBBallManager Balls => KOV.BALL_MANAGER;

    protected static PitchTrack? Track => KOV.PITCH_TRACK;

    protected static SoundManager Sound => SoundManager.Instance;

    protected static TPUI2Group? Screen => KOV.UI_MANAGER.CURR_UI;

    /// <summary>The stages of play, by state. A mode adds its own and replaces those that it plays differently.</summary>
    protected Dictionary<State, PitchStage> Stages { get; }

    protected TMatch Match { get; private set; } = null!;

    protected TBAEPlayInfo PlayInfo { get; private set; } = null!;

    /// <summary>The batter of the side that bats now.</summary>
    protected TBAEPlayer Batter => PlayInfo.ATTACK_TEAM.CURR_DERBY_BATTER!;

    protected PlayerCard BatterCard => Batter.PLAYER_CARD;

    protected TBAEPlayer Pitcher => PlayInfo.DEFENSE_TEAM.CURR_PITCHER;

    protected bool UserBats => PlayInfo.MY_TEAM.IS_ATTACK_TEAM;

    private bool HasBatter => PlayInfo?.ATTACK_TEAM.CURR_DERBY_BATTER is not null;

    public bool InitializeBuild2(TMatch match, MATCH_INFO matchInfo, TBDGameInfo gameInfo)
    {
        switch (TMatch.LoadValue)
        {
            case < 30:
                Match = match;
                TMatch.LoadValue = 30;
                return BuildTeams(matchInfo, gameInfo);
            case < 80:
                BuildScene();
                return true;
            case < 90:
                BuildScoreBoard();
                TMatch.LoadValue = 90;
                return true;
            default:
                FinishBuild();
                Rendering.WarmUp();
                TMatch.LoadValue = 95;
                return true;
        }
    }

    public override void Destroy()
    {
        TPLAY_INFO?.Release();
        Track?.AllClear();
        m_scoreBoard.Release();
        Derby?.IS_NEW_RECORD = false;
        Match = null!;
        PlayInfo = null!;
        Missions = null;
        m_UnscoredBall = null;
        m_fModuleChangeTime = 0;
    }

    public void OnEnter(State eState)
    {
        Stages.GetValueOrDefault(eState)?.Enter?.Invoke();
        CrowdMoment? moment = eState switch
        {
            State.eTPS_QRZ7_HDERBY_CHECK_TURN => CrowdMoment.BetweenPitches,
            State.eTPS_QRZ7_HDERBY_THROW_START => CrowdMoment.Pitch,
            State.eTPS_QRZ7_HDERBY_THROW_END_RESULT => CrowdMoment.Miss,
            State.eTPS_QRZ7_HDERBY_HIT_TIMEMACHINE_PLAY => CrowdMoment.Hit,
            _ => null,
        };
        if (moment is not null)
        {
            KOV.CROWD_MANAGER?.React(moment.Value, Derby.IS_FEVER_MODE);
        }
    }

    public virtual void OnUpdate(State eState)
    {
        if (!Stages.TryGetValue(eState, out PitchStage? stage))
        {
            return;
        }

        PlayInfo.UpdateAction();
        if (!AwaitsOther(eState) && !(Derby.IsPitchRepeated && IsBeforePitch(eState)))
        {
            // Fever time stops while the match waits for either user, and before an interrupted pitch is repeated.
            Derby.UpdateFever(KOV.UPDATE_TIME);
        }

        stage.Run(Match);
        if (Derby.IS_FEVER_MODE)
        {
            MoveFlames();
        }

        if (m_bInterrupted || Clock.RealDelta > LongestHitch)
        {
            OnPlayOn();
        }
    }

    public virtual bool OnClick(BTC_TYPE2 eButton)
    {
        switch (eButton)
        {
            case BTC_TYPE2.eBTC_HDERBY_PLAYBALL_ANIMATION_COMPLETE:
                Advance(State.eTPS_QRZ7_HDERBY_BATTING_PLAYBALL, Stages[State.eTPS_QRZ7_HDERBY_BATTING_PLAYBALL].Next);
                return true;
            case BTC_TYPE2.eBTC_ACTION_SKIP:
                SkipShot();
                return true;
            default:
                return false;
        }
    }

    public virtual void SendParameter(IPARAM_TYPE eType, Vector3 value)
    {
        if (!HasBatter || !UserBats)
        {
            return;
        }

        switch (eType)
        {
            case IPARAM_TYPE.eIPT_ACTION_HIT_STICK:
            case IPARAM_TYPE.eIPT_ACTION_CONTACT_POS:
            case IPARAM_TYPE.eIPT_ACTION_HIT_CONTACT_POS:
                UpdateHitStick(value);
                break;
            case IPARAM_TYPE.eIPT_ACTION_HIT_STICK_UP:
                SwingByAction();
                break;
        }
    }

    public virtual bool OnPlayEvent(PLAY_EVENT ePlayEvent, object? tbeObj)
    {
        if (!HasBatter)
        {
            return false;
        }

        switch (ePlayEvent)
        {
            case PLAY_EVENT.ePE_TBA_PITCHER_THROW:
                OnPitchReleased();
                return true;
            case PLAY_EVENT.ePE_TBA_BATTER_HIT_START:
            case PLAY_EVENT.ePE_TBA_BATTER_BUNT_HIT:
                OnSwingReachesBall();
                return true;
            case PLAY_EVENT.ePE_HDERBY_POWER_MODE_ON:
                Missions?.AddMissionCount(E_SINGLE_GOAL_TYPE.eCGT_HDERBY_POWER);
                return true;
            default:
                return tbeObj is BBHitBallObject ball && OnBallEvent(ePlayEvent, ball);
        }
    }

    public abstract bool OnProcessPacket(PACKET_TYPE ePacketType);

    protected static void Show(TPUI2_COMMAND eCommand) => Screen?.ExecuteUICommand(eCommand);

    protected static void SetTimeScale(E_TIME_SCALE eScale) => KOV.TIME_SCALE.ApplyTimeScale(eScale);

    /// <summary>Builds the park, one step per call, and raises <see cref="TMatch.LoadValue"/> to 80 when done.</summary>
    protected abstract void BuildScene();

    protected virtual void FinishBuild()
    {
        Track?.AllClear();
        KOV.EFFECT.Preload_For_HomerunDerby();
        Balls.PreLoadBallDistanceUI();
        Camera.ActiveCameraWithNoParam(E_CAMERA_TYPE2.eCT_HDERBY_OPENNING);
    }

    /// <summary>Adds actions before or after what a state already does on entry.</summary>
    protected void Extend(State eState, Action? before = null, Action? after = null) =>
        Stages[eState] = Stages[eState] with { Enter = before + Stages[eState].Enter + after };

    /// <summary>
    /// Changes the state only if the match is in the expected one, so that a late or repeated cue does nothing.
    /// </summary>
    protected void Advance(State eFrom, State eTo)
    {
        if (Match.MD_STATE == eFrom && !Match.IsLeavingState)
        {
            Match.PushState(eTo);
        }
    }

    private static float AdjustRule(ADJUST_RULE eRule) => KOV.TBL.Get<SI2AdjustRuleTBL>().GetData(eRule);

    private bool BuildTeams(MATCH_INFO matchInfo, TBDGameInfo gameInfo)
    {
        if (TBAEPlayInfo.Create(matchInfo, gameInfo) is not { } playInfo)
        {
            Log.Error("A line-up is incomplete: the derby cannot be played.");
            return false;
        }

        PlayInfo = playInfo;
        m_Tuning = new DerbyTuning(KOV.TBL.Get<SI2GameRuleTBL>());
        Param.Initialize();
        SetTimeScale(E_TIME_SCALE.eTS_NORMAL);
        PlayOpeningMusic();
        return true;
    }

    private void BuildScoreBoard()
    {
        Derby.homerun_score = m_scoreBoard;
        if (KOV.GROUND_MANAGER.GetGroundObject(E_GROUND_OBJECT_TYPE.eGOT_SCORE_BOARD) is { } anchor)
        {
            m_scoreBoard.Initialize(anchor);
        }

        m_BatterAim.Initialize();
    }
}
