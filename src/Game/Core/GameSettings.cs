using System.Text.Json;
using System.Text.Json.Serialization;

namespace Longball.Game.Core;

/// <summary>Addresses and keys of this installation. The player's own choices are in <c>GAME_OPTION_MANAGER</c>.</summary>
public sealed record GameSettings
{
    public const string FileName = "settings.json";

    /// <summary>The last settings that could be read.</summary>
    public const string BackupName = FileName + ".backup";

    private static readonly JsonSerializerOptions s_json = new() { WriteIndented = true, RespectNullableAnnotations = true };

    /// <summary>The game's page in the store; empty if there is none.</summary>
    public string StorePage { get; init; } = "";

    /// <summary>
    /// Base address of the server's version file. If it is empty in the settings file, the game sets it at the start.
    /// </summary>
    public string StoragePathService { get; init; } = "";

    /// <summary>Base address of the test servers' version file; empty if there is none to check.</summary>
    public string StoragePathInside { get; init; } = "";

    /// <summary>Address of the main server, used if no version file names one.</summary>
    public string ServerAddress { get; init; } = "127.0.0.1";

    /// <summary>As <see cref="ServerAddress"/>, but for preview and developer builds.</summary>
    public string BranchServerAddress { get; init; } = "127.0.0.1";

    /// <summary>The base address of the account web API, without a slash at its end.</summary>
    public string WebManagerURL { get; init; } = "http://127.0.0.1:8002";

    /// <summary>Signs the requests to the account web API.</summary>
    public string WebManagerKey { get; init; } = $"{Guid.NewGuid()}";

    /// <summary>Encrypts the local stores and the player code. See <see cref="StoreKeys"/>.</summary>
    public string StoreKey { get; init; } = StoreKeys.NewKey();

    /// <summary>Encrypts the local stores of a team that plays without a server.</summary>
    public string OfflineStoreKey { get; init; } = StoreKeys.NewKey();

    /// <summary>Decodes the account file of older versions. If this keyword is empty, the file is not read.</summary>
    public string LegacyKeyword { get; init; } = "";

    public string RewardAdUnit { get; init; } = "";

    public string TestAdUnit { get; init; } = "";

    /// <summary>Settings from a newer version, which are written back unchanged.</summary>
    [JsonExtensionData]
    public Dictionary<string, JsonElement>? Unknown { get; init; }

    /// <summary>Whether this data folder's own server is in use.</summary>
    [JsonIgnore]
    public bool IsOwnServer { get; init; }

    /// <summary>Whether the keys for this folder's teams were lost and new ones had to be made.</summary>
    [JsonIgnore]
    public bool HasLostKeys { get; init; }

    public (string Host, int Port) GetNetworkClientConnectIP(enumConnectServerType kind) => kind switch
    {
        enumConnectServerType.Service => (ServerAddress, 19202),
        enumConnectServerType.inside => (ServerAddress, 19502),
        enumConnectServerType.branch => (BranchServerAddress, 19202),
        enumConnectServerType.developer => (BranchServerAddress, 19502),
        _ => (ServerAddress, 59102),
    };

    /// <summary>Reads the settings, or their backup if they are missing or damaged, and brings both files up to date.</summary>
    /// <exception cref="StartUpException">
    /// A file that may hold the team's keys or player code exists but cannot be read. It must not be replaced by a new one.
    /// </exception>
    public static GameSettings Load()
    {
        string[] precious = [StoreKeys.FileName, FileName, BackupName, .. DesktopIdentity.Files];
        Array.ForEach(precious, DataFiles.RequireReadable);
        StoreKeys? known = StoreKeys.Find([StoreKeys.FileName, FileName, BackupName]);
        StoreKeys keys = known ?? new(StoreKeys.NewKey(), StoreKeys.NewKey());
        keys.Keep();
        GameSettings settings = (Read(FileName) ?? Read(BackupName) ?? new()) with
        {
            StoreKey = keys.StoreKey,
            OfflineStoreKey = keys.OfflineStoreKey,
            HasLostKeys = known is null && Array.Exists(DesktopIdentity.Files, file => File.Exists(DataFiles.PathOf(file))),
        };
        byte[] complete = JsonSerializer.SerializeToUtf8Bytes(settings, s_json);
        foreach (string file in (string[])[FileName, BackupName])
        {
            if (!complete.AsSpan().SequenceEqual(DataFiles.Read(file)))
            {
                DataFiles.Write(file, complete);
            }
        }

        return settings;
    }

    /// <summary>Keeps the keys out of every log.</summary>
    public override string ToString() => nameof(GameSettings);

    /// <summary>Returns null if the file is missing or damaged. A damaged one is set aside.</summary>
    private static GameSettings? Read(string file)
    {
        if (DataFiles.Read(file) is not { } stored)
        {
            return null;
        }

        GameSettings? settings = Parse(stored);
        if (settings is null)
        {
            DataFiles.SetAside(file);
        }

        return settings;
    }

    private static GameSettings? Parse(byte[] json)
    {
        try
        {
            return JsonSerializer.Deserialize<GameSettings>(json, s_json);
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
