using System.Security.Cryptography;
using System.Text;

namespace Longball.Game.Account;

/// <summary>A text that can only be read with its key. Holds the nonce, the tag and the encrypted text, in AES-GCM.</summary>
public static class SealedText
{
    private const int NonceSize = 12;
    private const int TagSize = 16;
    private const int HeadSize = NonceSize + TagSize;

    /// <param name="key">Has to be long and random, as nothing here slows down guessing.</param>
    public static byte[] Seal(string text, string key)
    {
        byte[] letters = Encoding.UTF8.GetBytes(text);
        byte[] nonce = RandomNumberGenerator.GetBytes(NonceSize);
        byte[] tag = new byte[TagSize];
        using AesGcm cipher = Cipher(key);
        cipher.Encrypt(nonce, letters, letters, tag);
        return [.. nonce, .. tag, .. letters];
    }

    /// <summary>Returns null if the data was changed or belongs to another key.</summary>
    public static string? Open(byte[] seal, string key)
    {
        if (seal.Length <= HeadSize)
        {
            return null;
        }

        byte[] letters = seal[HeadSize..];
        using AesGcm cipher = Cipher(key);
        try
        {
            cipher.Decrypt(seal[..NonceSize], letters, seal[NonceSize..HeadSize], letters);
            return Encoding.UTF8.GetString(letters);
        }
        catch (AuthenticationTagMismatchException)
        {
            return null;
        }
    }

    private static AesGcm Cipher(string key) => new(SHA256.HashData(Encoding.UTF8.GetBytes(key)), TagSize);
}
