namespace Longball.Game.Screens.Shop;

/// <summary>The bar below the shop, with the button back to the lobby.</summary>
[Screen(TPUI2_GROUP.eT2G_BOTTOMBAR_SHOP, "Jq_Sample/New/UIGroup_BottomBar_Shop3", UiLayer.Upper)]
public sealed class TPUI2Group_BottomBar_Shop : TPUI2Group_BottomBar;
