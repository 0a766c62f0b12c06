using System.Net;
using System.Net.Sockets;

namespace Longball.Server.Tests;

/// <summary>A client without a game: it sends requests and reads answers.</summary>
public sealed class Player : IDisposable
{
    public static readonly ScoreBlock GreatGame = ScoreBlock.Of(900_000, 1, 0, new HitCounts(30, 13, 30, 20, 3), 180);

    private readonly IPAddress _from;
    private Socket _socket = null!;

    /// <param name="from">One of this machine's own addresses: any that begins with 127.</param>
    public Player(int port, string from = "127.0.0.1")
    {
        Port = port;
        _from = IPAddress.Parse(from);
        Connect();
    }

    /// <summary>The port for the next connection.</summary>
    public int Port { get; set; }

    public FrameCodec Frames { get; private set; } = null!;

    public string Name { get; set; } = "";

    public Guid Key { get; set; }

    public string DeviceId { get; set; } = "";

    public List<object> News { get; } = [];

    /// <summary>The balances, from a new login.</summary>
    public LoginAccount Money => LogIn().Account;

    public MailBlock[] Mails => Ask<A_MAIL_LIST>(new R_MAIL_LIST(1, 99)).Mails;

    public static R_TEAM_CREATE Founding(string name) => new(
        10000001, name, 840, 10044, 12, 1001, 1, 0, 101, [new LookBlock { Height = 0.5f, BackName = "ACE", BackNo = 7 }]);

    public void Connect()
    {
        _socket?.Dispose();
        _socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { ReceiveTimeout = 20_000, NoDelay = true };
        _socket.Bind(new IPEndPoint(_from, 0));
        _socket.Connect(IPAddress.Loopback, Port);
        Frames = new FrameCodec(new CryptoGraph());
        Assert.True(Ask<NET_CONNECT_RESULT>(new NET_CONNECT(Protocol.Id, Frames.Cipher.GetKey())).Success);
    }

    /// <summary>Disconnects, and logs in on a new connection.</summary>
    public A_GAMEACCOUNT_LOGIN_THIRD_PARTY Return()
    {
        Connect();
        return LogIn();
    }

    public void Register(string playerCode)
    {
        (_, Key, Name) =
            Ask<A_GAMEACCOUNT_UNIQUEKEY_CREATE>(new R_GAMEACCOUNT_UNIQUEKEY_CREATE(new() { PlayerCode = playerCode }));
        Assert.Equal(0, Ask<A_GAMEACCOUNT_CREATE_THIRD_PARTY>(new R_GAMEACCOUNT_CREATE_THIRD_PARTY(0, Name, Key)).Result);
        LogIn();
    }

    public A_GAMEACCOUNT_LOGIN_THIRD_PARTY LogIn() =>
        Ask<A_GAMEACCOUNT_LOGIN_THIRD_PARTY>(new R_GAMEACCOUNT_LOGIN_THIRD_PARTY { Name = Name, Key = Key, DeviceId = DeviceId });

    public (A_GAME_BASEINFO Team, A_PLAYERCARD_LIST Roster, N_GAME_PLAYINFO Info) Belongings() =>
        (Ask<A_GAME_BASEINFO>(new R_GAME_BASEINFO(LogIn().Team.TeamKey)), Next<A_PLAYERCARD_LIST>(), Next<N_GAME_PLAYINFO>());

    public A_VXROAD_GAME_START Start(int uid) =>
        Ask<A_VXROAD_GAME_START>(new R_VXROAD_GAME_START((byte)(uid / 1000), (byte)(uid % 1000), uid));

    public A_VXROAD_GAME_END End(int uid, ScoreBlock score, params byte[] missions) =>
        Ask<A_VXROAD_GAME_END>(new R_VXROAD_GAME_END((byte)(uid / 1000), (byte)(uid % 1000), uid, missions, score, []));

    public A_VXROAD_GAME_END Play(int uid, params byte[] missions)
    {
        Assert.Equal(0, Start(uid).Result);
        return End(uid, GreatGame, missions);
    }

    /// <summary>Wins three stars on each of the first stages.</summary>
    public void Clear(int stages) =>
        Assert.All(Enumerable.Range(1001, stages), uid => Assert.Equal([1, 1, 1], Play(uid, 1, 1, 1).Stars));

    /// <summary>Waits for a matching announcement. The server may send it a little later than its answers.</summary>
    public N_BROAD_CAST Hear(Predicate<N_BROAD_CAST> about)
    {
        bool IsSought(object news) => news is N_BROAD_CAST words && about(words);
        Assert.True(SpinWait.SpinUntil(() => LogIn().Result == 0 && News.Exists(IsSought), TimeSpan.FromSeconds(10)));
        return (N_BROAD_CAST)News.Find(IsSought)!;
    }

    public void Send(object packet) => SendBytes(Frames.Encode(packet));

    public void SendBytes(byte[] bytes) => _socket.Send(bytes);

    public T Ask<T>(object request) where T : struct
    {
        Send(request);
        return Next<T>();
    }

    public T Next<T>() where T : struct
    {
        Frame frame = Assert.NotNull(NextFrame());
        Assert.Equal(PacketInfo.Of(typeof(T)).Type, frame.Type);
        return PacketReader.Decode<T>(frame.Payload);
    }

    /// <summary>
    /// Returns the next packet; null if the server has disconnected. Notices of mail, broadcasts and lost matches go to
    /// <see cref="News"/>.
    /// </summary>
    public Frame? NextFrame()
    {
        while (Receive() is { } frame)
        {
            if (frame.Type is not (PACKET_TYPE.E_NEW_MAIL or PACKET_TYPE.N_BROAD_CAST or PACKET_TYPE.E_BSERVER_MATCH_LOST))
            {
                return frame;
            }

            News.Add(PacketReader.Decode(PacketInfo.Find(frame.Type)!.Record, frame.Payload));
        }

        return null;
    }

    /// <summary>
    /// Keeps the server busy with pings, closes the sending side, and resets the connection. The server then fails to answer.
    /// </summary>
    public void FloodAndReset()
    {
        SendBytes([.. Enumerable.Range(0, 7000).SelectMany(_ => Frames.Encode(default(R_BSERVER_CLIENT_PING)))]);
        _socket.Shutdown(SocketShutdown.Send);
        Thread.Sleep(TimeSpan.FromMilliseconds(20));
        _socket.LingerState = new(enable: true, seconds: 0);
        _socket.Dispose();
    }

    public void Dispose() => _socket.Dispose();

    private Frame? Receive()
    {
        byte[] buffer = new byte[8192];
        Frame frame;
        while (!Frames.TryDecode(out frame))
        {
            int count = _socket.Receive(buffer, SocketFlags.None, out SocketError error);
            Assert.NotEqual(SocketError.TimedOut, error);
            if (count == 0)
            {
                return null;
            }

            Frames.Append(buffer.AsSpan(0, count));
        }

        return frame;
    }
}
