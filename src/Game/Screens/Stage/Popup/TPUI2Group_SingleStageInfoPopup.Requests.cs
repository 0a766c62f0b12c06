namespace Longball.Game.Screens.Stage;

// The start of the game.
public sealed partial class TPUI2Group_SingleStageInfoPopup
{
    private void StartStage()
    {
        if (Single.m_SelectTeam is { } team)
        {
            Single.SaveTotalStar();
            Ask<A_VXROAD_GAME_START>(
                new R_VXROAD_GAME_START((byte)Single.m_SelectLevel, (byte)Single.m_iSelectStage, (int)team.m_TeamID),
                ANS_VXROAD_GAME_START, (GameResult.NoTickets, Texts.NoTickets));
        }
    }

    private void ANS_VXROAD_GAME_START(A_VXROAD_GAME_START answer)
    {
        KOV.NET_CLIENT.OnGamePaid();
        m_Booster.CheckUseBoosterItem();
        Account.SetTickets(answer.Tickets);

        // The button stays as it is while the popup fades, even if that was the last ticket.
        m_ShownTickets = Account.PLAY_TICKET;
        UI.PushUIEvent(UI2_EVENT.eUE_SINGLE_STAGE_INFO_PLAY);
    }
}
