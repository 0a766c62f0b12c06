using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Game.Match;

// The start and the end of fever, each with a camera shot of its own.
public abstract partial class PitchCycle
{
    /// <summary>Position of the fever flames while the batter stands in the box.</summary>
    private Vector3 FlamePosition => new(BySide(0, -1.7f), 0, 0);

    /// <summary>Keeps the flames at the batter's feet when he moves.</summary>
    private void MoveFlames()
    {
        Vector3 step = Batter.GetFootStepPosition() - Batter.GetPosition();
        KOV.GROUND_MANAGER.MoveBatterFeverEffect(FlamePosition + step with { Y = 0 });
    }

    private void OnEnterBattingOverDriveStart()
    {
        CutTo(BySide(E_CAMERA_TYPE2.eCT_HDERBY_FEVER_START_L, E_CAMERA_TYPE2.eCT_HDERBY_FEVER_START_R));
        KOV.GROUND_MANAGER.SetActiveBatterFeverEffect(true, FlamePosition);
        KOV.GROUND_MANAGER.BAtterFeverAnim(E_GROUND_COMMAND.eGC_PLAY_FEVER_INTRO);
        ChangeMood(bFever: true);
        Batter.PlayAnimationForce(PLAYER_MOTION_TYPE.ePMT_B_APPEARANCE_3);
    }

    private void OnEnterBattingOverDriveStartComplete()
    {
        KOV.GROUND_MANAGER.BAtterFeverAnim(E_GROUND_COMMAND.eGC_PLAY_FEVER_OVER_DRIVE);
        Derby.FeverMode_On();
        Missions?.AddMissionCount(E_SINGLE_GOAL_TYPE.eCGT_HDERBY_FEVER);
        Match.PushState(State.eTPS_QRZ7_HDERBY_BATTING_READY);
    }

    private void OnEnterBattingOverDriveEnd()
    {
        KOV.GROUND_MANAGER.BAtterFeverAnim(E_GROUND_COMMAND.eGC_PLAY_FEVER_END);
        ChangeMood(bFever: false);
        CutTo(BySide(E_CAMERA_TYPE2.eCT_HDERBY_FEVER_END_L, E_CAMERA_TYPE2.eCT_HDERBY_FEVER_END_R));
        Batter.PlayAnimationForce(PLAYER_MOTION_TYPE.ePMT_B_FEVER_END);
    }

    private void OnEnterBattingOverDriveEndComplete()
    {
        SettleHomerun();
        KOV.GROUND_MANAGER.SetActiveBatterFeverEffect(false, Vector3.Zero);
        Derby.FeverMode_Off();
        OnFeverOver();
    }

    protected virtual void OnFeverOver()
    {
        // The last home run of the fever may have decided the game.
        if (IsDecided || Derby.IS_EMPTY_BALL)
        {
            EndTurns();
        }
        else
        {
            Match.PushState(State.eTPS_QRZ7_HDERBY_BATTING_READY);
        }
    }
}
