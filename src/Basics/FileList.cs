using System.Security.Cryptography;
using System.Text;

namespace Longball.Engine;

/// <summary>
/// The files of a published game, with their lengths. A copy that was broken off, or lost some to a virus scanner, is told from
/// it before anything is missed. A game that runs beside its source has no list.
/// </summary>
public static class FileList
{
    private const string Name = "files.txt";

    /// <summary>In place of a library's digest. What reads these files sees by itself whether they are whole.</summary>
    private const string NoDigest = "-";

    private static readonly string[] s_folders = ["assets", "artifacts"];

    /// <param name="program">The folder of the program and its libraries, in a macOS application another.</param>
    public static void Write(string home, string program)
    {
        string Describe(FileInfo file, string digest) =>
            $"{file.Length} {digest} {Path.GetRelativePath(home, file.FullName).Replace('\\', '/')}\n";
        IEnumerable<string> lines =
        [
            .. from file in new DirectoryInfo(program).EnumerateFiles()
               where file.Extension is ".so" or ".dll" or ".dylib"
               select Describe(file, DigestOf(file)),
            .. from folder in s_folders
               from file in new DirectoryInfo(Path.Combine(home, folder)).EnumerateFiles("*", SearchOption.AllDirectories)
               select Describe(file, NoDigest),
        ];
        File.WriteAllBytes(Path.Combine(home, Name), [.. Encoding.UTF8.GetBytes(string.Concat(lines)), .. Assets.End]);
    }

    /// <param name="onlyLibraries">Leaves out what the program shows and plays.</param>
    /// <exception cref="InvalidDataException">One of them is missing, shorter than it was, or a damaged library.</exception>
    /// <exception cref="FileNotFoundException">The list itself is missing.</exception>
    public static void Check(string home, bool onlyLibraries = false)
    {
        if (Directory.Exists(Path.Combine(home, "src")))
        {
            return;
        }

        string[] lines = Encoding.UTF8.GetString(Assets.ReadWhole(Path.Combine(home, Name))).Split('\n');
        foreach (string[] entry in lines[..^1].Select(line => line.Split(' ', 3)))
        {
            (string length, string digest, string path) = (entry[0], entry[1], entry[2]);
            if (onlyLibraries && digest == NoDigest)
            {
                continue;
            }

            var file = new FileInfo(Path.Combine(home, path));
            string? fault = !file.Exists ? "missing"
                : file.Length < long.Parse(length, Fmt.Culture) ? "cut off"
                : digest != NoDigest && digest != DigestOf(file) ? "damaged"
                : null;
            if (fault is not null)
            {
                throw Assets.Damaged($"{file.Name} is {fault}.");
            }
        }
    }

    private static string DigestOf(FileInfo file) => Convert.ToHexString(SHA256.HashData(File.ReadAllBytes(file.FullName)));
}
