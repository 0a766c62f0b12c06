using System.Buffers.Binary;
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Threading.Channels;

namespace Longball.Play;

/// <summary>
/// A proxy that forwards one port to another with a delay in each direction. At any packet the connection can break, or hang
/// until it is restored.
/// </summary>
internal sealed class SlowProxy : IDisposable
{
    private readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    private readonly TimeSpan _delay;
    private readonly int _target;
    private readonly List<TcpClient> _ends = [];
    private volatile TaskCompletionSource _open = new();

    public SlowProxy(int target, TimeSpan delay)
    {
        (_target, _delay) = (target, delay);
        _open.SetResult();
        _listener.Start();
        _ = Accept();
    }

    /// <summary>Called before (false) and after (true) a packet is forwarded, on the proxy's own threads.</summary>
    public Action<PACKET_TYPE, bool>? Carrying { get; set; }

    public int Port => ((IPEndPoint)_listener.LocalEndpoint).Port;

    public void Dispose()
    {
        _listener.Dispose();
        Cut();
    }

    /// <summary>Breaks all connections, which both sides notice at once. New ones work.</summary>
    public void Cut()
    {
        lock (_ends)
        {
            _ends.ForEach(end => end.Close());
            _ends.Clear();
        }
    }

    /// <summary>Holds back all packets, while the connections stay open.</summary>
    public void Hold() => _open = new(TaskCreationOptions.RunContinuationsAsynchronously);

    /// <summary>Delivers everything that was held back.</summary>
    public void Restore() => _open.TrySetResult();

    private async Task Accept()
    {
        while (true)
        {
            TcpClient near = await _listener.AcceptTcpClientAsync();
            var far = new TcpClient { NoDelay = near.NoDelay = true };
            await far.ConnectAsync(IPAddress.Loopback, _target);
            lock (_ends)
            {
                _ends.AddRange([near, far]);
            }

            _ = Carry(near, far);
            _ = Carry(far, near);
        }
    }

    private async Task Carry(TcpClient from, TcpClient to)
    {
        var underway = Channel.CreateUnbounded<(long SentAt, byte[] Packet)>();
        _ = Deliver();
        byte[] size = new byte[sizeof(ushort)];
        try
        {
            NetworkStream stream = from.GetStream();
            while (true)
            {
                await stream.ReadExactlyAsync(size);
                byte[] packet = [.. size, .. new byte[BinaryPrimitives.ReadUInt16LittleEndian(size) - size.Length]];
                await stream.ReadExactlyAsync(packet.AsMemory(size.Length));
                underway.Writer.TryWrite((Stopwatch.GetTimestamp(), packet));
            }
        }
        catch (Exception error) when (error is IOException or InvalidOperationException)
        {
            // Treats a broken connection like a closed one.
        }

        underway.Writer.Complete();

        async Task Deliver()
        {
            try
            {
                await foreach ((long sentAt, byte[] packet) in underway.Reader.ReadAllAsync())
                {
                    TimeSpan left = _delay - Stopwatch.GetElapsedTime(sentAt);
                    await Task.Delay(left > TimeSpan.Zero ? left : TimeSpan.Zero);
                    var type = (PACKET_TYPE)BinaryPrimitives.ReadUInt16LittleEndian(packet.AsSpan(FrameCodec.HeaderSize - 2));
                    Carrying?.Invoke(type, false);
                    await _open.Task;
                    await to.GetStream().WriteAsync(packet);
                    Carrying?.Invoke(type, true);
                }
            }
            catch (Exception error) when (error is IOException or InvalidOperationException)
            {
                // The connection to the receiver is closed.
            }

            to.Close();
        }
    }
}
