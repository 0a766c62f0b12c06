using Command = Longball.Game.Ui.TPUI2_COMMAND;
using Event = Longball.Game.Ui.UI2_EVENT;
using Id = Longball.Game.Ui.TPUI2_GROUP;

namespace Longball.Game.Ui;

// Navigation for the lobby's sections that need more than the common steps.
public sealed partial class TPUI2Manager
{
    /// <summary>Opens the ranking with the team screen's camera, because both screens show a player at the same spot.</summary>
    [Way(Event.eUE_MAIN_2_RANKING)]
    private void LobbyToRanking()
    {
        Enter(Id.eT2G_RANKING);
        KOV.GAME_CAMERA.ActiveCamera(E_CAMERA_TYPE2.eCT_TEAM_EQUIP);
        KOV.UI_GLOBAL.RaiseCurtain();
    }

    /// <summary>Closes the ranking without a fade, or another team's player would still be seen in the lobby.</summary>
    [Way(Event.eUE_RANKING_2_MAIN)]
    private void RankingToLobby()
    {
        DestroyUIGroup(Id.eT2G_RANKING);
        Leave(Id.eT2G_RANKING);
    }

    [Way(Event.eUE_SHOP_2_MAIN)]
    private void ShopToLobby() => LeaveAndRebuildPlayer(Id.eT2G_SHOP);

    [Way(Event.eUE_ACHIVE_2_MAIN)]
    private void GoalsToLobby() => LeaveAndRebuildPlayer(Id.eT2G_ACHIEVEMENT);

    /// <summary>Updates the number of goals with a reward to claim, since some goals can be reached in the lobby.</summary>
    [Way(Event.eUE_ACHIEVMENT_REFRESH)]
    private void CountGoals() => FindUI<TPUI2Group_BottomBar_Main>()?.CheckAchievement();

    [Way(Event.eUE_REVIEW_2_MAIN)]
    private void ReviewToLobby()
    {
        Leave(Id.eT2G_REVIEW);
        CURR_UI?.ExecuteUICommand(Command.eTU2C_UPDATE_REVIEW_POPUP);
    }

    [Way(Event.eUE_ADS_REWARD_POPUP_CLOSE)]
    private void AdLadderToLobby()
    {
        Leave(Id.eT2G_ADS_REWARD_POPUP);
        CURR_UI?.ExecuteUICommand(Command.eTU2C_ADS_REWARD_REFRESH);
    }

    /// <summary>Returns to the lobby, whose 3D scene is built again with the player's current look.</summary>
    private void LeaveAndRebuildPlayer(Id section)
    {
        DestroyForIngame();
        Leave(section);
    }
}
