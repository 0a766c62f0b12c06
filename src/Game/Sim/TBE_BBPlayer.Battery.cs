/*
 * Plays the parts of pitcher, catcher and batter while a turn is computed. Each delivered message
 * makes the player act and usually schedules the next step, so a pitch runs as a chain from
 * wind-up to release and on to the catch or the contact with the bat. Whatever concerns the whole
 * match, such as a hit or the judging of a pitch, goes out through TellMatch. The steps share
 * KOV.TB_PARAM, which holds the release time and the flight time, so they depend on being
 * delivered in time order.
 */
using static Longball.Game.Players.PLAYER_MOTION_TYPE;
using static Longball.Game.Sim.TBE_MSG;

namespace Longball.Game.Sim;

// Handles the messages to the pitcher, the catcher and the batter, and those that make a player turn.
public sealed partial class TBE_BBPlayer
{
    /// <summary>How long before the release the batter gets ready, in seconds.</summary>
    private const float BatterReady = 0.2f;

    /// <summary>
    /// The meaning of iTarget depends on the message: a PLAYER_STATUS for a pick-off, an SI_RESULT
    /// for a bunt hit, and the release time in milliseconds for a change of stance.
    /// </summary>
    private void OnEnterBattery(TBEMessage tMsg)
    {
        switch (tMsg.eTMsg)
        {
            case eTMSG_PIT_TBPARAM:
                KOV.TB_PARAM.CalcThrowFromMsg(m_tPlayer, tMsg.D.tbParam);
                break;
            case eTMSG_PIT_THROW_START:
                WindUp(tMsg);
                break;
            case eTMSG_PIT_THROW:
                ReleasePitch(tMsg);
                break;
            case eTMSG_PIT_THROW_END:
                TakePitch(tMsg);
                break;
            case >= eTMSG_PIT_PICKOFF_1B_START and <= eTMSG_PIT_PICKOFF_3B_START:
                // The fielders take up their formation and get their messages before the pitcher
                // throws to one of them.
                DefenseTeam.PickOffFormation_New();
                DefenseTeam.BuildMessage(tMsg.tLine);
                PitcherPickOff((PLAYER_STATUS)tMsg.D.targetData.iTarget);
                break;
            case eTMSG_CAT_ITN_4BALL_STAND or eTMSG_PIT_DODGE_FIN:
                m_tPlayer.PlayAnimationAI(tMsg.D.targetData.ePMotion);
                break;
            case eTMSG_CAT_ITN_4BALL_STAND_END:
                // Follows the order in which the engine starts a turn: defenders and runners are
                // set to wait first, and BuildMessage comes last, so that its messages rest on the
                // new states.
                TellMatch(PLAY_EVENT.ePE_TBE_DEFENDER_DEFAULT_WAIT);
                TellMatch(PLAY_EVENT.ePE_TBE_RUNNRT_DEFAULT_WAIT);
                TellMatch(PLAY_EVENT.ePE_TBE_ACTIVE_STEALBASE);
                TellMatch(PLAY_EVENT.ePE_TBE_BUILD_ATTACKPLAYER_STATUS);
                PlayInfo.BuildMessage(tMsg.tLine);
                break;
            case eTMSG_CAT_STEALBASE_THROW_READY:
                Log.Warning($"eTMSG_CAT_STEALBASE_THROW_READY 공던질계산을 시작합니다. tMsg.TLINE = {tMsg.tLine}");
                m_tPlayer.CalcThrow();
                break;

            // The swing itself takes no time: bat and ball meet as it begins.
            case eTMSG_BAT_HIT_START:
                Send(eTMSG_BAT_HIT, tMsg.tLine);
                break;
            case eTMSG_BAT_HIT:
                TellMatch(PLAY_EVENT.ePE_TBE_HIT, tMsg);
                break;
            case eTMSG_BAT_BUNT_HIT_START:
                // A new message has no payload, so the bunt's result has to be handed on
                // explicitly.
                Send(eTMSG_BAT_BUNT_HIT, tMsg.tLine).Carry(new TBE_TARGET { iTarget = tMsg.D.targetData.iTarget });
                break;
            case eTMSG_BAT_BUNT_HIT:
                TellMatch(PLAY_EVENT.ePE_TBE_BUNT_HIT, tMsg);
                break;
            case eTMSG_BUNT_CANCEL_START:
                ChangeStance(tMsg, eTMSG_BUNT_CANCEL, ePMT_B_BUNT_CANCEL);
                break;
            case eTMSG_BUNT_CANCEL:
                // A release at 1200 ms and a ZTIME of 0.5 s put the swing at 1700 ms. If the
                // change of stance ends later than that, the recorder delivers the swing at once.
                Send(eTMSG_BAT_HIT_START, AtThePlate(tMsg));
                break;
            case eTMSG_SUDDEN_BUNT_START:
                ChangeStance(tMsg, eTMSG_SUDDEN_BUNT, ePMT_B_BUNT_START);
                break;
            case eTMSG_SUDDEN_BUNT:
                // Skips eTMSG_BAT_BUNT_HIT_START, which would otherwise pass on the result, and so
                // names the result itself.
                Send(eTMSG_BAT_BUNT_HIT, AtThePlate(tMsg)).Carry(new TBE_TARGET { iTarget = (int)SI_RESULT.eSI_SUDDEN_BUNT_HIT });
                break;

            case eTMSG_PIT_DODGE_WAIT_END:
                PLAYER_MOTION_TYPE dodge = tMsg.D.targetData.ePMotion;
                Perform(eTMSG_PIT_DODGE, tMsg.tLine, dodge).Carry(new TBE_TARGET { ePMotion = dodge });
                break;
            case eTMSG_PIT_DODGE_END:
                PLAYER_MOTION_TYPE next = m_tPlayer.CalcNextMotion();
                // Due in the same millisecond, so it comes straight back to the
                // eTMSG_PIT_DODGE_FIN case, which plays the motion.
                Send(eTMSG_PIT_DODGE_FIN, tMsg.tLine, TimeOf(next)).Carry(new TBE_TARGET { ePMotion = next });
                break;

            case eTMSG_LOOK_AT:
                m_tPlayer.LookAt(tMsg.D.moveData.v3End);
                break;
            case eTMSG_BACKBASE_TURN_START:
                TurnBack(tMsg);
                break;
            case eTMSG_BACKBASE_TURN_END:
                // The goal is read when the turn is over, not taken from the message, so the run
                // heads for the base that is the goal by then.
                BaseRun(PlayRules.Of(m_tPlayer.RUN_STATE.Goal()));
                break;
        }
    }

