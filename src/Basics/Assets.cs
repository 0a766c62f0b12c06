namespace Longball.Engine;

/// <summary>Finds assets: the path in code is the path on disk, among what the builder made or under <c>assets/</c>.</summary>
public static class Assets
{
    /// <summary>
    /// The folder that holds <c>assets/</c>: the program's own or the nearest above it, in a macOS application "Resources".
    /// </summary>
    public static string Home { get; } = FindHome();

    public static string SourceFolder { get; } = Path.Combine(Home, "assets");

    public static string BuiltFolder { get; } = Path.Combine(Home, "artifacts", "content");

    /// <summary>
    /// Ends each file in a form of the game's own. One that was cut off lacks it, and so does one that a power cut left full of
    /// zeros.
    /// </summary>
    public static ReadOnlySpan<byte> End => "end."u8;

    /// <summary>
    /// What was found wrong with the game's own files, or with what has to draw them, if anything. Whoever needed the file may
    /// have caught the error.
    /// </summary>
    public static Exception? Damage { get; private set; }

    /// <summary>Notes the damage, and answers it to be thrown.</summary>
    public static InvalidDataException Damaged(string message) => Unusable(new InvalidDataException(message));

    /// <inheritdoc cref="Damaged"/>
    public static T Unusable<T>(T reason) where T : Exception
    {
        Damage = reason;
        return reason;
    }

    /// <summary>
    /// The file of an asset, or null. Paths come from tables too, so one that leaves the folders finds nothing.
    /// </summary>
    public static string? Locate(string path, string extension)
    {
        if (Path.IsPathRooted(path) || path.Split('/', '\\').Contains(".."))
        {
            return null;
        }
        string built = Path.Combine(BuiltFolder, path + extension);
        string source = Path.Combine(SourceFolder, path + extension);
        if (File.Exists(built))
        {
            return built;
        }

        return File.Exists(source) ? source : null;
    }

    /// <summary>Like <see cref="Locate"/>, and a missing asset is logged.</summary>
    public static string? Require(string path, string extension)
    {
        string? file = Locate(path, extension);
        if (file is null)
        {
            Log.Error($"Missing asset {path}{extension}");
        }
        return file;
    }

    public static string? ReadText(string path, string extension) => Require(path, extension) is { } file ? ReadText(file) : null;

    /// <exception cref="InvalidDataException">
    /// It cannot be read, or holds what is no text: an interrupted copy or a power cut leaves zeros, or bytes of other files.
    /// </exception>
    public static string ReadText(string file)
    {
        string text = Read(file, File.ReadAllText);
        return text.AsSpan().ContainsAny('\0', '\uFFFD') ? throw Damaged($"{Path.GetFileName(file)} is damaged.") : text;
    }

    public static byte[]? ReadBytes(string path, string extension) =>
        Require(path, extension) is { } file ? ReadBytes(file) : null;

    /// <exception cref="InvalidDataException">It cannot be read.</exception>
    public static byte[] ReadBytes(string file) => Read(file, File.ReadAllBytes);

    /// <summary>The bytes of a file that ends with <see cref="End"/>.</summary>
    /// <exception cref="InvalidDataException">It does not.</exception>
    public static byte[] ReadWhole(string file)
    {
        byte[] bytes = ReadBytes(file);
        return bytes.AsSpan().EndsWith(End) ? bytes : throw Damaged($"{Path.GetFileName(file)} is damaged.");
    }

    /// <summary>The asset paths of all sources of one kind below a folder, sorted.</summary>
    public static IEnumerable<string> List(string folder, string extension)
    {
        string full = Path.Combine(SourceFolder, folder);
        return (Directory.Exists(full) ? Directory.GetFiles(full, "*" + extension, SearchOption.AllDirectories) : [])
            .Select(file => Path.GetRelativePath(SourceFolder, file)[..^extension.Length].Replace('\\', '/'))
            .Order(StringComparer.Ordinal);
    }

    private static T Read<T>(string file, Func<string, T> read)
    {
        try
        {
            // With a patience of its own: that the game can be read does not mean that a save will work.
            return Disk.WhenFree(() => read(file), Disk.Patience);
        }
        catch (Exception error) when (Disk.IsTrouble(error))
        {
            throw Damaged(error.Message);
        }
    }

    private static string FindHome()
    {
        for (DirectoryInfo? folder = new(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
        {
            string[] places = [folder.FullName, Path.Combine(folder.FullName, "Resources")];
            if (Array.Find(places, place => Directory.Exists(Path.Combine(place, "assets"))) is { } home)
            {
                return home;
            }
        }
        return AppContext.BaseDirectory;
    }
}
