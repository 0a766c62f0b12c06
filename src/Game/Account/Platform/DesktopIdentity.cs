using System.Security.Cryptography;
using System.Text;

namespace Longball.Game.Account;

/// <summary>
/// Who plays from this data folder. The player code opens the account on the server, so it is sealed with the store key. It is
/// all that leads back to the team when the account store is lost, so it is kept twice, and either copy restores the other.
/// </summary>
public sealed class DesktopIdentity
{
    // A copy is the nonce, the tag and the enciphered code, in AES-GCM.
    private const int NonceSize = 12;
    private const int TagSize = 16;
    private const int HeadSize = NonceSize + TagSize;

    private static readonly string[] s_files = ["player.id", "player.id.backup"];

    public string PlayerCode { get; private set; } =
        s_files.Select(ReadCode).FirstOrDefault(code => code is not null) ?? RandomNumberGenerator.GetHexString(32);

    /// <summary>Tells this installation from others, and nothing of the player code.</summary>
    public string DeviceId => Convert.ToHexString(Digest($"device {PlayerCode}"), 0, 16);

    /// <summary>
    /// Answers the player code and keeps it: the one that the game remembers, if it does, or else this folder's own.
    /// </summary>
    public string LogIn(string remembered)
    {
        PlayerCode = remembered == "" ? PlayerCode : remembered;
        foreach (string file in s_files.Where(file => ReadCode(file) != PlayerCode))
        {
            // It may only lack its key, and lead to another team once that is back.
            if (!File.Exists(DataFiles.PathOf(file)) || DataFiles.SetAside(file))
            {
                DataFiles.Write(file, Seal(PlayerCode));
            }
        }
        return PlayerCode;
    }

    private static byte[] Seal(string code)
    {
        byte[] text = Encoding.UTF8.GetBytes(code);
        byte[] nonce = RandomNumberGenerator.GetBytes(NonceSize);
        byte[] tag = new byte[TagSize];
        using AesGcm cipher = Cipher();
        cipher.Encrypt(nonce, text, text, tag);
        return [.. nonce, .. tag, .. text];
    }

    private static string? ReadCode(string file)
    {
        if (DataFiles.Read(file) is not { Length: > HeadSize } copy)
        {
            return null;
        }

        byte[] text = copy[HeadSize..];
        using AesGcm cipher = Cipher();
        try
        {
            cipher.Decrypt(copy[..NonceSize], text, copy[NonceSize..HeadSize], text);
            return Encoding.UTF8.GetString(text);
        }
        catch (AuthenticationTagMismatchException)
        {
            return null;
        }
    }

    private static AesGcm Cipher() => new(Digest($"player code {KOV.SETTINGS.StoreKey}"), TagSize);

    private static byte[] Digest(string text) => SHA256.HashData(Encoding.UTF8.GetBytes(text));
}
