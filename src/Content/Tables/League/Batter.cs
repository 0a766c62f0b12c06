namespace Longball.Content;

/// <summary>A batter of a club that fields nine players of its own.</summary>
public sealed record Batter(uint Id, byte Team, DEF_POSITION Position, PLAYER_HAND Hand, int[] Stats)
{
    private static readonly string[] s_stats = ["contact", "power", "speed", "defense", "throw"];

    /// <summary>All of them, each club's in its batting order.</summary>
    public static List<Batter> LoadAll() =>
    [
        .. from club in Sheet.Load("Design/Batters").GroupBy(line => line.Number<byte>("area"))
           from each in club.Index()
           select From(each.Item, club.Key, each.Index + 1),
    ];

    private static Batter From(SheetRow line, byte area, int order) => new(
        (uint)(10000 + 100 * area + order),
        area,
        line.Choice<DEF_POSITION>("position"),
        line.Choice<PLAYER_HAND>("hand"),
        [.. s_stats.Select(line.Number<int>)]);
}
