/*
 * Plays through area 1 as a new player on a real server connection and checks the map after each
 * step. Win stands in for a match: it reports start and end to the server, receives the answer
 * through this class's own PacketInterface methods, and then has the map show the change. The
 * steps of Run need their order, since each uses the progress of those before: the locked stage is
 * tapped before any win, the gift needs the stars won by then, and the gold box is opened from the
 * list after leaving the map.
 */
using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Play;

/// <summary>
/// The first area from end to end against the server, with results reported instead of games played: checks the map's animations,
/// what opens on it, and its gifts. A language, such as E_ESP, may follow the scene's name.
/// </summary>
internal sealed class MapScene : TourScene, PacketInterface
{
    /// <summary>
    /// Win reports this same score for each stage; only the mission bytes decide which stars
    /// differ.
    /// </summary>
    private static readonly ScoreBlock s_greatGame = ScoreBlock.Of(900_000, 0, 0, new(30, 13, 30, 20, 3), 150);

    /// <summary>
    /// The type of the last packet that arrived while this scene was the receiver. Win clears it
    /// and then waits for it to change.
    /// </summary>
    private PACKET_TYPE _heard;

    public void OnConnectionEvent(ORTCPEventType eventType) { }

    public void OnProcessPacket(PACKET_TYPE type)
    {
        _heard = type;
        if (type == PACKET_TYPE.A_VXROAD_GAME_END)
        {
            DerbyReports.ANS_VXROAD_GAME_END(NetworkClient.Read<A_VXROAD_GAME_END>());
        }
    }

    protected override void Run()
    {
        StartTour();
        ScrollView areas = World.Find("LevelList/Scroll View")!.Get<ScrollView>()!;
        Check("a new player cannot scroll the areas at first", !areas.Enabled);
        Until("the areas can be scrolled", () => areas.Enabled);
        if (Arguments is [var language])
        {
            GAME_OPTION_MANAGER.LANGUAGE_TYPE = Enum.Parse<SI_LANGUAGE_TYPE>(language);
            // Leaves the areas and opens them again, so that they are built under the new
            // language.
            Tap(Control.eBTC_SINGLE_TO_MAIN);
            UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
            OpenAreas();
        }

        UI.OnClick(Control.eBTC_SINGLE_SHOW_LEVEL_LIST);
        Seconds(0.5f);
        Shot("map-areas-new");
        Check("only the first area is open", ControlFor(Control.eBTC_SINGLE_SHOW_LEVEL, 2) is null);
        Check("the scene behind is not drawn", Camera.Main is null);
        OpenMap(1);
        Seconds(0.4f);
        Shot("map-new");
        Check("only the first stage is open", ControlFor(Control.eBTC_SINGLE_SELECT_CURR_STAGE, 2) is null);

        Seconds(3);
        Check("the tip is still visible after three seconds", Shows("CurrStageListGroup/Tooltip"));
        // Has to come before the first win, while stage 2 is still locked, and also counts as the
        // use of the map that makes the tip go away.
        KnockOnShutStage();
        Seconds(2);
        Check("the tip disappears once the map is used", !Shows("CurrStageListGroup/Tooltip"));
        WinStarsAndBattles();
        OpenNextArea();
        TakeGift();
        EnlargeGoldBox();

        Press(Keys.Escape);
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
        Check("the lobby is drawn again", Camera.Main is not null);
    }

    /// <summary>
    /// Reports a won match of area 1 without playing it. The missions are three bytes, one for each
    /// star: 1, 0, 1 wins the first and third. SaveTotalStar runs before the report, while the
    /// total is still the old one, and the command at the end makes the map show the new stars.
    /// </summary>
    private void Win(int stage, params byte[] missions)
    {
        int uid = SI2SingleStageTBL.KeyOf(1, stage);
        KOV.SINGLE.SaveTotalStar();
        KOV.NET_CLIENT.SetPacketInterface(this);
        // Without this, the answer to the previous match would end the wait at once.
        _heard = default;
        NetworkClient.Send(new R_VXROAD_GAME_START(1, (byte)stage, uid));
        NetworkClient.Send(new R_VXROAD_GAME_END(1, (byte)stage, uid, missions, s_greatGame, []));
        Until("the server answers the match's report", () => _heard == PACKET_TYPE.A_VXROAD_GAME_END, ServerPatience);
        // Hands the packets back to the game's own receiver, which the rest of the scene relies
        // on.
        KOV.NET_CLIENT.SetPacketInterface((PacketInterface)KOV.TPLAY_MANAGER);
        UI.ExecuteUICommand(TPUI2_COMMAND.eTU2C_SINGLE_SET_CURR_PAGE);
    }

