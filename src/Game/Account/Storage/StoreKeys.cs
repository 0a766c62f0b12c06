using System.Security.Cryptography;
using System.Text.Json;

namespace Longball.Game.Account;

/// <summary>
/// The keys that encrypt the local stores and the player code, and from which the codes for other servers are derived. Each
/// installation generates its own, once; without them nothing on this device leads to the team. They have a separate file, as
/// players delete the settings to solve problems. The settings contain them too, for older versions of the game.
/// </summary>
public sealed record StoreKeys(string StoreKey = "", string OfflineStoreKey = "")
{
    public const string FileName = "player.keys";

    private const int KeyLength = 47;

    private static readonly JsonSerializerOptions s_json = new() { RespectNullableAnnotations = true };

    public static string NewKey() => RandomNumberGenerator.GetHexString(KeyLength);

    /// <summary>
    /// Returns the first keys in these files that decrypt the player code. If none do, returns the first keys found. Generates
    /// <see cref="OfflineStoreKey"/> if it is missing, as in old settings.
    /// </summary>
    public static StoreKeys? Find(IEnumerable<string> files)
    {
        StoreKeys[] found = [.. files.Select(Read).OfType<StoreKeys>()];
        return (Array.Find(found, keys => DesktopIdentity.IsEncryptedWith(keys.StoreKey)) ?? found.FirstOrDefault()) is { } keys
            ? keys with { OfflineStoreKey = keys.OfflineStoreKey == "" ? NewKey() : keys.OfflineStoreKey }
            : null;
    }

    public void Keep()
    {
        if (Read(FileName) != this && (!File.Exists(DataFiles.PathOf(FileName)) || DataFiles.SetAside(FileName)))
        {
            DataFiles.Write(FileName, JsonSerializer.SerializeToUtf8Bytes(this));
        }
    }

    public override string ToString() => nameof(StoreKeys);

    private static StoreKeys? Read(string file)
    {
        try
        {
            return DataFiles.Read(file) is { } json
                && JsonSerializer.Deserialize<StoreKeys>(json, s_json) is { StoreKey: not "" } keys ? keys : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
