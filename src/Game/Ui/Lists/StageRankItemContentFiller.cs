namespace Longball.Game.Ui;

/// <summary>The teams of a stage's ranking.</summary>
public sealed class StageRankItemContentFiller : ListFiller<HRDerbyRankData, StageRankItem>
{
    protected override void Fill(StageRankItem row, int index, HRDerbyRankData record) => row.ItemInit(record);
}
