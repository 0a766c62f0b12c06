namespace Longball.Game.Players;

/// <summary>A short show for a menu figure: a swing or a pitch, played once on the game clock.</summary>
public sealed class TBAEUIPlayerMotionAI(TBAEUIPlayer tPlayer)
{
    private const float OpeningWait = 1.5f;

    // A cue without a motion puts the figure back on its spot.
    private readonly Queue<(PLAYER_MOTION_TYPE? Motion, float Seconds)> m_StatusList = [];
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
        m_StatusList.Enqueue((null, 0));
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

    private void PlayerMotionStatus(PLAYER_MOTION_TYPE ePMotion, float? fTime = null) =>
        m_StatusList.Enqueue((ePMotion, fTime ?? tPlayer.GetMotionTime(ePMotion)));

    private void NextTBAStatus()
    {
        if (!m_StatusList.TryDequeue(out (PLAYER_MOTION_TYPE? Motion, float Seconds) cue))
        {
            m_fTargetTime = null;
            return;
        }

        m_fTargetTime = KOV.FIXED_TIME + cue.Seconds;
        if (cue.Motion is { } motion)
        {
            tPlayer.PlayAnimationForce(motion);
        }
        else
        {
            tPlayer.SetPosition(Vector3.Zero);
        }
    }
}
