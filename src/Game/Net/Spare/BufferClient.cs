namespace Longball.Game.Net;

/// <summary>
/// A loopback connection in memory: what is sent comes back as a frame. With it, the game's own code can play the server.
/// </summary>
public sealed class BufferClient(Action<Frame> onFrame)
{
    private readonly FrameCodec m_Writer = new(new CryptoGraph(), isServer: true);
    private readonly FrameCodec m_Reader = new(new CryptoGraph()) { IsLocal = true };
    private readonly Queue<byte[]> m_RecvDataList = [];

    public void SendPacket(object packet) => SendBytes(m_Writer.Encode(packet));

    public void SendBytes(ReadOnlySpan<byte> bytes) => m_RecvDataList.Enqueue(bytes.ToArray());

    /// <summary>Reads one of the buffers that were sent. An incomplete frame waits for the next buffer.</summary>
    public void UpdateClient()
    {
        if (m_RecvDataList.TryDequeue(out byte[]? bytes))
        {
            m_Reader.Append(bytes);
            while (m_Reader.TryDecode(out Frame frame))
            {
                onFrame(frame);
            }
        }
    }

    public void REPORT_BSERVER_RTPLAY_AICOMMAND(BTC_TYPE eType) => SendPacket(new R_BSERVER_RTPLAY_AICOMMAND((int)eType));

    public void NOTIFY_BSERVER_RTPLAY_CALC() => SendPacket(new N_BSERVER_RTPLAY_CALC());
}
