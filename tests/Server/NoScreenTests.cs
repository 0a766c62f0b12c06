using System.Diagnostics;

namespace Longball.Server.Tests;

/// <summary>The program on a machine that cannot show it.</summary>
public sealed class NoScreenTests
{
    [Fact]
    public async Task TheLogSaysWhyThereIsNoWindow()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Other systems always have a screen.");
        string folder = Directory.CreateTempSubdirectory("longball-").FullName;
        var start = new ProcessStartInfo(Path.Combine(AppContext.BaseDirectory, "Longball"), ["--data", folder]);
        start.Environment.Remove("DISPLAY");
        start.Environment.Remove("WAYLAND_DISPLAY");
        using Process game = Process.Start(start)!;
        await game.WaitForExitAsync(TestContext.Current.CancellationToken);
        string log = await File.ReadAllTextAsync(Path.Combine(folder, "longball.log"), TestContext.Current.CancellationToken);
        Directory.Delete(folder, recursive: true);

        Assert.Equal(1, game.ExitCode);
        Assert.Contains("DISPLAY is not set", log, StringComparison.Ordinal);
    }
}
