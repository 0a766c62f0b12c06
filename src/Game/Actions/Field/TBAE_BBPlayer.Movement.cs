/*
 * Moves the player by the share of the status's time that has passed, and then sets MoveRemain,
 * the seconds he still has to go, by the kind of status.
 */
namespace Longball.Game.Actions;

// Moves the player while a status lasts.
public sealed partial class TBAE_BBPlayer
{
    private void Move(TBAStatus status)
    {
        float share = status.CURR_DELTA / status.DURATION;
        float remaining = status.m_fTargetTime - KOV.FIXED_TIME;
        bool moves = m_tPlayer.Follow(status, share);
        switch (status.m_eStatus)
        {
            case TBA_STATUS.eTBA_BATTER_BASERUN or TBA_STATUS.eTBA_BASE_RUN
                or TBA_STATUS.eTBA_BATTER_ROUND_BASERUN or TBA_STATUS.eTBA_BASE_RUN_ROUND:
                m_tPlayer.MoveRemain = remaining;
                // A run keeps its remaining time whatever Follow returns, and is checked at each
                // call for the moment to slide.
                CalcRunnerSliding(share, Place);
                break;
            // These actions leave MoveRemain as it was, even if Follow reports a move.
            case TBA_STATUS.eTBA_BASE_RUN_FLY_LEAD or TBA_STATUS.eTBA_BATTER_4BTHROW_READY or TBA_STATUS.eTBA_HIT_SWING
                or TBA_STATUS.eTBA_BASE_RUN_CAST or TBA_STATUS.eTBA_BACKBASE_TURN or TBA_STATUS.eTBA_LEAD_RETURN_CAST
                or TBA_STATUS.eTBA_LEAD_RETURN_END:
                break;
            // A slide counts as a move even when Follow returns false. Any other status without a
            // move has nothing left to run, so it gets 0.
            default:
                m_tPlayer.MoveRemain = moves || status.m_eStatus == TBA_STATUS.eTBA_BASE_SLIDING ? remaining : 0;
                break;
        }
    }
}
