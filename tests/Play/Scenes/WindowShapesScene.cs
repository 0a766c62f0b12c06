/*
 * Goes through the main screens and inspects each of them in four window shapes. Run moves from
 * screen to screen by taps, and Look does the inspection: it reshapes the window, takes a picture,
 * searches for controls outside and then restores the reference size, on which the following steps
 * go on. With goalAt, Look also puts the tour's goals into that label one by one and proofreads
 * them. The missions in a match are checked apart from this, by switching language and opponent.
 */
using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Play;

/// <summary>
/// The main screens in a small, a square, a wide and a tall window: each control's middle must be inside, except in lists.
/// Labels that name a goal are also checked with all goals of the tour.
/// </summary>
internal sealed class WindowShapesScene : PlateScene
{
    private static readonly (int Width, int Height)[] s_shapes = [(450, 800), (800, 800), (1280, 720), (450, 975)];

    /// <summary>
    /// Leaves out the ranking rows, so the goals and missions are tried only with the other teams.
    /// </summary>
    private static IEnumerable<SI_SINGLE_TEAM> Teams =>
        KOV.TBL.Get<SI2SingleTeamTBL>().Rows.Where(team => team.m_btMode != SI_SINGLE_TEAM.RankingMode);

    /// <summary>
    /// Describes goals 0, 1 and 2 of each team and drops equal texts, so a wording shared by many
    /// stages is proofread once. The query is lazy and builds the texts anew whenever it is run
    /// through.
    /// </summary>
    private static IEnumerable<string> Goals =>
        Teams.SelectMany(team => Enumerable.Range(0, 3).Select(goal => StageGoals.Describe(team, goal))).Distinct();

    protected override void Run()
    {
        StartGame();
        // Runs before any other proofreading: if the proofreader found no flaws at all, the later
        // checks would pass without meaning anything.
        TestProofreader();
        Look("title");
        SignIn();
        UntilCreationAsks();
        Look("creation");
        CreateTeam();
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
        Look("lobby");
        OpenFreePack();
        LookAtTeam();
        LookAtSettings();
        LookAtShop();
        LookAtVersus();
        OpenAreas();
        Look("areas");
        OpenMap(1);
        Look("map", goalAt: "NextStar/Row/Goal");
        OpenStage(1, 1);
        Look("stage", goalAt: "Condition1/TextMission");
        PlayBall();
        // The missions are proofread on the labels of a running match, so the match must have come
        // as far as the first pitch.
        BatUntil("the batter is ready for a pitch", () => Now == TMATCHPLAYER_STATE.eTPS_QRZ7_HDERBY_BATTING_READY);
        Look("plate");
        ProofreadMissions();
        BatUntil(
            "the match shows its result", () => ControlFor(Control.eBTC_HDERBY_SINGLE_GAMEEND_CONFIRM) is not null, limit: 600);
        Look("result", goalAt: "Clear1/TextContent");
    }

    private void LookAtTeam()
    {
        Tap(Control.eBTC_MAINS_PLAYER_MAN);
        UntilScreen(TPUI2_GROUP.eT2G_PLAYER_MAN);
        Look("team");
        // Chooses the ace by unique ID first, since the info button that follows acts on the
        // chosen player.
        Tap(Control.eBTC_EQUIP_PLAYER_CLICK, (int)KOV.PLAYERCARD_MANAGER.GetAcePlayerCard()!.m_UniqueID);
        Tap(Control.eBTC_EQUIP_PLAYER_INFO_CLICK);
        Seconds(0.3f);
        Look("card");
        Press(Keys.Escape);
        Tap(Control.eBTC_EQUIP_ITEM_PAGE);
        Look("gear");
        Tap(Control.eBTC_PLAYER_CUSTOMIZE_PAGE);
        Tap(Control.eBTC_PLAYER_CUSTOMIZE_ACTIVE_FACE);
        Look("face");
        Tap(Control.eBTC_PLAYER_CUSTOMIZE_ACTIVE_MOTION);
        Look("form");
        Tap(Control.eBTC_PLAYER_BOOK_PAGE);
        Look("book");
        Press(Keys.Escape);
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
    }

    private void LookAtSettings()
    {
        Tap(Control.eBTC_MAINS_SETTING);
        UntilScreen(TPUI2_GROUP.eT2G_SETTING);
        Tap(Control.eBTC_SETTING_NATIONALITY_POPUP);
        Look("country");
        Press(Keys.Escape);
        Tap(Control.eBTC_SETTING_GAME_TAB);
        Look("settings");
        Press(Keys.Escape);
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
    }

    private void LookAtShop()
    {
        Tap(Control.eBTC_MAINS_SHOP);
        UntilScreen(TPUI2_GROUP.eT2G_SHOP);
        Look("shop");
        Tap(Control.eBTC_SHOP_PACKAGE_PRODUCT);
        Look("offer");
        // The first Escape closes the offer and the second leaves the shop.
        Press(Keys.Escape);
        Press(Keys.Escape);
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
    }

    private void LookAtVersus()
    {
        OpenLeagues();
        Look("leagues");
        Tap(Control.eBTC_VSPLAY_CHANEL_2_LOBBY);
        UntilScreen(TPUI2_GROUP.eT2G_VSPLAY_LOBBY);
        Look("versus");
        Press(Keys.Escape);
        UntilScreen(TPUI2_GROUP.eT2G_VSPLAY_CHANEL);
        Press(Keys.Escape);
        Until("the lobby opens", () => IsCurrent(TPUI2_GROUP.eT2G_MAIN_NETWORK), ServerPatience);
        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
    }

