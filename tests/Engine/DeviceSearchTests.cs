/*
 * Counts how often a device search really looks, by passing it a callback that raises a counter.
 * After a number of failures the search stops looking, until the time of a watched directory
 * changes.
 */
namespace Longball.Engine.Tests;

public sealed class DeviceSearchTests : IDisposable
{
    private readonly DirectoryInfo _devices = Directory.CreateTempSubdirectory("longball-devices-");
    private int _looks;

    [Fact]
    public void ADeviceThatComesLaterIsFoundAndNothingIsTriedForEver()
    {
        string later = Path.Combine(_devices.FullName, "later");
        var search = new DeviceSearch(_devices.FullName, later);
        Assert.Equal(DeviceSearch.Tries, LooksIn(search, isThere: false));

        // The time is moved on explicitly, since a change within the same clock step might go
        // unnoticed.
        Directory.CreateDirectory(later).LastWriteTimeUtc += TimeSpan.FromSeconds(1);
        Assert.Equal(DeviceSearch.Tries, LooksIn(search, isThere: false));

        _devices.LastWriteTimeUtc += TimeSpan.FromSeconds(2);
        Assert.Equal(10, LooksIn(search, isThere: true));
        // The ten successes used up no tries, so the full number is available again.
        Assert.Equal(DeviceSearch.Tries, LooksIn(search, isThere: false));
    }

    public void Dispose() => _devices.Delete(recursive: true);

    /// <summary>How often a device is looked for in ten searches.</summary>
    private int LooksIn(DeviceSearch search, bool isThere)
    {
        _looks = 0;
        for (int i = 0; i < 10; i++)
        {
            Assert.Equal(isThere, search.Try(() =>
            {
                _looks++;
                return isThere;
            }));
        }

        return _looks;
    }
}
