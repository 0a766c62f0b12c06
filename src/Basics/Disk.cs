using System.Diagnostics;

namespace Longball.Engine;

/// <summary>What every program meets that keeps files on a player's disk.</summary>
public static class Disk
{
    /// <summary>Windows denies access, or speaks of a sharing or lock violation; Linux and macOS would block.</summary>
    private static readonly int[] s_heldBySomebody = OperatingSystem.IsWindows() ? [5, 32, 33] : [11, 35];

    /// <summary>Longer than a virus scanner needs for a small file, and no longer than a player takes for a hitch.</summary>
    public static readonly TimeSpan Patience = TimeSpan.FromSeconds(0.5);

    private static readonly TimeSpan s_pause = TimeSpan.FromMilliseconds(10);

    /// <summary>Access may also be denied for good: then only the first one waits, until something works again.</summary>
    private static volatile bool s_hasGivenUp;

    /// <summary>A file, after the journals that SQLite may have left beside it: they must never meet another one.</summary>
    private static readonly string[] s_parts = ["-journal", "-wal", "-shm", ""];

    /// <summary>The disk is full, or closed to us, or gone.</summary>
    public static bool IsTrouble(Exception error) => error is IOException or UnauthorizedAccessException;

    /// <summary>Whether another program has the file open, and lets nobody do this to it meanwhile.</summary>
    public static bool IsHeld(Exception error) => IsTrouble(error) && s_heldBySomebody.Contains(error.HResult & 0xFFFF);

    /// <summary>
    /// Opens, replaces or moves a file as soon as nobody else holds it. On Windows virus scanners and backups do, for a moment,
    /// whenever one has been written. Work of several steps has one time for all of them, and begins anew after each refusal.
    /// </summary>
    public static T WhenFree<T>(Func<T> work, TimeSpan? patience = null)
    {
        TimeSpan limit = patience ?? (s_hasGivenUp ? TimeSpan.Zero : Patience);
        long start = Stopwatch.GetTimestamp();
        while (true)
        {
            try
            {
                T result = work();
                s_hasGivenUp &= patience is not null;
                return result;
            }
            catch (Exception error) when (IsHeld(error) && Stopwatch.GetElapsedTime(start) < limit)
            {
                Thread.Sleep(s_pause);
            }
            catch (Exception error) when (IsHeld(error) && patience is null)
            {
                s_hasGivenUp = true;
                throw;
            }
        }
    }

    /// <inheritdoc cref="WhenFree{T}"/>
    public static void WhenFree(Action work) => WhenFree(() =>
    {
        work();
        return true;
    });

    /// <summary>
    /// Keeps a damaged file under another name, so that a new one can take its place. Answers that name; null without a file.
    /// </summary>
    public static string? SetAside(string file)
    {
        string aside = Enumerable.Range(1, int.MaxValue - 1).Select(n => $"{file}.damaged-{n}").First(free => !Path.Exists(free));
        WhenFree(() =>
        {
            foreach (string part in s_parts.Where(part => File.Exists(file + part)))
            {
                File.Move(file + part, aside + part, overwrite: true);
            }
        });
        return File.Exists(aside) ? aside : null;
    }

    /// <summary>A missing file is deleted already.</summary>
    public static void Delete(string file) => WhenFree(() => Array.ForEach(s_parts, part => File.Delete(file + part)));
}
