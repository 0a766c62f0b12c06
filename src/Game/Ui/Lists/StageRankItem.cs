/*
 * Fills a stage ranking row: the base class writes the rank first, then a rank above 99 becomes a
 * dash.
 */
namespace Longball.Game.Ui;

public sealed class StageRankItem : RankItem
{
    private const int LastRank = 99;

    public Text m_BestScore = null!;

    public void ItemInit(HRDerbyRankData rank)
    {
        m_ClickEvent.SetValue((int)rank.m_UserIndex);
        ShowTeam(rank, rank.m_IsMe);
        if (rank.m_CurRank > LastRank)
        {
            m_TextRank.Value = "-";
        }

        m_BestScore.Value = $"{rank.m_BestScore}";
    }
}
