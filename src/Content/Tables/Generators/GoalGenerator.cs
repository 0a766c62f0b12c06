/*
 * Turns each line of the goals sheet into a chain of achievements, one for each total, and puts a
 * header before the chains of each category. Chain and Header both take their ids from FirstIdOf,
 * which gives every condition its own block of numbers. A condition must therefore appear in only
 * one line, and in none if a header uses it.
 */
namespace Longball.Content;

/// <summary>Achievements: the chains of <c>Design/Goals</c>, and for each category a header that counts its steps.</summary>
public sealed class GoalGenerator : TableGenerator
{
    private const int FirstHeaderGroup = 100;
    private const uint HeaderGems = 100;

    public override void Generate(TableSet tables)
    {
        foreach (var category in Sheet.Load("Design/Goals").GroupBy(line => line.Choice<E_ACHIEVEMENT_CATEGORY>("category")))
        {
            // The list is needed because the header comes first yet has to know the number of
            // steps. It also runs Chain only once, so that its texts are not added again.
            var steps = category.SelectMany(line => Chain(tables, category.Key, line)).ToList();
            tables.Add<SI2AchievementTBL>([Header(tables, category.Key, steps.Count), .. steps]);
        }
    }

    /// <summary>
    /// Condition 12 starts at 1201 and condition 13 at 1301, so a chain of more than 100 steps
    /// would run into the next block.
    /// </summary>
    private static uint FirstIdOf(E_ACHIEVEMENT_CONDITION_TYPE condition) => 100 * (uint)condition + 1;

    // Each step begins at the total of the one before, so that the list shows running totals.
    private static IEnumerable<SI_ACHIEVEMENT_INFO> Chain(TableSet tables, E_ACHIEVEMENT_CATEGORY category, SheetRow line)
    {
        var condition = line.Choice<E_ACHIEVEMENT_CONDITION_TYPE>("condition");
        // The leading 0 gives the first step a predecessor. Totals of 10, 30 and 60 give starts of
        // 0, 10 and 30 and counts of 10, 20 and 30.
        uint[] totals = [0, .. line.Numbers<uint>("totals")];
        uint first = FirstIdOf(condition);
        uint title = tables.AddName(first, Phrase.Of($"goal.{(int)condition}"));
        uint description = tables.AddDescription(first, Phrase.Of($"goal.{(int)condition}.d"));
        for (uint step = 0; step < totals.Length - 1; step++)
        {
            // Each step names the next id, and the last has 0, which ends the chain. A total that
            // is equal to or below the one before stops the generator, as the unsigned difference
            // would be 0 or wrap round. The reward grows evenly: first 5 and increase 5 give 5,
            // 10, 15.
            yield return new SI_ACHIEVEMENT_INFO
            {
                m_UID = first + step,
                m_Category = category,
                m_GroupID = (ushort)category,
                m_Condition = condition,
                m_Level = (byte)(step + 1),
                m_NextUID = step + 2 < totals.Length ? first + step + 1 : 0,
                m_TitleStrID = title,
                m_DescStrID = description,
                m_btDisplayType = 1,
                m_ConditionStartCount = totals[step],
                m_ConditionCount = totals[step + 1] > totals[step]
                    ? totals[step + 1] - totals[step]
                    : throw line.Fail("totals must rise"),
                m_RewardType = line.Choice<REWARD_TYPE>("reward"),
                m_RewardValue = line.Number<uint>("first") + step * line.Number<uint>("increase"),
            };
        }
    }

    /// <summary>
    /// The header's goal is to clear as many achievements as the category has steps. Its group is
    /// 100 plus the category, which keeps it apart from the steps, whose group is the category
    /// itself.
    /// </summary>
    private static SI_ACHIEVEMENT_INFO Header(TableSet tables, E_ACHIEVEMENT_CATEGORY category, int steps)
    {
        // Steps from one enum to the other by distance, so the clear-count conditions must stand
        // in the same order as the categories.
        var condition = E_ACHIEVEMENT_CONDITION_TYPE.E_CLEAR_COUNT_BATTER + (category - E_ACHIEVEMENT_CATEGORY.E_BATTER);
        uint id = FirstIdOf(condition);
        return new SI_ACHIEVEMENT_INFO
        {
            m_UID = id,
            m_Category = category,
            m_GroupID = (ushort)(FirstHeaderGroup + (int)category),
            m_Condition = condition,
            m_TitleStrID = tables.AddName(id, Phrase.Of($"goal.group.{(int)category}")),
            m_DescStrID = tables.AddDescription(id, Phrase.Of("goal.group.desc").Fill(steps)),
            m_ConditionCount = (uint)steps,
            m_RewardType = REWARD_TYPE.E_GEM,
            m_RewardValue = HeaderGems,
        };
    }
}
