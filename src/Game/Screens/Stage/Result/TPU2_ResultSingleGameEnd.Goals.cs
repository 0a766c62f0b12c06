namespace Longball.Game.Screens.Stage;

// The rows of what was to be achieved, lit where it has been.
public sealed partial class TPU2_ResultSingleGameEnd
{
    /// <summary>A goal, and what it has just paid.</summary>
    private class CLEAR_GROUP : TPUIObject
    {
        private SceneObject m_Disable = null!;
        private SceneObject m_Enable = null!;
        private Text m_MissionString = null!;
        private SceneObject m_Reward = null!;
        private Text m_RewardString = null!;

        public void ShowGoal(string goal, StarReward kind, bool clear)
        {
            m_MissionString.Value = goal;
            Find<Image>("RewardGroup/Icon").Sprite = StageGoals.RewardIcon(kind, lit: clear);
        }

        public void ShowReward(int amount)
        {
            m_Reward.SetActive(amount > 0);
            m_RewardString.Value = $"+{amount}";
        }

        public virtual void SetClear(bool clear) => SetClear(clear, StageGoals.Ink(lit: clear));

        protected void SetClear(bool clear, Color ink)
        {
            m_Disable.SetActive(!clear);
            m_Enable.SetActive(clear);
            m_MissionString.Color = m_RewardString.Color = ink;
        }

        protected override void OnBind()
        {
            Bind(out m_Disable, "DecoGroup_Dis");
            Bind(out m_Enable, "DecoGroup_Ena");
            Bind(out m_MissionString, "TextContent");
            Bind(out m_Reward, "RewardGroup");
            Bind(out m_RewardString, "RewardGroup/Text");
        }
    }

    /// <summary>The first win, which pays cards of the user's own player.</summary>
    private sealed class CLEAR_FIRST_GROUP : CLEAR_GROUP
    {
        public override void SetClear(bool clear)
        {
            SetClear(clear, clear ? Color.Black : StageGoals.Ink(lit: false));
            HEquipPlayerSmall photo = Find<HEquipPlayerSmall>("RewardGroup/PlayerSmallItem");
            photo.m_Disable?.SetActive(!clear);
            if (KOV.PLAYERCARD_MANAGER.GetAcePlayerCard() is { } ace)
            {
                photo.Initialize(ace);
            }
        }
    }
}