    private void OpenAndCloseStage(int stage)
    {
        OpenStage(1, stage);
        Check($"stage {stage} can be played", IsCurrent(TPUI2_GROUP.eT2G_SINGLE_STAGE_INFO_POPUP));
        Press(Keys.Escape);
        UntilScreen(TPUI2_GROUP.eT2G_LOBBY_SINGLE);
        Seconds(0.4f);
    }

    private void KnockOnShutStage()
    {
        SceneObject stage = World.Find("CampaignEmblem2/BtnDisable")!;
        // The position at rest, taken before the tap. It serves as the place to tap and as the
        // measure for both the shaking and the return.
        Vector2 place = Canvas.PixelOf(stage);
        Tap(place);
        Frames();
        Check("a locked stage shakes at a tap", Vector2.Distance(Canvas.PixelOf(stage), place) > 1);
        Seconds(0.5f);
        Shot("map-shut");
        Check($"the message names the stage to win first: {MessageBox.Message}", MessageBox.Message.Contains("1-1"));
        Tap(Control.eBTC_POPUP_OK);
        Check(
            "the locked stage is back in its place, and the map still open",
            Vector2.Distance(Canvas.PixelOf(stage), place) < 0.1f && UI.CURR_UI is TPUI2Group_Single);
    }

    private void WinStarsAndBattles()
    {
        const string Stars = "CampaignEmblem1/BtnDefault/CampaignGroup/Star/OnOff";
        OpenAndCloseStage(1);
        Win(1, 1, 0, 1);
        // Win returns as soon as the map is told to refresh, so this looks into the middle of the
        // animation. A wait before it would let the third star appear and fail the check.
        Check("the stars appear one after another", Shows($"{Stars}/1On") && !Shows($"{Stars}/3On"));
        Until("the third star appears", () => Shows($"{Stars}/3On"));
        Check("the missed star stays dark", !Shows($"{Stars}/2On"));
        Shot("map-next");

        Win(2, 1, 1, 1);
        Seconds(1.72f);
        Shot("map-replay");
        Check("the stage's holder is hidden until battles are announced", !Shows("CampaignEmblem2/BtnDefault/OccupyGroup"));
        Until("the map announces battles", () => ControlFor(Control.eBTC_SINGLE_LEVEL_MENU_OPEN) is not null);
        Seconds(0.4f);
        Shot("map-battles-open");
        Tap(Control.eBTC_SINGLE_LEVEL_MENU_OPEN);
        Check("the map shows the stage's holder", Shows("CampaignEmblem2/BtnDefault/OccupyGroup"));

        Win(3, 1, 1, 0);
        Win(4, 1, 0, 0);
        Win(5, 1, 1, 1);
        Seconds(3.5f);
        Shot("map-halfway");
        OpenAndCloseStage(4);
        Tap("NextStar/Row");
        UntilScreen(TPUI2_GROUP.eT2G_SINGLE_STAGE_INFO_POPUP);
        // Stages 1, 3 and 4 still miss stars, but the suggestion goes to stage 6, the first one
        // not yet won.
        Check("the next star is on the stage ahead", KOV.SINGLE.m_iSelectStage == 6);
        Press(Keys.Escape);
        UntilScreen(TPUI2_GROUP.eT2G_LOBBY_SINGLE);
    }

