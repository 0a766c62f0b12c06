namespace Longball.Game.Screens.Lobby;

/// <summary>A goal's row: the current step of its chain, and the reward for it.</summary>
public sealed class AchievementSubItem : AchievementItem
{
    public Text m_Desc = null!;
    public SceneObject m_ProgressGroup = null!;
    public SceneObject m_CompleteGroup = null!;
    public SceneObject m_RewardEffect = null!;

    public HAchievementData? ACHIEVMENT_DATA { get; private set; }

    protected override void Fill(HAchievementData achievement, SI_ACHIEVEMENT_INFO row)
    {
        ACHIEVMENT_DATA = achievement;

        // The count of each step leaves out the steps before, but the row shows the running total.
        long before = row.m_btDisplayType != 0 ? row.m_ConditionStartCount : 0;
        string title = SI2StringTBL.GetString(row.m_TitleStrID);
        string description = SI2StringTBL.GetString(row.m_DescStrID);
        m_Title.Value = row.m_Level == 0 ? title : Fmt.Format(title, GameUtil.ConverttoRome(row.m_Level));
        m_Desc.Value = row.m_Level == 0 ? description : Fmt.Format(description, (before + achievement.m_GoalCount).Grouped());
        ShowProgress(before + achievement.m_NowCount, before + achievement.m_GoalCount);
        m_ProgressGroup.SetActive(!achievement.IsComplete);
        m_ClickEvent.Owner.SetActive(achievement.IsRewardWaiting);
        m_CompleteGroup.SetActive(achievement.IsComplete && achievement.IsRewardRecv);
        m_RewardEffect.SetActive(false);
    }
}
