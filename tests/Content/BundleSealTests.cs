using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;

namespace Longball.Content.Tests;

/// <summary>The signature of a macOS application.</summary>
public sealed class BundleSealTests : IDisposable
{
    private const int Page = 4096;
    private const int DirectoryOffset = 28;

    private readonly string _folder = Directory.CreateTempSubdirectory("longball-seal-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void TheSignatureCoversEveryFileOfTheBundle()
    {
        string contents = Path.Combine(_folder, "Game.app", "Contents");
        string program = Add("MacOS/Game", SignedProgram());
        string information = Add("Info.plist", [1]);
        Add("Resources/map", [2]);

        BundleSeal.Write(Path.GetDirectoryName(contents)!);

        string list = Path.Combine(contents, "_CodeSignature", "CodeResources");
        Assert.Contains(Convert.ToBase64String(SHA256.HashData([2])), File.ReadAllText(list), StringComparison.Ordinal);
        Assert.DoesNotContain("MacOS/Game", File.ReadAllText(list), StringComparison.Ordinal);

        byte[] signed = File.ReadAllBytes(program);
        int directory = Page + DirectoryOffset;
        int hashes = directory + Sealed(signed, directory + 16);
        Assert.Equal(SHA256.HashData(File.ReadAllBytes(information)), signed[(hashes - 32)..hashes]);
        Assert.Equal(SHA256.HashData(File.ReadAllBytes(list)), signed[(hashes - 96)..(hashes - 64)]);
        Assert.Equal(SHA256.HashData(signed.AsSpan(0, Page)), signed[hashes..(hashes + 32)]);
        Assert.Equal("rest", Encoding.ASCII.GetString(signed, Page + Sealed(signed, Page + 24), 4));
        Assert.Equal((signed.Length - Page, signed.Length - Page), (Sealed(signed, Page + 4), BitConverter.ToInt32(signed, 116)));

        string Add(string path, byte[] bytes)
        {
            string file = Path.Combine(contents, path);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllBytes(file, bytes);
            return file;
        }
    }

    /// <summary>
    /// Returns a program of one page, signed as by the compiler. The signature has two parts, and space for two hashes before
    /// that of the page.
    /// </summary>
    private static byte[] SignedProgram()
    {
        const int HashOffset = 44 + (2 * 32);
        const int Directory = HashOffset + 32;
        int length = DirectoryOffset + Directory + 4;
        byte[] program = new byte[Page + length];
        (int Offset, int Value)[] header =
        [
            (16, 2), (20, 88), (32, 0x19), (36, 72), (72, Page), (80, length), (104, 0x1D), (108, 16), (112, Page), (116, length),
        ];
        (int Offset, int Value)[] signature =
        [
            (4, length), (8, 2), (16, DirectoryOffset), (20, 2), (24, DirectoryOffset + Directory),
            (32, Directory), (44, HashOffset), (52, 2), (56, 1),
        ];
        Array.ForEach(header, number => BitConverter.TryWriteBytes(program.AsSpan(number.Offset), number.Value));
        Array.ForEach(signature, number =>
            BinaryPrimitives.WriteInt32BigEndian(program.AsSpan(Page + number.Offset), number.Value));
        program[Page + DirectoryOffset + 39] = 12;
        "rest"u8.CopyTo(program.AsSpan(Page + DirectoryOffset + Directory));
        return program;
    }

    private static int Sealed(byte[] program, int offset) => BinaryPrimitives.ReadInt32BigEndian(program.AsSpan(offset));
}
