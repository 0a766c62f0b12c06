using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Lobby;

/// <summary>Shows another team's own player and pitchers. A click shows one of them as the 3D figure.</summary>
public sealed class TPU2_RankUserEquip(RivalModel model) : TPUIObject
{
    private readonly TPU2_PlayerDetailViewPopup m_DetailViewPopup = new();
    [At("PlayerSlotGroup/Slot_{Batter,Pitcher1,Pitcher2,Pitcher3}")]
    private readonly HEquipPlayer[] m_EquipPlayerUIList = [];

    [At("Menu")] private readonly TileMenu m_Menu = null!;
    private HEquipPlayer? m_ClickedPlayerUI;

    public bool HasSelection => m_ClickedPlayerUI is not null;

    public void FillData(VEXIL_TEAM_INFO team)
    {
        m_EquipPlayerUIList[0].Initialize(team.FindAcePlayerCard(), bHaveEvent: true);
        for (byte slot = 0; slot < m_EquipPlayerUIList.Length - 1; slot++)
        {
            m_EquipPlayerUIList[slot + 1].Initialize(
                team.FindPitcherCard(slot), bHaveEvent: true, ActiveSlot: slot <= team.m_btPitcherSlotOpen);
        }

        Choose(null);
    }

    public override void SetActive(bool bActive)
    {
        base.SetActive(bActive);
        Choose(null);
    }

    public override bool OnClick(Control iButton, int iValue)
    {
        if (iButton != Control.eBTC_EQUIP_PLAYER_CLICK)
        {
            return false;
        }

        HEquipPlayer? tile = Array.Find(m_EquipPlayerUIList, tile => tile.m_pCard?.m_UniqueID == iValue);
        Choose(tile == m_ClickedPlayerUI ? null : tile);
        if (m_ClickedPlayerUI?.m_pCard is { } card)
        {
            model.ShowCard(card);
        }

        return true;
    }

    public override bool OnClick(Control iButton)
    {
        if (iButton != Control.eBTC_EQUIP_PLAYER_INFO_CLICK || m_ClickedPlayerUI?.m_pCard is not { } card)
        {
            return false;
        }

        Open(m_DetailViewPopup).FillData(card);
        return true;
    }

    protected override void OnUpdate() => m_Menu.ShowAbove(m_ClickedPlayerUI, (RectTransform)Root.Transform);

    private void Choose(HEquipPlayer? clicked)
    {
        m_ClickedPlayerUI = clicked;
        foreach (HEquipPlayer tile in m_EquipPlayerUIList)
        {
            tile.SetActiveSelect(tile == clicked);
        }
    }
}
