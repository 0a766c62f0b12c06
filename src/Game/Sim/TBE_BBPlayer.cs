namespace Longball.Game.Sim;

/// <summary>
/// Makes the decisions of one player in a computed turn: handles the messages to him, and sends new ones for his next action or
/// for other players. Moves him without a figure. Pooled; its player owns it.
/// </summary>
public sealed partial class TBE_BBPlayer : TBAECacheObject, IFieldActions
{
    private readonly TBEMessage m_NowMessage = new();

    private TBAEPlayer m_tPlayer = null!;

    /// <summary>The player's role when the turn began. Messages use it to identify him, even after he is out.</summary>
    public int ROLE_INDEX { get; private set; } = TBEMessage.Nobody;

    /// <summary>The player's current action.</summary>
    public TBEMessage TBEMSG => m_NowMessage;

    /// <summary>Whether the runner has decided to go on to the next base.</summary>
    public bool Advance
    {
        get => m_tPlayer.R_ADVANCE == RUNNER_ADVANCE_TYPE.eRAT_ADVANCE;
        set => m_tPlayer.R_ADVANCE = value ? RUNNER_ADVANCE_TYPE.eRAT_ADVANCE : RUNNER_ADVANCE_TYPE.eRAT_NONE;
    }

    private static TBE_Recorder Global => KOV.TBE_RECORDER;

    private static TBERecorder Recorder => Global.RECORDER;

    private static TMatchManager Match => KOV.TMATCH_MANAGER;

    private static TBAEPlayInfo PlayInfo => Match.GetCurrMatchPlayInfo()!;

    private static TBAETeam DefenseTeam => PlayInfo.DEFENSE_TEAM;

    private static TBAERunnerManager Runners => PlayInfo.ATTACK_TEAM.ATTACK_RUNNER;

    /// <summary>The millisecond that is being computed.</summary>
    private static int Now => Global.TIME_LINE;

    private Vector3 Place => GetPosition();

    public void Initialize(TBAEPlayer tPlayer)
    {
        m_tPlayer = tPlayer;
        UpdateRoleIndex();
    }

    public void UpdateRoleIndex() => ROLE_INDEX = (int)m_tPlayer.PLAYER_ROLE;

    public override Vector3 GetPosition() => m_tPlayer.GetPosition();

    public override void Destroy()
    {
        ClearPrevData();
        m_tPlayer = null!;
    }

    /// <summary>Clears the current action before each pitch.</summary>
    public void ClearPrevData()
    {
        m_NowMessage.eTMsg = TBE_MSG.eTMSG_CLEAR;
    }

    /// <summary>Handles a message for this player.</summary>
    public void ProcessMessage(TBEMessage tMsg)
    {
        if (tMsg.IsNotice)
        {
            OnNotifyMessage(tMsg);
            return;
        }

        UpdatePosition(tMsg.tLine);
        bool reachesOnTheRun = tMsg.eTMsg == TBE_MSG.eTMSG_DEF_RECV_START && IsMove(m_NowMessage.eTMsg);
        if (!reachesOnTheRun)
        {
            m_NowMessage.Copy(tMsg);
        }

        OnEnterMessage(tMsg);
    }

    /// <summary>Moves the player to where his run has taken him by this time.</summary>
    public void UpdatePosition(int timeLine)
    {
        if (!IsMove(m_NowMessage.eTMsg))
        {
            m_tPlayer.MoveRemain = 0;
            return;
        }

        float passed = (timeLine - m_NowMessage.tLine) * 0.001f;
        float share = m_NowMessage.fDur > 0 ? Maths.Clamp01(passed / m_NowMessage.fDur) : 1;
        var (start, end, _) = m_NowMessage.D.moveData;
        m_tPlayer.SetPosition(Vector3.Lerp(start, end, share));
        m_tPlayer.MoveRemain = m_NowMessage.fDur - passed;
    }

    private static bool IsMove(TBE_MSG kind) => kind is TBE_MSG.eTMSG_DEF_MOVE or TBE_MSG.eTMSG_DEF_MOVE_AF
        or TBE_MSG.eTMSG_DEF_MOTION_MOVE or TBE_MSG.eTMSG_DEF_CATCH_MOTION_MOVE or TBE_MSG.eTMSG_DEF_SLOW_MOVE
        or TBE_MSG.eTMSG_DEF_BLEND_MOVE or TBE_MSG.eTMSG_DEF_BLEND_SPLINE_MOVE or TBE_MSG.eTMSG_DEF_FBMAN_POSITION
        or TBE_MSG.eTMSG_DEF_OTF_CATCH_MOTION_MOVE or TBE_MSG.eTMSG_DEF_CATCHTRY_MOVE or TBE_MSG.eTMSG_DEF_CATCHTRY_GROUND_MOVE
        or TBE_MSG.eTMSG_DEF_SLOW_TARGET_MOVE
        or TBE_MSG.eTMSG_BASE_RUN or TBE_MSG.eTMSG_FLYLEAD_RUN or TBE_MSG.eTMSG_BASE_SLOW_RUN or TBE_MSG.eTMSG_LEAD_BACK
        or TBE_MSG.eTMSG_LEAD_SHUFFLE
        or TBE_MSG.eTMSG_BATTER_ROUND_RUN or TBE_MSG.eTMSG_BASE_ROUND_RUN;

    private static bool TellMatch(PLAY_EVENT playEvent, object? subject = null) => Match.OnPlayEvent(playEvent, subject);

    private float TimeOf(PLAYER_MOTION_TYPE motion) => MOTION_CONVERT.GetMotionTime(m_tPlayer, motion);

    /// <summary>
    /// Adds a message for this player to the time line. Callers may set another role index, and a payload with <c>Carry</c>.
    /// </summary>
    private TBEMessage Send(TBE_MSG kind, int time, float duration = 0)
    {
        TBEMessage message = Recorder.Send(kind, time, ROLE_INDEX, duration);
        message.eNotify = m_tPlayer.NCommand;
        return message;
    }

    /// <summary>Sends an action that lasts as long as a motion, and stores the motion as the player's last one.</summary>
    private TBEMessage Perform(TBE_MSG kind, int time, PLAYER_MOTION_TYPE motion)
    {
        m_tPlayer.PlayAnimationAI(motion);
        return Send(kind, time, TimeOf(motion));
    }
}
