namespace Longball.Game.Screens.Team;

/// <summary>Asks before a pitcher of the line-up makes room for one of the bench, and compares the two.</summary>
public sealed class TPU2_EquipPlayer_Change_Popup() : Popup(
    BTC_TYPE2.eBTC_EQUIP_CHANGE_PLAYER_POPUP_CANCEL, "_NR/UI/Prefabs/Unit/EquipPlayerChangePopup")
{
    private HEquipPlayer m_EquipPlayer = null!;
    private HEquipPlayer m_InvenPlayer = null!;
    private PitcherStatCompare m_StatCompare = null!;

    public void FillData(PlayerCard equipCard, PlayerCard invenCard)
    {
        m_EquipPlayer.Initialize(equipCard, bHaveEvent: false);
        m_InvenPlayer.Initialize(invenCard, bHaveEvent: false);
        m_StatCompare.FillData(equipCard, invenCard);
    }

    protected override void OnBind()
    {
        Bind(out m_EquipPlayer, "Panel/EquipPlayer");
        Bind(out m_InvenPlayer, "Panel/InvenPlayer");
        Bind(out m_StatCompare, "Panel/StatInfoGroup");
    }
}
