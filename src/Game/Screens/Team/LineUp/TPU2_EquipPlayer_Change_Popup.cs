namespace Longball.Game.Screens.Team;

/// <summary>Asks before a pitcher of the line-up makes room for one of the bench, and compares the two.</summary>
[Layout("_NR/UI/Prefabs/Unit/EquipPlayerChangePopup")]
public sealed class TPU2_EquipPlayer_Change_Popup() : Popup(BTC_TYPE2.eBTC_EQUIP_CHANGE_PLAYER_POPUP_CANCEL)
{
    [At("Panel/EquipPlayer")] private readonly HEquipPlayer m_EquipPlayer = null!;
    [At("Panel/InvenPlayer")] private readonly HEquipPlayer m_InvenPlayer = null!;
    [At("Panel/StatInfoGroup")] private readonly PitcherStatCompare m_StatCompare = null!;

    public void FillData(PlayerCard equipCard, PlayerCard invenCard)
    {
        m_EquipPlayer.Initialize(equipCard, bHaveEvent: false);
        m_InvenPlayer.Initialize(invenCard, bHaveEvent: false);
        m_StatCompare.FillData(equipCard, invenCard);
    }
}
