namespace Longball.Content;

/// <summary>
/// A pitcher to beat and to collect. His pitches stand best first; on the map and on a card he has the same ones.
/// </summary>
public sealed record Pitcher(uint Id, byte Team, byte Grade, PITCHER_HAND Arm, PLAYER_PITCH[] Pitches)
{
    public const int PerClub = 10;

    public static uint IdOf(int area, int stage) => (uint)(11000 + 100 * area + stage);

    /// <summary>The ten characters of <c>Design/Opponents</c> once for every club, then Superstars and Icons.</summary>
    public static List<Pitcher> LoadAll()
    {
        var characters = Sheet.Load("Design/Opponents");
        var ofClubs =
            from area in Enumerable.Range(1, SI2SingleStageTBL.LastLevel)
            from line in characters
            let stage = line.Number<int>("stage")
            select From(line, IdOf(area, stage), (byte)area, PitchCount(area, stage));
        var stars = Sheet.Load("Design/Stars")
            .Select(line => From(line, line.Number<uint>("id"), Club.DerbyNightNumber, (int)PLAYER_PITCH.eP_MAX));
        return [.. ofClubs, .. stars];
    }

    private static int PitchCount(int area, int stage) => (area, stage) switch
    {
        (1, <= 2) => 1,
        (1, <= 6) => 2,
        (1, _) => 3,
        _ => 2 + (area + 1) / 2 + (stage == PerClub ? 1 : 0),
    };

    private static Pitcher From(SheetRow line, uint id, byte team, int pitches) => new(
        id,
        team,
        line.Number<byte>("grade"),
        line.Choice<PITCHER_HAND>("arm"),
        [.. line.Numbers<int>("pitches").Take(pitches).Select(kind => (PLAYER_PITCH)kind)]);
}
