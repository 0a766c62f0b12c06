namespace Longball.Content;

/// <summary>
/// The three missions of every stage in areas 1 to 10. <c>Design/Missions</c> lists the kinds for a first, second and third
/// mission. Each stage takes the next kind from each of these lists, but never the same kind twice.
/// </summary>
public sealed class MissionPlan
{
    private const int Stages = SI2SingleStageTBL.LastLevel * Pitcher.PerClub;
    private const uint LongText = 902000;
    private const uint SingularText = 902100;
    private const uint ShortText = 903000;

    private readonly List<Mission> _first = Load("first");
    private readonly List<Mission> _second = Load("second");
    private readonly List<Mission> _third = Load("third");
    private readonly SINGLE_GOAL_CONDITION[] _stages;

    public MissionPlan() => _stages = [.. Enumerable.Range(0, Stages).Select(Deal)];

    public SINGLE_GOAL_CONDITION Of(int area, int number) => _stages[IndexOf(area, number)];

    /// <summary>The score that a mission for points asks for on an area's first stage.</summary>
    public int ScoreIn(int area) =>
        (_third.Find(mission => mission.Kind == E_SINGLE_GOAL_TYPE.eCGT_HDERBY_SCORE)
            ?? throw Fail("battles need a third mission for a score"))
        .TargetOn(IndexOf(area, 1));

    public static List<Mission> Read(List<SheetRow> sheet, string place)
    {
        List<Mission> missions = [];
        foreach (SheetRow row in sheet.Where(row => row[place].Length > 0))
        {
            var mission = new Mission(row.Choice<E_SINGLE_GOAL_TYPE>("mission"), row.Numbers<int>(place));
            if (!mission.Kind.IsCounted())
            {
                throw row.Fail($"column mission: no derby counts {mission.Kind}, see SingleGoals.IsCounted");
            }

            if (mission.Targets.Length == 0 || Stages % mission.Targets.Length != 0)
            {
                throw row.Fail($"column {place}: {mission.Targets.Length} marks cannot be spread evenly over {Stages} stages");
            }

            if (missions.Exists(other => other.Kind == mission.Kind))
            {
                throw row.Fail($"column mission: {mission.Kind} is listed twice");
            }

            missions.Add(mission);
        }

        return missions;
    }

    private static SourceException Fail(string reason) => new(new("assets/Design/Missions.csv", 0, reason));

    private static int IndexOf(int area, int number) => (area - 1) * Pitcher.PerClub + number - 1;

    private static List<Mission> Load(string place) => Read(Sheet.Load("Design/Missions"), place);

    /// <summary>Returns the least recently used mission, but skips each kind that the stage already has.</summary>
    private static Mission Next(List<Mission> waiting, params Mission[] taken)
    {
        Mission next = waiting.Find(mission => taken.All(other => other.Kind != mission.Kind))
            ?? throw Fail("each place needs a kind that the stage's other missions leave free");
        waiting.Remove(next);
        waiting.Add(next);
        return next;
    }

    private SINGLE_GOAL_CONDITION Deal(int stage)
    {
        Mission second = Next(_second);
        Mission first = Next(_first, second);
        Mission third = Next(_third, first, second);
        var goals = default(SINGLE_GOAL_CONDITION);
        (goals.m_btCondition1, goals.m_StringID1, goals.m_ShortStringID1, goals.m_Value1) = first.On(stage);
        (goals.m_btCondition2, goals.m_StringID2, goals.m_ShortStringID2, goals.m_Value2) = second.On(stage);
        (goals.m_btCondition3, goals.m_StringID3, goals.m_ShortStringID3, goals.m_Value3) = third.On(stage);
        return goals;
    }

    public sealed record Mission(E_SINGLE_GOAL_TYPE Kind, int[] Targets)
    {
        /// <summary>
        /// Returns the number to reach on a stage. The stages are divided, in order, into equal groups: one for each target.
        /// </summary>
        public int TargetOn(int stage) => Targets[stage * Targets.Length / Stages];

        public (byte Kind, uint Text, uint ShortText, int Target) On(int stage)
        {
            int target = TargetOn(stage);
            return ((byte)Kind, (target == 1 ? SingularText : LongText) + (uint)Kind, ShortText + (uint)Kind, target);
        }
    }
}
