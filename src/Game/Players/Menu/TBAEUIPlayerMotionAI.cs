namespace Longball.Game.Players;

/// <summary>A short show for a menu figure: two swings or a pitch, played once on the game clock.</summary>
public sealed class TBAEUIPlayerMotionAI(TBAEUIPlayer tPlayer)
{
    private const float OpeningWait = 1.5f;
    private const float ReturnTime = 0.35f;

    private readonly Queue<(Action Begin, float Seconds)> m_StatusList = [];
    private float? m_fTargetTime;

    public void ClearStatus()
    {
        m_StatusList.Clear();
        m_fTargetTime = null;
    }

    public void BatterMotionAI(byte formType)
    {
        ClearStatus();
        PlayerMotionStatus(PLAYER_MOTION_TYPE.ePMT_B_WAIT, OpeningWait);
        PlayerMotionStatus(PLAYER_MOTION_TYPE.ePMT_B_READY, formType switch { 0 => 0.6f, 1 => 0.733f, _ => 1 });
        PlayerMotionStatus(PLAYER_MOTION_TYPE.ePMT_B_HIT);
        PlayerMotionStatus(PLAYER_MOTION_TYPE.ePMT_B_PRACTICESWING_01);
        PlayerMotionStatus(PLAYER_MOTION_TYPE.ePMT_B_WAIT, 1);
        NextTBAStatus();
    }

    public void PitcherMotionAI()
    {
        ClearStatus();
        PlayerMotionStatus(PLAYER_MOTION_TYPE.ePMT_P_WAIT_1, OpeningWait);
        PlayerMotionStatus(PLAYER_MOTION_TYPE.ePMT_P_THROW_1);
        PlayerMotionStatus(PLAYER_MOTION_TYPE.ePMT_P_THROW_END1);
        PlayerSetPosition(Vector3.Zero);
        PlayerMotionStatus(PLAYER_MOTION_TYPE.ePMT_P_WAIT_1, OpeningWait);
        NextTBAStatus();
    }

    public void OnUpdate()
    {
        if (m_fTargetTime <= KOV.FIXED_TIME)
        {
            NextTBAStatus();
        }
    }

    /// <summary>Queues a motion, by default for as long as it lasts.</summary>
    public void PlayerMotionStatus(PLAYER_MOTION_TYPE ePMotion, float? fTime = null) =>
        m_StatusList.Enqueue((() => Play(ePMotion), fTime ?? MOTION_CONVERT.GetMotionTime(tPlayer, ePMotion)));

    /// <summary>Queues a change of position, without a motion.</summary>
    public void PlayerSetPosition(Vector3 v3Pos) => m_StatusList.Enqueue((() => tPlayer.SetPosition(v3Pos), 0));

    /// <summary>Blends into stances and practice swings. Hits and pitches continue the last motion without a blend.</summary>
    private void Play(PLAYER_MOTION_TYPE motion)
    {
        if (motion == PLAYER_MOTION_TYPE.ePMT_B_PRACTICESWING_01)
        {
            tPlayer.PlayAnimationAfter(motion, ReturnTime);
            return;
        }

        bool stands =
            motion is PLAYER_MOTION_TYPE.ePMT_B_READY or PLAYER_MOTION_TYPE.ePMT_B_WAIT or PLAYER_MOTION_TYPE.ePMT_P_WAIT_1;
        tPlayer.PlayAnimationForce(motion, stands ? ReturnTime : 0);
    }

    private void NextTBAStatus()
    {
        if (m_StatusList.TryDequeue(out (Action Begin, float Seconds) cue))
        {
            m_fTargetTime = KOV.FIXED_TIME + cue.Seconds;
            cue.Begin();
        }
        else
        {
            m_fTargetTime = null;
        }
    }
}
