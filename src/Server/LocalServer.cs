using System.Net;
using System.Security.Cryptography;
using System.Text;

namespace Longball.Server;

/// <summary>
/// The game server on this machine. It listens on loopback only, is main server and game channel on one port, and hands out
/// the version file on a second. It shares nothing with a game in the same process.
/// </summary>
public sealed class LocalServer(string dataFolder) : IDisposable
{
    private Listener? _game;
    private Listener? _web;
    private AccountStore? _store;

    public TimeProvider Time { get; init; } = TimeProvider.System;

    /// <summary>Makes the draws of packs repeatable.</summary>
    public int Seed { get; init; } = RandomNumberGenerator.GetInt32(int.MaxValue);

    /// <summary>0 takes a free port at the first start; a restart keeps it.</summary>
    public int Port { get; set; }

    /// <inheritdoc cref="Port"/>
    public int WebPort { get; set; }

    /// <summary>The base address of the version file.</summary>
    public string StorageUrl => $"http://{IPAddress.Loopback}:{WebPort}/";

    /// <summary>What the player should be told about the saved games after a start; null when all was well.</summary>
    public string? Notice { get; private set; }

    /// <summary>The version file of a game whose servers are all at this address.</summary>
    public static string VersionFile(string host, int port) =>
        $"cur,1,1\nforce,0,0\nservice,{host},{port},1\nbranch,{host},{port},1\n";

    public void Start()
    {
        Stop();
        var tables = new TBLManager2();
        if (!tables.Initilaize(false, new HDataManager()))
        {
            throw new InvalidDataException($"The server cannot load its tables: {tables.LoadError}");
        }

        _store = AccountStore.Open(dataFolder, Time);
        Notice = _store.Notice;
        var dispatcher = new Dispatcher(_store, tables, Time, new Random(Seed));
        _game = new Listener(Port, peer => new Session(peer, dispatcher).Run());
        Port = _game.Port;
        _web = new Listener(WebPort, ServeVersionFile);
        WebPort = _web.Port;
    }

    /// <summary>Closes every connection. Nothing is left to save: each request was stored before it was answered.</summary>
    public void Stop()
    {
        _web?.Dispose();
        _game?.Dispose();
        _store?.Dispose();
        _web = null;
        _game = null;
        _store = null;
    }

    public void Dispose() => Stop();

    private void ServeVersionFile(Peer peer)
    {
        byte[] buffer = new byte[4096];
        int length = 0;
        while (buffer.AsSpan(0, length).IndexOf("\r\n\r\n"u8) < 0)
        {
            int count = length < buffer.Length ? peer.Socket.Receive(buffer.AsSpan(length)) : 0;
            if (count == 0)
            {
                return;
            }

            length += count;
        }

        bool found = Encoding.ASCII.GetString(buffer, 0, length).Split(' ')
            is ["GET", "/Vexil_Service_Connect.txt" or "/Vexil_Inside_Connect.txt", ..];
        string body = found ? VersionFile($"{IPAddress.Loopback}", Port) : "";
        peer.Socket.Send(Encoding.ASCII.GetBytes(
            $"HTTP/1.1 {(found ? "200 OK" : "404 Not Found")}\r\nContent-Type: text/plain\r\n"
            + $"Content-Length: {body.Length}\r\nConnection: close\r\n\r\n{body}"));
    }
}
