using System.Security.Cryptography;
using System.Text.Json;

namespace Longball.Game.Account;

/// <summary>
/// What the local stores and the player code are enciphered with, and what the codes for other servers come from. Every
/// installation draws its own keys, once: nothing on this device leads to the team without them. They have a file of their own,
/// as settings are deleted to get rid of trouble; the settings hold them too, for older games.
/// </summary>
public sealed record StoreKeys(string StoreKey = "", string OfflineStoreKey = "")
{
    public const string FileName = "player.keys";

    private const int KeyLength = 47;

    private static readonly JsonSerializerOptions s_json = new() { RespectNullableAnnotations = true };

    public static string NewKey() => RandomNumberGenerator.GetHexString(KeyLength);

    /// <summary>
    /// From the first of these files whose keys lead to the player code, as another folder's files may have been copied over
    /// some of them; else from the first that has any. Old settings lack the second key.
    /// </summary>
    public static StoreKeys? Find(IEnumerable<string> files)
    {
        StoreKeys[] found = [.. files.Select(Read).OfType<StoreKeys>()];
        return (Array.Find(found, keys => DesktopIdentity.OpensWith(keys.StoreKey)) ?? found.FirstOrDefault()) is { } keys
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
