namespace Longball.Game.Net;

/// <summary>The one line to the servers, on the "NetworkManager" object. Requests go out at once, answers arrive per frame.</summary>
public sealed partial class NetworkClient : Component
{
    private static byte[] s_Payload = [];

    public NetworkClient() => CLIENT = new TPClientNetwork(_ => { }, frame => Handle(frame.Payload, () => m_DispachInterface?.OnProcessPacket(frame.Type)));

    public PacketInterface? m_DispachInterface;

    /// <summary>When set, as by a test, the line counts as connected and every request goes here instead.</summary>
    public static Action<object>? Intercept { get; set; }

    public TPClientNetwork CLIENT { get; }

    /// <summary>Sends a packet record. False without a connection: nothing is queued, and no answer will come.</summary>
    public static bool Send<T>(T packet) where T : struct
    {
        Intercept?.Invoke(packet);
        return Intercept is not null || KOV.NET_CLIENT?.CLIENT.SendPacket(packet) == true;
    }

    /// <summary>The packet that is being handled.</summary>
    public static T Read<T>() where T : struct => PacketReader.Decode<T>(s_Payload);

    /// <summary>Runs a handler as if this answer had just come over the wire.</summary>
    public static void Deliver<T>(T answer, Action handler) where T : struct => Handle(PacketWriter.Encode(answer), handler);

    public void SetPacketInterface(PacketInterface receiver) => m_DispachInterface = receiver;

    public bool CheckConnect() => Intercept is not null || CLIENT.IsConnected();

    private static void Handle(byte[] payload, Action handler)
    {
        byte[] outer = s_Payload;
        s_Payload = payload;
        try
        {
            handler();
        }
        finally
        {
            s_Payload = outer;
        }
    }
}
