namespace Longball.Game.Ui;

/// <summary>The bottom bar of a screen. Clicks on its buttons go to the current screen.</summary>
public abstract class TPUI2Group_BottomBar : TPUI2Group
{
    public virtual void SetActive(bool bActive) => Root.SetActive(bActive);

    public override void ExecuteUICommand(TPUI2_COMMAND eUICommand, int iParam = 0)
    {
        switch (eUICommand)
        {
            case TPUI2_COMMAND.eTU2C_BOTTOMBAR_ACTIVE: SetActive(true); break;
            case TPUI2_COMMAND.eTU2C_BOTTOMBAR_DEACTIVE: SetActive(false); break;
            case TPUI2_COMMAND.eTU2C_BOTTOMBAR_MENU_ACTIVE: MarkTab((BTC_TYPE2)iParam); break;
        }
    }

    /// <summary>Returns the tab that reports a control event; null if there is none.</summary>
    protected Toggle? FindTab(BTC_TYPE2 control) =>
        Root.GetAllInChildren<BTClickEvent2>().FirstOrDefault(tab => tab.eBType == control)?.Owner.Get<Toggle>();

    private void MarkTab(BTC_TYPE2 control) => FindTab(control)?.SetSilently(true);
}
