/*
 * Keeps a list of goal rows in step with KOV.ACHIEVE and turns clicks on them into expansion or a
 * claim. FillData_Achievement rebuilds the rows from the goals that are main slots or expanded, so
 * a row index has meaning only until the next fill. A claim goes either to the pack screen or to
 * the server, whose answer updates the balances and the goals. The rows are not refilled on that
 * answer: the closing command starts an effect in the screen, which refills them when it ends.
 */
using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Lobby;

/// <summary>The page of goals. A claimed goal is replaced by the next step of its chain, if there is one.</summary>
public sealed class TPU2_Achievement : TPUIObject
{
    [At("AchievementItemFiller")] private readonly AchievementItemContentFiller m_AchievementListFiller = null!;

    private static SD_GAME_ACCOUNT_INFO Account => KOV.ACCOUNT.m_AccountInfo;

    /// <summary>Handles a row's button; the value is the row's index in the list.</summary>
    public override bool OnClick(Control iButton, int iValue)
    {
        // An index outside the list, negative ones included, gives null here, so the click is
        // reported as unhandled.
        if (m_AchievementListFiller.ITEM_LIST.ElementAtOrDefault(iValue) is not { } achievement)
        {
            return false;
        }

        switch (iButton)
        {
            case Control.eBTC_ACHIEVEMENT_SELECT_MAIN_SLOT:
                KOV.ACHIEVE.SetExpend(achievement.m_Category, !achievement.IsExpend);
                FillData_Achievement();
                return true;
            case Control.eBTC_ACHIEVEMENT_SELECT_REWARD when achievement.IsRewardWaiting:
                REQ_ACHIEVEMENT_REWARD(achievement.m_UID);
                return true;
            default: return false;
        }
    }

    /// <summary>Expands the categories with rewards to claim, and scrolls to the first reward.</summary>
    public void MovetoCompletedAchievement()
    {
        // Expanding comes before the fill because collapsed goals are filtered out, and the search
        // below looks through the filled rows only.
        foreach (HAchievementData achievement in KOV.ACHIEVE.ACHIEVEMENT_LIST.Where(achievement => achievement.IsRewardWaiting))
        {
            KOV.ACHIEVE.SetExpend(achievement.m_Category, true);
        }

        FillData_Achievement();
        // The target is one row before the first waiting reward: a reward at index 5 passes 4.
        m_AchievementListFiller.GoToListItem(
            m_AchievementListFiller.ITEM_LIST.ToList().FindIndex(achievement => achievement.IsRewardWaiting) - 1);
    }

    public void FillData_Achievement()
    {
        m_AchievementListFiller.Clear();
        foreach (HAchievementData achievement in KOV.ACHIEVE.ACHIEVEMENT_LIST.Where(shown => shown.IsMainSlot || shown.IsExpend))
        {
            m_AchievementListFiller.AddData(achievement);
        }

        m_AchievementListFiller.RefreshItems();
    }

    /// <summary>Claims a goal's reward. If the reward is a package, opens the pack screen, which claims it.</summary>
    private void REQ_ACHIEVEMENT_REWARD(uint goal)
    {
        // A goal without a table row compares null with E_PACKAGE, so it takes the server request
        // below.
        if (KOV.TBL.Get<SI2AchievementTBL>().GetAchievementData(goal)?.m_RewardType == REWARD_TYPE.E_PACKAGE)
        {
            KOV.ITEM_MANAGER.AddOpenPackage(OPEN_PACKAGE_REQ_TYPE.E_ACHIEVEMENT_REWARD, wireNumber: 0, useGem: false, goal);
            KOV.UI_MANAGER.PushUIEvent(UI2_EVENT.eUE_OPENPACK_OPEN);
        }
        else
        {
            Ask<A_ACHIEVEMENT_REWARD>(
                new R_ACHIEVEMENT_REWARD((int)goal), ANS_ACHIEVEMENT_REWARD, (Result.AnyOther, Texts.GoalRewardFailed));
        }
    }

    private void ANS_ACHIEVEMENT_REWARD(A_ACHIEVEMENT_REWARD answer)
    {
        // The answer holds new totals, not gains: 100 gems in the account and 150 in the answer
        // start the gem effect. Both comparisons must precede SetBalances, after which nothing
        // would differ.
        if (Account.CASH < answer.Gems)
        {
            KOV.UI_MANAGER.ExecuteUICommand(TPUI2_COMMAND.eTU2C_TOPBAR_GET_GEM_ACHIEVEMENT);
        }

        if (Account.GOLD < answer.Gold)
        {
            KOV.UI_MANAGER.ExecuteUICommand(TPUI2_COMMAND.eTU2C_TOPBAR_GET_GOLD_ACHIEVEMENT);
        }

        Account.SetBalances(answer.Gold, answer.Gems);

        // The row is looked up by the claimed UID before TakeReward changes the goals. A row
        // scrolled out of sight is not found and simply gets no effect.
        m_AchievementListFiller.RowsInSight.OfType<AchievementSubItem>()
            .FirstOrDefault(row => row.ACHIEVMENT_DATA?.m_UID == answer.ClaimedUid)?.m_RewardEffect.SetActive(true);
        KOV.ACHIEVE.TakeReward(answer);
        KOV.UI_MANAGER.ExecuteUICommand(TPUI2_COMMAND.eTU2C_ACHIEVEMENT_EFFECT_START);
    }
}