    /// <summary>
    /// The length of the motion sets all three times. For a wind-up at 200 ms that lasts 1 s, the
    /// throw is due at 1200 and the batter gets ready at 1000; StealStart is a fraction of the
    /// motion. Setting RoleIndex after Send redirects a message without harm to its place, since
    /// the time line sorts by time only.
    /// </summary>
    private void WindUp(TBEMessage tMsg)
    {
        PLAYER_MOTION_TYPE motion = tMsg.D.targetData.ePMotion;
        float release = TimeOf(motion);
        Send(eTMSG_PIT_THROW, tMsg.After(release))
            .Carry(new TBE_THROW(ROLE_INDEX, motion, THROW_TYPE.eTT_NONE, 0, THROW_BALL_SPEED_TYPE.eTBS_NORMAL));
        Send(eTMSG_NOTIFY_BATTER_READY, tMsg.After(release - BatterReady)).RoleIndex = (int)SIPLAYER_ROLE.eSR_BATTER;
        Send(eTMSG_NOTIFY_STEALBASE_START, tMsg.After(release * StealStart));
    }

    /// <summary>
    /// Makes the catcher the receiver of the pitch and the man at home base. THROW_TIME is kept in
    /// milliseconds, because PlayerHit later works out from it how much of the follow-through is
    /// left.
    /// </summary>
    private void ReleasePitch(TBEMessage tMsg)
    {
        TBAETeam side = DefenseTeam;
        side.SetCatchPlayer(side.CURR_CATHER);
        side.BASE_MANAGER.RegistBasePlayer(BASE_ROLE.eBR_HOME_BASE, side.CURR_CATHER);
        m_tPlayer.IsBallAttached = false;
        KOV.TB_PARAM.THROW_TIME = tMsg.tLine;
        Send(eTMSG_NOTIFY_PITCHER_THROW_END, tMsg.After(TimeOf(ePMT_P_THROW_END1)));
        Send(eTMSG_NOTIFY_PITCHER_THROW, tMsg.tLine).RoleIndex = (int)SIPLAYER_ROLE.eSR_BATTER;
    }

    /// <summary>Has the pitch judged once the catcher has it. The turn goes on only if a runner steals.</summary>
    private void TakePitch(TBEMessage tMsg)
    {
        // Judging comes first, since both the check for a change of innings and the result read
        // further down depend on it.
        TellMatch(PLAY_EVENT.ePE_TBE_JUDGE_THROWBALL, m_tPlayer);
        if (Runners.IS_ACTIVE_STEALBASE && !PLAYER_AI.CheckChangeInning(PlayInfo))
        {
            m_tPlayer.IsBallAttached = true;
            PlayInfo.UpdateAllPositions(tMsg.tLine);
            m_tPlayer.LOCKSTATE = LOCK_SATTE.eLS_NONE;
            DefenseTeam.DR_RESULT = DTEAM_RESULT.eDR_STEAL_BASE;
            Send(eTMSG_NOTIFY_ACTIVE_STEALBASE, tMsg.tLine);
            // The catcher throws to a base only if there is no tag to make at home.
            if (!m_tPlayer.CalcCatcherHomeTag())
            {
                CatcherStealbaseThrow();
            }

            // No end of turn is requested on this path. If nothing else schedules one, BuildResult
            // does so when the time line is empty.
            return;
        }

        var result = (SI_RESULT)Match.CURR_MATCH!.RetriveParameter(IPARAM_TYPE.eIPT_SIRESULT);
        Send(eTMSG_NOTIFY_THROW_FIN, tMsg.tLine).Carry(new TBE_TARGET { iTarget = (int)result });
        if (result == SI_RESULT.eSI_BASE_ON_BALLS)
        {
            KOV.TPLAY_MANAGER?.OnPlayEvent(PLAY_EVENT.ePE_TBE_BASE_ON_BALLS, m_tPlayer);
        }

        TellMatch(PLAY_EVENT.ePE_TBE_CALC_TURNEND, m_tPlayer);
    }

    /// <summary>
    /// Hands iTarget on unchanged, because AtThePlate needs the release time once the motion has
    /// ended.
    /// </summary>
    private void ChangeStance(TBEMessage tMsg, TBE_MSG end, PLAYER_MOTION_TYPE motion) =>
        Send(end, tMsg.After(TimeOf(motion))).Carry(new TBE_TARGET(tMsg.D.targetData.iTarget, motion, false, Vector3.Zero));

    /// <summary>The time at which the pitch crosses the plate, in milliseconds: its release time plus its flight time.</summary>
    private static int AtThePlate(TBEMessage tMsg) => tMsg.D.targetData.iTarget + (int)(KOV.TB_PARAM.ZTIME * 1000);
}
