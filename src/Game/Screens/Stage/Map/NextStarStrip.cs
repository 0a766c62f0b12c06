namespace Longball.Game.Screens.Stage;

/// <summary>
/// The strip below a map: where the next star is, its goal and its reward. A click opens that stage or, if the stage is on
/// another map, that map.
/// </summary>
public sealed class NextStarStrip : TPUIObject
{
    [At("Row")] private readonly BTClickEvent2 m_Click = null!;
    [At("Row/Stage/Text")] private readonly Text m_Stage = null!;
    [At("Row/Goal")] private readonly Text m_Goal = null!;
    [At("Row/Icon")] private readonly Image m_RewardIcon = null!;
    [At("Row/Reward")] private readonly Text m_Reward = null!;

    public float Height => GetActive() ? ((RectTransform)Root.Transform).Height : 0;

    /// <summary>Shows the next star. Hides the strip on the event's map, and if no open stage has a star left.</summary>
    public void Fill(int level)
    {
        if (level == Tour.EventLevel || Tour.NextStar() is not var (stage, goal)
            || KOV.TBL.Get<SI2SingleTeamTBL>().GetTeam(stage.m_usTeamID) is not { } team)
        {
            SetActive(false);
            return;
        }

        SetActive(true);
        if (stage.m_btLevel == level)
        {
            m_Click.ChangeEvent(BTC_TYPE2.eBTC_SINGLE_PLAY_CURR_STAGE, stage.m_btStage);
        }
        else
        {
            m_Click.ChangeEvent(BTC_TYPE2.eBTC_SINGLE_SHOW_LEVEL, stage.m_btLevel);
        }

        m_Stage.Value = Tour.NameOf(stage);
        m_Goal.Value = StageGoals.Describe(team, goal);
        m_RewardIcon.Sprite = StageGoals.RewardIcon(team.Rewards[goal].Kind, lit: true);
        m_Reward.Value = $"+{team.Rewards[goal].Amount}";
    }
}
