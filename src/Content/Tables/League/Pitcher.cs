namespace Longball.Content;

/// <summary>A pitcher and his pitches, with the best one first. He keeps them when he joins the user's team.</summary>
public sealed record Pitcher(uint Id, byte Team, byte Grade, PITCHER_HAND Arm, PLAYER_PITCH[] Pitches)
{
    public const int PerClub = 10;

    public static uint IdOf(int area, int stage) => (uint)(11000 + 100 * area + stage);

    /// <summary>Returns each pitcher of <c>Design/Opponents</c> once for every club, then the Superstars and Icons.</summary>
    public static List<Pitcher> LoadAll() =>
        Read(Sheet.Load("Design/Opponents"), Sheet.Load("Design/Stars"), Grades.Load());

    public static List<Pitcher> Read(List<SheetRow> characters, List<SheetRow> stars, Grades grades)
    {
        foreach (SheetRow line in characters.Concat(stars))
        {
            grades.Of(line.Number<byte>("grade"), line, "grade");
        }

        if (characters.Index().FirstOrDefault(each => each.Item.Number<int>("stage") != each.Index + 1) is (var i, { } moved))
        {
            throw moved.Fail($"column stage: this is the place of stage {i + 1}");
        }

        var ofClubs =
            from area in Enumerable.Range(1, SI2SingleStageTBL.LastLevel)
            from line in characters
            let stage = line.Number<int>("stage")
            select From(line, IdOf(area, stage), (byte)area, PitchCount(area, stage));
        return
        [
            .. ofClubs,
            .. stars.Select(line => From(line, line.Number<uint>("id"), Club.DerbyNightNumber, line.Words("pitches").Length)),
        ];
    }

    private static int PitchCount(int area, int stage) => (area, stage) switch
    {
        (1, <= 2) => 1,
        (1, <= 6) => 2,
        (1, _) => 3,
        _ => 2 + (area + 1) / 2 + (stage == PerClub ? 1 : 0),
    };

    private static Pitcher From(SheetRow line, uint id, byte team, int count)
    {
        PLAYER_PITCH[] pitches = [.. line.Numbers<int>("pitches").Select(kind => (PLAYER_PITCH)kind)];
        if (pitches.Length < count || pitches.Any(pitch => pitch is < 0 or >= PLAYER_PITCH.eP_MAX))
        {
            throw line.Fail($"column pitches: pitcher {id} needs {count} kinds, each from 0 to {(int)PLAYER_PITCH.eP_MAX - 1}");
        }

        return new(id, team, line.Number<byte>("grade"), line.Choice<PITCHER_HAND>("arm"), pitches[..count]);
    }
}
