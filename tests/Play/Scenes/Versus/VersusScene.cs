/*
 * Drives versus play through the interface as a single script. Run calls the helpers one after
 * another, and each takes up the game on the screen where the last one left it, so their order
 * cannot be changed freely. PlayGame hands Watch to BatUntil inside the end condition, so
 * pictures, checks and the one deliberate pitch happen while the match is polled. The account
 * values are read before the final sign-in and compared with those that the server returns after
 * it.
 */
using Control = Longball.Game.Ui.BTC_TYPE2;
using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Play;

/// <summary>
/// Plays versus against the computer by taps: buys a booster, plays a match and a rematch, gives up the third match and breaks
/// off the fourth. Afterwards the server must have what the screens have shown, and the next league must be open.
/// </summary>
internal sealed class VersusScene : LeagueScene
{
    /// <summary>
    /// The limit for a match from its opening to the game-end state. PlayGame passes it explicitly,
    /// while the shorter waits for a single pitch leave the limit out.
    /// </summary>
    private const float WholeGame = 900;

    /// <summary>
    /// Set by Watch at the first pitch that the player may throw, and not reset between matches, so
    /// ThrowAnotherPitch runs at most once although Watch serves both PlayGame calls.
    /// </summary>
    private bool _hasPitched;

    /// <summary>
    /// Reads the account anew at each use, so the earlier values must be kept in a local before
    /// signing in again. As a tuple, it compares member by member: a difference in a single one of
    /// the five values makes the check fail.
    /// </summary>
    private static (uint Gold, uint Gems, uint Trophies, uint Streak, uint Tickets) Standing =>
        (Account.GOLD, Account.CASH, Account.TROPHY, Account.m_Streak, Account.PLAY_TICKET);

    protected override void Run()
    {
        Clock.Calendar = new GameCalendar();
        StartInLobby();

        // Grants enough trophies to open the next league after any result, and removes the power boosters.
        Grant("Trophies", "165");
        Grant("Boosters.\"1000\"", "0");
        RestartServer();
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);

        OpenLeagues();
        Shot("Versus-leagues");
        BuyBooster();
        FindRival();
        PlayGame("first");
        AgreeOnRematch();
        PlayGame("second");
        Check("there is no second rematch", !Shows("BtnRematch"));
        // The opponent goes without any tap, and the scene waits for that before it uses the
        // button that leaves and joins a new search in one step.
        Until("the opponent leaves", () => Shows("Gone/Text"), limit: 30);
        Shot("Versus-rival-gone");
        Tap(Control.eBTC_VSPLAY_LOBBY_EXIT_AND_JOIN);
        Until("another opponent is found", () => Shows("Timer/Counter"), ServerPatience);
        GiveUpGame();
        BreakOffGame();

