namespace Longball.Game.Screens.Stage;

/// <summary>The tour's bottom bar, with one menu for the list of areas, and another with a hint for an area's map.</summary>
[Screen(TPUI2_GROUP.eT2G_BOTTOMBAR_SINGLE, "Jq_Sample/New/UIGroup_BottomBar_Single2", UiLayer.Upper)]
public sealed class TPUI2Group_BottomBar_Single : TwoMenuBar
{
    [At("{BottomMenu,BottomMenu _Popup}/Hint")] private readonly Text[] m_Hints = [];

    public void SetHint(string hint) => Array.ForEach(m_Hints, label => label.Value = hint);
}
