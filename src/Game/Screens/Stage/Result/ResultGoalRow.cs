namespace Longball.Game.Screens.Stage;

/// <summary>A row of a stage's result, lit when it has been achieved.</summary>
public sealed class ResultGoalRow : TPUIObject
{
    private SceneObject m_Disable = null!;
    private SceneObject m_Enable = null!;
    private Text m_MissionString = null!;
    private SceneObject m_Reward = null!;
    private Text m_RewardString = null!;

    public void ShowFirstClear(bool clear, int cards)
    {
        HEquipPlayerSmall photo = Find<HEquipPlayerSmall>("RewardGroup/PlayerSmallItem");
        photo.m_Disable?.SetActive(!clear);
        if (KOV.PLAYERCARD_MANAGER.GetAcePlayerCard() is { } ace)
        {
            photo.Initialize(ace);
        }

        Show(clear, cards, clear ? Color.Black : StageGoals.Ink(lit: false));
    }

    public void ShowGoal(string goal, bool clear, StarReward kind, int amount)
    {
        m_MissionString.Value = goal;
        Find<Image>("RewardGroup/Icon").Sprite = StageGoals.RewardIcon(kind, lit: clear);
        Show(clear, amount, StageGoals.Ink(lit: clear));
    }

    protected override void OnBind()
    {
        Bind(out m_Disable, "DecoGroup_Dis");
        Bind(out m_Enable, "DecoGroup_Ena");
        Bind(out m_MissionString, "TextContent");
        Bind(out m_Reward, "RewardGroup");
        Bind(out m_RewardString, "RewardGroup/Text");
    }

    private void Show(bool clear, int amount, Color ink)
    {
        m_Disable.SetActive(!clear);
        m_Enable.SetActive(clear);
        m_Reward.SetActive(amount > 0);
        m_RewardString.Value = $"+{amount}";
        m_MissionString.Color = m_RewardString.Color = ink;
    }
}
