namespace Longball.Game.Actions;

// How a fielder reacts to a throw that is coming to him.
public sealed partial class TBAE_BBPlayer
{
    private TBAStatus? m_TBANotifyStaus;

    /// <summary>Tells the fielder that a throw is coming. He gets ready for it at once, or at the end of his run.</summary>
    public void PushNotify(TBAStatus notice)
    {
        if (notice.m_eStatus != TBA_STATUS.eTBA_NOTIFY_DEF_RECV)
        {
            KOV.TBAE_CACHE.PushTBAECache(notice);
            return;
        }

        DeleteNotifStatus();
        m_TBANotifyStaus = notice;
        bool idle = CURR_STATUS == TBA_STATUS.eTBA_NONE && m_TBAStatusList.Count == 0;
        if (idle || m_tPlayer.NCommand
            is NOTIFY_COMMAND.eNC_DEF_REACHED or NOTIFY_COMMAND.eNC_DEF_BASE_REACHED or NOTIFY_COMMAND.eNC_DEF_MOVE_STOP)
        {
            PushStatus(TBA_STATUS.eTBA_DEF_RECV_CALC).Carry(notice.D.recvData);
        }
        else if (CURR_STATUS == TBA_STATUS.eTBA_DEF_SLOW_MOVE)
        {
            PushStatus(TBA_STATUS.eTBA_DEF_RECV_CALC, 0, TBA_STATUS_APPLY_TYPE.eTSAT_REPLACE).Carry(notice.D.recvData);
        }
        else
        {
            m_tPlayer.NCommand = NOTIFY_COMMAND.eNC_RECV_BALL;
        }
    }

    private void DeleteNotifStatus()
    {
        KOV.TBAE_CACHE.PushTBAECache(m_TBANotifyStaus);
        m_TBANotifyStaus = null;
    }
}