        LookUpRank();
        // Read after both lost matches, so the comparison covers the trophies that giving up and
        // breaking off have cost.
        var before = Standing;
        SignInAgain();
        Check("the server has saved the versus record", before == Standing);
        OpenLeagues();
        EnterNextLeague();
        ReturnToLobby();
    }

    private void BuyBooster()
    {
        // The same tap does two things. With no power booster in stock, as Run has arranged, it
        // opens the sale; after the purchase it chooses the booster for the match.
        Tap(Control.eBTC_BOOSTER_ITEM_CLICK, 1);
        Seconds(0.4f);
        Shot("Versus-booster-sale");
        Tap(Control.eBTC_BOOSTER_ITEM_BUY);
        // Waits for the stock itself to change. This proves a purchase only because the stock was
        // set to 0 beforehand.
        Until(
            "the booster is bought",
            () => KOV.BOOSTER.FindUseItem((int)enumBoosterItemID.power_up)!.nItemCnt > 0,
            ServerPatience);
        Tap(Control.eBTC_BOOSTER_ITEM_CLICK, 1);
        Seconds(0.4f);
        Shot("Versus-booster-chosen");
    }

    /// <summary>
    /// Stops while the countdown runs. No tap starts the match: PlayGame waits for it to open by
    /// itself.
    /// </summary>
    private void FindRival()
    {
        Tap(Control.eBTC_VSPLAY_CHANEL_2_LOBBY);
        UntilScreen(TPUI2_GROUP.eT2G_VSPLAY_LOBBY);
        Until("the search for an opponent begins", () => Shows("Loading/Spinner"), ServerPatience);
        Seconds(1);
        Shot("Versus-search");
        Until("the countdown begins", () => Shows("Timer/Counter"), ServerPatience);
        // The pauses from here on add up to three seconds, and both pitchers must be looked at
        // before the countdown takes the screen away.
        Seconds(2);
        Shot("Versus-found");
        Tap(Control.eBTC_VSPLAY_LOBBY_CLICK_VS_PITCHER);
        Seconds(0.5f);
        Shot("Versus-their-pitcher");
        Tap(Control.eBTC_VSPLAY_LOBBY_CLICK_MY_PITCHER);
        Seconds(0.5f);
        Shot("Versus-both-pitchers");
    }

    private void PlayGame(string name)
    {
        Until("the versus match opens", () => IsCurrent(TPUI2_GROUP.eT2G_HDERBY_VSPLAY_INGAME), ServerPatience);
        // The condition does work besides answering: each time it is evaluated, Watch runs first,
        // and only then is the end state tested.
        BatUntil("the versus match ends", () =>
        {
            Watch();
            return Now == State.eTPS_QRZ7_VXVSPLAY_GAME_END;
        }, WholeGame);
        Seconds(1.2f);
        Take("score-rolls");
        Until("the versus lobby opens", () => IsCurrent(TPUI2_GROUP.eT2G_VSPLAY_LOBBY));
        Seconds(3);
        Shot($"Versus-{name}-result");
    }

    private void Watch()
    {
        Take("pitcher", State.eTPS_QRZ7_HDERBY_PITCHER_APP, 1.8f);
        Take("batter", State.eTPS_QRZ7_HDERBY_BATTER_APP, 1.8f);
        // Fails only if the batter is being introduced and the top bar shows. In any other state
        // the first half is true and the check passes.
        Check("the top bar does not cover the batter's cap", Now != State.eTPS_QRZ7_HDERBY_BATTER_APP || !Shows("TopbarGroup"));
        // Needs the player's side in the field and the match ready for a pitch. The call holds up
        // the outer BatUntil until the ball is thrown, so the state has moved on when it returns.
        if (!Bats && !_hasPitched && Now == State.eTPS_QRZ7_HDERBY_BATTING_READY)
        {
            _hasPitched = true;
            ThrowAnotherPitch();
        }

        Adjust(waits: true);
        Take("count-in", State.eTPS_QRZ7_HDERBY_BATTING_READY, 1);
        Take("wind-up", State.eTPS_QRZ7_HDERBY_THROW_START, 0.6f);
        Take("throw", State.eTPS_QRZ7_HDERBY_THROW, 0.5f);
        Take("hit", State.eTPS_QRZ7_HDERBY_HIT_TIMEMACHINE_PLAY, 0.3f);
        Take("change", State.eTPS_QRZ7_VXVSPLAY_CHANGE_INNING_START_1, 1.2f);
    }

    /// <summary>Changes the chosen pitch, and aims it up and to the right.</summary>
    private void ThrowAnotherPitch()
    {
        // Kept before the tap, since the check below needs the earlier choice to compare with.
        int first = KOV.VSPLAY.THROW_PARAM.BallTypeID;
        // Finds out whether the pitcher's second pitch (order 1) is already chosen. If it is,
        // button 0 is tapped, otherwise button 1, so the tap changes the pitch in either case.
        bool isSecond = Match.TPLAY_INFO!.DEFENSE_TEAM.CURR_PITCHER!.PLAYER_CARD.PITCHING_STYLE.GetPitchByOrder(1)
            == KOV.VSPLAY.THROW_PARAM.BallType;
        Tap(isSecond ? Control.eBTC_VSPLAY_INGAME_BALLTYPE_0 : Control.eBTC_VSPLAY_INGAME_BALLTYPE_1);
        // Window Y grows downwards, so the offset (60, -60) drags right and up, while the aim's Y
        // grows upwards. Both parts of the aim must pass the middle by more than 0.05.
        Vector2 middle = Window.Size / 2;
        Drag(middle, middle + new Vector2(60, -60));
        NET_THROW_PARAM pitch = KOV.VSPLAY.THROW_PARAM;
        Check("another pitch is chosen", pitch.BallTypeID != first);
        Check(
            $"the pitch is aimed up and to the right, not at {pitch.Aim}",
            pitch.Aim.X > 0.05f && pitch.Aim.Y > BBMath.ZoneCenterY + 0.05f);
        // The ball type in TB_PARAM is compared only once the throw has begun, to show that the
        // choice has reached the pitch itself.
        BatUntil("the pitch is thrown", () => Now == State.eTPS_QRZ7_HDERBY_THROW);
        Check("the chosen pitch is thrown", KOV.TB_PARAM.BALL_TYPE == pitch.BallType);
    }

    /// <summary>
    /// Opens the menu twice: first by its button, to show that the match goes on after Continue,
    /// then by Escape, to quit.
    /// </summary>
    private void GiveUpGame()
    {
        Until("the versus match opens", () => IsCurrent(TPUI2_GROUP.eT2G_HDERBY_VSPLAY_INGAME), ServerPatience);
        BatUntil("the pitcher winds up", () => Now == State.eTPS_QRZ7_HDERBY_THROW_START);
        Tap(Control.eBTC_VSPLAY_TIME_MENU);
        Seconds(0.5f);
        Shot("Versus-menu");
        Tap(Control.eBTC_VSPLAY_GAME_CONTINUE);
        BatUntil("the next pitch begins", () => Now == State.eTPS_QRZ7_HDERBY_BATTING_READY);
        Press(Keys.Escape);
        // Read with the menu open but before the quit is tapped, because the loss is booked by the
        // time the leagues open.
        uint trophies = Account.TROPHY;
        Tap(Control.eBTC_VSPLAY_GAME_QUIT);
        Until("the leagues open", () => IsCurrent(TPUI2_GROUP.eT2G_VSPLAY_CHANEL), ServerPatience);
        UntilScreen(TPUI2_GROUP.eT2G_VSPLAY_CHANEL);
        Check("giving up costs trophies and ends the streak", Account.TROPHY < trophies && Account.m_Streak == 0);
    }

    /// <summary>Breaks off a match, as closing the program would. The next login must say that the match was lost.</summary>
    private void BreakOffGame()
    {
        // Starts from the leagues, where GiveUpGame has ended. The wind-up is awaited so that the
        // sign-in interrupts a match that is really being played.
        Tap(Control.eBTC_VSPLAY_CHANEL_2_LOBBY);
        Until("the versus match opens", () => IsCurrent(TPUI2_GROUP.eT2G_HDERBY_VSPLAY_INGAME), ServerPatience);
        BatUntil("the pitcher winds up", () => Now == State.eTPS_QRZ7_HDERBY_THROW_START);
        uint trophies = Account.TROPHY;
        SignInAgain();
        Until("a message says that the match was lost", () => MessageBox.Message == Texts.MatchBrokeOff);
        Seconds(0.5f);
        Shot("Versus-broken-off");
        Tap(Control.eBTC_POPUP_OK);
        // The flag must be down after OK, or a later login would report the same defeat again.
        Check(
            "breaking off costs trophies, and the player is told once",
            Account.TROPHY < trophies && !KOV.VSPLAY.HAS_UNTOLD_DEFEAT);
    }

    /// <summary>Makes the computer want a rematch, which it otherwise decides by itself.</summary>
    private void AgreeOnRematch()
    {
        // The queue is cleared before the push, since the other order could wipe out the
        // suggestion too.
        KOV.VSPLAY.AI.ForceClearEVStatus();
        KOV.VSPLAY.AI.PushState(E_AI_CONTROLE_STATUS.eACS_REMATCH_SUGGEST, 1);
        Tap(Control.eBTC_VSPLAY_LOBBY_REMATCH_REQUEST);
        Seconds(0.3f);
        Shot("Versus-rematch");
    }

    private void EnterNextLeague()
    {
        Vector2 middle = Window.Size / 2;
        // Dragging 300 pixels to the left brings the next league to the middle, where the same
        // button as before enters it.
        Drag(middle, middle - new Vector2(300, 0));
        Seconds(0.5f);
        Shot("Versus-next-league");
        Tap(Control.eBTC_VSPLAY_CHANEL_2_LOBBY);
        UntilScreen(TPUI2_GROUP.eT2G_VSPLAY_LOBBY);
        Until("the search for an opponent begins", () => Shows("Loading/Spinner"), ServerPatience);
        Shot("Versus-next-park");
        // Leaves during the search, so that no further match begins and puts trophies at stake.
        Press(Keys.Escape);
        UntilScreen(TPUI2_GROUP.eT2G_VSPLAY_CHANEL);
    }

    private void LookUpRank()
    {
        Seconds(0.5f);
        Tap(Control.eBTC_MAINS_RAKING);
        UntilScreen(TPUI2_GROUP.eT2G_RANKING);
        Until("the ranking shows the player's own row", () => Shows("RankListGroup/Mine/Row"), ServerPatience);
        Seconds(0.3f);
        // Compares texts, not numbers, so the row must also group its digits as Grouped does.
        Check("the ranking shows the player's trophies", TextAt("Mine/Row/Trophies/Text") == Account.TROPHY.Grouped());
        Shot("versus-ranking");
        ReturnToLobby();
    }

    private void ReturnToLobby()
    {
        Press(Keys.Escape);
        Until("the lobby opens", () => IsCurrent(TPUI2_GROUP.eT2G_MAIN_NETWORK), ServerPatience);
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
    }
}
