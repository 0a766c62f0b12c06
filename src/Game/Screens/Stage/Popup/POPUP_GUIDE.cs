using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Stage;

/// <summary>Explains battles on two pages: how a stage is taken, and what it earns.</summary>
public sealed class POPUP_GUIDE() : Popup(Control.eBTC_HRDERBY_GUIDE_POPUP_CLOSE, "_NR/UI/Prefabs/Unit/BattleGuidePopup")
{
    private SceneObject m_Guide1 = null!;
    private SceneObject m_Guide2 = null!;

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

    protected override void OnBind()
    {
        Bind(out m_Guide1, "Panel/Guide1");
        Bind(out m_Guide2, "Panel/Guide2");
    }

    protected override void OnOpen()
    {
        if (KOV.PLAYERCARD_MANAGER.GetEquipPitcherCard(0) is { } pitcher)
        {
            Find<HSingleCardProfile>("Panel/Guide2/Picture/Pitcher").SetMyPitcherInfo(pitcher);
        }
    }
}
