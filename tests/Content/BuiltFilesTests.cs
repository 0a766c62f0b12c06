namespace Longball.Content.Tests;

/// <summary>Which files of earlier builds are kept, and how a fault is reported.</summary>
public sealed class BuiltFilesTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("built").FullName;
    private readonly BuiltFiles _built;

    public BuiltFilesTests() => _built = new BuiltFiles(_folder);

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void FilesOfUnfinishedAndRemovedBuildStepsAreDeleted()
    {
        Write("TBL/Stages.txt", "TBL/Killed.txt", "Maps/Gone.png", ".Tests/Trial.xml");
        _built.Note("Tables", "1", ["TBL/Stages.txt"]);
        _built.Note("GoneStep", "1", ["Maps/Gone.png"]);

        _built.RemoveLeftovers(["Tables", "Maps"]);
        Assert.Equal([".Tests/Trial.xml", ".stamps/Tables", "TBL/Stages.txt"], Found());
        Assert.True(_built.Has("Tables", "1"));
        Assert.False(_built.Has("Tables", "2"));

        _built.Remove("Tables");
        Assert.Equal([".Tests/Trial.xml"], Found());
    }

    [Fact]
    public void ABuildStepRunsAgainIfAFileOrPartOfItsRecordIsMissing()
    {
        Write("TBL/Stages.txt", "TBL/Teams.txt");
        _built.Note("Tables", "1", ["TBL/Stages.txt", "TBL/Teams.txt"]);
        File.Delete(Path.Combine(_folder, "TBL/Teams.txt"));
        Assert.False(_built.Has("Tables", "1"));

        string note = Path.Combine(_folder, ".stamps", "Tables");
        File.WriteAllText(note, "TBL/Stages.txt\nTBL/Te");
        Assert.False(_built.Has("Tables", "1"));
        _built.Remove("Tables");
        Assert.Empty(Found());
    }

    [Fact]
    public void AFaultInAMotionFileIsReportedInOneLine()
    {
        Fault fault = Assert.Single(ContentBuild.RunIfChanged(new MotionStep(), _built, force: true));
        Assert.Equal("MotionStep: error: poses.txt:2: a pose has 8 parts behind its name, not 2", $"{fault}");
    }

    private void Write(params string[] files)
    {
        foreach (string file in files.Select(file => Path.Combine(_folder, file)))
        {
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file, "");
        }
    }

    private IEnumerable<string> Found() => Directory.GetFiles(_folder, "*", SearchOption.AllDirectories)
        .Select(file => Path.GetRelativePath(_folder, file).Replace('\\', '/')).Order(StringComparer.Ordinal);

    private sealed class MotionStep : ContentStep
    {
        public override IEnumerable<string> Inputs => [];

        public override Stage Stage => Stage.Check;

        public override void Run(ContentBuild build) => _ = new MotionSet("# The pitch\nP1press | 0 92 | 0 0 0", "");
    }
}
