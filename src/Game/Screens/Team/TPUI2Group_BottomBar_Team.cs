namespace Longball.Game.Screens.Team;

/// <summary>The tabs of the team's pages, and the button back to the screen that the user came from.</summary>
[Screen(TPUI2_GROUP.eT2G_BOTTOMBAR_TEAM, "Jq_Sample/New/UIGroup_BottomBar_PlayerMan2", UiLayer.Upper)]
public sealed class TPUI2Group_BottomBar_Team : TPUI2Group_BottomBar
{
    [At("BottomMenu/MenuGroup/Lobby")] private readonly SceneObject m_ToLobby = null!;
    [At("BottomMenu/MenuGroup/Back")] private readonly SceneObject m_Back = null!;

    public override void ExecuteUICommand(TPUI2_COMMAND eUICommand, int iParam = 0)
    {
        if (eUICommand == TPUI2_COMMAND.eTU2C_BOTTOMBAR_SET_SECOND_MENU)
        {
            m_ToLobby.SetActive(false);
            m_Back.SetActive(true);
        }
        else
        {
            base.ExecuteUICommand(eUICommand, iParam);
        }
    }
}
