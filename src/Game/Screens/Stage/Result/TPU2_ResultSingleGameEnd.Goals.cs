namespace Longball.Game.Screens.Stage;

// The rows of goals. After a won game, all goals met so far are lit.
public sealed partial class TPU2_ResultSingleGameEnd
{
    /// <summary>A goal, and what it has just paid.</summary>
    private class CLEAR_GROUP : TPUIObject
    {
        [At("DecoGroup_Dis")] private readonly SceneObject m_Disable = null!;
        [At("DecoGroup_Ena")] private readonly SceneObject m_Enable = null!;
        [At("TextContent")] private readonly Text m_MissionString = null!;
        [At("RewardGroup")] private readonly SceneObject m_Reward = null!;
        [At("RewardGroup/Text")] private readonly Text m_RewardString = null!;
        [At("Reached", Optional = true)] private readonly Text? m_Reached = null;
        [At("RewardGroup/Icon", Optional = true)] private readonly Image? m_RewardIcon = null;

        public void ShowGoal(string goal, string reached, StarReward kind, bool clear)
        {
            m_MissionString.Value = goal;
            m_Reached?.Value = clear ? "" : reached;
            m_RewardIcon?.Sprite = StageGoals.RewardIcon(kind, lit: clear);
        }

        public void ShowReward(int amount)
        {
            m_Reward.SetActive(amount > 0);
            m_RewardString.Value = $"+{amount.Grouped()}";
        }

        public virtual void SetClear(bool clear) => SetClear(clear, StageGoals.Ink(lit: clear));

        protected void SetClear(bool clear, Color ink)
        {
            m_Disable.SetActive(!clear);
            m_Enable.SetActive(clear);
            m_MissionString.Color = m_RewardString.Color = ink;
        }
    }

    /// <summary>The goal of winning a stage for the first time, and the cards or rubies that it has just paid.</summary>
    private sealed class CLEAR_FIRST_GROUP : CLEAR_GROUP
    {
        [At("RewardGroup/PlayerSmallItem")] private readonly HEquipPlayerSmall m_Photo = null!;

        public void ShowCards(int count) => ShowReward(m_Photo.ShowAceCards(count));

        public override void SetClear(bool clear)
        {
            SetClear(clear, clear ? Color.Black : StageGoals.Ink(lit: false));
            m_Photo.m_Disable?.SetActive(!clear);
        }
    }
}
