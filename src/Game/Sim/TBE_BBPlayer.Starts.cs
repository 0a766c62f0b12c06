/*
 * Turns the status a player has been given into his first messages; later steps follow from the
 * handlers of those messages. BuildMessage keeps one rule: a case that ends in break has used up
 * its status, which is then cleared, while a case that returns leaves the status in place for
 * other code to read. A status set inside a case that breaks is therefore lost.
 */
using static Longball.Game.Players.PLAYER_MOTION_TYPE;
using static Longball.Game.Players.PLAYER_STATUS;
using static Longball.Game.Sim.TBE_MSG;

namespace Longball.Game.Sim;

// The first actions of a player, when a pitch or a play begins.
public sealed partial class TBE_BBPlayer
{
    /// <summary>Runners who steal begin to watch the pitcher after this share of his wind-up or pick-off move.</summary>
    private const float StealStart = 0.1666f;

    /// <summary>Sends the first messages for the player's current status.</summary>
    public void BuildMessage(int tLine)
    {
        PLAYER_STATUS status = m_tPlayer.PSTATUS;
        switch (status)
        {
            case ePS_CATCHER_ITN_4BALL:
                // With no current batter the pattern fails, and the catcher uses the motion for a
                // right-handed one.
                bool left = PlayInfo.ATTACK_TEAM.CURR_BATTER is { PLAYER_CARD.IS_LEFTHITTER: true };
                StandAside(tLine, left ? ePMT_C_BASEONBALL_L_STAND : ePMT_C_BASEONBALL_R_STAND);
                break;
            case >= ePS_PITCHER_PICK_OFF_1B and <= ePS_PITCHER_PICK_OFF_3B:
                StartPickOff(tLine, status);
                break;
            case ePS_PITCHER_DODGE_CALC:
                DEFPithcerDodgeCalc(tLine);
                break;
            case ePS_BATTER_WAIT:
                m_tPlayer.RUN_STATE = RUNNER_STATE.eRRE_BATTER;
                return;
            case ePS_RUNNER_BASE_WAIT:
                SetRunnerPosition();
                return;
            case ePS_BUNT_START:
                Send(eTMSG_BAT_BUNT_START, tLine);
                break;
            case ePS_HIT_WAIT:
                FollowThrough(eTMSG_HIT_SWING, tLine, ePMT_B_SWING);
                break;
            case ePS_BUNT_WAIT:
                FollowThrough(eTMSG_BUNT_SWING, tLine, ePMT_B_BUNT_SWING);
                break;
            // Starts at Now and not at tLine, and drops the runner's pending messages first.
            case ePS_RUNNER_BASE_RUN_START:
                BaseRunStart();
                break;
            case ePS_RUNNER_BACK_BASE_RUN_START:
                BackBaseTurn();
                return;
            case ePS_RUNNER_BASE_STAY or ePS_RUNNER_LEAD_RETURN or ePS_RUNNER_LEAD_RETURN_FLYBALL_BOUND:
                LeadBackBaseStart();
                return;
            case ePS_RUNNER_FLYBALL_LEAD:
                FlyBallLeadStart();
                return;
            case ePS_RUNNER_LEAD_SURFFLE:
                RunnerLeadShuffle();
                return;
            case ePS_RUNNER_LEAD_RETURN_PICKOFF:
                PickOff_LeadBackWait();
                return;
            case ePS_CALC_DEF_MOVE_WAIT:
                DEFWaitForReaction(tLine);
                break;
            // Places the runner and reserves the steal. The run itself waits for ActiveStealBase,
            // which needs the command eNC_ACTIVE_STEALBASE.
            case ePS_RUNNER_STEAL_BASE:
                SetRunnerPosition();
                Send(eTMSG_RUN_STEALBASE_RESERVE, tLine);
                break;
            case ePS_DEF_STEALBASE_COVER:
                Recorder.RemoveAllMessage(ROLE_INDEX);
                DefenderMoveStart(tLine);
                break;
            case ePS_DEF_PICKOFF_SETBASE:
                Recorder.RemoveAllMessage(ROLE_INDEX);
                DefenderPickOffSetPosition(tLine);
                break;
            // Other statuses are kept. ePS_PITCHER_THOW_START matches no case, so it sends nothing
            // here and is cleared below.
            case not ePS_PITCHER_THOW_START:
                return;
        }

        ClearPlayerStatus();
    }

    public void ClearPlayerStatus() => m_tPlayer.PSTATUS = ePS_NONE;

    private void StandAside(int tLine, PLAYER_MOTION_TYPE motion) =>
        Send(eTMSG_CAT_ITN_4BALL_STAND, tLine, TimeOf(motion)).Carry(new TBE_TARGET { ePMotion = motion });

    private void StartPickOff(int tLine, PLAYER_STATUS status)
    {
        // Offset from first base, used for three enums that must keep the same order of bases. The
        // motions lie two apart: an offset of 2 gives the third start message but the motion at +
        // 4.
        int place = status - ePS_PITCHER_PICK_OFF_1B;
        DefenseTeam.PICKOFF_TYPE = E_PICK_OFF_TYPE.ePOT_PICKOFF_1B + place;
        TBEMessage start = Perform(eTMSG_PIT_PICKOFF_1B_START + place, tLine, ePMT_P_PICKOFF1B + 2 * place);
        // The status travels in the message because BuildMessage clears PSTATUS as soon as this
        // method returns.
        start.Carry(new TBE_TARGET((int)status, ePMT_NONE, false, Vector3.Zero));
        // Tells the match that the steal may start: in a move of 1.2 seconds, about 0.2 seconds
        // after it begins.
        Send(eTMSG_NOTIFY_STEALBASE_START, start.After(start.fDur * StealStart));
    }

    /// <summary>Sends the message for the swing or bunt that has hit the ball. The batter runs when the motion ends.</summary>
    private void FollowThrough(TBE_MSG kind, int tLine, PLAYER_MOTION_TYPE motion)
    {
        // A bunt, or a swing for which no hit ball is found, starts from where the batter stands.
        Vector3 start = Place;
        if (kind == eTMSG_HIT_SWING && Match.CURR_MATCH?.RetriveParameterObject(IPARAM_TYPE.eIPT_TBE_HITBALL) is BBHitBall ball)
        {
            start = new(BBMath.CalcSZoneRate(ball.BHitPos.AsVector2()), 0);
        }

        // The end point is where the motion leaves the batter; OnEnterRunner puts him there before
        // he runs.
        Send(kind, tLine, TimeOf(motion))
            .Carry(new TBE_MOVE(start, m_tPlayer.GetAnimationReposition(motion), m_tPlayer.PR_ROLE));
        // Set while he still swings, though he runs only at the end message. EndOrGoOn needs this
        // state to let him run through first base instead of sliding.
        m_tPlayer.RUN_STATE = RUNNER_STATE.eRRE_TO_1B;
    }
}
