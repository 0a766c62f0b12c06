namespace Longball.Game.Screens.Lobby;

/// <summary>The list of goals: each category's heading, followed by its goals if the category is expanded.</summary>
public sealed class AchievementItemContentFiller : ListFiller<HAchievementData, AchievementItem>
{
    /// <summary>The layout of a heading.</summary>
    [TemplateName("heading")]
    public string m_Heading = "";

    public override int GetItemType(int index) => ITEM_LIST[index].IsMainSlot ? 1 : 0;

    protected override string LayoutOf(HAchievementData record) => record.IsMainSlot ? m_Heading : base.LayoutOf(record);

    protected override void Fill(AchievementItem row, int index, HAchievementData record) => row.InitItem(index, record);
}
