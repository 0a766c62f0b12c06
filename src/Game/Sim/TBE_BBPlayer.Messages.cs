/*
 * Picks the handler for a message by where its type lies in TBE_MSG, lets it act, and then
 * schedules an end message if the type is in s_lasting. That end message comes through the same
 * switch later, so handlers can leave to its case what must wait until the action is over. The
 * ranges and the step to the next enumerator both depend on the declared order of TBE_MSG, so a
 * value moved or inserted there can change who handles a message.
 */
using static Longball.Game.Sim.TBE_MSG;

namespace Longball.Game.Sim;

// Passes each message, except notices, to the method that handles it.
public sealed partial class TBE_BBPlayer
{
    /// <summary>Actions that need a second message for their end. Its type is the next enumerator.</summary>
    private static readonly HashSet<TBE_MSG> s_lasting =
    [
        eTMSG_CAT_ITN_4BALL_STAND, eTMSG_PIT_DODGE_WAIT, eTMSG_PIT_DODGE, eTMSG_PIT_DODGE_FIN,
        eTMSG_DEF_MOVE_WAIT, eTMSG_DEF_MOVE, eTMSG_DEF_MOVE_AF, eTMSG_DEF_MOVE_AF_MOTION, eTMSG_DEF_MOTION_MOVE,
        eTMSG_DEF_CATCH_MOTION_MOVE, eTMSG_DEF_MOVE_STOP, eTMSG_DEF_CATCH_WAIT, eTMSG_DEF_CATCH_IMT_STAND, eTMSG_DEF_CATCH_IMT,
        eTMSG_DEF_CATCH, eTMSG_DEF_CATCHTRY_MOVE, eTMSG_DEF_CATCHTRY_MOTION_MOVE, eTMSG_DEF_CATCHTRY_GROUND_MOVE,
        eTMSG_DEF_CATCHTRY_GROUND_MOTION_MOVE, eTMSG_DEF_CATCHTRY_GROUND_MOTION_MOVE_FIN,
        eTMSG_DEF_THROW_WAIT, eTMSG_DEF_THROW_START, eTMSG_DEF_THROW_FIN, eTMSG_DEF_THROW_FIN_MOTION, eTMSG_DEF_THROW_FINEND_WAIT,
        eTMSG_DEF_NEXT_THROW_CALC, eTMSG_DEF_RECV_FIN, eTMSG_DEF_TAG_WAIT,
        eTMSG_DEF_SLOW_MOVE, eTMSG_DEF_SLOW_TARGET_MOVE, eTMSG_DEF_RETURN_WAIT_TIME, eTMSG_DEF_OTF_CATCH_MOTION_MOVE,
        eTMSG_DEF_BLEND_MOVE, eTMSG_DEF_BLEND_SPLINE_MOVE, eTMSG_DEF_LINEDRIVE_CATCH_WAIT, eTMSG_DEF_CATCH_START_MOTION,
        eTMSG_DEF_FBMAN_POSITION_WAIT, eTMSG_DEF_FBMAN_POSITION, eTMSG_CAT_STAND,
        eTMSG_BUNT_SWING, eTMSG_HIT_SWING, eTMSG_BASE_RUN_CAST, eTMSG_LEAD_BACK, eTMSG_LEAD_SHUFFLE, eTMSG_PICKOFF_LEAD_BACK,
        eTMSG_FLYLEAD_CAST, eTMSG_FLYLEAD_RUN,
    ];

    private void OnEnterMessage(TBEMessage tMsg)
    {
        switch (tMsg.eTMsg)
        {
            // The first matching arm wins, so the two end types named singly here reach
            // OnEnterCatch even if a later range also spans them.
            case >= eTMSG_DEF_CATCH_WAIT and <= eTMSG_DEF_CATCH_END_MOTION_END
                or eTMSG_DEF_CATCH_MOTION_MOVE_END or eTMSG_DEF_OTF_CATCH_MOTION_MOVE_END
                or >= eTMSG_DEF_CATCHTRY_MOVE and <= eTMSG_DEF_CATCHTRY_GROUND_MOTION_MOVE_FIN_END
                or >= eTMSG_DEF_LINEDRIVE_CATCH_WAIT and <= eTMSG_DEF_CATCH_START_MOTION_END:
                OnEnterCatch(tMsg);
                break;
            case >= eTMSG_DEF_MOVE_WAIT and <= eTNSG_DEF_SLOWRUN_STOP_FOR_RECV
                or >= eTMSG_DEF_SLOW_MOVE and <= eTMSG_DEF_BLEND_SPLINE_MOVE_END
                or >= eTMSG_DEF_FBMAN_POSITION_WAIT and <= eTMSG_CAT_STAND_END:
                OnEnterDefenseMove(tMsg);
                break;
            case >= eTMSG_DEF_THROW_WAIT and <= eTMSG_DEF_THROW_FINEND_WAIT_END:
                OnEnterThrow(tMsg);
                break;
            case >= eTMSG_DEF_NEXT_THROW_CALC and <= eTMSG_DEF_RECV_FIN_END or >= eTMSG_DEF_TAG_WAIT and <= eTMSG_DEF_TAG_END:
                OnEnterRecvTag(tMsg);
                break;
            case eTMSG_RUN_STEALBASE_WAIT or >= eTMSG_BUNT_SWING and <= eTMSG_HIT_SWING_END
                or >= eTMSG_BASE_RUN_CAST and <= eTMSG_RUNNER_BASE_WIAT_END or >= eTMSG_FLYLEAD_CAST and <= eTMSG_BASE_ROUND_RUN:
                OnEnterRunner(tMsg);
                break;
            case >= eTMSG_PICKOFF_LEAD_BACK_WAIT and <= eTMSG_LEAD_SHUFFLE_END:
                OnEnterLead(tMsg);
                break;
            // A new message type outside the ranges above ends up here without any error.
            default:
                OnEnterBattery(tMsg);
                break;
        }

        // Tested after the handler, so a handler that clears the player's queue does not remove
        // this end message. eTMSG_BASE_RUN is not in the set, because the notices sent near the
        // base schedule its end.
        if (s_lasting.Contains(tMsg.eTMsg))
        {
            TBEMessage end = Send(tMsg.eTMsg + 1, tMsg.End);
            end.eNotify = tMsg.eNotify;
            // End cases read the data of the start, such as moveData.v3End for the place where a
            // step out finishes.
            end.Carry(tMsg.eDType, tMsg.D);
        }
    }
}
