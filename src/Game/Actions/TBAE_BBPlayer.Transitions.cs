/*
 * Chooses what a player does when a status ends. SetTBAStatus calls it before the next status
 * takes over, whether the old one ran out or was interrupted, but not if the next one is
 * eTSAT_REPLACE. Fielding, throwing and running go to their own handlers; the batter's, pitcher's
 * and catcher's chains continue here with a clip, an event or another status. A status queued here
 * is applied after the one that is taking over.
 */
namespace Longball.Game.Actions;

public sealed partial class TBAE_BBPlayer
{
    /// <summary>Starts the action that follows the ended status. If none follows, the player keeps his last motion.</summary>
    private void OnExitStatus(TBA_STATUS ending, TBE_DATA data, TBA_STATUS next)
    {
        switch (ending)
        {
            // The ranges compare enum values, so a TBA_STATUS member added between two bounds is
            // routed here too.
            case >= TBA_STATUS.eTBA_DEF_MOVE_WAIT and <= TBA_STATUS.eTBA_DEF_OTF_CATCH_MOTION_MOVE
                or >= TBA_STATUS.eTBA_DEF_BLEND_RUN and <= TBA_STATUS.eTBA_DEF_FBMAN_POSITION
                or TBA_STATUS.eTBA_OUTFILDER_RETURN_WAIT:
                OnExitFielding(ending, data);
                break;
            case >= TBA_STATUS.eTBA_DEF_THROW_START and <= TBA_STATUS.eTBA_DEF_CLEAR_THROW:
                OnExitThrowing(ending, data);
                break;
            case TBA_STATUS.eTBA_HIT_SWING or TBA_STATUS.eTBA_BATTER_BASERUN or TBA_STATUS.eTBA_BATTER_ROUND_BASERUN
                or >= TBA_STATUS.eTBA_STEALBASE_WAIT and <= TBA_STATUS.eTBA_LEAD_SUB
                or >= TBA_STATUS.eTBA_RUNNER_OUT and <= TBA_STATUS.eTBA_WALK:
                OnExitRunning(ending, data, next);
                break;

            // A bunt start that interrupts this wait still triggers its exit, so the guard keeps
            // the load-up from replacing the bunt stance.
            case TBA_STATUS.eTBA_BATTER_READY_WAIT when !StartedBunt:
                LoadUp();
                break;
            // A swing has no duration, so it ends in the same update that makes it current, and
            // the event is raised then.
            case TBA_STATUS.eTBA_HIT_START or TBA_STATUS.eTBA_SLASH_HIT:
                Raise(PLAY_EVENT.ePE_TBA_BATTER_HIT_START);
                break;
            case TBA_STATUS.eTBA_SLASH_HIT_START:
                BatterSlashHit(data.targetData.v3Target);
                break;
            case TBA_STATUS.eTBA_BUNT_CANCEL_WAIT:
                BatterBuntCancel();
                break;
            case TBA_STATUS.eTBA_BUNT_HIT_START:
                Raise(PLAY_EVENT.ePE_TBA_BATTER_BUNT_HIT);
                break;
            // The next status is eTBA_NONE if the swing ran out or was cleared. If another action
            // takes over, stepping back would disturb its motion.
            case TBA_STATUS.eTBA_DBY_HIT_SWING when next == TBA_STATUS.eTBA_NONE
                && m_tPlayer.LAST_MOTION == PLAYER_MOTION_TYPE.ePMT_B_PRACTICESWING_01:
                m_tPlayer.PlayAnimation(PLAYER_MOTION_TYPE.ePMT_B_STEPBACK);
                break;
            case TBA_STATUS.eTBA_PLAYER_MOTION when data.targetData.ePMotion == PLAYER_MOTION_TYPE.ePMT_B_CHECKSWING:
                m_tPlayer.PlayAnimation(PLAYER_MOTION_TYPE.ePMT_B_WAIT);
                break;

            case TBA_STATUS.eTBA_PIT_THROW_START:
                PitcherThrow(PLAY_EVENT.ePE_TBA_PITCHER_THROW);
                break;
            case TBA_STATUS.eTBA_PIT_MACHINE_THROW_START:
                PitcherThrow(PLAY_EVENT.ePE_TBA_PITCHING_MACHINE_THROW);
                break;
            // The walk-off after the third out has the same status but another motion, so it gets
            // no closing clip.
            case TBA_STATUS.eTBA_PIT_RETURN when data.targetData.ePMotion
                is PLAYER_MOTION_TYPE.ePMT_P_RETURN1 or PLAYER_MOTION_TYPE.ePMT_P_RETURN_1:
                m_tPlayer.PlayAnimation(PLAYER_MOTION_TYPE.ePMT_P_RETURN_END_1);
                break;
            case TBA_STATUS.eTBA_PIT_PRACTICE_THROW_WAIT:
                PitcherPracticeThrowStart(data.throwData.ePMotion);
                break;
            case TBA_STATUS.eTBA_PIT_PRACTICE_THROW_START:
                PitcherPracticeThrow();
                break;

            case TBA_STATUS.eTBA_CAT_SIGN_READY:
                GiveSign();
                break;
            case TBA_STATUS.eTBA_CAT_4BALL_WAIT:
                m_tPlayer.PlayAnimation(data.targetData.ePMotion);
                break;
            // The ready clip is already playing. For a 1.2 s throw and a 0.5 s clip, this wait
            // took 0.7 s, so the status queued here ends about when the ball arrives.
            case TBA_STATUS.eTBA_CAT_CATCH_WAIT:
                PushStatus(TBA_STATUS.eTBA_CAT_CATCH_READY, TimeOf(data.targetData.ePMotion));
                break;
            case TBA_STATUS.eTBA_CAT_CATCH_READY:
                m_tPlayer.CatcherIKMotionChange(KOV.TB_PARAM.PITCH_POS, bFade: true);
                PushStatus(TBA_STATUS.eTBA_CAT_CATCH_READY_WAIT);
                break;
            case TBA_STATUS.eTBA_CAT_PRACTICE_CATCH_END:
                KOV.BALL_MANAGER.DestroyAndAttachBall(m_tPlayer, E_ATTACH_TYPE.eAT_PTHROW_CATCHER_CATCH);
                m_tPlayer.CatcherCatchMotion();
                break;
            case TBA_STATUS.eTBA_PIT_DODGE_WAIT:
                PerformAtOnce(TBA_STATUS.eTBA_PIT_DODGE, data.targetData.ePMotion);
                break;
            case TBA_STATUS.eTBA_PIT_DODGE:
                Perform(TBA_STATUS.eTBA_PIT_DODGE_END, m_tPlayer.CalcNextMotion());
                break;
            case TBA_STATUS.eTBA_PIT_DODGE_END:
                m_tPlayer.SetNextProcessRole();
                m_tPlayer.NCommand = NOTIFY_COMMAND.eNC_SLOW_MOVE;
                DefenderMoveStart();
                break;
            case TBA_STATUS.eTBA_CAT_STAND:
                GoToPost();
                break;
            // This comes due once he is up: after the stand-up clip at its adjusted rate, or after
            // 0.01 s if he was up already.
            case TBA_STATUS.eTBA_CAT_STEALBASE_THROW_READY:
                m_tPlayer.CalcThrow();
                break;
            case TBA_STATUS.eTBA_CATCHER_THROW_END:
                CatcherThrowBall(m_PlayerTeam.CURR_PRACTICE_PITCHER ?? m_PlayerTeam.CURR_PITCHER);
                m_tPlayer.PlayAnimation(PLAYER_MOTION_TYPE.ePMT_C_THROW_RETURN);
                break;
            case TBA_STATUS.eTBA_CATCHER_KKK_START:
                // The number was stored from the receiver's PLAYER_ROLE, so the cast works only
                // while both enums give the first and third basemen the same values.
                CatcherThrowBall(m_PlayerTeam.GetDefenceLineup((DEFENSE_ROLE)data.targetData.iTarget));
                m_tPlayer.PlayAnimation(PLAYER_MOTION_TYPE.ePMT_C_THROW_11_END);
                break;
        }
    }
}
