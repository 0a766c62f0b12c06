namespace Longball.Game.Screens.Team;

/// <summary>The way back to the lobby, and the tabs of the team's pages. They mark the open page by themselves.</summary>
[Screen(TPUI2_GROUP.eT2G_BOTTOMBAR_TEAM, "Jq_Sample/New/UIGroup_BottomBar_PlayerMan2", UiLayer.Upper)]
public sealed class TPUI2Group_BottomBar_Team : TPUI2Group_BottomBar;
