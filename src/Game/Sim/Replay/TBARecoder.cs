namespace Longball.Game.Sim;

/// <summary>
/// Keeps the finished actions of a recorded play. They are added as they end, sorted by start time, and then stored or shown
/// again. The recorder owns its actions until they are taken out.
/// </summary>
public sealed class TBARecoder
{
    private readonly TimeLine<TBAStatus> m_Filed = new();
    private readonly Queue<TBAStatus> m_FinalMessageList = [];

    /// <summary>The recorded actions that have not been shown yet.</summary>
    public IReadOnlyCollection<TBAStatus> FinalMessages => m_FinalMessageList;

    /// <summary>Whether the last action of the play has been shown.</summary>
    public bool PLAYED { get; set; }

    public void PushStatus(TBAStatus status) => m_Filed.Push((int)(status.m_fStartTime * 1000), status);

    /// <summary>Drops a player's actions that are not yet in the recorded play.</summary>
    public void RemoveAllMessage(ulong uPlayerKey) => m_Filed.RemoveAll(status => status.m_PlayerKey == uPlayerKey);

    /// <summary>Appends the new actions to the recorded play, in the order of their start.</summary>
    public void PrepareRecorder()
    {
        while (m_Filed.TryPop(int.MaxValue, out TBAStatus? status))
        {
            m_FinalMessageList.Enqueue(status);
        }
    }

    /// <summary>Takes the next action that has begun by this time, in seconds; null if there is none.</summary>
    public TBAStatus? PopStatusFromList(float fTime) =>
        m_FinalMessageList.TryPeek(out TBAStatus? next) && next.m_fStartTime <= fTime ? m_FinalMessageList.Dequeue() : null;

    public TBAStatus? FindStatus(TBA_STATUS eStatus) => m_FinalMessageList.FirstOrDefault(status => status.m_eStatus == eStatus);

    public void ClearData()
    {
        PrepareRecorder();
        ClearFinalList();
        PLAYED = false;
    }

    public void ClearFinalList()
    {
        while (m_FinalMessageList.TryDequeue(out TBAStatus? status))
        {
            KOV.TBAE_CACHE.PushTBAECache(status);
        }
    }

    /// <summary>Writes a stored play as readable text. Returns false if it is damaged.</summary>
    public static bool SaveConvertStream2Txt(Stream stream, string fileName)
    {
        if (RecordFile.Read<TBAStatus>(stream) is not { } stored)
        {
            return false;
        }

        RecordFile.WriteText(fileName, stored);
        stored.ForEach(KOV.TBAE_CACHE.PushTBAECache);
        return true;
    }

    public void SaveMsg(Stream stream) => RecordFile.Write(stream, m_FinalMessageList);

    /// <summary>Writes readable text.</summary>
    public void SaveMsg(string fileName) => RecordFile.WriteText(fileName, m_FinalMessageList);

    /// <summary>
    /// Replaces the contents by a stored play. Returns false, and changes nothing, if that is damaged or empty.
    /// </summary>
    public bool LoadMsg(Stream stream)
    {
        if (RecordFile.Read<TBAStatus>(stream) is not { } stored)
        {
            return false;
        }

        if (stored.Count == 0)
        {
            Log.Warning("A recorded play is empty");
            return false;
        }

        ClearData();
        stored.ForEach(m_FinalMessageList.Enqueue);
        return true;
    }
}
