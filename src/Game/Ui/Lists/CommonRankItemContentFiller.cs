namespace Longball.Game.Ui;

/// <summary>The teams of a ranking.</summary>
public sealed class CommonRankItemContentFiller : ListFiller<HRDerbyRankData, CommonRankItem>
{
    protected override void Fill(CommonRankItem row, int index, HRDerbyRankData record) =>
        row.ItemInt_HomrunDerby_RankingList(index, record);
}
