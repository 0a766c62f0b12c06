namespace Longball.Content;

/// <summary>
/// What the stages ask for. Each of a stage's three missions goes through the kinds that <c>Design/Missions</c> has for its
/// place, from stage to stage and on into the next area.
/// </summary>
internal sealed class MissionPlan
{
    private const uint LongText = 902000;
    private const uint SingularText = 902100;
    private const uint ShortText = 903000;

    private readonly Mission[] _first = Load("first");
    private readonly Mission[] _second = Load("second");
    private readonly Mission[] _third = Load("third");

    public int ScoreIn(int area) =>
        Array.Find(_third, mission => mission.Kind == E_SINGLE_GOAL_TYPE.eCGT_HDERBY_SCORE)!.Targets[area - 1];

    public SINGLE_GOAL_CONDITION Of(int area, int number)
    {
        int stage = (area - 1) * Pitcher.PerClub + number - 1;
        Mission second = Next(_second, stage);
        Mission first = Next(_first, stage, second);
        Mission third = Next(_third, stage, first, second);
        var goals = default(SINGLE_GOAL_CONDITION);
        (goals.m_btCondition1, goals.m_StringID1, goals.m_ShortStringID1, goals.m_Value1) = first.In(area);
        (goals.m_btCondition2, goals.m_StringID2, goals.m_ShortStringID2, goals.m_Value2) = second.In(area);
        (goals.m_btCondition3, goals.m_StringID3, goals.m_ShortStringID3, goals.m_Value3) = third.In(area);
        return goals;
    }

    private static Mission[] Load(string place) =>
    [
        .. Sheet.Load("Design/Missions").Where(row => row[place].Length > 0)
            .Select(row => new Mission(row.Choice<E_SINGLE_GOAL_TYPE>("mission"), row.Numbers<int>(place))),
    ];

    /// <summary>The one whose turn it is, or the next of a kind that the stage does not ask for yet.</summary>
    private static Mission Next(Mission[] missions, int stage, params Mission[] taken) =>
        Enumerable.Range(stage, missions.Length).Select(turn => missions[turn % missions.Length])
            .First(mission => taken.All(other => other.Kind != mission.Kind));

    private sealed record Mission(E_SINGLE_GOAL_TYPE Kind, int[] Targets)
    {
        public (byte Kind, uint Text, uint ShortText, int Target) In(int area)
        {
            int target = Targets[area - 1];
            return ((byte)Kind, (target == 1 ? SingularText : LongText) + (uint)Kind, ShortText + (uint)Kind, target);
        }
    }
}
