namespace Longball.Game.Actions;

// The batter who has become a runner, and the men on the bases.
public sealed partial class TBAE_BBPlayer
{
    /// <summary>Who has just swung turns away at once; who runs goes on, and looks up at the end of his way.</summary>
    public void ProcessOutMotion()
    {
        const PLAYER_MOTION_TYPE motion = PLAYER_MOTION_TYPE.ePMT_R_FINISH_OUT;
        switch (CURR_STATUS)
        {
            case TBA_STATUS.eTBA_HIT_SWING:
                Interrupt(TBA_STATUS.eTBA_RUNNER_OUT_MOTION).Carry(new TBE_REPOSITION { ePMotion = motion });
                Perform(TBA_STATUS.eTBA_RUNNER_OUT, motion).Carry(new TBE_REPOSITION { ePMotion = motion });
                m_tPlayer.NCommand = NOTIFY_COMMAND.eNC_RUNNER_OUT;
                break;
            case TBA_STATUS.eTBA_BATTER_BASERUN or TBA_STATUS.eTBA_BASE_RUN:
                m_tPlayer.NCommand = NOTIFY_COMMAND.eNC_RUNNER_OUT;
                break;
        }
    }
}
