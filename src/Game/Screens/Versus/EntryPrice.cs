namespace Longball.Game.Screens.Versus;

/// <summary>The price of a game in a versus league.</summary>
public sealed class EntryPrice : Component
{
    public Text m_Tickets = null!, m_Gold = null!;
    public SceneObject m_Coin = null!;

    public void Show(SIQuickMatchData league)
    {
        m_Tickets.Value = $"{league.m_btCostTicket}";
        m_Gold.Value = league.m_CostGold.Grouped();
        m_Gold.SetActive(league.m_CostGold > 0);
        m_Coin.SetActive(league.m_CostGold > 0);
    }
}
