using System.Text.Json;
using System.Xml.Linq;

namespace Longball.Content;

/// <summary>Collects the licence texts of the libraries, fonts and recordings that a published game contains.</summary>
public static class Notices
{
    /// <summary>
    /// Texts that packages lack, each in a file named after the package or, if it has no text at all, after its licence.
    /// Recordings.txt belongs to no package.
    /// </summary>
    private static readonly string s_supplements = Path.Combine(Assets.Home, "src", "Content", "Licences");

    private static readonly string[] s_fileNames = ["LICENSE", "LICENCE", "COPYING", "NOTICE", "THIRD-PARTY"];

    /// <summary>Writes all texts into one file, or returns a fault for each library without a text.</summary>
    /// <param name="libraries">The compiler's list of the game's libraries, NAME.deps.json.</param>
    /// <param name="packages">The folder in which NuGet keeps the packages.</param>
    public static List<Fault> Write(string libraries, string packages, string file)
    {
        List<Fault> faults = [];
        List<(string Library, string Text)> notices =
        [
            ("Fonts", Read(Path.Combine(Assets.Home, "assets", "Fonts", "OFL.txt"))),
            ("Motion-capture recordings", Read(Path.Combine(s_supplements, "Recordings.txt"))),
        ];
        using JsonDocument list = JsonDocument.Parse(File.ReadAllBytes(libraries));
        foreach (JsonProperty library in list.RootElement.GetProperty("libraries").EnumerateObject())
        {
            if (library.Value.GetProperty("type").ValueEquals("project"))
            {
                continue;
            }

            string name = library.Name.Replace("runtimepack.", "", StringComparison.Ordinal);
            string[] texts = TextsOf(Path.Combine(packages, name.ToLowerInvariant()));
            notices.AddRange(texts.Select(text => (name.Replace('/', ' '), text)));
            if (texts.Length == 0)
            {
                faults.Add(new Fault(name, 0, $"this library has no licence text. Add one to {s_supplements}"));
            }
        }

        if (faults.Count == 0)
        {
            File.WriteAllLines(file, notices.GroupBy(notice => notice.Text, notice => notice.Library)
                .Select(same => $"{new string('=', 80)}\n{string.Join('\n', same)}\n{new string('=', 80)}\n\n{same.Key}\n"));
        }

        return faults;
    }

    private static string[] TextsOf(string package)
    {
        if (!Directory.Exists(package))
        {
            return [];
        }

        XElement facts = XElement.Load(Directory.GetFiles(package, "*.nuspec").Single());
        string? Fact(string name) => facts.Descendants().FirstOrDefault(element => element.Name.LocalName == name)?.Value;
        string[] own = [.. Directory.GetFiles(package).Order(StringComparer.Ordinal).Where(file => Array.Exists(
            s_fileNames, name => Path.GetFileName(file).StartsWith(name, StringComparison.OrdinalIgnoreCase)))];
        if (own.Length > 0)
        {
            return [.. own.Concat(Directory.GetFiles(s_supplements, $"{Fact("id")}.txt")).Select(Read)];
        }

        string? text = new[] { Fact("id"), Fact("license") }.Select(name => Path.Combine(s_supplements, name + ".txt"))
            .FirstOrDefault(File.Exists);
        return text is null ? [] : [$"{Fact("copyright") ?? $"Copyright (c) {Fact("authors")}"}\n\n{Read(text)}"];
    }

    private static string Read(string file) => File.ReadAllText(file).ReplaceLineEndings("\n").Trim();
}
