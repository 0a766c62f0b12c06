/*
 * Splits the text files in the built TBL folder into two groups, by whether the path contains
 * TextTable, and writes one bundle per group. Run then lists the bundles, one line each, in
 * Bundles/List.txt. Its sources are built files, so it has to run after the stage Make.
 */
using System.Text;

namespace Longball.Content;

/// <summary>Packs the tables into bundles, which the server offers for download.</summary>
public sealed class BundleStep : ContentStep
{
    private const string TextTable = "NMStringTBL";

    public override IEnumerable<string> Inputs =>
        ["artifacts/content/TBL", "src/Content/BundleStep.cs", "src/Game/Account/Patching/BundleInfo.cs"];

    public override Stage Stage => Stage.Derive;

    public override void Run(ContentBuild build)
    {
        var lines = new StringBuilder();
        string[] files = Directory.GetFiles(Path.Combine(Assets.BuiltFolder, "TBL"), "*.txt");
        // Directory.GetFiles promises no order; sorting first gives the bundles and the list the
        // same sequence on every run.
        foreach (IGrouping<string, string> part in files.Order(StringComparer.Ordinal)
            .GroupBy(file => file.Contains(TextTable, StringComparison.Ordinal) ? "TBL_Texts" : "TBL_Rules"))
        {
            (BundleInfo bundle, byte[] bytes) =
                BundleInfo.Pack(part.Key, part.Select(file => ($"TBL/{Path.GetFileName(file)}", File.ReadAllBytes(file))));
            File.WriteAllBytes(build.OutputFile(bundle.mFile), bytes);
            lines.Append(bundle).Append('\n');
        }

        File.WriteAllText(build.OutputFile("Bundles/List.txt"), lines.ToString());
    }
}
