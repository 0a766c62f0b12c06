/*
 * Connects ranking records to their rows; the index also picks a row's background.
 */
namespace Longball.Game.Ui;

public sealed class CommonRankItemContentFiller : ListFiller<HRDerbyRankData, CommonRankItem>
{
    protected override void Fill(CommonRankItem row, int index, HRDerbyRankData record) =>
        row.ItemInt_HomrunDerby_RankingList(index, record);
}
