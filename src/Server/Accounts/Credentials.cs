using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Serialization;

namespace Longball.Server;

/// <summary>
/// The secrets that open an account. Only the hash of a key is stored, so a device that asks for its key gets a new one.
/// </summary>
internal sealed class Credentials
{
    private const int MostKeys = 8;
    private const int ShortestPlayerCode = 5;

    public string Name { get; set; } = "";
    public GAME_ACCOUNT_TYPE Kind { get; set; }
    public string? PlayerCodeHash { get; set; }

    /// <summary>The player code, encrypted with the id of its device.</summary>
    public byte[]? SealedPlayerCode { get; set; }
    public string? DeviceHash { get; set; }

    /// <summary>The name of the member account that the team is linked to, if any.</summary>
    public string? Member { get; set; }
    public string? OfferedKeyHash { get; set; }

    /// <summary>Hashes of the valid keys, the least recently used first.</summary>
    public List<string> KeyHashes { get; set; } = [];

    /// <summary>The hash of each key's device id, by the hash of the key. Missing if the device is unknown.</summary>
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

    /// <summary>Whether the text is long enough to be a player code.</summary>
    public static bool IsPlayerCode(string text) => text.Length >= ShortestPlayerCode;

    /// <summary>Keys and player codes are long and random, so a plain hash protects them.</summary>
    public static string Hash(string secret) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));

    public void OpenWithPlayerCode(string playerCode)
    {
        PlayerCodeHash = Hash(playerCode);
        SealFor(DeviceId.Of(playerCode), playerCode);
    }

    /// <summary>Encrypts the player code with the device's id, so that this device can ask for it again.</summary>
    public void SealFor(string device, string playerCode) =>
        (DeviceHash, SealedPlayerCode) = (Hash(device), SealedText.Seal(playerCode, device));

    /// <summary>Links the team to a member account, and deletes the player code.</summary>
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

    /// <summary>Checks a login key. The first login with a key from <see cref="OfferKey"/> adds it to the valid keys.</summary>
    /// <param name="device">The id of the device; empty if unknown.</param>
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

    /// <summary>Revokes the keys of all other devices. Returns whether the team was last played on one of them.</summary>
    public bool RevokeOtherKeys(string device)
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
