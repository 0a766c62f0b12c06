using System.Diagnostics;
using System.Net;
using System.Net.Sockets;

namespace Longball.Server.Tests;

/// <summary>The program on a machine that cannot show it.</summary>
public sealed class NoScreenTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("longball-").FullName;

    private static CancellationToken Test => TestContext.Current.CancellationToken;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public async Task TheLogSaysWhyThereIsNoWindow()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Other systems always have a screen.");
        using Process game = Start();
        await game.WaitForExitAsync(Test);
        string log = await File.ReadAllTextAsync(Path.Combine(_folder, "longball.log"), Test);

        Assert.Equal(1, game.ExitCode);
        Assert.Contains("DISPLAY is not set", log, StringComparison.Ordinal);
    }

    [Fact]
    public async Task AServerSaysWhereItIsUntilItIsToldToEnd()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Elsewhere there is one address for all tests, and no such signal.");
        int id = Environment.ProcessId;
        var address = new IPAddress([127, (byte)(id >> 16), (byte)(id >> 8), (byte)id]);
        using Process server = Start("--serve", $"{address}");
        try
        {
            string[] urls;
            while ((urls = StandaloneServer.ReadUrls(_folder)) is [])
            {
                Assert.False(server.HasExited);
                await Task.Delay(TimeSpan.FromMilliseconds(20), Test);
            }

            using var web = new TcpClient();
            await web.ConnectAsync(address, new Uri(Assert.Single(urls)).Port, Test);
            using Process kill = Process.Start("kill", $"{server.Id}");
            await server.WaitForExitAsync(Test);
            Assert.Equal(0, server.ExitCode);
            Assert.Empty(StandaloneServer.ReadUrls(_folder));
        }
        finally
        {
            server.Kill();
        }
    }

    private Process Start(params string[] options)
    {
        var start = new ProcessStartInfo(Path.Combine(AppContext.BaseDirectory, "Longball"), ["--data", _folder, .. options]);
        start.Environment.Remove("DISPLAY");
        start.Environment.Remove("WAYLAND_DISPLAY");
        return Process.Start(start)!;
    }
}
