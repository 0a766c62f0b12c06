using System.Security.Cryptography;
using System.Text;

namespace Longball.Content;

/// <summary>One run of one step, with the files that it writes and the faults that it finds.</summary>
public sealed class ContentBuild
{
    /// <summary>Inputs that all steps share.</summary>
    private static readonly string[] s_common =
    [
        "Directory.Packages.props", "src/Content/Tables/Pipeline/Sheet.cs", "src/Basics", "src/Engine/Drawing/Color32.cs",
        "src/Shared/Tables/Format",
    ];

    private readonly List<Fault> _faults = [];
    private readonly HashSet<string> _files = [];

    public IReadOnlyList<Fault> Faults => _faults;

    /// <summary>
    /// Runs the step if <paramref name="force"/> is set, its last run had faults, its inputs have changed since, or one of its
    /// output files is missing.
    /// </summary>
    public static IReadOnlyList<Fault> RunIfChanged(ContentStep step, BuiltFiles built, bool force)
    {
        string name = step.GetType().Name;
        string stamp = StampOf([.. s_common, .. step.Inputs]);
        if (!force && built.Has(name, stamp))
        {
            return [];
        }

        built.Remove(name);
        var build = new ContentBuild();
        build.Run(step);
        if (build.Faults.Count == 0)
        {
            built.Note(name, stamp, build._files);
        }

        return build.Faults;
    }

    /// <summary>Records a file of the step ("TBL/SITeamTBL.txt"), creates its folder and returns its path on disk.</summary>
    public string OutputFile(string path)
    {
        lock (_files)
        {
            _files.Add(path);
        }

        string file = Path.Combine(Assets.BuiltFolder, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        return file;
    }

    public void Report(string file, int line, string message) => Report(new Fault(file, line, message));

    public void Report(Fault fault)
    {
        lock (_faults)
        {
            _faults.Add(fault);
        }
    }

    /// <summary>The path of a source file from the repository's root, as faults show it.</summary>
    public static string SourceName(string file) => Path.GetRelativePath(Assets.Home, Path.GetFullPath(file, Assets.Home));

    private static string StampOf(IEnumerable<string> inputs)
    {
        IEnumerable<string> lines = inputs
            .Select(input => Path.Combine(Assets.Home, input))
            .SelectMany(path => Directory.Exists(path) ? Directory.GetFiles(path, "*", SearchOption.AllDirectories) : [path])
            .Order(StringComparer.Ordinal)
            .Where(File.Exists)
            .Select(file => Path.GetRelativePath(Assets.Home, file) + Hash(File.ReadAllBytes(file)));
        return Hash(Encoding.UTF8.GetBytes(string.Join('\n', lines)));
    }

    private static string Hash(byte[] bytes) => Convert.ToHexString(SHA256.HashData(bytes));

    private void Run(ContentStep step)
    {
        try
        {
            step.Run(this);
        }
        catch (Exception exception)
        {
            foreach (Exception fault in (exception as AggregateException)?.Flatten().InnerExceptions ?? [exception])
            {
                Report(fault switch
                {
                    SourceException source => source.Fault,

                    // The reader of motions already names the line of the source in its message.
                    FormatException { InnerException: not null } => new(step.GetType().Name, 0, fault.Message),
                    _ => new(step.GetType().Name, 0, fault.ToString()),
                });
            }
        }
    }
}
