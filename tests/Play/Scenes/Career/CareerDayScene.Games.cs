/*
 * Plays the games of the evening and empties the gold box after them. PlayGame picks the kind of
 * game from its running number, and one method per kind opens the game, bats to the end, confirms
 * the result and returns to the lobby. They share BatToEnd, which knows the end by the match state
 * or the screen. Tour games also go through SettleOnMap before they leave, because the map shows
 * news and packs by itself. Stages that brought no star stay in _givenUp, and ChooseStage then
 * prefers others.
 */
using Control = Longball.Game.Ui.BTC_TYPE2;
using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Play;

// The games of the evening.
internal sealed partial class CareerDayScene
{
    /// <summary>Stages that gave no new star tonight.</summary>
    private readonly HashSet<SI_SINGLE_STAGE> _givenUp = [];

    /// <summary>
    /// From the second day, two games in ten are versus. One is a Derby Night and one a battle, once these are open. The others
    /// are played for stars.
    /// </summary>
    private void PlayGame(int number)
    {
        // Numbers run on over the days, so with five games a day a cycle of ten takes two
        // evenings. A case whose condition fails goes to the default: number 3 on the first day is
        // a normal stage.
        switch (number % 10)
        {
            case 3 or 8 when Day > 1: PlayVersus(); break;
            case 5 when Tour.IsEventOpen: PlayDerbyNight(); break;
            case 0 when StageToTake() is { } stage: PlayBattle(stage); break;
            default: PlayStage(ChooseStage()); break;
        }
    }

    /// <summary>
    /// The stage that the lobby suggests, or else the furthest with a star left. Avoids stages that gave no new star tonight.
    /// </summary>
    private SI_SINGLE_STAGE ChooseStage()
    {
        // Both the levels and the stages within each level are reversed, so the furthest open
        // stage comes first.
        IEnumerable<SI_SINGLE_STAGE> open = Enumerable.Range(1, Tour.CurrentLevel()).Reverse().SelectMany(level =>
            Tour.Stages.StagesOf(level).Where(stage => stage.m_btStage <= Tour.LastOpenStage(level)).Reverse());
        // A stage without map data also passes, because null does not match the pattern. Only
        // stages with all three stars drop out.
        SI_SINGLE_STAGE[] left = [.. open.Where(stage => KOV.SINGLE.FindMapUnitData(stage.m_usTeamID) is not { EarnedStars: 3 })];
        SI_SINGLE_STAGE? suggested = Tour.NextStar()?.Stage;
        // False sorts before true, so stages not given up come first, and the suggested one leads
        // within its group. The sort is stable, so the rest keep the furthest-first order. A
        // suggested stage that was given up therefore loses to any fresh one. At least one stage
        // must still have a star left.
        return left.OrderBy(stage => _givenUp.Contains(stage)).ThenByDescending(stage => stage == suggested).First();
    }

    private void PlayStage(SI_SINGLE_STAGE stage)
    {
        // The total before the game is compared with the total after the map has settled, to see
        // whether the game brought a star.
        int stars = KOV.SINGLE.m_nTotalStar;
        OpenStage(stage.m_btLevel, stage.m_btStage);
        PlayBall();
        BatToEnd(State.eTPS_QRZ7_VEXIL_SINGLE_GAME_END, ModelBatter.WantedDirection);
        Seconds(2);
        Tap(Control.eBTC_HDERBY_SINGLE_GAMEEND_CONFIRM);
        SettleOnMap();
        if (KOV.SINGLE.m_nTotalStar == stars)
        {
            _givenUp.Add(stage);
        }

        CollectStarGifts(stage.m_btLevel);
        LeaveTour();
    }

    /// <summary>
    /// A level can have several gifts waiting, so HasGift is asked again after each pack. It has to
    /// run while the map is open.
    /// </summary>
    private void CollectStarGifts(int level)
    {
        while (Tour.HasGift(level))
        {
            Tap(Control.eBTC_SINGLE_GROUP_STAR_REWARD_POPUP_OPEN);
            Seconds(0.4f);
            Tap(Control.eBTC_SINGLE_GROUP_STAR_REWARD_RECV);
            OpenPack(TPUI2_GROUP.eT2G_LOBBY_SINGLE);
            SettleOnMap();
        }
    }

