using System.Buffers.Binary;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Xml.Linq;

namespace Longball.Content;

/// <summary>
/// Signs a macOS application as a whole, on any system. The compiler has signed its program alone. This lists the hashes of all
/// other files, and adds the hashes of that list and of Info.plist to the program's signature, which still names nobody.
/// </summary>
public static class BundleSeal
{
    private const int HashSize = SHA256.HashSizeInBytes;
    private const int HeaderSize = 32;
    private const uint MemoryPage = 0x4000;

    // The numbers of two parts of a program: the last of its segments holds the signature.
    private const uint Segment = 0x19;
    private const uint Signature = 0x1D;

    // The numbers of the files that a signature vouches for besides the program's pages. Their hashes stand before the pages',
    // the first one last.
    private const int Information = 1;
    private const uint List = 3;

    /// <param name="bundle">The folder NAME.app, with its program at Contents/MacOS/NAME.</param>
    public static void Write(string bundle)
    {
        string contents = Path.Combine(Path.GetFullPath(bundle), "Contents");
        string program = Path.Combine(contents, "MacOS", Path.GetFileNameWithoutExtension(Path.GetDirectoryName(contents)!));
        string information = Path.Combine(contents, "Info.plist");
        string list = Path.Combine(contents, "_CodeSignature", "CodeResources");
        XDocument hashes = ListFiles(contents, except: [program, information, list]);
        Directory.CreateDirectory(Path.GetDirectoryName(list)!);
        File.WriteAllText(list, $"<?xml version=\"1.0\" encoding=\"UTF-8\"?>\n{hashes}\n");
        File.WriteAllBytes(program, Sign(File.ReadAllBytes(program), File.ReadAllBytes(information), File.ReadAllBytes(list)));
    }

    private static XDocument ListFiles(string contents, string[] except)
    {
        IEnumerable<XElement> files = Directory.GetFiles(contents, "*", SearchOption.AllDirectories).Except(except)
            .Order(StringComparer.Ordinal).SelectMany(file => Entry(
                Path.GetRelativePath(contents, file).Replace('\\', '/'),
                new("dict", Entry("hash2", new("data", Convert.ToBase64String(SHA256.HashData(File.ReadAllBytes(file))))))));
        XElement[] rules =
        [
            .. Entry("^.*", new("true")),
            .. Entry(@"^Info\.plist$", new("dict", Entry("omit", new("true")), Entry("weight", new("real", 20)))),
        ];
        return new(
            new XDocumentType("plist", "-//Apple//DTD PLIST 1.0//EN", "http://www.apple.com/DTDs/PropertyList-1.0.dtd", null),
            new XElement("plist", new XAttribute("version", "1.0"), new XElement(
                "dict", Entry("files2", new("dict", files)), Entry("rules2", new("dict", rules)))));
    }

    private static XElement[] Entry(string key, XElement value) => [new("key", key), value];

    /// <summary>Makes room for the hashes in the signature, which ends the program, and fills them in.</summary>
    private static byte[] Sign(byte[] program, byte[] information, byte[] list)
    {
        // The program's own numbers begin with their lowest byte, the signature's with their highest.
        int signature = (int)Number(program, Find(program, Signature) + 8);
        int directory = signature + (int)SealedNumber(program, signature + 16);
        uint count = SealedNumber(program, directory + 24);
        uint growth = (List - count) * HashSize;
        int first = directory + (int)(SealedNumber(program, directory + 16) - (count * HashSize));
        byte[] result = [.. program[..first], .. new byte[growth], .. program[first..]];

        // The lengths of the signature, and of its segment in the file and in memory.
        int segment = Find(result, Segment);
        Number(result, Find(result, Signature) + 12) += growth;
        Number(result, segment + 48) += growth;
        Number(result, segment + 32) = (Number(result, segment + 48) + MemoryPage - 1) / MemoryPage * MemoryPage;

        // The signature's length, and the places of its parts after this one.
        Add(result, signature + 4, growth);
        for (int part = 1; part < SealedNumber(result, signature + 8); part++)
        {
            Add(result, signature + 16 + (8 * part), growth);
        }

        // This part's length, the place of the pages' hashes, and the number of those before them.
        Add(result, directory + 4, growth);
        Add(result, directory + 16, growth);
        Add(result, directory + 24, List - count);

        int hashes = directory + (int)SealedNumber(result, directory + 16);
        SHA256.HashData(information).CopyTo(result, hashes - (Information * HashSize));
        SHA256.HashData(list).CopyTo(result, hashes - (int)(List * HashSize));

        // The numbers at the program's beginning have changed.
        int pageSize = 1 << result[directory + 39];
        for (int page = 0; page * pageSize < HeaderSize + Number(result, 20); page++)
        {
            SHA256.HashData(result.AsSpan(page * pageSize, pageSize)).CopyTo(result, hashes + (page * HashSize));
        }

        return result;
    }

    /// <summary>The place of the program's last part of that kind.</summary>
    private static int Find(byte[] program, uint kind)
    {
        int found = 0;
        int place = HeaderSize;
        for (uint left = Number(program, 16); left > 0; left--)
        {
            found = Number(program, place) == kind ? place : found;
            place += (int)Number(program, place + 4);
        }

        return found;
    }

    private static ref uint Number(byte[] program, int place) => ref MemoryMarshal.AsRef<uint>(program.AsSpan(place));

    private static uint SealedNumber(byte[] program, int place) => BinaryPrimitives.ReadUInt32BigEndian(program.AsSpan(place));

    private static void Add(byte[] program, int place, uint more) =>
        BinaryPrimitives.WriteUInt32BigEndian(program.AsSpan(place), SealedNumber(program, place) + more);
}