    private void OpenFreePack()
    {
        Tap(Control.eBTC_AD_REWARD_FREE_OPEN_PACK);
        UntilScreen(TPUI2_GROUP.eT2G_OPEN_PACK2);
        Look("pack");
        Tap(Control.eBTC_OPEN_PACK_CLICK);
        Until("the pack shows its players", () => !UI.IsLocked);
        // The number of steps in the pack is not assumed: Escape is pressed until another screen
        // is current. The three frames let the change take effect before the condition is tested
        // again.
        while (IsCurrent(TPUI2_GROUP.eT2G_OPEN_PACK2))
        {
            Seconds(3);
            Look("pack-open");
            Press(Keys.Escape);
            Frames(3);
        }

        UntilScreen(TPUI2_GROUP.eT2G_MAIN_NETWORK);
    }

    /// <summary>
    /// Clamping leaves a point unchanged only if it lies inside the window or on its edge. At 450 x
    /// 800, a middle of (470, 100) becomes (450, 100) and counts as outside. The "is var" pattern
    /// matches every value and only gives it a name.
    /// </summary>
    private static bool IsInWindow(SceneObject node) =>
        Canvas.PixelOf(node) is var middle && middle == Vector2.Clamp(middle, Vector2.Zero, Window.Size);

    /// <summary>Checks that <see cref="Proofreader"/> reports a label that has no room for its Spanish text.</summary>
    private void TestProofreader()
    {
        Text label = Template.Load("Pieces/Label", UI.HIGH_UI_ROOT)!.Get<Text>()!;
        label.Value = "Clear stage 1-10";
        label.Shrink = 1;
        // One pixel wider than the English text needs, so that text fits while the longer Spanish
        // one does not.
        label.Rect.Size = new(label.PreferredWidth + 1, 40);
        // Looks for this one flaw among those reported, so flaws elsewhere on the title screen do
        // not disturb the test.
        Check(
            "the proofreader reports the Spanish text as too long",
            new Proofreader().ReadScreen().Exists(flaw =>
                flaw.StartsWith("Cut in E_ESP: \"Supera la etapa 1-10\"", StringComparison.Ordinal)));
        // Removed at once, or the label would stay on the screen that Look inspects next.
        label.Owner.DestroyNow();
    }

    private void Look(string name, string? goalAt = null)
    {
        // Gives the screen time to finish opening, since controls that are still moving could lie
        // outside.
        Seconds(0.6f);
        foreach ((int width, int height) in s_shapes)
        {
            Reshape(width, height);
            Shot($"shape-{name}-{width}x{height}");
            // Collects running controls whose middle is outside. Those under a Mask or a Carousel
            // are passed over, because scrolling may rightly put them there. A control that is cut
            // off at the edge passes as long as its middle is inside.
            IEnumerable<SceneObject> lost = KOV.TPLAY_MANAGER.Owner.GetAllInChildren<Selectable>()
                .Where(control => control.IsRunning && !IsInWindow(control.Owner))
                .Where(control => control.Owner.GetInParents<Mask>() is null && control.Owner.GetInParents<Carousel>() is null)
                .Select(control => control.Owner);
            Check($"these controls are inside the window of {width} x {height}: {string.Join(", ", lost)}", !lost.Any());
        }

        // Restored before the goals are proofread, so their room is measured at the reference size
        // only.
        Reshape(Window.ReferenceWidth, Window.ReferenceHeight);
        if (goalAt is not null)
        {
            ProofreadGoals(World.Find(goalAt)!.Get<Text>()!);
        }
    }

    /// <summary>
    /// Checks the missions' texts in all languages. <see cref="Proofreader"/> cannot translate them, since the match splits each
    /// into several labels.
    /// </summary>
    private void ProofreadMissions()
    {
        SI_SINGLE_TEAM opponent = KOV.SINGLE.m_SelectTeam!;
        var missions = new TPU2_IGMissionGroup();
        // Binds a second mission group to the match's own nodes, so that the texts are written
        // into the labels that the player sees.
        missions.SetUIObject(World.Find("MissionGroup")!);
        SceneObject row = missions.Root.Find("DMissionClearGroup")!;
        // The current language and the real opponent are appended as the last entries, so the
        // loops end by putting both back. Append receives the language before the loop body
        // changes it.
        foreach (SI_LANGUAGE_TYPE language in Proofreader.Languages.Append(GAME_OPTION_MANAGER.LANGUAGE_TYPE))
        {
            foreach (SI_SINGLE_TEAM team in Teams.Append(opponent))
            {
                GAME_OPTION_MANAGER.LANGUAGE_TYPE = language;
                KOV.SINGLE.m_SelectTeam = team;
                // Writes the texts for the language and team set just above. The row is then laid
                // out again, so that FlawOf measures the new texts and not the sizes of the
                // previous ones.
                missions.PlayShowAnimation();
                LayoutGroup.Rebuild(row);
                Text? flawed = row.GetAllInChildren<Text>().Find(label => Proofreader.FlawOf(label) is not null);
                Check($"there is room for '{flawed?.Value}' on stage {team.m_TeamID} in {language}", flawed is null);
            }
        }
    }

    private void Reshape(int width, int height)
    {
        Window.Resize(width, height);
        // The layout gets two frames to follow the new size before anything is measured or
        // pictured.
        Frames(2);
    }

    private void ProofreadGoals(Text label)
    {
        // ToList builds the texts before the label is overwritten and proofread. The label's own
        // text comes last, so the screen ends as it was.
        foreach (string goal in Goals.Append(label.Value).ToList())
        {
            label.Value = goal;
            Proofread();
        }
    }
}
