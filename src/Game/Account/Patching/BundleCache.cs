using System.Security.Cryptography;

namespace Longball.Game.Account;

/// <summary>The bundles that have been downloaded, each in a file that is named by its hash.</summary>
public static class BundleCache
{
    private const string Folder = "Bundles";

    /// <summary>
    /// Returns a bundle's bytes from the cache, or else from the storage server; null if neither has them undamaged. Reports a
    /// download's progress from 0 to 1.
    /// </summary>
    public static async Task<byte[]?> Fetch(string storage, BundleInfo bundle, Action<float> arrived)
    {
        if (bundle.Hash.Length != SHA256.HashSizeInBytes * 2 || !bundle.Hash.All(char.IsAsciiHexDigitLower))
        {
            Log.Warning($"{bundle.mFile} is not named by its hash.");
            return null;
        }

        if (DataFiles.Read(FileOf(bundle)) is { } kept && IsWhole(kept, bundle))
        {
            return kept;
        }

        byte[]? fresh = await Http.Download(storage + bundle.mFile, (int)MathF.Ceiling(bundle.mFilesize * 1024) + 1, arrived);
        return fresh is not null && IsWhole(fresh, bundle) ? fresh : null;
    }

    public static void Keep(BundleInfo bundle, byte[] bytes)
    {
        if (!bytes.AsSpan().SequenceEqual(DataFiles.Read(FileOf(bundle))))
        {
            DataFiles.Write(FileOf(bundle), bytes);
        }
    }

    /// <summary>Deletes the cached bundles that are not listed.</summary>
    public static void Tidy(IReadOnlyCollection<BundleInfo> listed)
    {
        string folder = DataFiles.PathOf(Folder);
        foreach (string file in Directory.Exists(folder) ? Directory.GetFiles(folder).Select(file => Path.GetFileName(file)) : [])
        {
            if (!listed.Any(bundle => bundle.Hash == file))
            {
                DataFiles.Delete(Path.Combine(Folder, file));
            }
        }
    }

    private static string FileOf(BundleInfo bundle) => Path.Combine(Folder, bundle.Hash);

    private static bool IsWhole(byte[] bytes, BundleInfo bundle) =>
        Convert.ToHexStringLower(SHA256.HashData(bytes)) == bundle.Hash;
}
