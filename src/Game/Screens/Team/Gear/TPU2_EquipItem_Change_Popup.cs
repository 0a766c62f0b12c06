namespace Longball.Game.Screens.Team;

/// <summary>A thing that is worn beside the one that may take its place.</summary>
public sealed class TPU2_EquipItem_Change_Popup() : Popup(
    BTC_TYPE2.eBTC_EQUIP_CHANGE_ITEM_POPUP_CANCEL, "_NR/UI/Prefabs/Unit/EquipItemChangePopup")
{
    private HEquipItem m_EquipItem = null!;
    private HEquipItem m_InvenItem = null!;

    public void FillData(ItemData equipItem, ItemData invenItem)
    {
        m_EquipItem.Initialize(equipItem, bHaveEvent: false);
        m_InvenItem.Initialize(invenItem, bHaveEvent: false);
    }

    protected override void OnBind()
    {
        Bind(out m_EquipItem, "Panel/EquipIItem");
        Bind(out m_InvenItem, "Panel/InvenIItem");
    }
}
