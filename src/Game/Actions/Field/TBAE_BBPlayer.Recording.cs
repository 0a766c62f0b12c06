namespace Longball.Game.Actions;

// What he does, as it is recorded for a replay.
public sealed partial class TBAE_BBPlayer
{
    private static TBARecoder? Recorder => KOV.TMATCH_MANAGER?.CURR_MATCH?.MATCH_PLAYER?.RECORDER;

    /// <summary>A recording begins here.</summary>
    public void Prepare4Replay() => RecordStance(TBA_STATUS.eTBA_SET_POSITION);

    /// <summary>The recording ends: hands over what he is still doing, and notes how far he has come.</summary>
    public void ClearReplay()
    {
        ClearAllStatus();
        RecordPlace();
    }

    /// <summary>Records where he stands, and how, for as long as no action tells it.</summary>
    public void RecordPlace() => RecordStance(TBA_STATUS.eTBA_DIRECTOR_SET_POSITION);

    /// <summary>Writes what he is doing.</summary>
    public void DumpStatus(BinaryWriter writer) => m_TBAStaus!.Pass(new RecordWriter(writer));

    /// <summary>Has him do what was written, in place of everything else.</summary>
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

    /// <summary>Records something that is over at once.</summary>
    private TBAStatus Record(TBA_STATUS action)
    {
        TBAStatus status = TakeStatus(action, 0, TBA_STATUS_APPLY_TYPE.eTSAT_NORMAL);
        Recorder!.PushStatus(status);
        return status;
    }

    /// <summary>The current status ends. It goes to the recorder, if there is one, and otherwise back to the pool.</summary>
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