    private void OpenNextArea()
    {
        for (int stage = 6; stage <= Tour.LastStage; stage++)
        {
            // Checked before each win, the last stage's included, so the next area may not open
            // until all stages are won.
            Check("the next area is still locked", Tour.CurrentLevel() == 1);
            Win(stage, 1, 1, 0);
        }

        Until("the map announces the next area", () => ControlFor(Control.eBTC_SINGLE_LEVEL_MENU_OPEN) is not null);
        Seconds(0.4f);
        Shot("map-area-open");
        Press(Keys.Escape);
        Check("the back key closes only the announcement", !Shows("TPU_OpenMenu") && IsMapShowing);
    }

    private void TakeGift()
    {
        uint gold = Account.GOLD;
        int cards = KOV.PLAYERCARD_MANAGER.GetAcePlayerCard()!.m_Count;
        Tap(Control.eBTC_SINGLE_GROUP_STAR_REWARD_POPUP_OPEN);
        Seconds(0.4f);
        // The wins so far give 2, 3, 2, 1 and 3 stars on stages 1 to 5 and two on each later one,
        // 21 over ten stages. That is enough for the gift at 10 stars but not for the one at 30.
        Tap(Control.eBTC_SINGLE_GROUP_STAR_SHOW_REWARD_30);
        Shot("map-gifts");
        Check(
            "the gift for 30 stars cannot be taken yet",
            !ControlFor(Control.eBTC_SINGLE_GROUP_STAR_REWARD_RECV)!.Get<Button>()!.Interactable);
        Tap(Control.eBTC_SINGLE_GROUP_STAR_SHOW_REWARD_10);
        Tap(Control.eBTC_SINGLE_GROUP_STAR_REWARD_RECV);
        UntilScreen(TPUI2_GROUP.eT2G_OPEN_PACK2);
        Check(
            "the gift's gold and cards have arrived",
            Account.GOLD > gold && KOV.PLAYERCARD_MANAGER.GetAcePlayerCard()!.m_Count > cards);
        // Index 0 is the gift for 10 stars, the one just taken.
        Check("the gift is marked as taken", Tour.Gifts(1)[0] == SINGLE_LEVEL_REWARD.E_REWARD_TYPE.eRT_RECV_COMPLETE);
        UI.OnClick(Control.eBTC_OPEN_PACK_CLOSE);
        UntilScreen(TPUI2_GROUP.eT2G_LOBBY_SINGLE);
        Check("the map is open again", IsMapShowing);
    }

    private void EnlargeGoldBox()
    {
        Tap(Control.eBTC_BOTTOMBAR_BACK_SPACE);
        Seconds(0.5f);
        Shot("map-areas");
        Tap(Control.eBTC_SINGLE_OCCUPY_INFO_POPUP_OPEN);
        Until("the gold box shows its contents", () => !UI.IsLocked, ServerPatience);
        Seconds(0.4f);
        Shot("map-gold-box");
        Check(
            "an empty gold box cannot be emptied", !ControlFor(Control.eBTC_RETRIVE_GOLDBOX_MONEY)!.Get<Button>()!.Interactable);
        Tap(Control.eBTC_GOLDBOX_UPGRADE);
        // Closes the first question without an answer, so the purchase below comes from the second
        // one alone.
        UI.ExecuteUICommand(TPUI2_COMMAND.eTU2C_CUSTOMIZE_BUY_POPUP_FORCE_CLOSE);
        Check("the question can be closed", ControlFor(Control.eBTC_PLAYER_CUSTOMIZE_BUY_POPUP_CONFIRM) is null);
        Tap(Control.eBTC_GOLDBOX_UPGRADE);
        Seconds(0.4f);
        Shot("map-gold-box-question");
        Tap(Control.eBTC_PLAYER_CUSTOMIZE_BUY_POPUP_CONFIRM);
        Until("the server answers", MessageBox.GetActive, ServerPatience);
        Check("the gold box is larger", Account.m_SafeBoxLevel == 1);
        Tap(Control.eBTC_POPUP_OK);
        // Closes the gold box only; Run presses Escape once more to reach the lobby.
        Press(Keys.Escape);
    }
}
