/*
 * Fills two item views side by side, both with their events turned off.
 */
namespace Longball.Game.Screens.Team;

/// <summary>Shows a worn item beside its possible replacement.</summary>
[Layout("_NR/UI/Prefabs/Unit/EquipItemChangePopup")]
public sealed class TPU2_EquipItem_Change_Popup() : Popup(BTC_TYPE2.eBTC_EQUIP_CHANGE_ITEM_POPUP_CANCEL)
{
    [At("Panel/EquipIItem")] private readonly HEquipItem m_EquipItem = null!;
    [At("Panel/InvenIItem")] private readonly HEquipItem m_InvenItem = null!;

    /// <summary>
    /// Both parameters have the same type, so swapping them compiles but shows the items in each
    /// other's places.
    /// </summary>
    public void FillData(ItemData equipItem, ItemData invenItem)
    {
        m_EquipItem.Initialize(equipItem, bHaveEvent: false);
        m_InvenItem.Initialize(invenItem, bHaveEvent: false);
    }
}
