namespace Longball.Content;

/// <summary>
/// The path of every pitch kind from every arm, computed from <c>Design/Pitches</c> and <c>Design/Arms</c>. Paths that are
/// already in the table stay as they are.
/// </summary>
public sealed class PitchPathGenerator : TableGenerator
{
    private const float ReleaseZ = 1.78f;
    private const float PlateZ = 18.44f;
    private const float PlateHeight = 0.75f;
    private const float WorstBend = 0.35f;

    /// <summary>
    /// Points of the path, as fractions of the way to the plate. The first and last gaps are shorter, so that the speed is even
    /// from the second point to the last but one.
    /// </summary>
    private static readonly float[] s_stations = [0, 1 / 7f, 5 / 14f, 4 / 7f, 11 / 14f, 1, 8 / 7f];

    public override void Generate(TableSet tables) => Add(tables, Sheet.Load("Design/Arms"), Sheet.Load("Design/Pitches"));

    public static void Add(TableSet tables, List<SheetRow> arms, List<SheetRow> pitches)
    {
        HashSet<uint> typed = [.. tables.RowsOf(typeof(SI2BallDataTBL)).Select(typed => ((SIBallData)typed.Row).m_UID)];
        foreach (SheetRow arm in arms)
        {
            foreach (SheetRow pitch in pitches)
            {
                SIBallData ball = Ball(arm, pitch);
                if (!typed.Contains(ball.m_UID))
                {
                    tables.Add(typeof(SI2BallDataTBL), new SourcedRow(ball, pitch.File, pitch.Line));
                }
            }
        }
    }

    private static SIBallData Ball(SheetRow arm, SheetRow pitch)
    {
        var ball = new SIBallData
        {
            m_UID = (uint)SI2BallDataTBL.ComposeId(arm.Choice<PITCHER_HAND>("arm"), pitch.Choice<PLAYER_PITCH>("kind")),
            m_strName = pitch["name"],
            m_strNameUID = pitch.Number<uint>("name_text"),
            m_fMinSpeed = pitch.Number<float>("min_speed") - arm.Number<float>("slower"),
            m_fMaxSpeed = pitch.Number<float>("max_speed") - arm.Number<float>("slower"),
            m_fCenterRate = 0.8333f,
            m_fEndRate = 0.9f,
        };
        if (ball.m_fMaxSpeed < ball.m_fMinSpeed)
        {
            throw pitch.Fail("column max_speed: it is below min_speed");
        }

        ball.SetPointList1(Path(arm, pitch, bend: 1));
        ball.SetPointList2(Path(arm, pitch, WorstBend));
        return ball;
    }

    private static Vector3[] Path(SheetRow arm, SheetRow pitch, float bend) => Array.ConvertAll(s_stations, way =>
    {
        float bulge = 6.75f * way * way * (1 - way);
        float side = pitch.Number<float>("side") * bulge + pitch.Number<float>("end_x") * way;
        side *= arm.Number<float>("side_factor");
        float hump = pitch.Number<float>("hump") * arm.Number<float>("hump_factor") * bulge + pitch.Number<float>("end_y") * way;
        return new Vector3(
            arm.Number<float>("mirror") * (arm.Number<float>("release_x") * (1 - way) + bend * side),
            float.Lerp(arm.Number<float>("release_y"), PlateHeight, way) + bend * hump,
            float.Lerp(ReleaseZ, PlateZ, way));
    });
}
