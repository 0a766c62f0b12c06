using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Stage;

/// <summary>Explains battles on two pages: how a stage is taken, and what it earns.</summary>
[Layout("_NR/UI/Prefabs/Unit/BattleGuidePopup")]
public sealed class POPUP_GUIDE() : Popup(Control.eBTC_HRDERBY_GUIDE_POPUP_CLOSE)
{
    [At("Panel/Guide1")] private readonly SceneObject m_Guide1 = null!;
    [At("Panel/Guide2")] private readonly SceneObject m_Guide2 = null!;
    [At("Panel/Guide2/Picture/Pitcher")] private readonly HSingleCardProfile m_Pitcher = null!;

    public override bool OnValueChange(Control iControl, bool bOn)
    {
        if (iControl is not (Control.eBTC_HRDERBY_GUIDE_PAGE_1 or Control.eBTC_HRDERBY_GUIDE_PAGE_2))
        {
            return false;
        }

        if (bOn)
        {
            m_Guide1.SetActive(iControl == Control.eBTC_HRDERBY_GUIDE_PAGE_1);
            m_Guide2.SetActive(iControl == Control.eBTC_HRDERBY_GUIDE_PAGE_2);
        }

        return true;
    }

    protected override void OnOpen()
    {
        if (KOV.PLAYERCARD_MANAGER.GetEquipPitcherCard(0) is { } pitcher)
        {
            m_Pitcher.SetMyPitcherInfo(pitcher);
        }
    }
}
