namespace Longball.Game.Ui;

/// <summary>The bar that goes with a screen. It only shows buttons: their clicks go to the current screen.</summary>
public abstract class TPUI2Group_BottomBar : TPUI2Group
{
    public virtual void SetActive(bool bActive) => Root.SetActive(bActive);

    public override void ExecuteUICommand(TPUI2_COMMAND eUICommand, int iParam = 0)
    {
        switch (eUICommand)
        {
            case TPUI2_COMMAND.eTU2C_BOTTOMBAR_ACTIVE: SetActive(true); break;
            case TPUI2_COMMAND.eTU2C_BOTTOMBAR_DEACTIVE: SetActive(false); break;
        }
    }
}
