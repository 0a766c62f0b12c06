using static Longball.Game.Players.NOTIFY_COMMAND;
using static Longball.Game.Players.PLAYER_MOTION_TYPE;
using static Longball.Game.Sim.TBE_MSG;

namespace Longball.Game.Sim;

/// <summary>
/// Acts out a computed turn on one figure: each message starts a motion, places or turns it, or moves a ball. Between two messages
/// the figure follows the way of the last one. Nothing is decided again. Pooled; the playback owns it.
/// </summary>
public sealed partial class TBE_BOPlayer : TBAECacheObject
{
    private const float Settling = 0.2f;
    private const float SlideLength = 6.2f;

    private readonly TBEMessage m_NowMessage = new();

    private TBEPlayer m_Group = null!;
    private TBAEPlayInfo m_PlayInfo = null!;

    // How a runner comes to his base: he runs through, stops or slides.
    private NOTIFY_COMMAND m_eNCommand;

    public TBAEPlayer PLAYER { get; private set; } = null!;

    public bool IsFielder => PLAYER.PLAYER_TEAM.IS_DEFENSE_TEAM;

    private TBE_DATA Data => m_NowMessage.D;

    public void Initialize(TBAEPlayer tPlayer, TBEPlayer group, TBAEPlayInfo playInfo)
    {
        PLAYER = tPlayer;
        m_Group = group;
        m_PlayInfo = playInfo;
        m_eNCommand = eNC_NONE;
        m_NowMessage.eTMsg = eTMSG_NONE;
    }

    public override void Destroy()
    {
        PLAYER = null!;
        m_Group = null!;
        m_PlayInfo = null!;
    }

    public override Vector3 GetPosition() => PLAYER.GetPosition();

    public override SceneObject? GetBaseObject() => PLAYER.GetBaseObject();

    /// <summary>A notice leaves alone what he is doing.</summary>
    public void ShowMessage(TBEMessage tMsg)
    {
        if (tMsg.IsNotice)
        {
            OnNotifyMessage(tMsg);
            return;
        }

        m_NowMessage.Copy(tMsg);
        if (IsFielder)
        {
            ShowFielding(tMsg);
        }
        else
        {
            ShowRunning(tMsg);
        }
    }

    /// <summary>Brings him to where he is after so many seconds of the turn.</summary>
    public void Update(float fActionTime)
    {
        float passed = fActionTime - m_NowMessage.tLine * 0.001f;
        float share = m_NowMessage.fDur > 0 ? Maths.Clamp01(passed / m_NowMessage.fDur) : 1;
        switch (m_NowMessage.eTMsg)
        {
            case eTMSG_DEF_MOVE or eTMSG_DEF_MOVE_AF or eTMSG_DEF_MOTION_MOVE or eTMSG_DEF_CATCH_MOTION_MOVE
                or eTMSG_DEF_CATCHTRY_MOVE or eTMSG_DEF_CATCHTRY_GROUND_MOVE or eTMSG_DEF_SLOW_MOVE or eTMSG_DEF_SLOW_TARGET_MOVE
                or eTMSG_DEF_FBMAN_POSITION or eTMSG_RUNNER_SLOW_RUN or eTMSG_RUNNER_OUT_MOTION_PLAY_END or eTMSG_LEAD_BACK
                or eTMSG_SLOW_RUN or eTMSG_WALK:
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

        PLAYER.UpdateLOD();
    }

    private static void Raise(PLAY_EVENT playEvent, object? subject = null) => KOV.TPLAY_MANAGER?.OnPlayEvent(playEvent, subject);

    private void Play(PLAYER_MOTION_TYPE motion, bool force = false)
    {
        if (motion == ePMT_NONE)
        {
            return;
        }

        if (force)
        {
            PLAYER.PlayAnimationForce(motion);
        }
        else
        {
            PLAYER.PlayAnimation(motion);
        }
    }

    private void Run(PLAYER_MOTION_TYPE motion)
    {
        PLAYER.SetPosition(Data.moveData.v3Start);
        PLAYER.LookAt(Data.moveData.v3End);
        Play(motion);
    }

    private void BuildCurve(TBE_ROUND_MOVE way) =>
        PLAYER.B4SPLINE = B4Spline.Bowed(way.v3Start, way.v3End, way.fDelta1, way.fDelta2, way.bLeft);

    /// <summary>Near the base the motion with which he arrives takes over. It puts him there.</summary>
    private void CalcRunnerSliding()
    {
        Vector3 end = Data.moveData.v3End;
        float left = Vector3.Distance(BBMath.Flat(PLAYER.GetPosition()), BBMath.Flat(end));
        var (motion, from) = (m_eNCommand, PLAYER.RUN_STATE) switch
        {
            (eNC_MOTION_OVERRUN_END, RUNNER_STATE.eRRE_TO_1B or RUNNER_STATE.eRRE_OUT_T_1B) => (ePMT_R_FINISH, 3),
            (eNC_MOTION_OVERRUN_END, RUNNER_STATE.eRRE_TO_HOME) =>
                (PLAYER.PLAYER_TEAM.IS_AWAY_TEAM ? ePMT_R_HOMEIN_3D : ePMT_R_HOMEIN_1D, 2.2f),
            (eNC_MOTION_OVERRUN_END, var state) =>
                (state == RUNNER_STATE.eRRE_BACK_TO_3B ? ePMT_R_BASE_STOP_L : ePMT_R_BASE_STOP_R, 1.7f),
            (eNC_MOTION_HSLIDING_END, _) => (ePMT_R_SLIDING_1, SlideLength),
            (eNC_MOTION_RSLIDING_END, _) => (ePMT_R_SLIDING_2, SlideLength),
            _ => (ePMT_NONE, 0),
        };
        if (left < from)
        {
            PLAYER.LookAt(end);
            PLAYER.SetPosition(end);
            Play(motion, force: true);
            m_eNCommand = eNC_MOTION_OVERRUN_COMPLETE;
        }
    }
}
