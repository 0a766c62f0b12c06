using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Team;

/// <summary>The three talent slots of a card, one below the other.</summary>
public abstract class PotentialGroup<TSlot>(Control close) : Popup(close)
    where TSlot : PotentialSlotBase
{
    [At("Panel/PotentialSlot{0..2}")] protected readonly TSlot[] m_SlotList = [];

    public virtual void FillData(PlayerCard card)
    {
        foreach ((int slot, TSlot view) in m_SlotList.Index())
        {
            if (Talent.Of(card, slot) is { } talent)
            {
                view.FillData(talent);
            }
            else if (Talent.IsOpen(card, slot))
            {
                view.SetOpenSlot();
            }
            else
            {
                view.SetLock();
            }
        }
    }
}

/// <summary>The talents of one of the user's own cards, with buttons to learn and change them.</summary>
[Layout("_NR/UI/Prefabs/Unit/TPU_PotentialGroup_Popup")]
public sealed class TPU2_PotentialGroup_Popup() : PotentialGroup<PotentialSlot>(Control.eBTC_DETAIL_POPUP_SKILL_GROUP_CLOSE)
{
    [At("Panel/MorePlaces")] private readonly SceneObject m_MorePlaces = null!;

    public override void FillData(PlayerCard card)
    {
        base.FillData(card);
        m_MorePlaces.SetActive(!Talent.IsOpen(card, m_SlotList.Length - 1));
    }

    /// <summary>Shows the talent that the server has picked for this slot.</summary>
    public void UpdateSlot(int slot, Talent talent)
    {
        m_SlotList[slot].FillData(talent);
        m_SlotList[slot].PlayActiveAni();
    }
}

/// <summary>The talents of a card that can only be viewed.</summary>
[Layout("_NR/UI/Prefabs/Unit/TPU_PotentialGroupView_Popup")]
public sealed class TPU2_PotentialGroupView_Popup() : PotentialGroup<PotentialViewSlot>(
    Control.eBTC_DETAIL_POPUP_SKILL_GROUP_CLOSE);

/// <summary>A small note that names and explains a card's talents.</summary>
public sealed class TPU2_PotentialGroupMiniView_Popup()
    : PotentialGroup<PotentialMiniViewSlot>(Control.eBTC_POTENTIAL_MINI_CLOSE)
{
    [At("Panel/None")] private readonly SceneObject m_None = null!;

    public override void FillData(PlayerCard card)
    {
        base.FillData(card);
        m_None.SetActive(!m_SlotList.Any(view => view.GetActive()));
    }
}
