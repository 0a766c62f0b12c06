namespace Longball.Game.Screens.Team;

/// <summary>Asks before a pitcher of the line-up is replaced by one from the bench, and compares the two.</summary>
[Layout("_NR/UI/Prefabs/Unit/EquipPlayerChangePopup")]
public sealed class TPU2_EquipPlayer_Change_Popup() : Popup(BTC_TYPE2.eBTC_EQUIP_CHANGE_PLAYER_POPUP_CANCEL)
{
    [At("Panel/EquipPlayer")] private readonly HEquipPlayer m_EquipPlayer = null!;
    [At("Panel/InvenPlayer")] private readonly HEquipPlayer m_InvenPlayer = null!;
    [At("Panel/StatInfoGroup")] private readonly PitcherStatCompare m_StatCompare = null!;

    [At("Panel/TakesOver")] private readonly Text m_TakesOver = null!;

    /// <param name="stage">The stage that the old pitcher holds, and the new one takes over; empty if there is none.</param>
    public void FillData(PlayerCard equipCard, PlayerCard invenCard, string stage)
    {
        m_TakesOver.Value = stage == "" ? "" : Texts.TakesOver.Format(stage);
        m_EquipPlayer.ShowNote(stage);
        m_EquipPlayer.Initialize(equipCard, bHaveEvent: false);
        m_InvenPlayer.Initialize(invenCard, bHaveEvent: false);
        m_StatCompare.FillData(equipCard, invenCard);
    }
}
