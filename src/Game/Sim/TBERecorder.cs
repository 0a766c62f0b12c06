namespace Longball.Game.Sim;

/// <summary>
/// Delivers each message of a computed turn when it is due. The players answer with new messages, until no message is left. The
/// delivered messages can then be played back.
/// </summary>
public sealed class TBERecorder
{
    /// <summary>In milliseconds. A longer turn would not fit into the file format.</summary>
    private const int LongestTurn = ushort.MaxValue;

    private const int MostMessages = 5000;

    private readonly TimeLine<TBEMessage> m_Pending = new();
    private readonly List<TBEMessage> m_FinalMessageList = [];
    private readonly Queue<TBEMessage> m_PlayMessageList = [];

    /// <summary>The millisecond that is being computed.</summary>
    public int TIME_LINE { get; private set; }

    /// <summary>The messages to be played back, in the order of their delivery.</summary>
    public IReadOnlyCollection<TBEMessage> PlayMessages => m_PlayMessageList;

    /// <summary>The delivered messages of the turn that is being computed.</summary>
    public IReadOnlyList<TBEMessage> FinalMessages => m_FinalMessageList;

    public int PendingCount => m_Pending.Count;

    public void Initialize() => TIME_LINE = 0;

    public static TBEMessage PopFromCache() => KOV.TBAE_CACHE.PopTBAECache<TBEMessage>();

    public static void PushToCache(TBEMessage message) => KOV.TBAE_CACHE.PushTBAECache(message);

    /// <summary>Puts a new message without a payload on the time line. Negative times count as 0.</summary>
    public TBEMessage Send(TBE_MSG kind, int time, int role, float duration = 0)
    {
        TBEMessage message = PopFromCache();
        (message.eTMsg, message.tLine, message.fDur) = (kind, Math.Max(time, 0), duration);
        message.RoleIndex = role;
        message.eDType = TBE_DATA_TYPE.eTDT_NO_BODY;
        PushMessage(message);
        return message;
    }

    public void PushMessage(TBEMessage message) => m_Pending.Push(message.tLine, message);

    /// <summary>Drops the pending messages of a player.</summary>
    public void RemoveAllMessage(int role) => m_Pending.RemoveAll(message => message.RoleIndex == role);

    /// <summary>Computes the turn to its end. Returns false if it does not end.</summary>
    public bool ProcessMessage(TBAEPlayInfo play)
    {
        while (m_Pending.First is { } next)
        {
            if (next > LongestTurn || m_FinalMessageList.Count > MostMessages)
            {
                Log.Error($"A turn has no end: {m_FinalMessageList.Count} messages in {TIME_LINE} ms");
                m_Pending.RemoveAll(static _ => true);
                return false;
            }

            ProcessTimeLine(next, play);
        }

        return true;
    }

    /// <summary>Makes the computed turn the one to be played back.</summary>
    public void FlushMessage()
    {
        ClearPlayMsg();
        m_FinalMessageList.ForEach(m_PlayMessageList.Enqueue);
        m_FinalMessageList.Clear();
    }

    /// <summary>Takes the next message that is due by this time; null if there is none.</summary>
    public TBEMessage? PopFromList(int timeLine) =>
        m_PlayMessageList.TryPeek(out TBEMessage? next) && next.tLine <= timeLine ? m_PlayMessageList.Dequeue() : null;

    /// <summary>The time of the first message of a kind; 0 if there is none.</summary>
    public int FindMessageTimeLine(TBE_MSG kind) =>
        m_PlayMessageList.FirstOrDefault(message => message.eTMsg == kind)?.tLine ?? 0;

    public void ClearFinalMsg()
    {
        m_FinalMessageList.ForEach(PushToCache);
        m_FinalMessageList.Clear();
    }

    public void ClearPlayMsg()
    {
        while (m_PlayMessageList.TryDequeue(out TBEMessage? message))
        {
            PushToCache(message);
        }
    }

    public void SaveMsg(Stream stream) => RecordFile.Write(stream, m_PlayMessageList);

    public void SaveMsg(string fileName) => RecordFile.Write(fileName, m_PlayMessageList);

    /// <summary>Writes the messages as readable text, one line for each.</summary>
    public void SaveMsgText(string fileName) => RecordFile.WriteText(fileName, m_PlayMessageList);

    /// <summary>
    /// Replaces the turn to be played back by a stored one. Returns false, and changes nothing, if that is damaged.
    /// </summary>
    public bool LoadMsg(Stream stream)
    {
        if (RecordFile.Read<TBEMessage>(stream) is not { } stored)
        {
            return false;
        }

        if (stored.Find(static message => message.RoleIndex is > (int)SIPLAYER_ROLE.eSR_3ST_RUNNER and < byte.MaxValue)
            is { } stray)
        {
            Log.Warning($"A stored turn cannot be played: {stray.eTMsg} is for {stray.RoleIndex}");
            stored.ForEach(PushToCache);
            return false;
        }

        ClearPlayMsg();
        stored.ForEach(m_PlayMessageList.Enqueue);
        return true;
    }

    public bool LoadMsg(string fileName) => LoadMsg(File.OpenRead(fileName));

    private void ProcessTimeLine(int timeLine, TBAEPlayInfo play)
    {
        // Messages can be sent for a time that has already passed. They are handled now.
        TIME_LINE = Math.Max(timeLine, TIME_LINE);
        while (m_Pending.TryPop(timeLine, out TBEMessage? message))
        {
            Dispatch(message, play);
            m_FinalMessageList.Add(message);
        }
    }

    private static void Dispatch(TBEMessage message, TBAEPlayInfo play)
    {
        switch (message.eTMsg)
        {
            case TBE_MSG.eTMSG_HITBALL_HOMERUN_IMPACT:
                KOV.TMATCH_MANAGER.OnPlayEvent(PLAY_EVENT.ePE_TBE_HOMERUN_IMPACT, message);
                break;
            case TBE_MSG.eTMSG_HITBALL_2BASE_IMPACT:
                KOV.TMATCH_MANAGER.OnPlayEvent(PLAY_EVENT.ePE_TBE_2BASE_IMPACT, message);
                break;
            case TBE_MSG.eTMSG_HITBALL_IMPACT:
                play.UpdateAllPositions(message.tLine);
                KOV.TMATCH_MANAGER.OnPlayEvent(PLAY_EVENT.ePE_TBE_HITBALL_IMPACT, message);
                break;
            case TBE_MSG.eTMSG_FOUL_BALL:
                KOV.TMATCH_MANAGER.OnPlayEvent(PLAY_EVENT.ePE_TBE_FOUL_BALL, message);
                break;
            case TBE_MSG.eTMSG_HITBALL_CREATE or TBE_MSG.eTMSG_DTEAM_CATCH_INFO:
                break;
            default:
                play.ProcessMessage(message);
                break;
        }
    }
}
