namespace Longball.Simulation;

/// <summary>Plays nine against nine, one play at a time. Only tests and scenes use it.</summary>
public sealed partial class NinePlayerMatch : TMatchPlayer
{
    // Seconds that a play goes on once the fielders have the ball and no runner moves: a runner may set off after a catch.
    private const float QuietBeforeEnd = 1;

    // Seconds that the field is still shown after a foul, and after the last out of an inning.
    private const float PauseAfterFoul = 1.2f;
    private const float PauseAfterInning = 3;
    private const float SecondsOnWayOff = 2.2f;

    private readonly TBDGameInfo m_Rosters;
    private float m_LastMove;
    private float m_NextPitchTime;
    private bool m_IsInningOver;
    private SI_RESULT m_TurnAtBat;
    private ScoreBoard3D? m_ScoreBoard;

    private NinePlayerMatch(MATCH_INFO matchInfo, TBDGameInfo rosters)
    {
        m_Rosters = rosters;
        TPLAY_INFO = TBAEPlayInfo.Create(matchInfo, rosters)
            ?? throw new InvalidOperationException("A line-up lacks a batter or a fielder.");
    }

    public TBAEPlayInfo TPLAY_INFO { get; private set; }

    /// <summary>The calls, catches and throws of the last play.</summary>
    public List<(PLAY_EVENT Event, TBAEPlayer? Player)> Calls { get; } = [];

    /// <summary>True from <see cref="Hit"/>, <see cref="Steal"/> or <see cref="PickOff"/> until all are back in place.</summary>
    public bool IsLive { get; private set; }

    /// <summary>True once the play's result is counted, until everybody is back in place.</summary>
    public bool IsDecided { get; private set; }

    /// <summary>The result of the last play.</summary>
    public TURN_RESULT Result { get; private set; }

    public TMATCHPLAYER_STATE FirstState => TMATCHPLAYER_STATE.eTPS_NONE;

    public TPUI2_GROUP ScreenId => default;

    public UI2_EVENT WayOut => UI2_EVENT.eUE_NONE;

    private static bool HasBall => KOV.BALL_MANAGER.ATTACH_BALL?.AttachedPlayer is { PLAYER_TEAM.IS_DEFENSE_TEAM: true };

    private TBAERunnerManager Runners => TPLAY_INFO.ATTACK_TEAM.ATTACK_RUNNER;

    /// <summary>Starts a match of two teams from the tables, with the first batter in the box.</summary>
    public static NinePlayerMatch Start(uint awayTeam, uint homeTeam, uint park)
    {
        var info = new MATCH_INFO { m_Stadium_No = (int)park };
        var player = new NinePlayerMatch(info, TBDGameInfo.OfClubs(info, awayTeam, homeTeam));
        KOV.TMATCH_MANAGER.PushCurrMatch(new TMatch(info, player));
        KOV.BALL_MANAGER.SetMatchPlayerType(info.m_eMatchPlayerType);
        KOV.TB_PARAM.Initialize();
        P12_GLOBAL.PLAYER_RECORD_MANAGER.ClearTodayMatchRecord();
        KOV.GROUND_MANAGER.InitializeFromHomeTeamUID2(park, HGroundManager.E_HGROUND_TYPE.eGRT_NORMAL, info.StadiumLight);
        KOV.CROWD_MANAGER?.SetActiveCrowdGroup(true);
        KOV.EFFECT.Preload_For_Ingame();
        player.TPLAY_INFO.InitializeInning();
        player.TPLAY_INFO.CheckVexilStartSkill();
        player.TPLAY_INFO.NextBatter();
        player.UP_MANAGER.BuildUmpire();
        player.m_ScoreBoard = ScoreBoard3D.Build();
        player.PreparePitch();
        return player;
    }

    /// <summary>Sets the outs and the occupied bases, and puts everybody in place for the next pitch.</summary>
    public void SetSituation(int outs, params ReadOnlySpan<RUNNER_TYPE> occupied)
    {
        TPLAY_INFO.SetOutCount(outs);
        for (var type = RUNNER_TYPE.eRT_1ST_BASE; type < RUNNER_TYPE.eRT_MAX; type++)
        {
            if (occupied.Contains(type) != Runners.IsExistRunner(type))
            {
                TPLAY_INFO.ATTACK_TEAM.CreateAndAddRunnerToggle(type, TPLAY_INFO.DEFENSE_TEAM.PITCHER_HAND);
            }
        }

        PreparePitch();
    }

    /// <summary>Puts everybody in place for the next pitch.</summary>
    public void PreparePitch()
    {
        m_TurnAtBat = SI_RESULT.eSI_HIT;
        TPLAY_INFO.PreparePitch();
        PoseFielders();
        ShowBatter();
        m_ScoreBoard?.Show(TPLAY_INFO);
    }

