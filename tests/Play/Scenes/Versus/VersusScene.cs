using Control = Longball.Game.Ui.BTC_TYPE2;
using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Play;

/// <summary>
/// Versus against the computer by taps: league, booster, search, both halves, the gestures after them, a rematch, another rival and
/// the way back. Afterwards the server has what the screens have shown, and the next league is open.
/// </summary>
internal sealed class VersusScene : PlateScene
{
    private const float WholeGame = 900;

    private static (uint Gold, uint Gems, uint Trophies, uint Streak, uint Tickets) Standing =>
        (Account.GOLD, Account.CASH, Account.TROPHY, Account.m_Streak, Account.PLAY_TICKET);

    protected override void Run()
    {
        Clock.Calendar = new GameCalendar();
        StartInLobby();

        // Whatever the result, the next league is open after it. One booster has run out.
        Grant("Trophies", "165");
        Grant("Boosters.\"1000\"", "0");
        RestartServer();
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);

        OpenLeagues();
        Shot("versus-leagues");
        BuyBooster();
        FindRival();
        PlayGame("first");
        AgreeOnRematch();
        PlayGame("second");
        Check("there is one rematch", !Shows("BtnRematch"));
        Tap(Control.eBTC_VSPLAY_LOBBY_EXIT_AND_JOIN);
        Until("another rival", () => Shows("Timer/Counter"), ServerPatience);
        PlayGame("third");
        Tap(Control.eBTC_VSPLAY_LOBBY_EXIT);
        UntilScreen(TPUI2_GROUP.eT2G_VSPLAY_CHANEL);
        ReturnToLobby();

        LookUpRank();
        var before = Standing;
        SignInAgain();
        Check("the server agrees", before == Standing);
        OpenLeagues();
        EnterNextLeague();
        ReturnToLobby();
    }

    private void BuyBooster()
    {
        Tap(Control.eBTC_BOOSTER_ITEM_CLICK, 1);
        Seconds(0.4f);
        Shot("versus-booster-sale");
        Tap(Control.eBTC_BOOSTER_ITEM_BUY);
        Until("the booster", () => KOV.BOOSTER.FindUseItem((int)enumBoosterItemID.power_up)!.nItemCnt > 0, ServerPatience);
        Tap(Control.eBTC_BOOSTER_ITEM_CLICK, 1);
        Seconds(0.4f);
        Shot("versus-booster-chosen");
    }

    private void FindRival()
    {
        Tap(Control.eBTC_VSPLAY_CHANEL_2_LOBBY);
        UntilScreen(TPUI2_GROUP.eT2G_VSPLAY_LOBBY);
        Until("the search", () => Shows("Loading/Spinner"), ServerPatience);
        Seconds(1);
        Shot("versus-search");
        Until("the countdown", () => Shows("Timer/Counter"), ServerPatience);
        Seconds(2);
        Shot("versus-found");
        Tap(Control.eBTC_VSPLAY_LOBBY_CLICK_VS_PITCHER);
        Seconds(0.5f);
        Shot("versus-their-pitcher");
    }

    private void PlayGame(string name)
    {
        Until("the match", () => IsCurrent(TPUI2_GROUP.eT2G_HDERBY_VSPLAY_INGAME), ServerPatience);
        BatUntil("the end", () => Now == State.eTPS_QRZ7_VXVSPLAY_GAME_END, WholeGame);
        Until("the lobby", () => IsCurrent(TPUI2_GROUP.eT2G_VSPLAY_LOBBY));
        Seconds(3);
        Shot($"versus-{name}-result");
    }

    /// <summary>The computer makes up its own mind during the last scene; here it always wants a rematch.</summary>
    private void AgreeOnRematch()
    {
        KOV.VSPLAY.AI.ForceClearEVStatus();
        KOV.VSPLAY.AI.PushState(E_AI_CONTROLE_STATUS.eACS_REMATCH_SUGGEST, 1);
        Tap(Control.eBTC_VSPLAY_LOBBY_REMATCH_REQUEST);
        Seconds(0.3f);
        Shot("versus-rematch");
    }

    private void EnterNextLeague()
    {
        Vector2 middle = Window.Size / 2;
        Drag(middle, middle - new Vector2(300, 0));
        Seconds(0.5f);
        Shot("versus-next-league");
        Tap(Control.eBTC_VSPLAY_CHANEL_2_LOBBY);
        UntilScreen(TPUI2_GROUP.eT2G_VSPLAY_LOBBY);
        Until("the search", () => Shows("Loading/Spinner"), ServerPatience);
        Shot("versus-next-park");
        Press(Keys.Escape);
        UntilScreen(TPUI2_GROUP.eT2G_VSPLAY_CHANEL);
    }

    private void LookUpRank()
    {
        Seconds(0.5f);
        Tap(Control.eBTC_MAINS_RAKING);
        UntilScreen(TPUI2_GROUP.eT2G_RANKING);
        Until("his own place", () => Shows("RankListGroup/Mine/Row"), ServerPatience);
        Seconds(0.3f);
        Check("the ranking has his trophies", TextAt("Mine/Row/Trophies/Text") == Account.TROPHY.Grouped());
        Shot("versus-ranking");
        ReturnToLobby();
    }

    private void ReturnToLobby()
    {
        Press(Keys.Escape);
        Until("the lobby", () => IsCurrent(TPUI2_GROUP.eT2G_MAIN_NETWORK), ServerPatience);
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
    }
}
