namespace Longball.Game.Screens.Lobby;

/// <summary>The rewards for a range of ranks at the end of a derby season.</summary>
public sealed class REWARD_ITEM_GROUP : TPUIObject
{
    [At(".")] private readonly RewardCell[] m_Items = [];

    public void FillData(HRDerbyRewarData? row)
    {
        foreach ((int i, RewardCell item) in m_Items.Index())
        {
            item.Show(row?.m_RewardDP1.ElementAtOrDefault(i) ?? default);
        }
    }
}
