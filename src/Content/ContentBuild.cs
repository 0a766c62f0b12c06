using System.Security.Cryptography;
using System.Text;

namespace Longball.Content;

/// <summary>One run of one step: where it writes, and what it found wrong.</summary>
public sealed class ContentBuild
{
    private readonly List<Fault> _faults = [];

    public IReadOnlyList<Fault> Faults => _faults;

    /// <summary>Runs the step unless its inputs are as they were at its last run without faults.</summary>
    public static IReadOnlyList<Fault> RunIfChanged(ContentStep step, bool force)
    {
        string stampFile = OutputFile($".stamps/{step.GetType().Name}");
        string stamp = StampOf(step.Inputs);
        if (!force && File.Exists(stampFile) && File.ReadAllText(stampFile) == stamp)
        {
            return [];
        }
        File.Delete(stampFile);
        var build = new ContentBuild();
        try
        {
            step.Run(build);
        }
        catch (Exception exception)
        {
            build.Report(step.GetType().Name, 0, exception.ToString());
        }
        if (build.Faults.Count == 0)
        {
            File.WriteAllText(stampFile, stamp);
        }
        return build.Faults;
    }

    /// <summary>The file for a built asset ("TBL/SITeamTBL.txt"); its folder exists afterwards.</summary>
    public static string OutputFile(string path)
    {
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
}
