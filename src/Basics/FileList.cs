using System.Text;

namespace Longball.Engine;

/// <summary>
/// The files of a published game. A copy that was broken off, or lost some to a virus scanner, is told from it before anything
/// is missed. A game that runs beside its source has no list.
/// </summary>
public static class FileList
{
    private const string Name = "files.txt";

    private static readonly string[] s_folders = ["assets", "artifacts"];

    /// <summary>Lists them, but not what file managers leave: uploaders drop it, and no copy would be whole.</summary>
    /// <param name="program">The folder of the program and its libraries, in a macOS application another.</param>
    public static void Write(string home, string program)
    {
        IEnumerable<FileInfo> files =
        [
            .. new DirectoryInfo(program).EnumerateFiles().Where(file => file.Extension is ".so" or ".dll" or ".dylib"),
            .. s_folders.SelectMany(
                folder => new DirectoryInfo(Path.Combine(home, folder)).EnumerateFiles("*", SearchOption.AllDirectories)),
        ];
        IEnumerable<string> lines = files.Where(file => !IsLitter(file))
            .Select(file => $"{LengthOf(file)} {Path.GetRelativePath(home, file.FullName).Replace('\\', '/')}\n");
        File.WriteAllBytes(Path.Combine(home, Name), [.. Encoding.UTF8.GetBytes(string.Concat(lines)), .. Assets.End]);
    }

    /// <param name="onlyLibraries">Leaves out what the program shows and plays.</param>
    /// <exception cref="InvalidDataException">One of them or the list is missing, or shorter than it was.</exception>
    public static void Check(string home, bool onlyLibraries = false)
    {
        if (Directory.Exists(Path.Combine(home, "src")))
        {
            return;
        }

        // Some tools end the lines of a text as Windows does.
        string[] lines = Encoding.UTF8.GetString(Assets.ReadWhole(Path.Combine(home, Name))).ReplaceLineEndings("\n").Split('\n');
        foreach (string[] entry in lines[..^1].Select(line => line.Split(' ', 2)))
        {
            bool isLibrary = !s_folders.Contains(entry[1].Split('/')[0]);
            if (onlyLibraries && !isLibrary)
            {
                continue;
            }

            var file = new FileInfo(Path.Combine(home, entry[1]));
            long length = long.Parse(entry[0], Fmt.Culture);

            // What reads the other files sees by itself whether they are whole.
            bool isForeign = isLibrary || file.Extension is ".otf" or ".wav";
            if (!file.Exists || SizeOf(file) < length || (isForeign && EndsBefore(file, length)))
            {
                throw Assets.Damaged($"{file.Name} is {(file.Exists ? "cut off" : "missing")}.");
            }
        }
    }

    private static bool IsLitter(FileInfo file) =>
        file.Name.StartsWith('.') || file.Name.ToLowerInvariant() is "thumbs.db" or "desktop.ini";

    /// <summary>Without zeros at its end. A copy that was broken off may have them in place of what is missing.</summary>
    private static int LengthOf(FileInfo file) => File.ReadAllBytes(file.FullName).AsSpan().TrimEnd((byte)0).Length;

    /// <summary>A link has another than what it leads to.</summary>
    private static long SizeOf(FileInfo file) =>
        file.Attributes.HasFlag(FileAttributes.ReparsePoint) && file.ResolveLinkTarget(returnFinalTarget: true) is FileInfo target
            ? target.Length
            : file.Length;

    private static bool EndsBefore(FileInfo file, long length)
    {
        using FileStream content = Disk.WhenFree(file.OpenRead);
        content.Position = length - 1;
        return content.ReadByte() == 0;
    }
}
