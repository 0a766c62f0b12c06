namespace Longball.Game.Screens.Stage;

/// <summary>A row of the stage popup: something to achieve, and the money or the cards that it pays once.</summary>
public sealed class StageGoalRow : TPUIObject
{
    private SceneObject m_Disable = null!;
    private SceneObject m_Enable = null!;
    private Text m_MissionString = null!;
    private Text? m_RewardString;
    private Text? m_RewardCardString;
    private HEquipPlayerSmall? m_AceCardItem;

    public void ShowGoal(string goal) => m_MissionString.Value = goal;

    public void ShowReward((StarReward Kind, int Amount) reward)
    {
        m_RewardString?.Value = $"+{reward.Amount}";
        Find<Image>("0/RewardGroup/Icon").Sprite = StageGoals.RewardIcon(reward.Kind, lit: true);
        Find<Image>("1/RewardGroup/Icon").Sprite = StageGoals.RewardIcon(reward.Kind, lit: false);
    }

    public void ShowCards(int count)
    {
        m_RewardCardString?.Value = $"+{count}";
        if (KOV.PLAYERCARD_MANAGER.GetAcePlayerCard() is { } ace)
        {
            m_AceCardItem?.Initialize(ace);
        }
    }

    /// <summary>What has been achieved is greyed: it pays no more.</summary>
    public void SetClear(bool achieved)
    {
        Color ink = StageGoals.Ink(lit: !achieved);
        m_Disable.SetActive(!achieved);
        m_Enable.SetActive(achieved);
        m_AceCardItem?.m_Disable?.SetActive(achieved);
        m_MissionString.Color = ink;
        m_RewardString?.Color = ink;
        m_RewardCardString?.Color = ink;
    }

    protected override void OnBind()
    {
        Bind(out m_Disable, "0");
        Bind(out m_Enable, "1");
        Bind(out m_MissionString, "TextMission");
        m_RewardString = Root.Find<Text>("RwardValue");
        m_RewardCardString = Root.Find<Text>("PlayerRewardGroup/RwardCardCount");
        m_AceCardItem = Root.Find<HEquipPlayerSmall>("PlayerRewardGroup/PlayerSmallItem");
    }
}
