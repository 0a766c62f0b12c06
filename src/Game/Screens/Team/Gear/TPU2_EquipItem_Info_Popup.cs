namespace Longball.Game.Screens.Team;

/// <summary>Shows an item of a team's gear, enlarged.</summary>
[Layout("_NR/UI/Prefabs/Unit/EquipItemInfoPopup")]
public sealed class TPU2_EquipItem_Info_Popup() : Popup(BTC_TYPE2.eBTC_ITEM_INFO_POPUP_CANCEL)
{
    [At("Panel/InvenIItem")] private readonly HEquipItem m_InvenItem = null!;

    public void FillData(ItemData invenItem) => m_InvenItem.Initialize(invenItem, bHaveEvent: false);

    public void FillData(uint itemTBLID) => m_InvenItem.Initialize(itemTBLID, bHaveEvent: false);
}
