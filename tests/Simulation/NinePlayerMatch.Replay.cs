namespace Longball.Simulation;

// Records a play, and replays it.
public sealed partial class NinePlayerMatch
{
    // The match that a replay has interrupted; null when no play is being replayed.
    private TBAEPlayInfo? m_Interrupted;

    // True until the slow motion of the swing ends. The camera stays behind the plate until then, and then follows the ball.
    private bool m_ShowsSwing;

    public TMatchReplayer Replayer { get; } = new();

    public TBARecoder? RECORDER => IsRecording ? Replayer.RECORDER : null;

    /// <summary>The last recorded play.</summary>
    public RecordedPlay? Recorded { get; private set; }

    public bool IsRecording { get; private set; }

    public bool IsReplaying => m_Interrupted is not null;

    /// <summary>Records the next play to its end.</summary>
    public void Record()
    {
        PreparePitch();
        UP_MANAGER.DirectorResetPosition();
        Replayer.CopyPlayInfo(TPLAY_INFO);
        IsRecording = true;
        Replayer.ReplaySetting(TPLAY_INFO);
        UP_MANAGER.DefencePrepare4Replay();
    }

    /// <summary>
    /// Interrupts the match to replay a recorded play between the same teams. False if the recording cannot be read.
    /// </summary>
    public bool StartReplay(RecordedPlay play)
    {
        StopReplay();
        if (!Replayer.PrepareReplayFromResources(play, TPLAY_INFO))
        {
            return false;
        }

        Replayer.CalcReplayControl();
        Replayer.REPLAY_CONTROL.ACTIVE = true;
        KOV.BALL_MANAGER.DestroyAllBall();
        UP_MANAGER.ClearUmpireStatus();
        ShowFigures(false);
        (m_Interrupted, TPLAY_INFO) = (TPLAY_INFO, Replayer.TPLAY_INFO!);
        ShowBatter();
        m_ShowsSwing = true;
        UpdateReplay();
        return true;
    }

    /// <summary>Ends the replay and returns to the match.</summary>
    public void StopReplay()
    {
        if (m_Interrupted is { } match)
        {
            (m_Interrupted, TPLAY_INFO) = (null, match);
            KOV.TIME_SCALE.ApplyTimeScale(E_TIME_SCALE.eTS_NORMAL);
            KOV.BALL_MANAGER.DestroyAllBall();
            Replayer.Clear();
            UP_MANAGER.DirectorResetPosition();
            ShowFigures(true);
        }
    }

    private void UpdateReplay()
    {
        Replayer.UpdateReplayEngine();
        bool isSlow = KOV.TIME_SCALE.LAST_TIME_SCALE == E_TIME_SCALE.eTS_SLOW;
        if (m_ShowsSwing && !isSlow && KOV.BALL_MANAGER.HIT_BALL is { } ball)
        {
            m_ShowsSwing = false;
            ShowPlay(ball.BBall, TPLAY_INFO.DEFENSE_TEAM.FindCatchBallPlayer(ball.BBall).tPlayer);
        }

        if (Replayer.RECORDER.PLAYED)
        {
            StopReplay();
        }
    }

    private void EndRecording()
    {
        if (IsRecording)
        {
            TPLAY_INFO.DEFENSE_TEAM.DefenseClearReplay();
            Runners.RunnerClearReplay();
            UP_MANAGER.UmpireClearReplay();
            IsRecording = false;
            Recorded = Replayer.SaveReplayData();
            Replayer.Clear();
        }
    }

    private void ShowFigures(bool visible)
    {
        for (var role = SIPLAYER_ROLE.eSR_CATCHER; role <= SIPLAYER_ROLE.eSR_3ST_RUNNER; role++)
        {
            TPLAY_INFO.GetPlayer(role)?.POBJECT?.SetActive(visible);
        }
    }
}
