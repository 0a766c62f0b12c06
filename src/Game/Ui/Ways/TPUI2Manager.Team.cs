using Command = Longball.Game.Ui.TPUI2_COMMAND;
using Event = Longball.Game.Ui.UI2_EVENT;
using Id = Longball.Game.Ui.TPUI2_GROUP;

namespace Longball.Game.Ui;

// Navigation to the team screen and back.
public sealed partial class TPUI2Manager
{
    // Where the team screen leads back to: the lobby, the list of areas, or the map of one area.
    private bool m_TeamFromTour;
    private int? m_TeamFromLevel;

    [Way(Event.eUE_MAIN_2_PLAYER_MAN)]
    private void LobbyToTeam()
    {
        m_TeamFromTour = false;
        Enter(Id.eT2G_PLAYER_MAN);
        KOV.GAME_CAMERA.ActiveCamera(E_CAMERA_TYPE2.eCT_TEAM_EQUIP);
    }

    [Way(Event.eUE_SINGLE_2_PLAYER_MAN)]
    private void MapToTeam()
    {
        m_TeamFromTour = true;
        m_TeamFromLevel = FindUI<TPUI2Group_Single>()?.OpenLevel;
        DestroyUIGroup(Id.eT2G_LOBBY_SINGLE, Id.eT2G_BOTTOMBAR_SINGLE);
        SoundManager.Instance.Stop(SOUND_TYPE.eST_BGM, MusicFade);
        Open(Id.eT2G_PLAYER_MAN);
        KOV.GAME_CAMERA.ActiveCamera(E_CAMERA_TYPE2.eCT_TEAM_EQUIP);
        ExecuteUICommand(Command.eTU2C_BOTTOMBAR_SET_SECOND_MENU);
    }

    /// <summary>Closes the team screen without a fade, since the scene behind it changes at once.</summary>
    [Way(Event.eUE_PLAYER_MAN_2_MAIN)]
    private void LeaveTeam()
    {
        DestroyUIGroup(Id.eT2G_PLAYER_MAN);
        if (m_TeamFromTour)
        {
            TeamToTour();
            return;
        }

        Leave(Id.eT2G_PLAYER_MAN);
        CURR_UI?.ExecuteUICommand(Command.eTU2C_MAIN_REFRESH_PREPARE);
    }

    private void TeamToTour()
    {
        DestroyUIGroup(Id.eT2G_BOTTOMBAR_TEAM);
        DestroyForIngame();
        OpenMap();
        if (m_TeamFromLevel is { } level)
        {
            KOV.SINGLE.m_SelectLevel = level;
            CURR_UI?.ExecuteUICommand(Command.eTU2C_SINGLE_SET_CURR_PAGE);
        }
    }
}
