namespace Longball.Content;

/// <summary>
/// Checks that no row has text beyond the header's last column, for example because a decimal comma split a number.
/// </summary>
public sealed class SheetStep : ContentStep
{
    public override IEnumerable<string> Inputs => ["assets", "src/Content/Checks/SheetStep.cs"];

    public override Stage Stage => Stage.Check;

    public static IEnumerable<Fault> Faults(IEnumerable<SheetRow> sheet) =>
        from row in sheet
        let extra = row.FilledColumns.FirstOrDefault(column => column.EndsWith("(beyond the header)", StringComparison.Ordinal))
        where extra is not null
        select new Fault(row.File, row.Line, $"column {extra}: \"{row[extra]}\" is one cell too many");

    public override void Run(ContentBuild build)
    {
        foreach (Fault fault in Assets.List("", ".csv").SelectMany(path => Faults(Sheet.Load(path))))
        {
            build.Report(fault);
        }
    }
}