    /// <summary>Hits a ball from the plate. The angles are in degrees, the force in the unit of the tables.</summary>
    public void Hit(float elevation, float direction, float force)
    {
        KOV.TB_PARAM.HIT_LHVALUE = elevation;
        KOV.TB_PARAM.HIT_LRVALUE = direction;
        KOV.TB_PARAM.HIT_POWER = force;
        KOV.TB_PARAM.HIT_POS = new(0, BBMath.ZoneCenterY, 0);
        KOV.TB_PARAM.HIT_EFORCE = Vector3.Zero;
        KOV.BALL_MANAGER.DestroyAllBall();
        var ball = KOV.BALL_MANAGER.CreateHitBall();
        ball.BuildBall(KOV.TB_PARAM, BALL_UPDATE_TYPE.e_BUT_NORMAL);
        if (IsRecording)
        {
            Runners.GetRunner(RUNNER_TYPE.eRT_BATTER)!.TBA_PLAYER!.CreateHitStatus(TMSG_BALL_TTYPE.eTBT_NORMAL, KOV.TB_PARAM);
        }

        KOV.EFFECT.OnHitEffect(KOV.TB_PARAM.HIT_POS, force);
        SoundManager.Instance.PlayBat(force);
        KOV.CROWD_MANAGER?.React(CrowdMoment.Hit);
        (m_Verdict, m_VerdictTime) = Judge(ball.BBall);
        m_VerdictTime += KOV.FIXED_TIME;
        Calls.Clear();
        IsLive = true;
        Runners.GetRunner(RUNNER_TYPE.eRT_BATTER)!.SetAction(
            PROCESS_ROLE.ePR_TO_1B, TPLAY_INFO.IsBuntSwing() ? PLAYER_STATUS.ePS_BUNT_WAIT : PLAYER_STATUS.ePS_HIT_WAIT);
        PitcherReposition();
        SendFielders(ball.BBall);
        SendRunners(ball.BBall);
        UP_MANAGER.OnHit(TPLAY_INFO.DEFENSE_TEAM);
        ShowPlay(ball.BBall, TPLAY_INFO.DEFENSE_TEAM.CatchPlayer);
    }

    /// <summary>Counts a pitch that was not hit. Ends the play after a strikeout, a walk or a hit batter.</summary>
    public void CallPitch(SI_RESULT call)
    {
        if (call == SI_RESULT.eSI_BALL)
        {
            TPLAY_INFO.AddBallCount();
        }
        else if (call is SI_RESULT.eSI_STRIKE or SI_RESULT.eSI_LOOKING or SI_RESULT.eSI_HUTSWING)
        {
            TPLAY_INFO.AddStrikeCount();
        }

        if (TPLAY_INFO.BALL_COUNT >= 4 || call is SI_RESULT.eSI_BASE_ON_BALLS or SI_RESULT.eSI_DEAD_BALL)
        {
            Runners.UpdateRunnersFrom4Ball();
            m_TurnAtBat = SI_RESULT.eSI_BASE_ON_BALLS;
            CallUnhitPitch(call);
        }
        else if (TPLAY_INFO.STRIKE_COUNT >= 3 || call is SI_RESULT.eSI_HUTSWING_OUT or SI_RESULT.eSI_LOOKING_OUT)
        {
            TPLAY_INFO.AddKKKCount();
            m_TurnAtBat = SI_RESULT.eSI_HUTSWING_OUT;
            Runners.ProcessBatterOut(m_TurnAtBat);
            UP_MANAGER.UmpireJudeStrikeOut(TPLAY_INFO);
        }
        else
        {
            CallUnhitPitch(call);
            m_ScoreBoard?.Show(TPLAY_INFO);
            return;
        }

        EndPlay();
    }

    /// <summary>Ends the play and counts its result. Unless the game is over, everybody gets ready for the next pitch.</summary>
    public void EndPlay()
    {
        CountPlay();
        TakePlaces();
    }

    public void OnUpdate(TMATCHPLAYER_STATE eState)
    {
        if (IsReplaying)
        {
            UpdateReplay();
            return;
        }

        TPLAY_INFO.UpdateAction(E_TEAM_UPDATE_TYPE.eTUT_NORMALL);
        UpdateLOD();
        UP_MANAGER.Update();
        if (IsDecided)
        {
            if (KOV.FIXED_TIME >= m_NextPitchTime)
            {
                TakePlaces();
            }
            else if (m_IsInningOver && KOV.FIXED_TIME >= m_NextPitchTime - SecondsOnWayOff)
            {
                LeaveField();
            }

            return;
        }

        SwingAtPitch();
        AnswerSteal();
        if (!HasBall || Runners.CalcRuunerCount() > 0)
        {
            m_LastMove = KOV.FIXED_TIME;
        }

        bool inningOver = PLAYER_AI.CheckChangeInning(TPLAY_INFO);
        if (IsLive && (ApplyVerdict() || inningOver || KOV.FIXED_TIME - m_LastMove > QuietBeforeEnd))
        {
            CountPlay();
            float pause = inningOver ? PauseAfterInning : m_Verdict == DTEAM_RESULT.eDR_CALL_FOUL_BALL ? PauseAfterFoul : 0;
            m_NextPitchTime = KOV.FIXED_TIME + pause;
            if (inningOver)
            {
                EndInning();
            }
        }
    }

