using System.Diagnostics;
using static Longball.Game.Sim.TBE_MSG;

namespace Longball.Game.Sim;

/// <summary>
/// Computes a game of nine against nine, pitch by pitch, on its own copy of the match. A turn consists of messages on the time
/// line of <see cref="KOV.TBE_RECORDER"/>. During the computation, the recorder and the players call the current match to report
/// events and to get or set values. The match must pass these calls on to this engine.
/// </summary>
public sealed partial class TBEEngine(PitchSource? source = null)
{
    private readonly PitchSource m_Source = source ?? new ModelPitches();
    private bool m_HasEnded;

    /// <summary>The match as far as it has been computed.</summary>
    public TBAEPlayInfo TPLAY_INFO { get; private set; } = null!;

    /// <summary>The match at the beginning of the last turn that can be played back.</summary>
    public TBAEPlayInfo? CAPTURE_PLAY_INFO { get; private set; }

    public BBHitBall HitBall { get; } = new();

    public BBThrowBall ThrowBall { get; } = new();

    /// <summary>The result of the pitch.</summary>
    public SI_RESULT MD_RESULT { get; private set; } = SI_RESULT.eSI_NONE;

    private static TBERecorder Recorder => KOV.TBE_RECORDER.RECORDER;

    private static int Now => Recorder.TIME_LINE;

    private TBAETeam Attackers => TPLAY_INFO.ATTACK_TEAM;

    private TBAETeam Defenders => TPLAY_INFO.DEFENSE_TEAM;

    private TBAERunnerManager Runners => Attackers.ATTACK_RUNNER;

    private TBAEPlayer Pitcher => Defenders.CURR_PITCHER;

    private TBAEPlayer? Batter => Runners.GetRunner(RUNNER_TYPE.eRT_BATTER);

    /// <summary>Starts from a copy of a match in its current state.</summary>
    public void IntitializePlayInfo(TBAEPlayInfo tPlayInfo)
    {
        Destroy();
        TPLAY_INFO = tPlayInfo.Copy(UseTBE: true);
    }

    /// <summary>Puts everybody on the field.</summary>
    public void InitializeTurn()
    {
        TPLAY_INFO.InitializeFromCopyedInfo();
        if (Batter is null)
        {
            TPLAY_INFO.NextBatter();
        }
    }

    public void Destroy()
    {
        TPLAY_INFO?.Release();
        CAPTURE_PLAY_INFO?.Release();
        CAPTURE_PLAY_INFO = null;
    }

    /// <summary>Copies the computed states of batter and runners to another copy of the match.</summary>
    public void UpdateResult(TBAERunnerManager DestRManager) => Runners.UpdateResult(DestRManager);

    /// <summary>Computes turns until the sides change or the game ends.</summary>
    public TURN_RESULT InstanceUpdate()
    {
        long start = Stopwatch.GetTimestamp();
        TURN_RESULT result;
        do
        {
            result = PlayTurn();
        }
        while (result is not (TURN_RESULT.eTR_CHANGE_INNING or TURN_RESULT.eTR_GAME_END));

        if (result == TURN_RESULT.eTR_CHANGE_INNING)
        {
            TPLAY_INFO.StartNextPitch();
        }

        Log.Info(
            $" INNTBE RESULT = {Stopwatch.GetElapsedTime(start).TotalSeconds}, INNING = {TPLAY_INFO.CURR_INNING}, "
            + $"HOME = {TPLAY_INFO.HOME_TEAM.TOTAL_SCORE}, ASWAY = {TPLAY_INFO.AWAY_TEAM.TOTAL_SCORE}, "
            + $"OUT = {TPLAY_INFO.OUT_COUNT}");
        Log.Warning($" 결과!! = {result}");
        return result;
    }

    /// <summary>Computes one pitch with all that follows from it, and keeps it for the playback.</summary>
    public TURN_RESULT PlayTurn()
    {
        KOV.TBE_RECORDER.Clear();
        Recorder.Initialize();
        TPLAY_INFO.StartNextPitch();
        TPLAY_INFO.PreparePitch();
        TURN_RESULT result = UpdateHighLighCalc();
        Recorder.FlushMessage();
        return result;
    }

    /// <summary>Computes a turn that can be played back, and counts the pitcher's pitch.</summary>
    public TURN_RESULT UpdateHighLighCalc()
    {
        KOV.TB_PARAM.ClearData();
        CAPTURE_PLAY_INFO?.Release();
        CAPTURE_PLAY_INFO = TPLAY_INFO.Copy(UseTBE: true);
        Compute();
        CheckPitcher();
        return EndTurn();
    }

    /// <summary>Computes a turn of which only the result matters.</summary>
    public TURN_RESULT UpdateInstaceCalc()
    {
        Compute();
        return EndTurn();
    }

    /// <summary>
    /// Schedules the end of the turn for when the last runner has arrived. Further calls in this turn do nothing.
    /// </summary>
    public void CalcTurnEndMessage(TBAEPlayer tbPlayer)
    {
        if (!m_HasEnded)
        {
            m_HasEnded = true;
            Recorder.Send(eTMSG_TURN_END, Now + Milliseconds(Runners.CalacReachRemainTimeBig()), (int)tbPlayer.PLAYER_ROLE);
        }
    }

    private void Compute()
    {
        Defenders.DefensePrepare(Attackers, bMyTeamAttack: false);
        DefenderDefaultWiat();
        RunnerDefaultWait();
        MD_RESULT = m_Source.Pitch(this);
        if (MD_RESULT == SI_RESULT.eSI_BASE_ON_BALLS)
        {
            Defender4BallThrowWiat();
        }
        else if (MD_RESULT != SI_RESULT.eSI_PICKOFF)
        {
            StartPitch();
        }

        BuildResult();
    }

    /// <summary>Counts the pitch, unless it was a pick-off, and checks whether the pitcher has to be replaced.</summary>
    private void CheckPitcher()
    {
        PlayerCard pitcher = Defenders.CURR_PITCHER_PLAYER_CARD;
        pitcher.AddAutoPitchFrequencyCount(MD_RESULT == SI_RESULT.eSI_PICKOFF ? 0 : 1);
        float tired = PlayRules.Of(SI_RULE_DEFINE.eSRD_PITCHER_CHANGE_CONDITION_2);
        if (TPLAY_INFO.IsPitcherSaveCondition() || TPLAY_INFO.IsPitcherSPCondition() || tired >= pitcher.GetCurrentStrengthRate())
        {
            Defenders.CHECK_CHANGE_PLAYER = CHANGED_PLAYER_TYPE.eCPT_PITCHER_REQUIRE;
        }
    }

    private TURN_RESULT EndTurn()
    {
        TPLAY_INFO.RecordPlay(MD_RESULT);
        TURN_RESULT result = PLAYER_AI.ProcessTurnResult(TPLAY_INFO);
        Runners.ClearDeadPlayer();
        return result;
    }

    private void BuildResult()
    {
        KOV.TBE_RECORDER.IS_PLAYED = false;
        m_HasEnded = false;
        TPLAY_INFO.BuildMessage(Now);
        Recorder.ProcessMessage(TPLAY_INFO);

        // Schedules the turn's end if nothing has done so yet, as when a throw has no receiver.
        CalcTurnEndMessage(Pitcher);
        Recorder.ProcessMessage(TPLAY_INFO);
        DestroyAllBall();
    }
}
