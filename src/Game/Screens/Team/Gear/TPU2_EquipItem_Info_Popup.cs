namespace Longball.Game.Screens.Team;

/// <summary>A close look at a thing that somebody wears.</summary>
public sealed class TPU2_EquipItem_Info_Popup() : Popup(
    BTC_TYPE2.eBTC_ITEM_INFO_POPUP_CANCEL, "_NR/UI/Prefabs/Unit/EquipItemInfoPopup")
{
    private HEquipItem m_InvenItem = null!;

    public void FillData(ItemData invenItem) => m_InvenItem.Initialize(invenItem, bHaveEvent: false);

    public void FillData(uint itemTBLID) => m_InvenItem.Initialize(itemTBLID, bHaveEvent: false);

    protected override void OnBind() => Bind(out m_InvenItem, "Panel/InvenIItem");
}