    public bool OnPlayEvent(PLAY_EVENT ePlayEvent, object? tbeObj)
    {
        switch (ePlayEvent)
        {
            case PLAY_EVENT.ePE_TBA_PITCHER_THROW:
                ReleasePitch();
                return true;
            case PLAY_EVENT.ePE_TBA_BATTER_HIT_START:
                MeetPitch();
                return true;
            case var _ when !IsLive || IsDecided:
                return false;
            case PLAY_EVENT.ePE_TBA_NEW_BALL_BOUND when m_Verdict is DTEAM_RESULT.eDR_NORMAL or DTEAM_RESULT.eDR_2BASE:
                Runners.OnBallFirstBound();
                UP_MANAGER.CallFairBall(KOV.BALL_MANAGER.HIT_BALL!.BBall);
                return true;
            case PLAY_EVENT.ePE_TBA_BASE_OUT or PLAY_EVENT.ePE_TBA_BASE_SAFE or PLAY_EVENT.ePE_TBA_FLYBALL_CATCH
                or PLAY_EVENT.ePE_DPLAYER_INFO_RECV_PLAYER
                or >= PLAY_EVENT.ePE_UPIRE_1BASE_OUT and <= PLAY_EVENT.ePE_UPIRE_HOME_OUT:
                Calls.Add((ePlayEvent, tbeObj as TBAEPlayer));
                return true;
            case >= PLAY_EVENT.ePE_TBA_PICKOFF_1B_THROW and <= PLAY_EVENT.ePE_TBA_PICKOFF_3B_THROW:
                KOV.GAME_CAMERA.ActiveCamera(
                    E_CAMERA_TYPE2.eCT_PICK_OFF_1B_ZOOM + (ePlayEvent - PLAY_EVENT.ePE_TBA_PICKOFF_1B_THROW));
                return true;
            default:
                return false;
        }
    }

    public void Destroy()
    {
        StopReplay();
        Replayer.Clear();
        UP_MANAGER.Release();
        TPLAY_INFO.Release();
        m_Rosters.Destroy();
    }

    public bool InitializeBuild2(TMatch match, MATCH_INFO matchInfo, TBDGameInfo gameInfo) => false;

    public void OnEnter(TMATCHPLAYER_STATE eState) { }

    public bool OnClick(BTC_TYPE2 eButton) => false;

    public bool OnValueChange(BTC_TYPE2 eControl, bool bOn) => false;

    public bool OnProcessPacket(PACKET_TYPE ePacketType) => false;

    private void CountPlay()
    {
        EndRecording();
        TPLAY_INFO.RecordPlay(m_TurnAtBat);
        Result = PLAYER_AI.ProcessTurnResult(TPLAY_INFO);
        Applaud();
        m_ScoreBoard?.Show(TPLAY_INFO);
        IsDecided = true;
        UP_MANAGER.EndPlay();
    }

    private void TakePlaces()
    {
        IsLive = false;
        IsDecided = false;
        Runners.ClearDeadPlayer();
        KOV.BALL_MANAGER.DestroyAllBall();
        if (Result == TURN_RESULT.eTR_GAME_END)
        {
            TPLAY_INFO.EndGameReady(KOV.TMATCH_MANAGER.CURR_MATCH!.MATCH_RESULT);
            return;
        }

        TPLAY_INFO.StartNextPitch();
        PreparePitch();
    }

    /// <summary>After the last out, the fielders stop what they are doing and the runners jog.</summary>
    private void EndInning()
    {
        m_IsInningOver = true;
        Runners.MarkAllDeadAction();
        TPLAY_INFO.DEFENSE_TEAM.ClearActionStatus();
        TPLAY_INFO.DEFENSE_TEAM.DefenseEnd();
    }

    private void LeaveField()
    {
        m_IsInningOver = false;
        foreach (TBAEPlayer fielder in TPLAY_INFO.DEFENSE_TEAM.Fielders)
        {
            fielder.TBA_PLAYER!.DefenderSlowRun(TPLAY_INFO.DEFENSE_TEAM.Dugout);
        }
    }
}
