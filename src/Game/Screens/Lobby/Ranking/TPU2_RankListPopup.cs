namespace Longball.Game.Screens.Lobby;

/// <summary>The hundred best teams, and below them the user's own.</summary>
public sealed class TPU2_RankListPopup : TPUIObject
{
    private const int Length = 100;

    /// <summary>The number of rows above the user's own after the list has scrolled to it.</summary>
    private const int RowsAbove = 3;

    [At("RankListGroup/RankItemFiller")] private readonly CommonRankItemContentFiller m_ContentFiller = null!;
    [At("RankListGroup/Mine/Row")] private readonly CommonRankItem m_Mine = null!;
    [At("RankListGroup/Mine")] private readonly SceneObject m_MineGroup = null!;
    [At("Nobody")] private readonly SceneObject m_Nobody = null!;

    /// <summary>Index of the user's row; -1 if he is not in the list.</summary>
    private int MyIndex =>
        m_ContentFiller.ITEM_LIST.ToList().FindIndex(row => row.m_UserIndex == KOV.ACCOUNT.m_AccountInfo.m_UserIndex);

    /// <param name="rows">A ranking. Rows without a rank are left out.</param>
    /// <param name="mine">The user's own row, if he has one.</param>
    public void FillData(IEnumerable<HRDerbyRankData> rows, HRDerbyRankData? mine)
    {
        m_ContentFiller.SetDataList(rows.Where(row => row.m_CurRank > 0).OrderBy(row => row.m_CurRank).Take(Length));
        m_Nobody.SetActive(m_ContentFiller.GetItemCount() == 0);
        m_MineGroup.SetActive(mine is not null);
        if (mine is not null)
        {
            m_Mine.ItemInt_HomrunDerby_RankingList(0, mine);
            m_Mine.Owner.Get<Button>()!.Interactable = MyIndex >= 0;
        }
    }

    /// <summary>Scrolls to the user's team, if the list has it.</summary>
    public void ShowMine()
    {
        if (MyIndex >= 0)
        {
            m_ContentFiller.GoToListItem(Math.Max(0, MyIndex - RowsAbove));
        }
    }
}
