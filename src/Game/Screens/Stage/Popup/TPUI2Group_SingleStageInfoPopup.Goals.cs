namespace Longball.Game.Screens.Stage;

// The rows of goals. Each pays only once, so those already met are greyed.
public sealed partial class TPUI2Group_SingleStageInfoPopup
{
    /// <summary>A goal, and what it pays.</summary>
    private class CLEAR_GROUP : TPUIObject
    {
        [At("0")] private readonly SceneObject m_Disable = null!;
        [At("1")] private readonly SceneObject m_Enable = null!;
        [At("TextMission")] private readonly Text m_MissionString = null!;
        [At("RwardValue", Optional = true)] private readonly Text? m_RewardString = null;
        [At("0/RewardGroup/Icon", Optional = true)] private readonly Image? m_LitIcon = null;
        [At("1/RewardGroup/Icon", Optional = true)] private readonly Image? m_GreyIcon = null;

        public void ShowGoal(string goal) => m_MissionString.Value = goal;

        public void ShowReward((StarReward Kind, int Amount) reward)
        {
            m_RewardString?.Value = $"+{reward.Amount}";
            m_LitIcon?.Sprite = StageGoals.RewardIcon(reward.Kind, lit: true);
            m_GreyIcon?.Sprite = StageGoals.RewardIcon(reward.Kind, lit: false);
        }

        public virtual void SetClear(bool achieved)
        {
            m_Disable.SetActive(!achieved);
            m_Enable.SetActive(achieved);
            m_MissionString.Color = StageGoals.Ink(lit: !achieved);
            m_RewardString?.Color = StageGoals.Ink(lit: !achieved);
        }
    }

    /// <summary>A goal whose reward includes rubies or cards of the user's own player.</summary>
    private sealed class CLEAR_PLAYER_GROUP : CLEAR_GROUP
    {
        [At("PlayerRewardGroup/RwardCardCount")] private readonly Text m_RewardCardString = null!;
        [At("PlayerRewardGroup/PlayerSmallItem")] private readonly HEquipPlayerSmall m_AceCardItem = null!;

        public void ShowCards(int count) => m_RewardCardString.Value = $"+{m_AceCardItem.ShowAceCards(count).Grouped()}";

        public override void SetClear(bool achieved)
        {
            base.SetClear(achieved);
            m_AceCardItem.m_Disable?.SetActive(achieved);
            m_RewardCardString.Color = StageGoals.Ink(lit: !achieved);
        }
    }
}
