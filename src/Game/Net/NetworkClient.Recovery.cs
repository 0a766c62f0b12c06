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
    public static bool IsRefusedAsNotSaved => s_payload is [Protocol.NotSaved, ..];

    /// <summary>The server has taken the ticket. There is no match yet, but already a game to lose.</summary>
    public void OnGamePaid() => m_bGamePaid = true;

    /// <summary>The player is back in the menus, where nothing works without the server.</summary>
    public void OnGameLeft()
    {
        m_bGamePaid = false;
        PaidGame.Forget();
        if (IsResuming)
        {
            ForceDisConnect();
            ShowConnectionLost();
        }
    }

    private static void ShowConnectionLost() => ShowSystemText(SystemTexts.ConnectionLost, POPUP_CASE2.ePC_SERVER_DISCONNECTED);

    private static byte? ResultOf(object answer) => answer.GetType().GetProperty("Result")?.GetValue(answer) as byte?;

    private bool Transmit(object request)
    {
        bool allowed = !IsResuming || request is NET_CONNECT or R_CLIENT_RECONNECT or R_GAMEACCOUNT_LOGIN_THIRD_PARTY;
        bool sent = allowed && CLIENT.SendPacket(request);
        if (sent && PacketInfo.Of(request.GetType()).Answer is not null)
        {
            m_AskedAt ??= Clock.Calendar.GetTimestamp();
        }

        return sent;
    }

    /// <summary>
    /// A server that does not answer is as good as gone. Of what nobody waits for, any packet is sign of life enough.
    /// </summary>
    private void WatchSilence()
    {
        if (IsOverdue(m_AskedAt) || m_Questions.Exists(question => IsOverdue(question.AskedAt)))
        {
            Log.Warning("The server does not answer.");
            m_AskedAt = null;
            DisConnect();
        }
    }

    /// <summary>Screens know this result only as a number. Their box keeps its buttons and gets the reason.</summary>
    private void ExplainNotSaved(Frame frame)
    {
        if (!IsResuming && PacketInfo.Find(frame.Type) is { } packet
            && ResultOf(PacketReader.Decode(packet.Record, frame.Payload)) == Protocol.NotSaved)
        {
            ShowGameText(Texts.NotSaved, Popup.GetActive() ? Popup.PCASE : POPUP_CASE2.ePC_JUST_OK);
        }
    }

    private static bool IsOverdue(long? askedAt) =>
        askedAt is { } moment && Clock.Calendar.GetElapsedTime(moment) > AnswerPatience;

    private void OnChannelLost()
    {
        if (!m_bGamePaid && KOV.TMATCH_MANAGER.CURR_MATCH is null)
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
        IsResuming = !accepted;
        m_bLoginGameServer = accepted;
        if (!accepted)
        {
            DisConnect();
        }
    }
}
