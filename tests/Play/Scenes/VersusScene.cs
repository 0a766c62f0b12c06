/*
 * Walks once through the versus screens and takes pictures, from the leagues to the countdown
 * before a match, without playing it. Run calls the helpers in screen order: OpenLeagues needs the
 * lobby, and the other two need the leagues. Search enters the search twice, first to leave it by
 * Escape and then to wait for a rival.
 */
using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Play;

/// <summary>A versus game against the computer, from the leagues to the rematch.</summary>
internal sealed class VersusScene : PlayScene
{
    protected override void Run()
    {
        StartInLobby();
        Seconds(0.5f);
        OpenLeagues();
        BuyBooster();
        Search();
    }

    private void OpenLeagues()
    {
        Tap(Control.eBTC_GAME_LOBBY_VSPLAY);
        Until("the leagues", () => IsCurrent(TPUI2_GROUP.eT2G_VSPLAY_CHANEL), ServerPatience);
        UntilScreen(TPUI2_GROUP.eT2G_VSPLAY_CHANEL);
        Seconds(0.5f);
        Shot("versus-leagues");
    }

    private void BuyBooster()
    {
        // Only opens the booster's view for the picture; nothing is bought here.
        Tap(Control.eBTC_BOOSTER_ITEM_CLICK, 1);
        Seconds(0.4f);
        Shot("versus-boosters");
    }

    private void Search()
    {
        Tap(Control.eBTC_VSPLAY_CHANEL_2_LOBBY);
        UntilScreen(TPUI2_GROUP.eT2G_VSPLAY_LOBBY);
        Until("the search", () => Shows("Loading/Spinner"), ServerPatience);
        Seconds(1);
        Shot("versus-search");
        // Cancelling must lead back to the leagues, and the second search below shows that a new
        // one can be started afterwards.
        Press(Keys.Escape);
        UntilScreen(TPUI2_GROUP.eT2G_VSPLAY_CHANEL);
        Seconds(0.5f);
        Shot("versus-leagues-again");
        Tap(Control.eBTC_VSPLAY_CHANEL_2_LOBBY);
        Until("a rival", () => Shows("VSTeam/Name"), ServerPatience);
        Until("the countdown", () => Shows("Timer/Counter"), ServerPatience);
        Seconds(3);
        Shot("versus-found");
        Tap(Control.eBTC_VSPLAY_LOBBY_CLICK_VS_PITCHER);
        Seconds(0.5f);
        Shot("versus-pitcher");
    }
}
