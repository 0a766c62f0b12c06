namespace Longball.Server;

/// <summary>The game's version. It is stored with the saved games, as older versions may not be able to read them.</summary>
internal static class SaveVersion
{
    /// <summary>10203 for version 1.2.3. Games before 1.1 stored none, which reads as 0.</summary>
    public static int Current { get; } = NumberOf(typeof(SaveVersion).Assembly.GetName().Version);

    public static int NumberOf(Version? version) =>
        version is null ? 0 : (version.Major * 10_000) + (version.Minor * 100) + version.Build;

    public static string NameOf(int version) => Fmt.Format("{0}.{1}.{2}", version / 10_000, version / 100 % 100, version % 100);
}

/// <summary>Thrown if the saved games are from a newer version. They are left unchanged.</summary>
public sealed class NewerSaveException(string file, string version)
    : IOException($"{file} was saved by version {version} of the game, which is newer than this one.")
{
    public string Version => version;
}

/// <summary>A notice about a damaged or lost saved game.</summary>
/// <param name="Words">The message to the player.</param>
/// <param name="KeptAs">The new name of the damaged file, if there was one.</param>
public sealed record SaveNotice(TextId Words, string? KeptAs);
