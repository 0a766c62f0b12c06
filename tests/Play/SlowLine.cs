using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Threading.Channels;

namespace Longball.Play;

/// <summary>A port that leads to another one, with a delay in each direction.</summary>
internal sealed class SlowLine : IDisposable
{
    private readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    private readonly TimeSpan _delay;
    private readonly int _target;

    public SlowLine(int target, TimeSpan delay)
    {
        (_target, _delay) = (target, delay);
        _listener.Start();
        _ = Accept();
    }

    public int Port => ((IPEndPoint)_listener.LocalEndpoint).Port;

    public void Dispose() => _listener.Dispose();

    private async Task Accept()
    {
        while (true)
        {
            TcpClient near = await _listener.AcceptTcpClientAsync();
            var far = new TcpClient { NoDelay = near.NoDelay = true };
            await far.ConnectAsync(IPAddress.Loopback, _target);
            _ = Carry(near, far);
            _ = Carry(far, near);
        }
    }

    private async Task Carry(TcpClient from, TcpClient to)
    {
        var underway = Channel.CreateUnbounded<(long SentAt, byte[] Bytes)>();
        _ = Deliver();
        byte[] buffer = new byte[8192];
        try
        {
            while (await from.GetStream().ReadAsync(buffer) is > 0 and int count)
            {
                underway.Writer.TryWrite((Stopwatch.GetTimestamp(), buffer[..count]));
            }
        }
        catch (IOException)
        {
            // A line that breaks ends like one that is closed.
        }

        underway.Writer.Complete();

        async Task Deliver()
        {
            await foreach ((long sentAt, byte[] bytes) in underway.Reader.ReadAllAsync())
            {
                TimeSpan left = _delay - Stopwatch.GetElapsedTime(sentAt);
                await Task.Delay(left > TimeSpan.Zero ? left : TimeSpan.Zero);
                await to.GetStream().WriteAsync(bytes);
            }

            to.Close();
        }
    }
}
