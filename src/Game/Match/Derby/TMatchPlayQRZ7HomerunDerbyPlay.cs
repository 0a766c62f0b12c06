using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Game.Match;

/// <summary>Runs a home-run derby: the user's batter against a computer pitcher, thirteen balls, longer with fever.</summary>
public sealed partial class TMatchPlayQRZ7HomerunDerbyPlay : TBAECacheObject, TMatchPlayer
{
    private readonly Dictionary<State, Stage> m_Stages;
    private readonly EHomerunDerbyScoreBoard m_scoreBoard = new();
    private readonly BatterAimController m_BatterAim = new();
    private TMatch m_Match = null!;
    private TBAEPlayInfo m_PlayInfo = null!;
    private TBAEPlayer m_CurDeryBatter = null!;
    private DerbyTuning m_Tuning;

    public TMatchPlayQRZ7HomerunDerbyPlay() => m_Stages = CreateStages();

    public TBAEPlayInfo? TPLAY_INFO => m_PlayInfo;

    private static HHomerunDerbyManager Derby => KOV.DERBY_MANAGER;

    private static TBParameter Param => KOV.TB_PARAM;

    private static BBBallManager Balls => KOV.BALL_MANAGER;

    private static PitchTrack? Track => KOV.PITCH_TRACK;

    private static SoundManager Sound => SoundManager.Instance;

    private static TPUI2Group? Screen => KOV.UI_MANAGER.CURR_UI;

    private E_GAME_MODE Mode => m_Match.MINFO.GAME_MODE;

    private bool IsSingleStage => Mode == E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_SINGLE;

    private TBAEPlayer Pitcher => m_PlayInfo.DEFENSE_TEAM.CURR_PITCHER;

    private PlayerCard BatterCard => m_CurDeryBatter.PLAYER_CARD;

    public bool InitializeBuild2(TMatch match, MATCH_INFO matchInfo, TBDGameInfo gameInfo)
    {
        switch (TMatch.LoadValue)
        {
            case < 30:
                m_Match = match;
                TMatch.LoadValue = 30;
                return BuildTeams(matchInfo, gameInfo);
            case < 50:
                TMatch.LoadValue = 50;
                return BuildStadium();
            case < 70:
                KOV.GROUND_MANAGER.AddHDerbyPoint();
                TMatch.LoadValue = 70;
                return true;
            case < 80:
                LoadLogoEmblem();
                TMatch.LoadValue = 80;
                return true;
            case < 90:
                BuildScoreBoard();
                TMatch.LoadValue = 90;
                return true;
            default:
                FinishBuild();
                TMatch.LoadValue = 95;
                return true;
        }
    }

    public override void Destroy()
    {
        TPLAY_INFO?.Release();
        Track?.AllClear();
        m_scoreBoard.Release();
        ClearLogoEmblem();
        Derby?.IS_NEW_RECORD = false;
        m_Match = null!;
        m_PlayInfo = null!;
        m_CurDeryBatter = null!;
        m_UnscoredBall = null;
        m_fModuleChangeTime = 0;
    }

