namespace Longball.Game.Screens.Stage;

/// <summary>The strip below a map: where the next star is, what it asks and what it pays. A tap opens that stage.</summary>
public sealed class NextStarStrip : TPUIObject
{
    [At("Row")] private readonly BTClickEvent2 m_Click = null!;
    [At("Row/Stage/Text")] private readonly Text m_Stage = null!;
    [At("Row/Goal")] private readonly Text m_Goal = null!;
    [At("Row/Icon")] private readonly Image m_RewardIcon = null!;
    [At("Row/Reward")] private readonly Text m_Reward = null!;

    public float Height => GetActive() ? ((RectTransform)Root.Transform).Height : 0;

    /// <summary>Hides when the level's open stages have no star left.</summary>
    public void Fill(int level)
    {
        if (Tour.NextStar(level) is not var (stage, goal)
            || KOV.TBL.Get<SI2SingleTeamTBL>().GetTeam(stage.m_usTeamID) is not { } team)
        {
            SetActive(false);
            return;
        }

        SetActive(true);
        m_Click.SetValue(stage.m_btStage);
        m_Stage.Value = Tour.NameOf(stage);
        m_Goal.Value = StageGoals.Describe(team, goal);
        m_RewardIcon.Sprite = StageGoals.RewardIcon(team.Rewards[goal].Kind, lit: true);
        m_Reward.Value = $"+{team.Rewards[goal].Amount}";
    }
}
