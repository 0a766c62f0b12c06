namespace Longball.Game.Screens.Stage;

/// <summary>The bar under the tour: one menu for the list of areas, and one with a line of advice for a map.</summary>
[Screen(TPUI2_GROUP.eT2G_BOTTOMBAR_SINGLE, "Jq_Sample/New/UIGroup_BottomBar_Single2", UiLayer.Upper)]
public sealed class TPUI2Group_BottomBar_Single : TPUI2Group_BottomBar
{
    private SceneObject m_FirstMenu = null!;
    private SceneObject m_SecondMenu = null!;
    private Text m_Hint = null!;

    public void SetHint(string hint) => m_Hint.Value = hint;

    public override void ExecuteUICommand(TPUI2_COMMAND eUICommand, int iParam = 0)
    {
        switch (eUICommand)
        {
            case TPUI2_COMMAND.eTU2C_BOTTOMBAR_SET_FIRST_MENU: SetMenu(first: true); break;
            case TPUI2_COMMAND.eTU2C_BOTTOMBAR_SET_SECOND_MENU: SetMenu(first: false); break;
            default: base.ExecuteUICommand(eUICommand, iParam); break;
        }
    }

    protected override void OnBind()
    {
        Bind(out m_FirstMenu, "BottomMenu");
        Bind(out m_SecondMenu, "BottomMenu _Popup");
        Bind(out m_Hint, "BottomMenu _Popup/Hint");
    }

    private void SetMenu(bool first)
    {
        m_FirstMenu.SetActive(first);
        m_SecondMenu.SetActive(!first);
    }
}
