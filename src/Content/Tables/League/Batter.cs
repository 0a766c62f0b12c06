/*
 * Reads the batters of clubs with their own nine. Read groups the lines by club, Nine checks each
 * group, and From makes the records, numbering them from 1 within each club.
 */
namespace Longball.Content;

/// <summary>A batter of a club that fields nine players of its own.</summary>
public sealed record Batter(uint Id, byte Team, DEF_POSITION Position, PLAYER_HAND Hand, int[] Stats)
{
    private const int PerClub = 9;

    /// <summary>
    /// The order must follow NMPLAYER_STAT, because PlayerGenerator copies these values to the
    /// start of a card's stats and reads them by that enum.
    /// </summary>
    private static readonly string[] s_stats = ["contact", "power", "speed", "defense", "throw"];

    /// <summary>All batters, by club and in batting order.</summary>
    public static List<Batter> LoadAll() => Read(Sheet.Load("Design/Batters"));

    public static List<Batter> Read(List<SheetRow> sheet) =>
    [
        .. from club in sheet.GroupBy(line => line.Number<byte>("area"))
           from each in Nine(club).Index()
           select From(each.Item, club.Key, each.Index + 1),
    ];

    private static SheetRow[] Nine(IGrouping<byte, SheetRow> club)
    {
        SheetRow[] lines = [.. club];
        HashSet<DEF_POSITION> taken = [];
        // Add returns false for a position already taken, so this finds the first line that
        // repeats one.
        if (Array.Find(lines, line => !taken.Add(line.Choice<DEF_POSITION>("position"))) is { } second)
        {
            throw second.Fail($"column position: club {club.Key} has another {second["position"]}");
        }

        return lines.Length == PerClub
            ? lines
            : throw lines[^1].Fail($"column area: club {club.Key} needs {PerClub} batters, not {lines.Length}");
    }

    /// <summary>
    /// The id holds area and batting order: the fourth batter of area 3 is 10304.
    /// </summary>
    private static Batter From(SheetRow line, byte area, int order) => new(
        (uint)(10000 + 100 * area + order),
        area,
        line.Choice<DEF_POSITION>("position"),
        line.Choice<PLAYER_HAND>("hand"),
        [.. s_stats.Select(line.Number<int>)]);
}
