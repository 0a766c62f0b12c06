namespace Longball.Engine;

/// <summary>
/// The files of a published game. A copy that was broken off, or lost some to a virus scanner, is told from it before anything
/// is missed. A game that runs beside its source has no list.
/// </summary>
public static class FileList
{
    private const string Name = "files.txt";

    private static readonly string[] s_folders = ["assets", "artifacts"];

    public static void Write(string home) => File.WriteAllLines(
        Path.Combine(home, Name),
        from folder in s_folders
        from file in new DirectoryInfo(Path.Combine(home, folder)).EnumerateFiles("*", SearchOption.AllDirectories)
        select $"{file.Length} {Path.GetRelativePath(home, file.FullName).Replace('\\', '/')}");

    /// <exception cref="InvalidDataException">One of them is missing, or shorter than it was.</exception>
    /// <exception cref="FileNotFoundException">The list itself is missing.</exception>
    public static void Check(string home)
    {
        if (Directory.Exists(Path.Combine(home, "src")))
        {
            return;
        }

        foreach (string line in File.ReadLines(Path.Combine(home, Name)))
        {
            string[] entry = line.Split(' ', 2);
            var file = new FileInfo(Path.Combine(home, entry[^1]));
            if (!file.Exists || file.Length < long.Parse(entry[0], Fmt.Culture))
            {
                throw Assets.Damaged($"{file.Name} is {(file.Exists ? "cut off" : "missing")}.");
            }
        }
    }
}
