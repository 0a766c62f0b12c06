using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Game.Match;

// The states that the derived modes share, in the order of play.
public abstract partial class PitchCycle
{
    /// <summary>Seconds that a state waits for a cue from the screen or the pitcher before it goes on without one.</summary>
    private const float CueTimeout = 4;

    private Dictionary<State, PitchStage> CreateStages() => new()
    {
        // The opening.
        [State.eTPS_QRZ7_HDERBY_OPEN_APP] = new(OnEnterOpenApp, State.eTPS_QRZ7_HDERBY_START, () => 5) { IsShot = true },
        [State.eTPS_QRZ7_HDERBY_START] = new(OnEnterStart),
        [State.eTPS_QRZ7_HDERBY_PITCHER_APP] = new(OnEnterPitcherApp, State.eTPS_QRZ7_HDERBY_TARGET_VIEW) { IsShot = true },
        [State.eTPS_QRZ7_HDERBY_TARGET_VIEW] =
            new(OnEnterTargetView, State.eTPS_QRZ7_HDERBY_BATTER_APP, () => 3) { IsShot = true },
        [State.eTPS_QRZ7_HDERBY_BATTER_APP] = new(OnEnterBatterApp, State.eTPS_QRZ7_HDERBY_FIRST_TURN_START) { IsShot = true },
        [State.eTPS_QRZ7_HDERBY_FIRST_TURN_START] =
            new(OnEnterFirstTurnStart, State.eTPS_QRZ7_HDERBY_CHECK_TURN, () => 0, ShowControls),
        [State.eTPS_QRZ7_HDERBY_MANUAL_STRIKE_ANI_WAIT] = new(null, State.eTPS_QRZ7_HDERBY_CHECK_TURN, () => 1.5f, ShowControls),

        // Before a pitch, and while the ball flies to the plate.
        [State.eTPS_QRZ7_HDERBY_CHECK_TURN] = new(OnEnterCheckTurn),
        [State.eTPS_QRZ7_HDERBY_BATTING_READY] =
            new(OnEnterBattingReady, State.eTPS_QRZ7_HDERBY_BATTING_PLAYBALL, () => Derby.WaitNextThrowTime),
        [State.eTPS_QRZ7_HDERBY_BATTING_PLAYBALL] = new(null, State.eTPS_QRZ7_HDERBY_THROW_START, () => CueTimeout),
        [State.eTPS_QRZ7_HDERBY_BATTING_START] = new(() => KOV.OBJ_MANAGER.OnEnterTurnPrepare(PlayInfo)),
        [State.eTPS_QRZ7_HDERBY_THROW_START] = new(OnEnterThrowStart, State.eTPS_QRZ7_HDERBY_THROW, () => CueTimeout),
        [State.eTPS_QRZ7_HDERBY_THROW] = new(OnEnterThrow, Update: UpdatePitch),
        [State.eTPS_QRZ7_HDERBY_THROW_SLOW] = new(OnEnterThrowSlow, Update: UpdatePitch),

        // After a pitch that the batter has not hit.
        [State.eTPS_QRZ7_HDERBY_THROW_END] = new(OnEnterThrowEnd, State.eTPS_QRZ7_HDERBY_THROW_END_RESULT),
        [State.eTPS_QRZ7_HDERBY_THROW_END_RESULT] = new(OnEnterThrowEndResult),
        [State.eTPS_QRZ7_HDERBY_THROW_END_VISUAL1] = new(null, State.eTPS_QRZ7_HDERBY_THROW_END_VISUAL2),
        [State.eTPS_QRZ7_HDERBY_THROW_END_VISUAL2] = new(OnEnterVisual2, State.eTPS_QRZ7_HDERBY_CHECK_TURN),

        // After the bat has hit the ball.
        [State.eTPS_QRZ7_HDERBY_HIT_TIMEMACHINE_PLAY] =
            new(OnEnterHitdirectorPlay, State.eTPS_QRZ7_HDERBY_HIT_TIMEMACHINE_RESET, () => m_fModuleChangeTime),
        [State.eTPS_QRZ7_HDERBY_HIT_TIMEMACHINE_RESET] = new(OnEnterHitDirectorReset),
        [State.eTPS_QRZ7_HDERBY_HIT_PLAY] = new(OnEnterHitPlay, State.eTPS_QRZ7_HDERBY_HIT_END, () => m_fHitPlayWaitTime),
        [State.eTPS_QRZ7_HDERBY_HIT_TO_BATTER] = new(null, State.eTPS_QRZ7_HDERBY_HIT_END, () => m_Tuning.ReturnSeconds),
        [State.eTPS_QRZ7_HDERBY_HIT_END] = new(null, State.eTPS_QRZ7_HDERBY_HIT_COMPLETE),
        [State.eTPS_QRZ7_HDERBY_HIT_COMPLETE] = new(OnEnterHitComplete, State.eTPS_QRZ7_HDERBY_CHECK_TURN),

        // The start and the end of a fever.
        [State.eTPS_QRZ7_HDERBY_BATTING_OVERDRIVE_START] =
            new(OnEnterBattingOverDriveStart, State.eTPS_QRZ7_HDERBY_BATTING_OVERDRIVE_START_COMPLETE),
        [State.eTPS_QRZ7_HDERBY_BATTING_OVERDRIVE_START_COMPLETE] = new(OnEnterBattingOverDriveStartComplete),
        [State.eTPS_QRZ7_HDERBY_BATTING_OVERDRIVE_END] =
            new(OnEnterBattingOverDriveEnd, State.eTPS_QRZ7_HDERBY_BATTING_OVERDRIVE_END_COMPLETE),
        [State.eTPS_QRZ7_HDERBY_BATTING_OVERDRIVE_END_COMPLETE] = new(OnEnterBattingOverDriveEndComplete),
    };
}
