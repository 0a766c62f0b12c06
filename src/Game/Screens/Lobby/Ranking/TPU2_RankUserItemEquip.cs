using Command = Longball.Game.Ui.TPUI2_COMMAND;
using Control = Longball.Game.Ui.BTC_TYPE2;
using Slot = Longball.Game.Tables.ITEM_EQUIP_SLOT2;

namespace Longball.Game.Screens.Lobby;

/// <summary>The gear of another team, around its own player.</summary>
public sealed class TPU2_RankUserItemEquip(RivalModel model) : TPUIObject
{
    private readonly TPU2_EquipItem_Info_Popup m_EquipInfoPopup = new();
    [At("EquipSlotGroup/Slot_{1..8}")] private readonly HEquipItem[] m_EquipItemUIList = [];
    [At("Menu")] private readonly TileMenu m_Menu = null!;
    private uint[] m_Worn = [];
    private int m_Clicked = -1;

    public bool HasSelection => m_Clicked >= 0;

    public void FillData(VEXIL_TEAM_INFO team)
    {
        m_Worn = [.. team.m_TeamEquipTBLIDList[(int)Slot.E_UNIFORM_TOP..(int)Slot.E_EMBLEM], team.FindEmblemItem()?.m_tblID ?? 0];
        foreach ((HEquipItem tile, uint item) in m_EquipItemUIList.Zip(m_Worn))
        {
            tile.Initialize(item, bHaveEvent: true);
        }

        Choose(-1);
    }

    public override void SetActive(bool bActive)
    {
        base.SetActive(bActive);
        Choose(-1);
    }

    public override bool OnClick(Control iButton, int iValue)
    {
        if (iButton != Control.eBTC_EQUIP_ITEM_CLICK)
        {
            return false;
        }

        int place = Array.IndexOf(m_Worn, (uint)iValue);
        Choose(place == m_Clicked ? -1 : place);
        model.Execute(place == Slot.E_BAT - Slot.E_UNIFORM_TOP ? Command.eTU2C_PLAYER_MOTION_1 : Command.eTU2C_PLAYER_MOTION_2);
        return true;
    }

    public override bool OnClick(Control iButton)
    {
        if (iButton != Control.eBTC_EQUIP_ITEM_INFO_CLICK || m_Clicked < 0)
        {
            return false;
        }

        Open(m_EquipInfoPopup).FillData(m_Worn[m_Clicked]);
        return true;
    }

    protected override void OnUpdate() =>
        m_Menu.ShowAbove(m_EquipItemUIList.ElementAtOrDefault(m_Clicked), (RectTransform)Root.Transform);

    private void Choose(int place)
    {
        m_Clicked = place;
        foreach ((int i, HEquipItem tile) in m_EquipItemUIList.Index())
        {
            tile.SetActiveSelect(i == place);
        }
    }
}
