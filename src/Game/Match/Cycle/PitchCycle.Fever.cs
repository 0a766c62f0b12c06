using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Game.Match;

// Fever begins and ends between two pitches, each with a shot of its own.
public abstract partial class PitchCycle
{
    /// <summary>Where his flames stand while he is in his place.</summary>
    private Vector3 Hearth => new(BySide(0, -1.7f), 0, 0);

    /// <summary>He steps back after many a swing, and his flames with him.</summary>
    private void MoveFlames()
    {
        Vector3 step = Batter.GetFootStepPosition() - Batter.GetPosition();
        KOV.GROUND_MANAGER.MoveBatterFeverEffect(Hearth + step with { Y = 0 });
    }

    private void OnEnterBattingOverDriveStart()
    {
        CutTo(BySide(E_CAMERA_TYPE2.eCT_HDERBY_FEVER_START_L, E_CAMERA_TYPE2.eCT_HDERBY_FEVER_START_R));
        KOV.GROUND_MANAGER.SetActiveBatterFeverEffect(true, Hearth);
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
        // Its last home run may have been the one that was missing.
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
