namespace Longball.Content;

/// <summary>
/// Some clubs have batters of their own. All other line-ups have the same nine stand-ins; only the pitchers differ.
/// </summary>
public static class Lineups
{
    /// <summary>The line-up of a new team, and of every team that has none of its own.</summary>
    public const uint Default = 101;

    public static IReadOnlyList<(uint Id, DEF_POSITION Position)> StandIns { get; } =
    [
        (10001, DEF_POSITION.ePDP_DH),
        .. Enumerable.Range((int)DEF_POSITION.ePDP_CATCHER, 8)
            .Select(position => (10000 + (uint)position, (DEF_POSITION)position)),
    ];

    public static uint OfClub(byte team) => 200u + team;

    public static SI2_TEAM_CREATE With(uint id, IEnumerable<uint> pitchers) => With(id, StandIns, pitchers);

    public static SI2_TEAM_CREATE With(
        uint id, IReadOnlyList<(uint Id, DEF_POSITION Position)> batters, IEnumerable<uint> pitchers) => new()
        {
            m_UID = id,
            m_BatterList = [.. batters.Select(batter => batter.Id)],
            m_BatterPositionList = [.. batters.Select(batter => batter.Position)],
            m_PitcherList = [.. pitchers],
        };
}
