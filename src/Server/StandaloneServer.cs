using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using Microsoft.AspNetCore.Connections;

namespace Longball.Server;

/// <summary>The server as a program of its own, for <c>--serve</c>: several games can share it.</summary>
public static class StandaloneServer
{
    /// <summary>
    /// Is there while the server runs, with its web addresses, one to a line. The first is for the game of the same folder.
    /// </summary>
    public const string AddressFile = "server.address";

    private const int GamePort = 19202;
    private const int WebPort = 8002;

    /// <summary>The web addresses of the server that runs on this data folder, if one does.</summary>
    public static string[] ReadUrls(string dataFolder)
    {
        try
        {
            return Disk.WhenFree(() => File.ReadAllLines(Path.Combine(dataFolder, AddressFile)));
        }
        catch (FileNotFoundException)
        {
            return [];
        }
    }

    /// <summary>One that was killed has left its address. Whoever serves this data folder next takes that away.</summary>
    public static void ForgetUrl(string dataFolder) => Disk.WhenFree(() => File.Delete(Path.Combine(dataFolder, AddressFile)));

    /// <summary>
    /// Serves until the process is told to stop, and answers its exit code. The caller keeps others from the data folder.
    /// </summary>
    public static int Run(string dataFolder, string webKey, IPAddress address)
    {
        using var stop = new ManualResetEventSlim();
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, OnSignal);
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, OnSignal);
        using var closedTerminal = PosixSignalRegistration.Create(PosixSignal.SIGHUP, signal => signal.Cancel = true);
        using var server = new LocalServer(dataFolder)
        {
            Address = address, Port = GamePort, WebPort = WebPort, WebKey = webKey,
        };
        try
        {
            ForgetUrl(dataFolder);
            server.Start();
            Publish(dataFolder, OwnAddresses(address));
        }
        catch (Exception error) when (error is SocketException { SocketErrorCode: SocketError.AddressAlreadyInUse }
            or IOException { InnerException: AddressInUseException })
        {
            Log.Error($"The server needs the ports {GamePort} and {WebPort}, and another program uses one of them: "
                + "probably another Longball server on this machine. Stop that one first.");
            return 1;
        }
        catch (Exception error) when (error is SocketException or IOException or InvalidDataException
            or UnauthorizedAccessException or Microsoft.Data.Sqlite.SqliteException)
        {
            Log.Error($"The server cannot start at {address}: {error.Message}");
            return 1;
        }

        Log.Info($"Serving {dataFolder} as process {Environment.ProcessId}. Stop with Ctrl+C. Play with"
            + string.Concat(OwnAddresses(address).Select(own => $"\n  --server {own}:{server.WebPort}")));
        if (IPAddress.IsLoopback(address))
        {
            Log.Info("Only games on this machine can join. To let in others, start it with --serve 0.0.0.0");
        }

        stop.Wait();
        ForgetUrl(dataFolder);
        return 0;

        void OnSignal(PosixSignalContext signal)
        {
            signal.Cancel = true;
            stop.Set();
        }
    }

    /// <summary>Whoever finds the file finds it whole.</summary>
    private static void Publish(string dataFolder, IEnumerable<IPAddress> addresses)
    {
        string addressFile = Path.Combine(dataFolder, AddressFile);
        string draft = addressFile + ".new";
        File.WriteAllLines(draft, addresses.Select(address => $"http://{address}:{WebPort}"));
        Disk.WhenFree(() => File.Move(draft, addressFile));
    }

    /// <summary>That of this machine alone comes first.</summary>
    private static IEnumerable<IPAddress> OwnAddresses(IPAddress address) => address.Equals(IPAddress.Any)
        ? NetworkInterface.GetAllNetworkInterfaces().SelectMany(line => line.GetIPProperties().UnicastAddresses)
            .Select(own => own.Address).Where(own => own.AddressFamily == AddressFamily.InterNetwork)
            .OrderByDescending(IPAddress.IsLoopback)
        : [address];
}
