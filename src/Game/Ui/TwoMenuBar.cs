namespace Longball.Game.Ui;

/// <summary>A bottom bar with two menus: one for a screen's first page, one for the pages that open from it.</summary>
public abstract class TwoMenuBar : TPUI2Group_BottomBar
{
    [At("BottomMenu")] private readonly SceneObject m_FirstMenu = null!;
    [At("BottomMenu _Popup")] private readonly SceneObject m_SecondMenu = null!;

    public override void ExecuteUICommand(TPUI2_COMMAND eUICommand, int iParam = 0)
    {
        switch (eUICommand)
        {
            case TPUI2_COMMAND.eTU2C_BOTTOMBAR_SET_FIRST_MENU: SetMenu(first: true); break;
            case TPUI2_COMMAND.eTU2C_BOTTOMBAR_SET_SECOND_MENU: SetMenu(first: false); break;
            default: base.ExecuteUICommand(eUICommand, iParam); break;
        }
    }

    private void SetMenu(bool first)
    {
        m_FirstMenu.SetActive(first);
        m_SecondMenu.SetActive(!first);
    }
}
