namespace Longball.Content;

/// <summary>
/// Records which files each step made, and a stamp: the hash of its inputs. A run with faults leaves no record. Folders whose
/// names begin with a dot hold no content, only these records and files of tests.
/// </summary>
public sealed class BuiltFiles(string folder)
{
    private readonly string _notes = Directory.CreateDirectory(Path.Combine(folder, ".stamps")).FullName;

    /// <summary>Whether the step has already run on inputs with this stamp, and all its files still exist.</summary>
    public bool Has(string step, string stamp) => Read(step) is var (files, last) && last == stamp && files.All(File.Exists);

    // The stamp is written last, so a truncated record never matches.
    public void Note(string step, string stamp, IEnumerable<string> files) =>
        File.WriteAllLines(NoteOf(step), [.. files, stamp]);

    /// <summary>Deletes the files that a step has made, and their record.</summary>
    public void Remove(string step)
    {
        string[] files = Read(step).Files;
        File.Delete(NoteOf(step));
        foreach (string file in files.Where(File.Exists))
        {
            File.Delete(file);
        }
    }

    /// <summary>
    /// Deletes files of runs that had faults or were killed, and of steps that no longer exist. The game would load them in place
    /// of newer sources.
    /// </summary>
    public void RemoveLeftovers(IReadOnlyCollection<string> steps)
    {
        foreach (string gone in Directory.GetFiles(_notes).Select(note => Path.GetFileName(note)).Except(steps))
        {
            Remove(gone);
        }

        IEnumerable<string> found = Directory.GetDirectories(folder).Where(each => !Path.GetFileName(each).StartsWith('.'))
            .SelectMany(each => Directory.GetFiles(each, "*", SearchOption.AllDirectories));
        foreach (string leftover in found.Except(steps.SelectMany(step => Read(step).Files)))
        {
            File.Delete(leftover);
        }
    }

    private string NoteOf(string step) => Path.Combine(_notes, step);

    private (string[] Files, string Stamp) Read(string step) =>
        File.Exists(NoteOf(step)) && File.ReadAllLines(NoteOf(step)) is [.. var files, var stamp]
            ? (Array.ConvertAll(files, file => Path.GetFullPath(file, folder)), stamp)
            : ([], "");
}
