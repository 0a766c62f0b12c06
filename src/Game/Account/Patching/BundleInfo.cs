using System.IO.Compression;
using System.Security.Cryptography;

namespace Longball.Game.Account;

/// <summary>The kind of assets in a bundle. The values are saved in files.</summary>
public enum BundleType
{
    Invalid = -1,
    Item,
    Sound,
    TBL,
    UIPrefabs,
    Gacha,
    D3Data,
    TBL_BIN,
    Player,
    PreFabs,
    Field,
    Gallery,
    Video,
    Max,
}

/// <summary>
/// A zip file of assets. Its path is like Bundles/TBL_Texts/4f…e1.zip: the folder, the name, and the SHA-256 of its bytes, with
/// which a download is checked.
/// </summary>
public sealed class BundleInfo
{
    private ZipArchive? m_Bundle;

    public string mFile { get; init; } = "";

    /// <summary>In kilobytes.</summary>
    public float mFilesize { get; init; }

    public int mPatchVer { get; init; }

    public BundleType eType { get; init; } = BundleType.Invalid;

    /// <summary>The bundle's name, as stored in the record of downloads.</summary>
    public string m_strFileName => mFile.Split('/', '\n', '\r').ElementAtOrDefault(1) ?? "";

    public string Hash => Path.GetFileNameWithoutExtension(mFile);

    public bool bComplete => m_Bundle is not null;

    /// <summary>Packs assets into a bundle. The same assets in the same order give the same bytes.</summary>
    public static (BundleInfo Bundle, byte[] Bytes) Pack(string name, IEnumerable<(string Asset, byte[] Bytes)> assets)
    {
        var file = new MemoryStream();
        using (var zip = new ZipArchive(file, ZipArchiveMode.Create, leaveOpen: true))
        {
            foreach ((string asset, byte[] bytes) in assets)
            {
                ZipArchiveEntry entry = zip.CreateEntry(asset);
                entry.LastWriteTime = new(1980, 1, 1, 0, 0, 0, TimeSpan.Zero);
                using Stream stream = entry.Open();
                stream.Write(bytes);
            }
        }

        byte[] packed = file.ToArray();
        byte[] hash = SHA256.HashData(packed);
        return (new()
        {
            mFile = $"Bundles/{name}/{Convert.ToHexStringLower(hash)}.zip",
            mFilesize = packed.Length / 1024f,
            mPatchVer = BitConverter.ToInt32(hash) & int.MaxValue,
        }, packed);
    }

    /// <summary>Formats the bundle's line of the bundle list.</summary>
    public override string ToString() => Fmt.Format("{0}={1:0.###}={2}", mFile, mFilesize, mPatchVer);

    /// <summary>Opens the archive. The assets are read straight from it; nothing is unpacked onto the disk.</summary>
    public void Load(byte[] bytes) => m_Bundle = new ZipArchive(new MemoryStream(bytes));

    public void Unload()
    {
        m_Bundle?.Dispose();
        m_Bundle = null;
    }

    public byte[]? Read(string asset)
    {
        if (m_Bundle?.GetEntry(asset) is not { } entry)
        {
            return null;
        }

        using Stream stream = entry.Open();
        var bytes = new MemoryStream();
        stream.CopyTo(bytes);
        return bytes.ToArray();
    }
}
