namespace Longball.Server;

/// <summary>
/// Marks a saved game with the version that last opened it. It may name what older versions lack, such as a new piece of gear.
/// </summary>
internal static class SaveVersion
{
    /// <summary>1.2.3 is 10203. Games before 1.1 left no mark, which reads as 0.</summary>
    public static int Current { get; } = typeof(SaveVersion).Assembly.GetName().Version is { } own
        ? (own.Major * 10_000) + (own.Minor * 100) + own.Build
        : 0;

    public static string NameOf(int version) => Fmt.Format("{0}.{1}.{2}", version / 10_000, version / 100 % 100, version % 100);
}

/// <summary>The saved game is from a newer version. Nothing has been done to it.</summary>
public sealed class NewerSaveException(string file, string version)
    : IOException($"{file} was saved by version {version} of the game, which is newer than this one.")
{
    public string Version => version;
}

/// <summary>What became of a damaged saved game.</summary>
/// <param name="Words">For the player.</param>
/// <param name="KeptAs">The damaged file, if there was one.</param>
public sealed record SaveNotice(TextId Words, string? KeptAs);
