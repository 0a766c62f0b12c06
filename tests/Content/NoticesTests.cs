namespace Longball.Content.Tests;

/// <summary>The licence texts that are shipped with a published game.</summary>
public sealed class NoticesTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("longball-notices-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void EachLibraryIsListedWithItsOwnLicenceTextOrAStandardOne()
    {
        Package("worded/1.0", "MIT", ("LICENSE.txt", "Be kind.\r\n"), ("THIRD-PARTY-NOTICES.TXT", "Others were kind."));
        Package("twin/2.0", "MIT", ("License.md", "Be kind."));
        Package("terse/3.0", "MIT");
        Package("runtime/10.0", "MIT", ("LICENSE", "Run."));
        (List<Fault> faults, string text) = Write("Worded/1.0", "Twin/2.0", "Terse/3.0", "runtimepack.Runtime/10.0");
        Assert.Empty(faults);
        Assert.Contains("Worded 1.0\nTwin 2.0\n", text, StringComparison.Ordinal);
        Assert.Single(text.Split("Be kind.")[1..]);
        Assert.Contains("Others were kind.", text, StringComparison.Ordinal);
        Assert.Contains("Copyright (c) Ann\n\nMIT License", text, StringComparison.Ordinal);
        Assert.Contains("Runtime 10.0\n", text, StringComparison.Ordinal);
    }

    [Fact]
    public void FontsRecordingsAndLibrariesWithinSkiaAreListedToo()
    {
        Package("SkiaSharp/1.0", "MIT", ("LICENSE.txt", "Draw."));
        string text = Write("SkiaSharp/1.0").Text;
        Assert.All(
            ["Draw.", "Wuffs", "SIL OPEN FONT LICENSE", "mocap.cs.cmu.edu"],
            part => Assert.Contains(part, text, StringComparison.Ordinal));
    }

    [Fact]
    public void ALibraryWithoutALicenceTextIsReportedAndNoFileIsWritten()
    {
        Package("known/1.0", "MIT");
        Package("odd/1.0", "Odd-1.0");
        (List<Fault> faults, string text) = Write("Known/1.0", "Odd/1.0", "Lost/1.0");
        Assert.Equal(["Odd/1.0", "Lost/1.0"], faults.Select(fault => fault.File));
        Assert.Empty(text);
    }

    private void Package(string path, string licence, params (string Name, string Text)[] files)
    {
        string folder = Directory.CreateDirectory(Path.Combine(_folder, path.ToLowerInvariant())).FullName;
        string id = path.Split('/')[0];
        string facts = $"<id>{id}</id><authors>Ann</authors><license>{licence}</license>";
        File.WriteAllText(
            Path.Combine(folder, $"{id}.nuspec"), $"<package xmlns='urn:any'><metadata>{facts}</metadata></package>");
        Array.ForEach(files, file => File.WriteAllText(Path.Combine(folder, file.Name), file.Text));
    }

    private (List<Fault> Faults, string Text) Write(params string[] libraries)
    {
        string list = Path.Combine(_folder, "game.deps.json");
        string notices = Path.Combine(_folder, "notices.txt");
        File.WriteAllText(list, $$"""
            { "libraries": { "Game/1.0": { "type": "project" },
            {{string.Join(',', libraries.Select(library => $$"""  "{{library}}": { "type": "package" }"""))}} } }
            """);
        return (Notices.Write(list, _folder, notices), File.Exists(notices) ? File.ReadAllText(notices) : "");
    }
}
