namespace Longball.Game.Screens.Lobby;

/// <summary>A row in the list of goals: a category's heading, or a goal.</summary>
public abstract class AchievementItem : Component
{
    public Text m_Title = null!;
    public Text m_ProgressText = null!;
    public Slider m_ProgressGauge = null!;
    public RewardCell m_Reward = null!;
    public BTClickEvent2 m_ClickEvent = null!;

    /// <summary>Fills the row. A click on its control sends the row's index in the list.</summary>
    public void InitItem(int itemIndex, HAchievementData achievement)
    {
        m_ClickEvent.SetValue(itemIndex);
        if (KOV.TBL.Get<SI2AchievementTBL>().GetAchievementData(achievement.m_UID) is { } row)
        {
            m_Reward.Show(row.m_RewardType, row.m_RewardValue);
            Fill(achievement, row);
        }
    }

    protected abstract void Fill(HAchievementData achievement, SI_ACHIEVEMENT_INFO row);

    protected void ShowProgress(long now, long goal)
    {
        m_ProgressText.Value = $"{now.Grouped()}/{goal.Grouped()}";
        m_ProgressGauge.SetSilently(goal > 0 ? now / (float)goal : 1);
    }
}
