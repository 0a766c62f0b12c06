namespace Longball.Game.Net;

// When the line is lost or silent. In the menus a box leads back to the sign-in. During a game that would throw the game
// away, so the client logs in again unseen.
public sealed partial class NetworkClient
{
    /// <summary>By the calendar: this is the server's time, not the game's.</summary>
    public static readonly TimeSpan AnswerPatience = TimeSpan.FromSeconds(15);

    private long? m_AskedAt;
    private bool m_bGamePaid;

    /// <summary>From losing the line in a game until being logged in again. Requests do not go out meanwhile.</summary>
    public bool IsResuming { get; private set; }

    /// <summary>Whether the answer that is being handled, which begins with its result, says that nothing was stored.</summary>
    public static bool IsRefusedAsNotSaved => s_Payload is [Protocol.NotSaved, ..];

    /// <summary>The player is back in the menus, where nothing works without the server.</summary>
    public void OnGameLeft()
    {
        m_bGamePaid = false;
        if (IsResuming)
        {
            ForceDisConnect();
            ShowConnectionLost();
        }
    }

    private static void ShowConnectionLost() => ShowSystemText(NetText.ConnectionLost, POPUP_CASE2.ePC_SERVER_DISCONNECTED);

    private static byte? ResultOf(Frame frame) => PacketInfo.Find(frame.Type)?.Record is { } record
        ? record.GetProperty("Result")?.GetValue(PacketReader.Decode(record, frame.Payload)) as byte?
        : null;

    private bool Ask(object request)
    {
        bool sent = CLIENT.SendPacket(request);
        if (sent && PacketInfo.Of(request.GetType()).Answer is not null)
        {
            m_AskedAt ??= Clock.Calendar.GetTimestamp();
        }

        return sent;
    }

    /// <summary>A server that does not answer is as good as gone, so no screen needs a time-out of its own.</summary>
    private void WatchSilence()
    {
        if (m_AskedAt is { } asked && Clock.Calendar.GetElapsedTime(asked) > AnswerPatience)
        {
            Log.Warning("The server does not answer.");
            m_AskedAt = null;
            DisConnect();
        }
    }

    /// <summary>What an answer means for the line, whichever screen has taken it.</summary>
    private void NoteResult(Frame frame)
    {
        switch (ResultOf(frame))
        {
            case 0 when frame.Type
                is PACKET_TYPE.A_VXROAD_GAME_START or PACKET_TYPE.A_VEXIL_GAME_START or PACKET_TYPE.A_HDERBY_GAME_START:
                m_bGamePaid = true;
                break;

            // Screens know this result only as a number. Their box keeps its buttons and gets the reason.
            case Protocol.NotSaved when !IsResuming:
                ShowGameText(NetText.NotSaved, Popup.GetActive() ? Popup.PCASE : POPUP_CASE2.ePC_JUST_OK);
                break;
        }
    }

    private void OnChannelLost()
    {
        if (!m_bGamePaid)
        {
            ShowConnectionLost();
            return;
        }

        IsResuming = true;
        CLIENT.CreateConnectTimer();
    }

    /// <summary>A server that has forgotten the connection still knows the account and the game it has paid for.</summary>
    private void ANS_CLIENT_RECONNECT()
    {
        if (Read<A_CLIENT_RECONNECT>().Result == 0)
        {
            Resume(accepted: true);
        }
        else
        {
            GameServerAccountLogin();
        }
    }

    private void Resume(bool accepted)
    {
        (IsResuming, m_bLoginGameServer) = (!accepted, accepted);
        if (!accepted)
        {
            DisConnect();
        }
    }
}
