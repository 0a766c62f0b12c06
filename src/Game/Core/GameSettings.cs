using System.Security.Cryptography;
using System.Text.Json;

namespace Longball.Game.Core;

/// <summary>Addresses and keys of this installation. The player's own choices are in <c>GAME_OPTION_MANAGER</c>.</summary>
public sealed record GameSettings
{
    public const string FileName = "settings.json";

    private const int StoreKeyLength = 47;

    private static readonly JsonSerializerOptions s_json = new() { WriteIndented = true, RespectNullableAnnotations = true };

    /// <summary>Where a newer version can be had.</summary>
    public string StorePage { get; init; } = "";

    /// <summary>The base address of the service's version file. Empty: there is none to check.</summary>
    public string StoragePathService { get; init; } = "";

    /// <summary>The same for the test servers.</summary>
    public string StoragePathInside { get; init; } = "";

    /// <summary>The base address of the account web API, without a slash at its end.</summary>
    public string WebManagerURL { get; init; } = "http://127.0.0.1:8002";

    /// <summary>Signs the requests to the account web API.</summary>
    public string WebManagerKey { get; init; } = $"{Guid.NewGuid()}";

    /// <summary>Enciphers the local stores. Every installation draws its own.</summary>
    public string StoreKey { get; init; } = RandomNumberGenerator.GetHexString(StoreKeyLength);

    /// <summary>Unscrambles the account file of older versions. Empty: such a file is left alone.</summary>
    public string LegacyKeyword { get; init; } = "";

    public string RewardAdUnit { get; init; } = "";

    public string TestAdUnit { get; init; } = "";

    /// <summary>Reads the data folder's settings, and writes back what they lacked. A damaged file is set aside.</summary>
    public static GameSettings Load()
    {
        byte[]? stored = DataFiles.Read(FileName);
        GameSettings? settings = stored is null ? null : Parse(stored);
        if (stored is not null && settings is null)
        {
            DataFiles.SetAside(FileName);
        }

        settings ??= new();
        byte[] complete = JsonSerializer.SerializeToUtf8Bytes(settings, s_json);
        if (!complete.AsSpan().SequenceEqual(stored))
        {
            DataFiles.Write(FileName, complete);
        }
        return settings;
    }

    /// <summary>Keeps the keys out of every log.</summary>
    public override string ToString() => nameof(GameSettings);

    private static GameSettings? Parse(byte[] json)
    {
        try
        {
            return JsonSerializer.Deserialize<GameSettings>(json, s_json) is { StoreKey: not "" } settings ? settings : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
