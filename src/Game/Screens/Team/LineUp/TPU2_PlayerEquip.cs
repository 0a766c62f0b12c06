namespace Longball.Game.Screens.Team;

/// <summary>The line-up over the bench.</summary>
public sealed class TPU2_PlayerEquip : TeamPage
{
    private readonly STAT_REDIST m_StartRedist = new();
    private readonly TPU2_PlayerDetailPopup m_DetailPopup;

    public TPU2_PlayerEquip() => m_DetailPopup = new TPU2_PlayerDetailPopup(m_StartRedist);

    /// <summary>The card last tapped.</summary>
    public PlayerCard? CLICKED_PLAYER { get; private set; }

    public override void FillData() => CLICKED_PLAYER = null;

    public override bool OnClick(BTC_TYPE2 iButton, int iValue)
    {
        if (iButton == BTC_TYPE2.eBTC_EQUIP_PLAYER_INFO_CLICK && KOV.PLAYERCARD_MANAGER.FindCardUID((uint)iValue) is { } card)
        {
            m_StartRedist.SetRedistStat(card);
            Open(m_DetailPopup).FillData(card);
            return true;
        }

        return false;
    }

    /// <summary>After a successful exchange: everything is drawn anew.</summary>
    public void EquipChangeComplete() => FillData();
}
