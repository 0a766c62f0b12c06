using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using System.Runtime.InteropServices;

namespace Longball.Server;

/// <summary>The server as a program of its own, for <c>--serve</c>: several games can share it.</summary>
public static class StandaloneServer
{
    private const int GamePort = 19202;
    private const int WebPort = 8002;

    /// <summary>Serves until the process is told to stop, and answers its exit code.</summary>
    public static int Run(string dataFolder, string webKey, IPAddress address)
    {
        using var stop = new ManualResetEventSlim();
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, OnSignal);
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, OnSignal);
        using var server = new LocalServer(dataFolder)
        {
            Address = address, Port = GamePort, WebPort = WebPort, WebKey = webKey,
        };
        try
        {
            server.Start();
        }
        catch (Exception error) when (error is SocketException or IOException or InvalidDataException
            or UnauthorizedAccessException or Microsoft.Data.Sqlite.SqliteException)
        {
            Console.Error.WriteLine($"The server cannot start: {error.Message}");
            return 1;
        }

        Console.WriteLine($"Serving {dataFolder}. Stop with Ctrl+C. Play with");
        foreach (IPAddress own in OwnAddresses(address))
        {
            Console.WriteLine($"  --server {own}:{server.WebPort}");
        }

        stop.Wait();
        return 0;

        void OnSignal(PosixSignalContext signal)
        {
            signal.Cancel = true;
            stop.Set();
        }
    }

    private static IEnumerable<IPAddress> OwnAddresses(IPAddress address) => address.Equals(IPAddress.Any)
        ? NetworkInterface.GetAllNetworkInterfaces().SelectMany(line => line.GetIPProperties().UnicastAddresses)
            .Select(own => own.Address).Where(own => own.AddressFamily == AddressFamily.InterNetwork)
        : [address];
}
