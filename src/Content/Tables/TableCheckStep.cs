namespace Longball.Content;

/// <summary>Loads the built tables as the game does and runs every <see cref="TableCheck"/> on them.</summary>
public sealed class TableCheckStep : ContentStep
{
    public override IEnumerable<string> Inputs =>
        ["assets", "artifacts/content/TBL", "src/Content/Tables", "src/Content/Wardrobe", "src/Shared", "Directory.Build.props"];

    public override Stage Stage => Stage.Check;

    public override void Run(ContentBuild build)
    {
        var tables = new TBLManager2();
        if (!tables.Initilaize(false, new TableFiles()))
        {
            build.Report("assets/TBL", 0, $"the game cannot load its tables: {tables.LoadError}");
            return;
        }

        foreach (var check in TableStep.CreateAll<TableCheck>())
        {
            foreach (string problem in check.Problems(tables))
            {
                build.Report(check.GetType().Name, 0, problem);
            }
        }
    }
}
