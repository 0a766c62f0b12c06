using System.Buffers.Binary;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Xml.Linq;

namespace Longball.Content;

/// <summary>
/// Signs a whole macOS application, on any system. The compiler signs only the program. This class adds the hashes of Info.plist,
/// and of a list with the hashes of all other files, to the program's ad-hoc signature.
/// </summary>
public static class BundleSeal
{
    private const int HashSize = SHA256.HashSizeInBytes;
    private const int HeaderSize = 32;
    private const uint MemoryPage = 0x4000;

    // Types of load commands: a segment (the last one holds the signature), and the signature's offset and size.
    private const uint Segment = 0x19;
    private const uint Signature = 0x1D;

    // Slots for the hashes of Info.plist and of the file list, counted backwards from the hash of the program's first page.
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

    /// <summary>Returns the program with the hashes of both files added to the signature at its end.</summary>
    private static byte[] Sign(byte[] program, byte[] information, byte[] list)
    {
        // The program's own numbers are little-endian, the signature's big-endian.
        int signature = (int)Number(program, Find(program, Signature) + 8);
        int directory = signature + (int)SealedNumber(program, signature + 16);
        uint count = SealedNumber(program, directory + 24);
        uint growth = (List - count) * HashSize;
        int first = directory + (int)(SealedNumber(program, directory + 16) - (count * HashSize));
        byte[] result = [.. program[..first], .. new byte[growth], .. program[first..]];

        // Updates the lengths of the signature, and of its segment in the file and in memory.
        int segment = Find(result, Segment);
        Number(result, Find(result, Signature) + 12) += growth;
        Number(result, segment + 48) += growth;
        Number(result, segment + 32) = (Number(result, segment + 48) + MemoryPage - 1) / MemoryPage * MemoryPage;

        // Updates the signature's length and the offsets of its parts. Only the first, the code directory, stays in place.
        Add(result, signature + 4, growth);
        for (int part = 1; part < SealedNumber(result, signature + 8); part++)
        {
            Add(result, signature + 16 + (8 * part), growth);
        }

        // Updates the code directory: its length, the offset of the page hashes, and the number of other hashes before them.
        Add(result, directory + 4, growth);
        Add(result, directory + 16, growth);
        Add(result, directory + 24, List - count);

        int hashes = directory + (int)SealedNumber(result, directory + 16);
        SHA256.HashData(information).CopyTo(result, hashes - (Information * HashSize));
        SHA256.HashData(list).CopyTo(result, hashes - (int)(List * HashSize));

        // Hashes the first pages again, since the program's header has changed.
        int pageSize = 1 << result[directory + 39];
        for (int page = 0; page * pageSize < HeaderSize + Number(result, 20); page++)
        {
            SHA256.HashData(result.AsSpan(page * pageSize, pageSize)).CopyTo(result, hashes + (page * HashSize));
        }

        return result;
    }

    /// <summary>Offset of the last load command of this type; 0 if there is none.</summary>
    private static int Find(byte[] program, uint kind)
    {
        int found = 0;
        int offset = HeaderSize;
        for (uint left = Number(program, 16); left > 0; left--)
        {
            found = Number(program, offset) == kind ? offset : found;
            offset += (int)Number(program, offset + 4);
        }

        return found;
    }

    private static ref uint Number(byte[] program, int offset) => ref MemoryMarshal.AsRef<uint>(program.AsSpan(offset));

    private static uint SealedNumber(byte[] program, int offset) => BinaryPrimitives.ReadUInt32BigEndian(program.AsSpan(offset));

    private static void Add(byte[] program, int offset, uint more) =>
        BinaryPrimitives.WriteUInt32BigEndian(program.AsSpan(offset), SealedNumber(program, offset) + more);
}
