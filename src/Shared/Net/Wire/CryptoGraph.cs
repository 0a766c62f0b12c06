using System.Security.Cryptography;
using System.Text;

namespace Longball.Game.Net;

/// <summary>The payload ciphers. The key is sent unencrypted, so they only hide a payload from a casual look.</summary>
public sealed class CryptoGraph(byte[] key)
{
    /// <summary>A cipher with a fresh random key.</summary>
    public CryptoGraph() : this(RandomNumberGenerator.GetBytes(16))
    {
    }

    /// <param name="key">Sixteen characters.</param>
    public CryptoGraph(string key) : this(Encoding.ASCII.GetBytes(key))
    {
    }

    public byte[] GetKey() => key;

    /// <summary>Returns the encrypted text in hexadecimal digits.</summary>
    public string EncryptAES(string text) => Convert.ToHexString(EncryptAES(Encoding.UTF8.GetBytes(text)));

    public byte[] EncryptAES(byte[] plain)
    {
        using Aes aes = CreateAes();
        return aes.EncryptEcb(plain, PaddingMode.PKCS7);
    }

    public byte[] DecryptAES(byte[] enciphered)
    {
        using Aes aes = CreateAes();
        return aes.DecryptEcb(enciphered, PaddingMode.PKCS7);
    }

    public static byte[] Encode_Decode_XOR(byte[] bytes, byte xorKey) => Array.ConvertAll(bytes, b => (byte)(b ^ xorKey));

    private Aes CreateAes()
    {
        var aes = Aes.Create();
        aes.Key = key;
        return aes;
    }
}
