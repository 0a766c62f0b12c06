/*
 * Shows the pitcher's and catcher's part of a computed turn. ShowFielding hands ShowPitch the
 * messages that it does not handle itself, and a kind without a case here changes nothing. A pitch
 * goes from its ball parameters through StartPitch and the release to the catch, which is shown on
 * the catcher. LeaveDelivery settles the pitcher's position before his next action.
 */
using static Longball.Game.Players.PLAYER_MOTION_TYPE;
using static Longball.Game.Sim.TBE_MSG;

namespace Longball.Game.Sim;

// Pitcher and catcher in the playback of a computed turn.
public sealed partial class TBE_BOPlayer
{
    private void ShowPitch(TBEMessage tMsg)
    {
        TBAERunnerManager batters = m_PlayInfo.ATTACK_TEAM.ATTACK_RUNNER;
        switch (tMsg.eTMsg)
        {
            case eTMSG_PIT_TBPARAM:
                // Has to come before eTMSG_PIT_THROW, because the ball created there is
                // initialized from the shared TB_PARAM.
                KOV.TB_PARAM.CalcThrowFromMsg(PLAYER, Data.tbParam);
                break;
            case eTMSG_PIT_THROW_START:
                StartPitch(tMsg.MOTION);
                break;
            case eTMSG_PIT_THROW:
                Play(ePMT_P_THROW_END1);
                KOV.BALL_MANAGER.DestroyAllBall();
                KOV.BALL_MANAGER.CreatePitcherThrowBall().Initialize(KOV.TB_PARAM, BALL_UPDATE_TYPE.e_BUT_TBEPLAYER);
                batters.AllATKPlayerPThrowballIK();
                break;
            // Tested before the plain case below, so that after a dead ball the catcher just
            // stands and no ball is attached to him.
            case eTMSG_PIT_THROW_END when (SI_RESULT)Data.targetData.iTarget == SI_RESULT.eSI_DEAD_BALL:
                batters.AllATKPlayerStopIK();
                KOV.BALL_MANAGER.DestroyAllBall();
                Play(ePMT_C_STAND);
                break;
            case eTMSG_PIT_THROW_END:
                batters.AllATKPlayerStopIK();
                PLAYER.CatcherCatchMotion();
                KOV.BALL_MANAGER.DestroyAndAttachBall(PLAYER, E_ATTACH_TYPE.eAT_PTHROW_CATCHER_CATCH);
                break;
        }
    }

    /// <summary>Before his next action, moves a pitcher to where his delivery has taken him.</summary>
    private void LeaveDelivery(TBE_MSG next)
    {
        // These waiting messages let the delivery motion go on, so the position must not be
        // changed yet.
        bool goesOn = next is eTMSG_DEF_MOVE_WAIT or eTMSG_DEF_MOVE_WAIT_END or eTMSG_PIT_DODGE_WAIT or eTMSG_PIT_DODGE_WAIT_END;
        if (PLAYER.LAST_MOTION == ePMT_P_THROW_END1 && !goesOn)
        {
            PLAYER.ApplyAnimationReposition(ePMT_P_THROW_END1);
        }
    }

    private void StartPitch(PLAYER_MOTION_TYPE motion)
    {
        PLAYER.CalcPitcherThrowPos(motion);
        PLAYER.SetPosition(BBMath.Mound);
        PLAYER.LookAt(Vector3.Zero);
        Play(motion, force: true);
        if (m_Group.GetPlayer(SIPLAYER_ROLE.eSR_CATCHER) is { } catcher)
        {
            // The catcher gets ready here without a message of his own. An intentional-looking
            // stance keeps its side: L_STAND becomes L_READY, R_STAND becomes R_READY.
            catcher.Play(
                catcher.PLAYER.LAST_MOTION switch
                {
                    ePMT_C_BASEONBALL_L_STAND => ePMT_C_BASEONBALL_L_READY,
                    ePMT_C_BASEONBALL_R_STAND => ePMT_C_BASEONBALL_R_READY,
                    _ => ePMT_C_CATCH_READY_5,
                },
                force: true);
        }

        m_Group.DefenseStart();
        Raise(PLAY_EVENT.ePE_TBO_PITCHER_THROW_START, PLAYER);
    }
}
