namespace Longball.Game.Screens.Stage;

/// <summary>The bar below the tour. One menu is for the list of areas. The other is for a map, and shows a hint.</summary>
[Screen(TPUI2_GROUP.eT2G_BOTTOMBAR_SINGLE, "Jq_Sample/New/UIGroup_BottomBar_Single2", UiLayer.Upper)]
public sealed class TPUI2Group_BottomBar_Single : TwoMenuBar
{
    [At("BottomMenu _Popup/Hint")] private readonly Text m_Hint = null!;

    public void SetHint(string hint) => m_Hint.Value = hint;
}
