namespace Longball.Game.Actions;

// Records a player's actions for a replay.
public sealed partial class TBAE_BBPlayer
{
    private static TBARecoder? Recorder => KOV.TMATCH_MANAGER?.CURR_MATCH?.MATCH_PLAYER?.RECORDER;

    /// <summary>Records the player's position and motion at the start of a recording.</summary>
    public void Prepare4Replay() => RecordStance(TBA_STATUS.eTBA_SET_POSITION);

    /// <summary>
    /// Ends all of the player's actions. A recording, if there is one, gets the current action and his position.
    /// </summary>
    public void ClearReplay()
    {
        ClearAllStatus();
        RecordPlace();
    }

    /// <summary>Records the player's current position and motion.</summary>
    public void RecordPlace() => RecordStance(TBA_STATUS.eTBA_DIRECTOR_SET_POSITION);

    /// <summary>Writes the player's current action.</summary>
    public void DumpStatus(BinaryWriter writer) => m_TBAStaus!.Pass(new RecordWriter(writer));

    /// <summary>Reads an action and makes it the player's current one, in place of all others.</summary>
    public void DumpReadStatus(BinaryReader reader)
    {
        TBAStatus status = KOV.TBAE_CACHE.PopTBAECache<TBAStatus>();
        status.Pass(new RecordReader(reader));
        ClearAllStatus();
        m_TBAStaus = status;
    }

    private void RecordStance(TBA_STATUS action)
    {
        if (Recorder is not null)
        {
            Record(action).Carry(new TBE_REPOSITION(m_tPlayer.LAST_MOTION, Place));
        }
    }

    /// <summary>Records an action that takes no time.</summary>
    private TBAStatus Record(TBA_STATUS action)
    {
        TBAStatus status = TakeStatus(action, 0, TBA_STATUS_APPLY_TYPE.eTSAT_NORMAL);
        Recorder!.PushStatus(status);
        return status;
    }

    /// <summary>Ends the current status. An action goes to the recorder, if there is one; all else to the pool.</summary>
    private void HandOver()
    {
        if (m_TBAStaus is { m_eStatus: > TBA_STATUS.eTBA_CLEARED } ended && Recorder is { } recorder)
        {
            recorder.PushStatus(ended);
        }
        else
        {
            KOV.TBAE_CACHE.PushTBAECache(m_TBAStaus);
        }

        m_TBAStaus = null;
    }
}
