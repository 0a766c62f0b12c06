namespace Longball.Server;

/// <summary>Chains of goals. Most count an event, such as home runs. One per category counts the goals claimed in it.</summary>
internal static class Achievements
{
    public static void Count(Call call, N_ACHIEVEMENT_ADDCOUNT notice)
    {
        // Does nothing: the server counts achievements from the game's other requests.
    }

    public static A_ACHIEVEMENT_REWARD Claim(Call call, R_ACHIEVEMENT_REWARD request)
    {
        Account player = call.Player;
        SI_ACHIEVEMENT_INFO step = Refusal.UnlessFound(CurrentRows(call).FirstOrDefault(row => row.m_UID == request.Uid));
        Refusal.Unless(IsComplete(player, step) && player.Claimed.Add(RewardName(step)), AchievementResult.NotComplete);
        int letter = player.Earn(step.m_RewardType, step.m_RewardValue);
        if (!step.IsMainSlot)
        {
            CountStep(call, step.m_Category);
        }

        SI_ACHIEVEMENT_INFO? next = call.Tables.Get<SI2AchievementTBL>().GetAchievementData(step.m_NextUID);
        AchievementBlock shown = Block(player, next ?? step);
        int nextUid = next is null ? 0 : shown.Uid;
        return new(0, player.Wallet.Gold, player.Wallet.Gems, letter, request.Uid, nextUid, shown.Count, shown.Goal);
    }

    public static AchievementBlock[] Current(Call call) => [.. CurrentRows(call).Select(row => Block(call.Player, row))];

    /// <summary>Counts a claimed goal. Sends the category's reward by letter once enough of its goals were claimed.</summary>
    private static void CountStep(Call call, E_ACHIEVEMENT_CATEGORY category)
    {
        Account player = call.Player;
        var steps = E_ACHIEVEMENT_CONDITION_TYPE.E_CLEAR_COUNT_BATTER + ((int)category - (int)E_ACHIEVEMENT_CATEGORY.E_BATTER);
        player.Tally(steps);
        if (CurrentRows(call).FirstOrDefault(row => row.m_Condition == steps) is { } heading
            && IsComplete(player, heading) && player.Claimed.Add(RewardName(heading)))
        {
            player.SendMail(E_MAIL_TYPE.WITH_RESERVATIONS, Letters.GoalPage, ItemIds.Gems, heading.m_RewardValue);
        }
    }

    /// <summary>For each chain, the first step that was not claimed yet; the last one if all were.</summary>
    private static IEnumerable<SI_ACHIEVEMENT_INFO> CurrentRows(Call call) =>
        from row in call.Tables.Get<SI2AchievementTBL>().Rows
        group row by row.m_Condition into chain
        select chain.FirstOrDefault(step => !call.Player.Claimed.Contains(RewardName(step))) ?? chain.Last();

    private static string RewardName(SI_ACHIEVEMENT_INFO row) => $"goal {row.m_UID}";

    private static bool IsComplete(Account player, SI_ACHIEVEMENT_INFO row) => Block(player, row).Count == row.m_ConditionCount;

    private static AchievementBlock Block(Account player, SI_ACHIEVEMENT_INFO row) => new(
        (int)row.m_UID,
        (int)Math.Clamp(player.Tallies.GetValueOrDefault(row.m_Condition) - row.m_ConditionStartCount, 0, row.m_ConditionCount),
        (int)row.m_ConditionCount, player.Claimed.Contains(RewardName(row)));
}
