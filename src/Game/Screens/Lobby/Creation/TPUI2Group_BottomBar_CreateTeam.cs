namespace Longball.Game.Screens.Lobby;

/// <summary>The bottom bar of team creation, with a tab for each page and the confirm button.</summary>
[Screen(TPUI2_GROUP.eT2G_BOTTOMBAR_CREATETEAM, "Jq_Sample/New/UIGroup_BottomBar_CreateTeam2")]
public sealed class TPUI2Group_BottomBar_CreateTeam : TPUI2Group_BottomBar;
