using static Longball.Game.Sim.TBE_MSG;

namespace Longball.Game.Sim;

// The umpire's calls on a player. A ball or strike is shown half a second late, unless it ends the turn at bat.
public sealed partial class TBE_BBPlayer
{
    private const int UmpireDelay = 500;

    public void CallStrike() => Call(eTMSG_NOTIFY_CALL_STRIKE, PLAY_EVENT.ePE_TBE_STRIKE, UmpireDelay);

    public void CallBall() => Call(eTMSG_NOTIFY_CALL_BALL, PLAY_EVENT.ePE_TBE_BALL, UmpireDelay);

    public void CallHitByPitch() => Call(eTMSG_NOTIFY_CALL_HIT_BY_PITCH, PLAY_EVENT.ePE_TBE_HIT_BY_PITCH, UmpireDelay);

    public void ProcessSafe() => Call(eTMSG_NOTIFY_RUNNER_SAFE, PLAY_EVENT.ePE_TBE_BASE_SAFE);

    /// <summary>Announces that the player is out. His state has changed already.</summary>
    /// <param name="ePOutType">The kind of out.</param>
    /// <param name="eCatcherRole">The fielder who put him out; the catcher if nobody was named.</param>
    public void ProcessOut(PLAYER_OUT_TYPE ePOutType, SIPLAYER_ROLE eCatcherRole)
    {
        bool fly = ePOutType == PLAYER_OUT_TYPE.ePOT_FLY_BALL;
        if (!fly && m_tPlayer.RUN_STATE == RUNNER_STATE.eRRE_OUT_BATTER)
        {
            Call(eTMSG_NOTIFY_BATTER_OUT, PLAY_EVENT.ePE_TBE_STRIKE_OUT);
            return;
        }

        if (fly && m_tPlayer.RUN_STATE == RUNNER_STATE.eRRE_OUT_T_1B)
        {
            LeaveTheField();
        }

        Call(eTMSG_NOTIFY_RUNNER_OUT, fly ? PLAY_EVENT.ePE_TBE_FLYBALL_CATCH_OUT : PLAY_EVENT.ePE_TBE_BASE_OUT)
            .Carry(new TBE_TARGET { iTarget = (int)eCatcherRole, v3Target = new((float)ePOutType, 0, 0) });
    }

    /// <summary>Awards the player a base, as after a walk.</summary>
    public void ProcessAdvance(TBE_MSG eMsg, RUNNER_STATE rState)
    {
        Send(eMsg, Now).Carry(new TBE_TARGET { iTarget = (int)rState });
        m_tPlayer.RUN_STATE = rState;
    }

    private TBEMessage Call(TBE_MSG kind, PLAY_EVENT playEvent, int delay = 0)
    {
        KOV.TPLAY_MANAGER?.OnPlayEvent(playEvent, m_tPlayer);
        return Send(kind, Now + delay);
    }

    private void LeaveTheField()
    {
        const int pause = 1000;
        const PLAYER_MOTION_TYPE motion = PLAYER_MOTION_TYPE.ePMT_R_FINISH_OUT;
        Recorder.RemoveAllMessage(ROLE_INDEX);
        TBEMessage shown = Send(eTMSG_RUNNER_OUT_MOTION_PLAY, Now + pause, TimeOf(motion));
        shown.Carry(new TBE_TARGET { ePMotion = motion });
        Send(eTMSG_RUNNER_OUT_MOTION_PLAY_END, shown.End).Carry(new TBE_MOVE());
    }
}
