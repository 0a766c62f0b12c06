namespace Longball.Game.Screens.Stage;

/// <summary>The strip below a map: where the next star is, what it asks and what it pays. A tap opens that stage.</summary>
public sealed class NextStarStrip : TPUIObject
{
    private BTClickEvent2 m_Click = null!;
    private Text m_Stage = null!;
    private Text m_Goal = null!;
    private Image m_RewardIcon = null!;
    private Text m_Reward = null!;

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

    protected override void OnBind()
    {
        Bind(out m_Click, "Row");
        Bind(out m_Stage, "Row/Stage/Text");
        Bind(out m_Goal, "Row/Goal");
        Bind(out m_RewardIcon, "Row/Icon");
        Bind(out m_Reward, "Row/Reward");
    }
}