    private void PlayDerbyNight()
    {
        OpenStage(Tour.EventLevel, 1);
        UntilScreen(TPUI2_GROUP.eT2G_HDERBY_STAGE_INFO_POPUP);
        PlayBall(Control.eBTC_HDERBY_PLAY_CURR_LEVEL);
        BatToEnd(State.eTPS_QRZ7_HDERBY_GAME_END);
        // The end state alone does not mean that the result is on the screen, so its group is
        // awaited too.
        Until("Derby Night shows its result", () => Shows("GameResultGroup_new"));
        Seconds(2.5f);
        Tap(Control.eBTC_HDERBY_GAME_END);
        SettleOnMap();
        LeaveTour();
    }

    /// <summary>
    /// Gives the last battle stage, by level, that the gold pays for and that is not held already.
    /// With null, PlayGame plays a normal stage instead.
    /// </summary>
    private static SI_SINGLE_STAGE? StageToTake() => Enumerable.Range(1, Tour.CurrentLevel()).SelectMany(Tour.Stages.StagesOf)
        .Where(Tour.IsBattle)
        .LastOrDefault(stage => stage.m_NeedGold <= Account.GOLD && !Held().Contains(stage.m_usTeamID));

    /// <summary>
    /// The stage UIDs in the three occupation slots; 0 marks an empty slot.
    /// </summary>
    private static IEnumerable<uint> Held() =>
        Enumerable.Range(0, 3).Select(slot => (uint)KOV.SINGLE.GetOccupyStageUID((byte)slot));

    private void PlayBattle(SI_SINGLE_STAGE stage)
    {
        OpenStage(stage.m_btLevel, stage.m_btStage);
        UntilScreen(TPUI2_GROUP.eT2G_BATTLE_STAGE_INFO_POPUP);
        Seconds(0.5f);
        if (UI.BackButton != Control.eBTC_VEXIL_STAGE_INFO_POPUP_CLOSE)
        {
            // Closes the guide.
            Press(Keys.Escape);
        }

        PlayBall(Control.eBTC_VEXIL_PLAY_CURR_LEVEL);
        // A battle ends either directly or by first asking for a pitcher to deploy. The second way
        // reaches the plain end state only after the choice below.
        BatToEnd(() => Now is State.eTPS_QRZ7_VEXIL_GAME_END or State.eTPS_QRZ7_VEXIL_GAME_END_SELECT_DEPLOY);
        if (Now == State.eTPS_QRZ7_VEXIL_GAME_END_SELECT_DEPLOY)
        {
            // The account's value is the index of the last open slot, so one is added to get a
            // count. With two open slots and stages 501, 0, 0, the first empty slot is 1. If the
            // open slots are full, IndexOf gives -1 and Max turns that into slot 0.
            int open = Account.m_btPitcherSlotOpen + 1;
            Tap(Control.eBTC_OCCUPY_PITCHER_DEPLOY_SELECT, Math.Max(0, Held().Take(open).ToList().IndexOf(0)));
            Tap(Control.eBTC_OCCUPY_PITCHER_DEPLOY_COMPLETE);
            Until("the battle shows its result", () => Now == State.eTPS_QRZ7_VEXIL_GAME_END, ServerPatience);
        }

        Seconds(2.5f);
        Tap(Control.eBTC_HDERBY_BATTLE_GAME_END_CONFIRM);
        SettleOnMap();
        LeaveTour();
    }

