using static Longball.Game.Players.NOTIFY_COMMAND;
using static Longball.Game.Players.PLAYER_MOTION_TYPE;
using static Longball.Game.Sim.TBE_MSG;

namespace Longball.Game.Sim;

/// <summary>
/// Shows a computed turn of the match on one figure: messages start motions, place or rotate the figure, or move a ball. Until
/// the next message, the figure continues its current action. The playback takes these objects from a pool and returns them.
/// </summary>
public sealed partial class TBE_BOPlayer : ShownPlayer
{
    private const float SlideLength = 6.2f;

    private readonly TBEMessage m_NowMessage = new();

    private TBEPlayer m_Group = null!;
    private TBAEPlayInfo m_PlayInfo = null!;

    // For a runner, how he reaches his base. For a fielder, whether he is ready for a force play.
    private NOTIFY_COMMAND m_eNCommand;

    public bool IsFielder => PLAYER.PLAYER_TEAM.IS_DEFENSE_TEAM;

    private TBE_DATA Data => m_NowMessage.D;

    private TBAETeam Fielding => m_PlayInfo.DEFENSE_TEAM;

    public override void Initialize(TBAEPlayer tPlayer)
    {
        base.Initialize(tPlayer);
        m_eNCommand = eNC_NONE;
        m_eReach = ePMT_NONE;
        m_NowMessage.eTMsg = eTMSG_NONE;
        m_Jogs.Clear();
    }

    /// <summary>Sets the other figures, and the match in which they play.</summary>
    public void Join(TBEPlayer group, TBAEPlayInfo playInfo) => (m_Group, m_PlayInfo) = (group, playInfo);

    public override void Destroy()
    {
        base.Destroy();
        m_Group = null!;
        m_PlayInfo = null!;
    }

    /// <summary>Handles a message to this figure. Most notices do not interrupt the current action.</summary>
    public void ShowMessage(TBEMessage tMsg)
    {
        if (tMsg.IsNotice)
        {
            OnNotifyMessage(tMsg);
            return;
        }

        if (tMsg.eTMsg == eTMSG_TURN_END)
        {
            // This message is addressed to a fielder, but must not interrupt his run.
            return;
        }

        if (tMsg.eTMsg == eTMSG_DEF_RECV_START && IsRunning)
        {
            // The fielder reaches for the throw once he has arrived.
            m_eReach = tMsg.MOTION;
            return;
        }

        OnLeaveShowMessage();
        LeaveDelivery(tMsg.eTMsg);
        m_NowMessage.Copy(tMsg);
        switch (tMsg.eTMsg)
        {
            case eTMSG_SETUP:
                PLAYER.SetPosition(Data.tbSetInfo.v3Pos);
                PLAYER.LookAt(Data.tbSetInfo.v3Pos + Data.tbSetInfo.v3Forward);
                PLAYER.LastSampleAnimation(tMsg.MOTION);
                break;
            case eTMSG_BUILD_MOVE_SPLINE:
                BuildCurve(Data.roundMove);
                break;
            case var _ when IsFielder:
                ShowFielding(tMsg);
                break;
            default:
                ShowRunning(tMsg);
                break;
        }
    }

    /// <summary>Ends the current action.</summary>
    public void ClearMsg()
    {
        OnLeaveShowMessage();
        m_NowMessage.eTMsg = eTMSG_NONE;
        m_Jogs.Clear();
    }

    public override void Update(float fActionTime)
    {
        float share = ShareAt(fActionTime);
        switch (m_NowMessage.eTMsg)
        {
            case eTMSG_DEF_MOVE or eTMSG_DEF_MOVE_AF or eTMSG_DEF_MOTION_MOVE or eTMSG_DEF_CATCH_MOTION_MOVE
                or eTMSG_DEF_CATCHTRY_MOVE or eTMSG_DEF_CATCHTRY_GROUND_MOVE or eTMSG_DEF_SLOW_MOVE or eTMSG_DEF_SLOW_TARGET_MOVE
                or eTMSG_DEF_FBMAN_POSITION or eTMSG_RUNNER_SLOW_RUN or eTMSG_LEAD_BACK:
                PLAYER.MoveStraight(Data, share);
                break;
            case eTMSG_DEF_BLEND_MOVE:
                PLAYER.MoveStraight(Data, share);
                PLAYER.SlowDown(Data, share);
                break;
            case eTMSG_DEF_OTF_CATCH_MOTION_MOVE:
                PLAYER.ApplyBezierPos(share);
                break;
            case eTMSG_DEF_BLEND_SPLINE_MOVE:
                PLAYER.ApplyBezierPos(share);
                PLAYER.SlowDown(Data, share);
                break;
            case eTMSG_BASE_RUN or eTMSG_BASE_SLOW_RUN or eTMSG_FLYLEAD_RUN when m_eNCommand != eNC_MOTION_OVERRUN_COMPLETE:
                PLAYER.MoveStraight(Data, share);
                CalcRunnerSliding();
                break;
            case eTMSG_BATTER_ROUND_RUN or eTMSG_BASE_ROUND_RUN when m_eNCommand != eNC_MOTION_OVERRUN_COMPLETE:
                PLAYER.ApplyBezierPos(share);
                CalcRunnerSliding();
                break;
        }

        if (!IsFielder && PLAYER.RUN_STATE.IsRunning())
        {
            Raise(PLAY_EVENT.ePE_TBO_RUNNER_UPDATE, PLAYER);
        }

        PlayerSceneUpdate(fActionTime);
    }

    private bool IsRunning => m_NowMessage.eTMsg is eTMSG_DEF_MOVE or eTMSG_DEF_MOTION_MOVE or eTMSG_DEF_BLEND_MOVE
        or eTMSG_DEF_BLEND_SPLINE_MOVE or eTMSG_DEF_SLOW_MOVE;

    private static void Raise(PLAY_EVENT playEvent, object? subject = null) => KOV.TPLAY_MANAGER?.OnPlayEvent(playEvent, subject);

    private float ShareAt(float fActionTime)
    {
        float passed = fActionTime - m_NowMessage.tLine * 0.001f;
        return m_NowMessage.fDur > 0 ? Maths.Clamp01(passed / m_NowMessage.fDur) : 1;
    }

    private void OnLeaveShowMessage()
    {
        if (m_NowMessage.eTMsg == eTMSG_DEF_CATCHTRY_MOTION_MOVE_END)
        {
            PLAYER.SetPosition(Data.motionMoveSimData.v3Target);
        }
    }

    private void Run(PLAYER_MOTION_TYPE motion)
    {
        PLAYER.SetPosition(Data.moveData.v3Start);
        PLAYER.LookAt(Data.moveData.v3End);
        Play(motion);
    }

    /// <summary>Runs as <see cref="Run"/> does, but from the player's current position.</summary>
    private void RunFromHere(PLAYER_MOTION_TYPE motion)
    {
        m_NowMessage.D.moveData.v3Start = PLAYER.GetPosition();
        Run(motion);
    }
}
