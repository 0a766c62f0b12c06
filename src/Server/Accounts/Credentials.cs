using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Serialization;

namespace Longball.Server;

/// <summary>
/// What lets somebody into an account. Only hashes are kept, so a key cannot be handed out twice: a device that proves its
/// player code is offered a new one, and the keys of other devices stay good.
/// </summary>
internal sealed class Credentials
{
    private const int MostKeys = 8;
    private const int ShortestPlayerCode = 5;

    public string Name { get; set; } = "";
    public GAME_ACCOUNT_TYPE Kind { get; set; }
    public string? PlayerCodeHash { get; set; }

    /// <summary>The player code itself, sealed with the id of the device that it belongs to, and that id's hash.</summary>
    public byte[]? SealedPlayerCode { get; set; }
    public string? DeviceHash { get; set; }

    /// <summary>
    /// The player's own account that the team is linked to. It then opens with that, and no longer with a player code.
    /// </summary>
    public string? Member { get; set; }
    public string? OfferedKeyHash { get; set; }

    /// <summary>In the order in which they were last used.</summary>
    public List<string> KeyHashes { get; set; } = [];

    /// <summary>By key, the hash of the device that logs in with it. Older games have not noted it.</summary>
    public Dictionary<string, string> KeyDevices { get; set; } = [];

    [JsonIgnore]
    public IEnumerable<(ListId List, int Score)> Listings
    {
        get
        {
            ListId?[] ways =
            [
                PlayerCodeHash is null ? null : ListId.PlayerCode(PlayerCodeHash),
                DeviceHash is null ? null : ListId.Device(DeviceHash),
                Member is null ? null : ListId.Member(Member),
            ];
            return ways.OfType<ListId>().Select(way => (way, 0));
        }
    }

    /// <summary>A shorter one, or none, is nobody's own.</summary>
    public static bool IsPlayerCode(string text) => text.Length >= ShortestPlayerCode;

    /// <summary>Keys and player codes are long and random, so a plain hash protects them.</summary>
    public static string Hash(string secret) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));

    public void OpenWithPlayerCode(string playerCode)
    {
        PlayerCodeHash = Hash(playerCode);
        SealFor(DeviceId.Of(playerCode), playerCode);
    }

    /// <summary>Whoever knows the device's id can have the player code back.</summary>
    public void SealFor(string device, string playerCode) =>
        (DeviceHash, SealedPlayerCode) = (Hash(device), SealedText.Seal(playerCode, device));

    /// <summary>Frees the player code: a guest on the same device then begins a team of his own.</summary>
    public void OpenWithMember(string name)
    {
        Member = name;
        (PlayerCodeHash, DeviceHash, SealedPlayerCode) = (null, null, null);
    }

    public string? PlayerCodeFor(string device) =>
        SealedPlayerCode is null ? null : SealedText.Open(SealedPlayerCode, device);

    public Guid OfferKey()
    {
        var key = new Guid(RandomNumberGenerator.GetBytes(16));
        OfferedKeyHash = Hash($"{key}");
        return key;
    }

    /// <summary>The offered key becomes a lasting one when it is first used.</summary>
    /// <param name="device">Its id; empty when it is not known.</param>
    public bool Admit(Guid key, string device)
    {
        string hash = Hash($"{key}");
        if (hash == OfferedKeyHash)
        {
            OfferedKeyHash = null;
        }
        else if (!KeyHashes.Contains(hash))
        {
            return false;
        }

        KeepKeys([.. KeyHashes.Where(other => other != hash).TakeLast(MostKeys - 1), hash]);
        if (device != "")
        {
            KeyDevices[hash] = Hash(device);
        }

        return true;
    }

    /// <summary>Only this device's keys stay good. Answers whether the team was last played on another.</summary>
    public bool ShutOutOthers(string device)
    {
        string own = Hash(device);
        bool isPlayedElsewhere = KeyDevices.GetValueOrDefault(KeyHashes.LastOrDefault() ?? "", own) != own;
        OfferedKeyHash = null;
        KeepKeys([.. KeyHashes.Where(key => KeyDevices.GetValueOrDefault(key) == own)]);
        return isPlayedElsewhere;
    }

    private void KeepKeys(List<string> keys) =>
        (KeyHashes, KeyDevices) = (keys, KeyDevices.Where(noted => keys.Contains(noted.Key)).ToDictionary());
}
