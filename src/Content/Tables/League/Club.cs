namespace Longball.Content;

/// <summary>An area of the map and the club that plays there. Area 0 is Derby Night.</summary>
public sealed class Club(SheetRow line)
{
    /// <summary>The team numbers 1 to 10 belong to the clubs.</summary>
    public const byte DerbyNightNumber = 11;
    public const byte HomeTeamNumber = 12;

    /// <summary>The emblem id of a new team and of Derby Night. Those of the clubs follow.</summary>
    public const uint FirstEmblem = 40000264;

    public int Area { get; } = line.Number<int>("area");

    public Phrase Name => Phrase.Of(line["name"]);

    public byte TeamNumber => Area == 0 ? DerbyNightNumber : (byte)Area;

    public int Stadium => line.Number<int>("stadium");

    public uint Emblem => FirstEmblem + (uint)Area;

    /// <summary>The last digits of the ids of the club's helmet, jersey and trousers.</summary>
    public int KitNumber => 100 + Area;

    public uint KitPack => 7310 + (uint)Area;

    public Palette Colours => Palette.From(line);

    public int StarsToOpen => line.Number<int>("stars");

    public ushort Targets => line.Number<ushort>("targets");

    private int Stages => Area == 0 ? 1 : Pitcher.PerClub;

    /// <summary>Returns Derby Night, then the clubs of the other areas in order.</summary>
    public static List<Club> LoadAll()
    {
        List<SheetRow> lines = Sheet.Load("Design/Clubs");
        return lines.Index().FirstOrDefault(each => each.Item.Number<int>("area") != each.Index) is (var area, { } line)
            ? throw line.Fail($"column area: this is the place of area {area}")
            : lines.ConvertAll(each => new Club(each));
    }

    public byte LightOf(int stage) => OfStage("lights", line.Numbers<byte>("lights"), stage);

    public byte ThrowOf(int stage) => OfStage("throws", line.Numbers<byte>("throws"), stage);

    public string TeamOf(int stage) => OfStage("teams", line["teams"].Split('|'), stage);

    private T OfStage<T>(string column, T[] values, int stage) => values.Length == Stages
        ? values[stage - 1]
        : throw line.Fail($"column {column}: one for each of {Stages} stages is needed, not {values.Length}");
}
