using System.ComponentModel;
using System.Diagnostics;

namespace Longball.Content;

/// <summary>
/// What a step has made before, in any work tree of this repository: the entries lie in the common git folder, each under its
/// step and the stamp of its inputs.
/// </summary>
internal sealed class ContentCache(string step)
{
    /// <summary>How many entries a step keeps: those used last.</summary>
    private const int Kept = 6;

    private static readonly string? s_root = FindRoot();

    private readonly string _folder = Path.Combine(s_root ?? "", step);

    /// <summary>Waits until no other build runs this step. Without a git folder there is nobody to wait for.</summary>
    public IDisposable? TakeTurn() => s_root is null ? null : Turn.Take(_folder + ".lock");

    /// <summary>Copies an entry to the built assets and names its files. Null if there is none.</summary>
    public string[]? Restore(string stamp)
    {
        string entry = Path.Combine(_folder, stamp);
        if (s_root is null || !Directory.Exists(entry))
        {
            return null;
        }

        try
        {
            string[] files = Array.ConvertAll(
                Directory.GetFiles(entry, "*", SearchOption.AllDirectories), file => Path.GetRelativePath(entry, file));
            Copy(files, entry, Assets.BuiltFolder);
            Directory.SetLastWriteTimeUtc(entry, TimeProvider.System.GetUtcNow().UtcDateTime);
            return files;
        }
        catch (Exception gone) when (gone is FileNotFoundException or DirectoryNotFoundException)
        {
            return null;
        }
    }

    /// <summary>Keeps copies of built files. Only for the one whose turn it is.</summary>
    public void Store(string stamp, IEnumerable<string> files)
    {
        if (s_root is null)
        {
            return;
        }

        string entry = Path.Combine(_folder, stamp);
        string draft = _folder + ".draft";
        Remove(draft);
        Directory.CreateDirectory(draft);
        Copy(files, Assets.BuiltFolder, draft);
        Remove(entry);
        Directory.CreateDirectory(_folder);
        Directory.Move(draft, entry);
        foreach (DirectoryInfo old in new DirectoryInfo(_folder).GetDirectories().OrderByDescending(LastUse).Skip(Kept))
        {
            Remove(old.FullName);
        }
    }

    private static DateTime LastUse(DirectoryInfo entry) => entry.LastWriteTimeUtc;

    private static void Copy(IEnumerable<string> files, string from, string to)
    {
        foreach (string file in files)
        {
            string copy = Path.Combine(to, file);
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(Path.Combine(from, file), copy, overwrite: true);
        }
    }

    // A folder is moved away before its files are deleted, so that nobody copies one half of it.
    private void Remove(string folder)
    {
        string bin = _folder + ".old";
        if (Directory.Exists(bin))
        {
            Directory.Delete(bin, recursive: true);
        }

        if (Directory.Exists(folder))
        {
            Directory.Move(folder, bin);
            Directory.Delete(bin, recursive: true);
        }
    }

    /// <summary>An archive that was unpacked inside another repository is none of that one's work trees.</summary>
    private static string? FindRoot()
    {
        if (!Path.Exists(Path.Combine(Assets.Home, ".git")))
        {
            return null;
        }

        try
        {
            var question = new ProcessStartInfo("git", "rev-parse --path-format=absolute --git-common-dir")
            {
                WorkingDirectory = Assets.Home, RedirectStandardOutput = true, RedirectStandardError = true,
            };
            using Process git = Process.Start(question)!;
            string folder = git.StandardOutput.ReadToEnd().Trim();
            git.WaitForExit();
            return git.ExitCode == 0 ? Directory.CreateDirectory(Path.Combine(folder, "longball-content")).FullName : null;
        }
        catch (Exception exception) when (exception is Win32Exception or IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }
}
