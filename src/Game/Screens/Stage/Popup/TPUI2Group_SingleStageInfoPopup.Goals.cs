namespace Longball.Game.Screens.Stage;

// The rows of what there is to achieve. Each pays once: what has been achieved is greyed.
public sealed partial class TPUI2Group_SingleStageInfoPopup
{
    /// <summary>A goal, and the money that it pays.</summary>
    private class CLEAR_GROUP : TPUIObject
    {
        private SceneObject m_Disable = null!;
        private SceneObject m_Enable = null!;
        private Text m_MissionString = null!;
        private Text? m_RewardString;

        public void ShowGoal(string goal) => m_MissionString.Value = goal;

        public void ShowReward((StarReward Kind, int Amount) reward)
        {
            m_RewardString?.Value = $"+{reward.Amount}";
            Find<Image>("0/RewardGroup/Icon").Sprite = StageGoals.RewardIcon(reward.Kind, lit: true);
            Find<Image>("1/RewardGroup/Icon").Sprite = StageGoals.RewardIcon(reward.Kind, lit: false);
        }

        public virtual void SetClear(bool achieved)
        {
            m_Disable.SetActive(!achieved);
            m_Enable.SetActive(achieved);
            m_MissionString.Color = StageGoals.Ink(lit: !achieved);
            m_RewardString?.Color = StageGoals.Ink(lit: !achieved);
        }

        protected override void OnBind()
        {
            Bind(out m_Disable, "0");
            Bind(out m_Enable, "1");
            Bind(out m_MissionString, "TextMission");
            m_RewardString = Root.Find<Text>("RwardValue");
        }
    }

    /// <summary>One that pays cards of the user's own player, alone or beside the money.</summary>
    private sealed class CLEAR_PLAYER_GROUP : CLEAR_GROUP
    {
        private Text m_RewardCardString = null!;
        private HEquipPlayerSmall m_AceCardItem = null!;

        public void ShowCards(int count)
        {
            m_RewardCardString.Value = $"+{count}";
            if (KOV.PLAYERCARD_MANAGER.GetAcePlayerCard() is { } ace)
            {
                m_AceCardItem.Initialize(ace);
            }
        }

        public override void SetClear(bool achieved)
        {
            base.SetClear(achieved);
            m_AceCardItem.m_Disable?.SetActive(achieved);
            m_RewardCardString.Color = StageGoals.Ink(lit: !achieved);
        }

        protected override void OnBind()
        {
            base.OnBind();
            Bind(out m_RewardCardString, "PlayerRewardGroup/RwardCardCount");
            Bind(out m_AceCardItem, "PlayerRewardGroup/PlayerSmallItem");
        }
    }
}
