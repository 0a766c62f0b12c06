using static Longball.Game.Players.PLAYER_MOTION_TYPE;
using static Longball.Game.Sim.TBE_MSG;

namespace Longball.Game.Sim;

// The notices that change what a player does. All others only tell the playback what to show.
public sealed partial class TBE_BBPlayer
{
    private void OnNotifyMessage(TBEMessage tMsg)
    {
        switch (tMsg.eTMsg)
        {
            case eTMSG_NOTIFY_BRUN_CALC:
                EndOrGoOn(tMsg);
                break;
            case eTMSG_NOTIFY_BRUN_MOTIOMN_END:
                EndRun(tMsg, tMsg.D.targetData.ePMotion);
                break;
            case eTMSG_NOTIFY_BRUN_MOTIOMN_ADVANCE:
                Send(eTMSG_BASE_RUN_END, m_NowMessage.End).Carry(m_NowMessage.eDType, m_NowMessage.D);
                break;
            case eTMSG_NOTIFY_DEF_RECV:
                AwaitThrow(tMsg);
                break;
            case eTMSG_NOTIFY_STEALBASE_START:
                TellMatch(PLAY_EVENT.ePE_TBE_STEALBASE_START, tMsg);
                break;
        }
    }

    /// <summary>Schedules the end of a run: at the planned time or, if the runner slides, when he reaches the base.</summary>
    private void EndRun(TBEMessage tMsg, PLAYER_MOTION_TYPE motion)
    {
        float share = motion == ePMT_R_SLIDING_1 ? 0.64f : 1;
        int end = motion == ePMT_R_FINISH ? m_NowMessage.End : tMsg.After(share * TimeOf(motion));
        Send(eTMSG_BASE_RUN_END, end).Carry(m_NowMessage.eDType, m_NowMessage.D);
    }

    /// <summary>Decides near a base whether the runner stops there. If so, he slides, except the batter at first base.</summary>
    private void EndOrGoOn(TBEMessage tMsg)
    {
        RUNNER_STATE way = m_tPlayer.RUN_STATE;
        Advance = false;
        if (way is RUNNER_STATE.eRRE_TO_1B or RUNNER_STATE.eRRE_1B or RUNNER_STATE.eRRE_TO_2B or RUNNER_STATE.eRRE_2B
            or RUNNER_STATE.eRRE_TO_3B or RUNNER_STATE.eRRE_3B)
        {
            Advance = CalcRunnerAdvance2(tMsg.tLine);
        }

        if (Advance)
        {
            Send(eTMSG_NOTIFY_BRUN_MOTIOMN_ADVANCE, tMsg.tLine).Carry(m_NowMessage.eDType, m_NowMessage.D);
            return;
        }

        PLAYER_MOTION_TYPE motion = way == RUNNER_STATE.eRRE_TO_1B ? ePMT_R_FINISH
            : way == RUNNER_STATE.eRRE_TO_HOME || BBMath.CalcRandomPer100(50) ? ePMT_R_SLIDING_1
            : ePMT_R_SLIDING_2;
        Send(eTMSG_NOTIFY_BRUN_MOTIOMN_END, tMsg.tLine).Carry(new TBE_TARGET { ePMotion = motion });
    }

    /// <summary>
    /// Has the fielder await a throw. He stops for it, unless he runs to his base, and reaches for it as it comes.
    /// </summary>
    private void AwaitThrow(TBEMessage tMsg)
    {
        TBE_RECV toss = tMsg.D.recvData;
        if (Match.CURR_MATCH?.RetriveParameterObject(IPARAM_TYPE.eIPT_TBE_THROWBALL) is not BBThrowBall ball)
        {
            return;
        }

        m_tPlayer.LookAt(ball.BHitPos);
        float flight = ball.GetReachTime(toss.fDistance);
        PLAYER_MOTION_TYPE reach = m_tPlayer.CalcRecvMotion(ball.GetPositionFromDistance(toss.fDistance).Y);
        float wait = MathF.Max(flight - TimeOf(reach), 0);
        int caught = tMsg.After(flight);
        if (IsMove(m_NowMessage.eTMsg) && m_tPlayer.IsBasePlayer)
        {
            // Delays the catch until the fielder has reached the base.
            caught = Math.Max(caught, m_NowMessage.End);
        }
        else if (IsMove(m_NowMessage.eTMsg))
        {
            UpdatePosition(Now);
            Recorder.RemoveAllMessage(ROLE_INDEX);
            wait = 0;
        }

        m_tPlayer.PlayAnimationAI(reach);
        Send(eTMSG_DEF_RECV_START, tMsg.After(wait)).Carry(new TBE_RECV
        {
            RoleIndex = toss.RoleIndex,
            bBasePlayer = m_tPlayer.IsBasePlayer,
            ePMotion = reach,
        });
        Send(eTMSG_DEF_RECV, caught)
            .Carry(new TBE_RECV { bBasePlayer = m_tPlayer.IsBasePlayer, ePMotion = m_tPlayer.CalcNextMotion() });
    }
}
