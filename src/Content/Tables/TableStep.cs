namespace Longball.Content;

/// <summary>Builds every design table from its sources and generators. A table that has neither is empty.</summary>
public sealed class TableStep : ContentStep
{
    private const string Folder = "TBL";

    private readonly List<TableGenerator> _generators = CreateAll<TableGenerator>();

    public override IEnumerable<string> Inputs =>
    [
        "assets/TBL", "assets/Design", "src/Content/Tables", "src/Shared", "src/Game/Core/GameUtil/GameUtil.Rules.cs",
        .. _generators.SelectMany(each => each.Inputs),
    ];

    public static List<T> CreateAll<T>() =>
    [
        .. typeof(TableStep).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(T)) && !type.IsAbstract)
            .OrderBy(type => type.Name, StringComparer.Ordinal)
            .Select(type => (T)Activator.CreateInstance(type)!),
    ];

    public override void Run(ContentBuild build)
    {
        var designTables = TableCatalogue.Entries
            .ToDictionary(entry => TBLManager2.GetName(entry.Index), entry => entry.Create());
        Dictionary<string, TBLObject2> tables = new(designTables) { [SISystemStringTBL.AssetName] = new SISystemStringTBL() };
        var compiler = new TableCompiler(new TableSet());
        ReadSources(compiler, tables);
        _generators.ForEach(compiler.Run);
        foreach (var (asset, table) in tables)
        {
            compiler.Compile(asset, table);
            File.WriteAllBytes(build.OutputFile(asset + ".txt"), compiler.Output[asset]);
        }

        compiler.CheckLinks(TBLManager2.Of(designTables.Values));
        compiler.Faults.ForEach(build.Report);
    }

    // A source is TBL/Asset.csv, or any file in the folder TBL/Asset. Files that the game's tools have saved are .txt.
    private static void ReadSources(TableCompiler compiler, Dictionary<string, TBLObject2> tables)
    {
        foreach (string source in Assets.List(Folder, ".csv"))
        {
            if (TableOf(source, ".csv") is { } table)
            {
                compiler.Read(table, Sheet.Load(source));
            }
        }

        foreach (string source in Assets.List(Folder, ".txt"))
        {
            if (TableOf(source, ".txt") is { } table)
            {
                compiler.Read(
                    table, $"assets/{source}.txt", File.ReadAllBytes(Path.Combine(Assets.SourceFolder, source + ".txt")));
            }
        }

        IRowTable? TableOf(string source, string extension)
        {
            string asset = $"{Folder}/{source.Split('/')[1]}";
            if (tables.GetValueOrDefault(asset) is IRowTable table)
            {
                return table;
            }

            compiler.Faults.Add(new Fault($"assets/{source}{extension}", 0, $"there is no table {asset}"));
            return null;
        }
    }
}