    /// <summary>Plays in the highest versus league that is open.</summary>
    private void PlayVersus()
    {
        OpenLeagues();
        // Each drag to the left moves on in the leagues until the selected one has at least the
        // team's level, so there has to be such a league.
        while (KOV.VSPLAY.SELECTED_MATCH_DATA!.m_Level < Account.m_TeamLevel)
        {
            Vector2 middle = Window.Size / 2;
            Drag(middle, middle - new Vector2(300, 0));
            Seconds(0.5f);
        }

        Tap(Control.eBTC_VSPLAY_CHANEL_2_LOBBY);
        Until("the versus match opens", () => IsCurrent(TPUI2_GROUP.eT2G_HDERBY_VSPLAY_INGAME), ServerPatience);
        BatToEnd(() => IsCurrent(TPUI2_GROUP.eT2G_VSPLAY_LOBBY));
        Seconds(3);
        Tap(Control.eBTC_VSPLAY_LOBBY_EXIT);
        UntilScreen(TPUI2_GROUP.eT2G_VSPLAY_CHANEL);
        BackToLobby();
    }

    private void BatToEnd(State end, Func<float>? direction = null) => BatToEnd(() => Now == end, direction);

    /// <summary>Bats until the game has ended, and skips everything that can be skipped.</summary>
    /// <param name="direction">The direction to hit in, in degrees; null for straight ahead.</param>
    private void BatToEnd(Func<bool> hasEnded, Func<float>? direction = null) => BatUntil("the match ends", () =>
    {
        // Asked on each pass, because there can be something to skip at several moments of a game.
        if (UI.BackButton == Control.eBTC_ACTION_SKIP)
        {
            Press(Keys.Escape);
        }

        // The direction is asked for again on each pass, so the aim can change during the game.
        Batter.Offset = new Vector2(direction is null ? 0 : ModelBatter.SideFor(direction()), 0);
        return hasEnded();
    }, limit: 1200);

    /// <summary>Waits until the map has shown its news, and closes what opens over it.</summary>
    private void SettleOnMap()
    {
        const float News = 3;
        // The map counts as calm after more than three seconds without a disturbance. A tap on the
        // menu, a hidden map, locked input or loading starts the count again.
        double calmSince = Clock.ClipTime;
        Until("the map has shown its news and takes input", () =>
        {
            if (ControlFor(Control.eBTC_SINGLE_LEVEL_MENU_OPEN) is not null && !UI.IsLocked)
            {
                Tap(Control.eBTC_SINGLE_LEVEL_MENU_OPEN);
                calmSince = Clock.ClipTime;
            }
            else if (IsCurrent(TPUI2_GROUP.eT2G_OPEN_PACK2))
            {
                // The pack screen opens by itself when the last stage has been won.
                OpenPack(TPUI2_GROUP.eT2G_LOBBY_SINGLE);
            }
            else if (!IsMapShowing || UI.IsLocked || KOV.UI_GLOBAL.IsLoading)
            {
                calmSince = Clock.ClipTime;
            }

            return Clock.ClipTime - calmSince > News;
        }, ServerPatience);
    }

    /// <summary>
    /// Goes back in two steps, from the map to the list of areas and from there to the lobby. The
    /// map's labels are checked here, because BackToLobby checks only the list.
    /// </summary>
    private void LeaveTour()
    {
        Proofread();
        Press(Keys.Escape);
        Until("the list of areas opens", () => !IsMapShowing && !UI.IsLocked);
        Seconds(0.3f);
        BackToLobby();
    }

    /// <summary>
    /// Without a held stage the visit is skipped. With an empty box the popup is only opened and
    /// closed again.
    /// </summary>
    private void EmptyGoldBox()
    {
        if (!Held().Any(stage => stage > 0))
        {
            return;
        }

        OpenAreas();
        Tap(Control.eBTC_SINGLE_OCCUPY_INFO_POPUP_OPEN);
        Until("the gold box shows its contents", () => !UI.IsLocked, ServerPatience);
        Seconds(0.4f);
        if (Account.SAFE_BOX > 0)
        {
            Tap(Control.eBTC_RETRIVE_GOLDBOX_MONEY);
            Tap(Control.eBTC_PLAYER_CUSTOMIZE_BUY_POPUP_CONFIRM);
            Until("the gold box pays out", () => Account.SAFE_BOX == 0 && !UI.IsLocked, ServerPatience);
            Tap(Control.eBTC_PLAYER_CUSTOMIZE_BUY_POPUP_OK);
        }

        Press(Keys.Escape);
        Seconds(0.4f);
        BackToLobby();
    }
}