    public void OnEnter(State eState)
    {
        m_Stages.GetValueOrDefault(eState)?.Enter?.Invoke();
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

    public void OnUpdate(State eState)
    {
        if (!m_Stages.TryGetValue(eState, out Stage? stage))
        {
            return;
        }

        m_PlayInfo.UpdateAction();
        stage.Update?.Invoke();
        if (stage.Next != State.eTPS_NONE && !m_Match.IsLeavingState)
        {
            m_Match.PassedTime(stage.Wait?.Invoke() ?? m_Match.MD_STATE_TIME_LENGTH, stage.Next);
        }
    }

    public bool OnClick(BTC_TYPE2 eButton)
    {
        switch (eButton)
        {
            case BTC_TYPE2.eBTC_HDERBY_PLAYBALL_ANIMATION_COMPLETE:
                Advance(State.eTPS_QRZ7_HDERBY_BATTING_PLAYBALL, State.eTPS_QRZ7_HDERBY_THROW_START);
                return true;
            case BTC_TYPE2.eBTC_HDERBY_SINGLE_GAMEEND_CONFIRM:
                Leave(UI2_EVENT.eUE_HDERBY_SINGLE_GAME_END_COMPLETE);
                return true;
            case BTC_TYPE2.eBTC_HDERBY_BATTLE_GAME_END_CONFIRM:
                Leave(UI2_EVENT.eUE_HDERBY_BATTLE_GAME_END_COMPLETE);
                return true;
            case BTC_TYPE2.eBTC_ACTION_SKIP:
                SkipShot();
                return true;
            default:
                return false;
        }
    }

    public void SendParameter(IPARAM_TYPE eType, Vector3 value)
    {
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

    public TBAEPlayer? RetriveParameterObject(IPARAM_TYPE eType, int iKind) => eType switch
    {
        IPARAM_TYPE.eIPT_DERBY_PLAYER => TPLAY_INFO?.ATTACK_TEAM.CURR_DERBY_BATTER,
        IPARAM_TYPE.eIPT_TBAEPLAYER => TPLAY_INFO?.GetPlayer((SIPLAYER_ROLE)iKind),
        _ => null,
    };

    public bool OnPlayEvent(PLAY_EVENT ePlayEvent, object? tbeObj)
    {
        if (m_CurDeryBatter is null)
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
                AddMissionCount(E_SINGLE_GOAL_TYPE.eCGT_HDERBY_POWER);
                AnnounceMissions();
                return true;
            default:
                return tbeObj is BBHitBallObject ball && OnBallEvent(ePlayEvent, ball);
        }
    }

    private static void Show(TPUI2_COMMAND eCommand) => Screen?.ExecuteUICommand(eCommand);

    private static void SetTimeScale(E_TIME_SCALE eScale) => KOV.TIME_SCALE.ApplyTimeScale(eScale);

    private static float AdjustRule(ADJUST_RULE eRule) => KOV.TBL.Get<SI2AdjustRuleTBL>().GetData(eRule);

    private static void Leave(UI2_EVENT eExit)
    {
        Sound.StopAll(0);
        KOV.UI_MANAGER.PushUIEvent(eExit);
    }

    private static bool BuildStadium()
    {
        if (KOV.SINGLE.m_SelectStage is not { } stage)
        {
            return false;
        }

        var light = (HGroundManager.enumLightType)stage.m_btStadiumLight;
        KOV.GROUND_MANAGER.InitializeFromHomeTeamUID2((uint)stage.m_StadiumID, HGroundManager.E_HGROUND_TYPE.eGRT_HDERBY, light);
        return true;
    }

    /// <summary>Moves on only from the state that waits for this cue, so that a late or repeated cue does no harm.</summary>
    private void Advance(State eFrom, State eTo)
    {
        if (m_Match.MD_STATE == eFrom && !m_Match.IsLeavingState)
        {
            m_Match.PushState(eTo);
        }
    }

    private bool BuildTeams(MATCH_INFO matchInfo, TBDGameInfo gameInfo)
    {
        if (TBAEPlayInfo.Create(matchInfo, gameInfo) is not { } playInfo)
        {
            Log.Error("A line-up is incomplete: the derby cannot be played.");
            return false;
        }

        m_PlayInfo = playInfo;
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
        if (Mode != E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_BATTLE)
        {
            KOV.CUST_SYSTEM.BuildVSTeamPlayerData(Pitcher.PLAYER_CARD, PLAYER_PHOTO_VSDATA_TYPE.ePPVT_HDERBY);
        }
    }

    private void FinishBuild()
    {
        KOV.CROWD_MANAGER?.SetActiveCrowdGroup(true);
        KOV.RES_MANAGER?.ApplyResolutionScale(GAME_OPTION_MANAGER.QUALITY);
        Track?.AllClear();
        KOV.EFFECT.PreLoad(Mode);
        Balls.SetMatchPlayerType(m_Match.MINFO.m_eMatchPlayerType);
        Camera.ActiveCameraWithNoParam(E_CAMERA_TYPE2.eCT_HDERBY_OPENNING);
        if (IsSingleStage)
        {
            KOV.SINGLE.m_MissionManager.BuildSingleMission();
        }
    }
}
