namespace Longball.Game.Screens.Stage;

/// <summary>The bar below the tour. It has a menu for the list of areas, and one for a map, which shows a hint.</summary>
[Screen(TPUI2_GROUP.eT2G_BOTTOMBAR_SINGLE, "Jq_Sample/New/UIGroup_BottomBar_Single2", UiLayer.Upper)]
public sealed class TPUI2Group_BottomBar_Single : TwoMenuBar
{
    [At("BottomMenu _Popup/Hint")] private readonly Text m_Hint = null!;

    public void SetHint(string hint) => m_Hint.Value = hint;
}
