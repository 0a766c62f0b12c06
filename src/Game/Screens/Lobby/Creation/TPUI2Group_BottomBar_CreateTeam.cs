namespace Longball.Game.Screens.Lobby;

/// <summary>The page tabs and the confirm button of team creation. The tabs mark the open page by themselves.</summary>
[Screen(TPUI2_GROUP.eT2G_BOTTOMBAR_CREATETEAM, "Jq_Sample/New/UIGroup_BottomBar_CreateTeam2")]
public sealed class TPUI2Group_BottomBar_CreateTeam : TPUI2Group_BottomBar;
