namespace Longball.Game.Screens.Lobby;

/// <summary>The page of honours. For each honour, shows the leader and the player's own record.</summary>
public sealed class TPU2_HonorItem : TPUIObject
{
    [At(".")] private readonly HonorItemData[] m_Slots = [];

    public void SetHonorItem()
    {
        List<HONOR_RANK_DATA> honours = KOV.ACHIEVE.HONOR_RANK_LIST;
        for (int slot = 0; slot < m_Slots.Length; slot++)
        {
            m_Slots[slot].Owner.SetActive(slot < honours.Count);
            if (slot < honours.Count)
            {
                m_Slots[slot].FillData(honours[slot]);
            }
        }
    }
}
