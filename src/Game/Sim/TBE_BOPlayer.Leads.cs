/*
 * Turns the lead messages that ShowRunning passes on into positions, facings and motions of the
 * runner. ShowMessage has already copied the message into m_NowMessage, so Data holds the payload
 * of the message being handled. RUN_STATE links the steps: its Goal() is the base to face, so
 * TurnBack and ChangeWay set it before the figure looks there. Of these messages, Update moves the
 * figure only during eTMSG_LEAD_BACK.
 */
using static Longball.Game.Players.PLAYER_MOTION_TYPE;
using static Longball.Game.Sim.TBE_MSG;

namespace Longball.Game.Sim;

// Plays back how runners lead off their base or go back to it.
public sealed partial class TBE_BOPlayer
{
    private void ShowLead(TBEMessage tMsg)
    {
        switch (tMsg.eTMsg)
        {
            case eTMSG_PICKOFF_LEAD_BACK:
                TurnBack();
                // Facing comes before placing, because a figure already standing on the base would
                // have no direction in which to look at it.
                PLAYER.LookAt(PlayRules.Of(PLAYER.RUN_STATE.Goal()));
                PLAYER.SetPosition(PlayRules.Of(PLAYER.RUN_STATE.Goal()));
                PLAYER.PlayAnimationForce(tMsg.MOTION, Data.tbSetInfo.v3Pos.X);
                break;
            case eTMSG_PICKOFF_LEAD_BACK_END:
                PLAYER.ProcessReachForce4SimPlayer();
                if (PLAYER.LAST_MOTION == ePMT_R_LEAD_SLIDING)
                {
                    Play(ePMT_R_LEAD_SLIDING_END);
                }

                break;
            case eTMSG_LEAD_BACK_START:
                Play(ePMT_R_RUN_CAST_L);
                break;
            case eTMSG_LEAD_BACK:
                Run(ePMT_R_LEAD_RETURN);
                TurnBack();
                break;
            case eTMSG_LEAD_BACK_END:
                PLAYER.ProcessReachForce4SimPlayer();
                PLAYER.FaceLastWay();
                break;
            case eTMSG_LEAD_SHUFFLE:
                PLAYER.SetPosition(Data.motionMoveData.v3Start);
                PLAYER.LookAt(Data.motionMoveData.v3Target);
                Play(tMsg.MOTION);
                break;
            case eTMSG_LEAD_SHUFFLE_END:
                PLAYER.SetPosition(Data.moveData.v3End);
                Play(ePMT_R_LEAD_WAIT, force: true);
                break;
            case eTMSG_FLYLEAD_STOP:
                PLAYER.SetPosition(Data.moveData.v3End);
                Play(PLAYER.RUN_STATE == RUNNER_STATE.eRRE_TO_HOME ? ePMT_R_FLYBALL_RUNSTOP_L : ePMT_R_FLYBALL_RUNSTOP_R);
                PLAYER.LookAt(PlayRules.Of(PLAYER.RUN_STATE.Goal()));
                break;
            case eTMSG_BACKBASE_TURN_START:
                // Only the state changes here; position and facing follow with
                // eTMSG_BACKBASE_TURN_END, through ChangeWay.
                PLAYER.RUN_STATE = Data.rState.eRState;
                Play(ePMT_R_TURN_BACK);
                break;
            case eTMSG_FLYLEAD_TURN_START:
                ChangeWay();
                PLAYER.TurnFromInfield();
                Play(ePMT_R_RUN_CAST_R);
                break;
            case eTMSG_BACKBASE_TURN_END or eTMSG_FLYLEAD_TURN_END:
                if (!Data.rState.eRState.IsGoingBack())
                {
                    Log.Error($"러너스테이스 오류= {Data.rState.eRState}");
                }

                ChangeWay();
                Play(ePMT_R_RUN);
                break;
        }
    }

    private void TurnBack()
    {
        // A runner on his way from first to second gets first as his goal; one who is not going
        // forward keeps his state.
        if (PLAYER.RUN_STATE.IsForward())
        {
            PLAYER.RUN_STATE = RunnerWays.GoingBackTo(PLAYER.RUN_STATE.LastBase());
        }
    }

    private void ChangeWay()
    {
        // Goal() reads RUN_STATE, and the facing depends on where the figure stands, so state and
        // place must both be set before LookAt.
        PLAYER.RUN_STATE = Data.rState.eRState;
        PLAYER.SetPosition(Data.rState.v3Start);
        PLAYER.LookAt(PlayRules.Of(PLAYER.RUN_STATE.Goal()));
    }
}
