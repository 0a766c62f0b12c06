namespace Longball.Game.Sim;

/// <summary>
/// Keeps every action that figures finish in a recorded play. They come as each one ends, are put in the order in which they
/// began, and are then stored or shown again. What it holds belongs to it until it is taken.
/// </summary>
public sealed class TBARecoder
{
    private readonly TimeLine<TBAStatus> m_Filed = new();
    private readonly Queue<TBAStatus> m_FinalMessageList = [];

    /// <summary>The recorded play, as far as it has not been shown yet.</summary>
    public IReadOnlyCollection<TBAStatus> FinalMessages => m_FinalMessageList;

    /// <summary>The last action of the play has been shown.</summary>
    public bool PLAYED { get; set; }

    public void PushStatus(TBAStatus status) => m_Filed.Push((int)(status.m_fStartTime * 1000), status);

    /// <summary>Drops what has been filed for a player.</summary>
    public void RemoveAllMessage(ulong uPlayerKey) => m_Filed.RemoveAll(status => status.m_PlayerKey == uPlayerKey);

    /// <summary>Puts what has been filed in order, behind what is there already.</summary>
    public void PrepareRecorder()
    {
        while (m_Filed.TryPop(int.MaxValue, out TBAStatus? status))
        {
            m_FinalMessageList.Enqueue(status);
        }
    }

    /// <summary>The next action that has begun by then, in seconds; null when none has.</summary>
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

    /// <summary>Lists a stored play in a text file, for people. False when it is damaged.</summary>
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

    /// <summary>As text, for people.</summary>
    public void SaveMsg(string fileName) => RecordFile.WriteText(fileName, m_FinalMessageList);

    /// <summary>
    /// Takes a stored play in place of what it holds. False, and nothing changes, when that is damaged or empty.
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
