using System.Net;
using System.Security.Cryptography;
using System.Text;

namespace Longball.Game.Account;

/// <summary>
/// Lets a server prove its identity. Its id is the hash of its public key. It signs a new nonce and the address at which it was
/// reached, so another server cannot pose as this one by forwarding the signature.
/// </summary>
public static class ServerProof
{
    public const int NonceSize = 32;

    private const int IdSize = 16;

    public static byte[] NewKey()
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        return key.ExportPkcs8PrivateKey();
    }

    public static string IdOf(byte[] key)
    {
        using ECDsa pair = Import(key);
        return IdOfPublic(pair.ExportSubjectPublicKeyInfo());
    }

    public static Web_ServerProof Sign(byte[] key, byte[] nonce, IPEndPoint reachedAt)
    {
        using ECDsa pair = Import(key);
        return new()
        {
            state = Web_Result.Success,
            address = $"{reachedAt}",
            key = pair.ExportSubjectPublicKeyInfo(),
            signature = pair.SignData(Text(nonce, $"{reachedAt}"), HashAlgorithmName.SHA256),
        };
    }

    /// <summary>Returns the id of a server whose proof is valid; null for any other.</summary>
    public static string? Check(Web_ServerProof proof, byte[] nonce, IPEndPoint reachedAt)
    {
        try
        {
            using var key = ECDsa.Create();
            key.ImportSubjectPublicKeyInfo(proof.key, out _);
            return proof.address == $"{reachedAt}"
                && key.VerifyData(Text(nonce, proof.address), proof.signature, HashAlgorithmName.SHA256)
                    ? IdOfPublic(proof.key)
                    : null;
        }
        catch (CryptographicException)
        {
            return null;
        }
    }

    private static ECDsa Import(byte[] key)
    {
        var pair = ECDsa.Create();
        pair.ImportPkcs8PrivateKey(key, out _);
        return pair;
    }

    private static string IdOfPublic(byte[] key) => Convert.ToHexString(SHA256.HashData(key), 0, IdSize);

    private static byte[] Text(byte[] nonce, string address) =>
        Encoding.UTF8.GetBytes($"Longball server {Convert.ToHexString(nonce)} {address}");
}
