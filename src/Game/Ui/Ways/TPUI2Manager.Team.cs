using Event = Longball.Game.Ui.UI2_EVENT;
using Id = Longball.Game.Ui.TPUI2_GROUP;

namespace Longball.Game.Ui;

// To the team's clubhouse and back.
public sealed partial class TPUI2Manager
{
    [Way(Event.eUE_MAIN_2_PLAYER_MAN, To = Id.eT2G_PLAYER_MAN)]
    private void LobbyToTeam()
    {
        Enter(Id.eT2G_PLAYER_MAN);
        KOV.GAME_CAMERA.ActiveCamera(E_CAMERA_TYPE2.eCT_TEAM_EQUIP);
    }

    [Way(Event.eUE_SINGLE_2_PLAYER_MAN, To = Id.eT2G_PLAYER_MAN)]
    private void MapToTeam()
    {
        DestroyUIGroup(Id.eT2G_LOBBY_SINGLE, Id.eT2G_BOTTOMBAR_SINGLE);
        SoundManager.Instance.Stop(SOUND_TYPE.eST_BGM, MusicFade);
        Open(Id.eT2G_PLAYER_MAN);
        KOV.GAME_CAMERA.ActiveCamera(E_CAMERA_TYPE2.eCT_TEAM_EQUIP);
    }

    /// <summary>Without a fade: the clubhouse behind the screen goes at once.</summary>
    [Way(Event.eUE_PLAYER_MAN_2_MAIN, To = Id.eT2G_PLAYER_MAN)]
    private void TeamToLobby()
    {
        DestroyUIGroup(Id.eT2G_PLAYER_MAN);
        Leave(Id.eT2G_PLAYER_MAN);
        CURR_UI?.ExecuteUICommand(TPUI2_COMMAND.eTU2C_MAIN_REFRESH_PREPARE);
    }
}
