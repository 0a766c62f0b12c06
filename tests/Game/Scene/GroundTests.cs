/*
 * Checks the scenery around a match: which ground is shown, its light and lightmaps, the crowd,
 * the hit effects, the big screen and the locker room. Most tests open a stadium or load a seat
 * table and then query the managers in KOV, which the constructor sets up for each test. Crowd
 * seats come from markers or from a saved table and are thinned out by a density in percent.
 * Effects are lent out by a pool, and the tests recognise their return by getting the same object
 * again.
 */
using Light = Longball.Game.Scene.HGroundManager.enumLightType;

namespace Longball.Game.Tests;

/// <summary>Parks and backdrops: when they change, and their light, crowd and effects.</summary>
public sealed class GroundTests : GameTest
{
    public GroundTests()
    {
        // The managers must exist before the crowd can be handed to them.
        KOV.Initialize();
        KOV.CROWD_MANAGER = Template.Load("PreFabs_P/CrowdManager_1")!.Get<CrowdGroupManager>();
    }

    private static HGroundManager Ground => KOV.GROUND_MANAGER;

    private static CrowdGroupManager Crowd => KOV.CROWD_MANAGER!;

    [Fact]
    public void AGroundStaysUntilAScreenNeedsAnother()
    {
        Ground.SetGroundStatus(TPUI2_GROUP.eT2G_MAIN_NETWORK);
        SceneObject lobby = World.Find("MainLobby")!;
        // Both screens use the lobby, so it must be the very same object and not a new one that
        // looks alike.
        Ground.SetGroundStatus(TPUI2_GROUP.eT2G_VSPLAY_CHANEL);
        Assert.Same(lobby, World.Find("MainLobby"));

        OpenStadium(10107, Light.night);
        // The mailbox is content with the ground that is open, so the stadium with its scoreboard,
        // sky and crowd remains. Only the lobby, which the stadium replaced, is gone.
        Ground.SetGroundStatus(TPUI2_GROUP.eT2G_MAILBOX);
        Step(0.1f);
        Assert.True(lobby.IsDestroyed);
        Assert.NotNull(Ground.GetGroundObject(E_GROUND_OBJECT_TYPE.eGOT_SCORE_BOARD));
        Assert.NotNull(Lighting.Current.Sky);
        Assert.NotEmpty(Crowd.Seats);

        Ground.Destroy();
        Assert.Equal(0u, Ground.GroundNo);
        Assert.Null(Ground.GetGroundObject(E_GROUND_OBJECT_TYPE.eGOT_SCORE_BOARD));
        Assert.False(Crowd.ACTIVE);
    }

    [Fact]
    public void GroundCommandsAreIgnoredIfTheStadiumIsMissing()
    {
        // There is no stadium with this number. The command after it must pass without an
        // exception, and no ground may count as open.
        OpenStadium(19999, Light.day);
        Ground.AddHDerbyPoint();

        Assert.Equal(E_GROUND_TYPE.eGT_NONE, Ground.GroundType);
    }

    [Fact]
    public void AStadiumLogsUnknownCommandsButABackdropIgnoresThem()
    {
        List<string> notes = [];
        void Keep(LogEntry entry) => notes.Add(entry.Message);
        void Ask()
        {
            Ground.Execute(E_GROUND_COMMAND.eGC_GAME_START);
            Ground.Execute(E_GROUND_COMMAND.eGC_BUILD_SCREEN_CRASH_EFFECT, 1);
            Ground.Execute(E_GROUND_COMMAND.eGC_SHOW_GROUND, Vector3.One);
            Assert.Null(Ground.GetGroundObject(E_GROUND_OBJECT_TYPE.eGOT_CREATE_PLAYER_HEAD));
        }

        OpenStadium(10101, Light.day);
        // Listening starts only after the stadium is open, so messages from loading are not
        // counted. Ask leaves four notes there, three for the commands and one for the unknown
        // object. The backdrop adds none, so the number stays at 4.
        Log.Written += Keep;
        Ask();
        Assert.Equal(4, notes.Count);
        Assert.EndsWith("eGC_GAME_START", notes[0]);
        Ground.SetGroundStatus(TPUI2_GROUP.eT2G_RANKING);
        Ask();
        // The log outlives this test, so the handler has to be taken off again.
        Log.Written -= Keep;
        Assert.Equal((4, E_GROUND_TYPE.eGT_RANKING), (notes.Count, Ground.GroundType));
    }

    [Theory]
    [InlineData(Light.night, ParkMood.Night)]
    [InlineData(Light.after, ParkMood.Evening)]
    [InlineData((Light)5, ParkMood.Day)]
    public void TheTimeOfDayChoosesTheMoodOfAPark(Light light, string mood)
    {
        OpenStadium(10107, light);

        // The fog colour stands for the whole mood. The value 5 in the last row falls back to the
        // day.
        Assert.Equal(ParkSheet.LoadMood(mood)["fog"].Color, Lighting.Current.FogColor);
    }

    [Fact]
    public void EffectsAlsoWorkInAParkThatReplacesAnother()
    {
        OpenStadium(10101, Light.day);
        OpenStadium(10102, Light.day);
        // Gives the first park time to go away. The effect must then be found in the second park,
        // which fails if the manager still holds on to objects of the first.
        Step(0.1f);
        Ground.SetActiveEScreenCrashEffect(true, Vector3.One);

        Assert.True(World.Find("10102")!.Find("FX_HIT01_Mega_HDerby_Billboard")!.ActiveInHierarchy);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(100, 1)]
    public void TheCrowdFillsTheRequestedShareOfAllValidSeats(float density, int kept)
    {
        AUDData seat = new(CROWD_POSTYPE.eCPT_2FR_GROUP_1, 0, new Vector3(1, 2, 3), Vector3.Zero);
        // Only the second seat is valid. The others have a model below 0, a model one past the
        // last, and a group that is no real group, so even a density of 100 keeps just one.
        AUDData[] seats =
            [seat with { crowdIndex = -1 }, seat, seat with { crowdIndex = SeatTable.ModelCount },
                seat with { groupIndex = CROWD_POSTYPE.eCPT_MAX }];
        byte[] bytes = new SeatTable(new Bounds[SeatTable.GroupCount], seats).ToBytes();

        Crowd.Load(SeatTable.Read(bytes)!, density);

        // Each of the four seats takes 32 bytes, so the invalid ones are written as well and are
        // dropped only when the table is read or loaded.
        Assert.Equal(744 + 4 * 32, bytes.Length);
        Assert.Equal(Enumerable.Repeat(seat, kept), Crowd.Seats);
    }

    [Fact]
    public void SeatTablesAreMadeFromMarkersAndCanBeSavedAndLoaded()
    {
        SceneObject stand = new("Stand");
        var marker = new CrowdData { Index = CROWD_POSTYPE.eCPT_HOME_GROUP_1, crowdIndex = (short)Favour.Sign };
        new SceneObject("Marker", stand).Add(marker).Transform.Position = new(3, 1, -20);
        SeatTable table = SeatTable.FromMarkers(stand, model => model);
        Assert.Contains(table.Groups, box => box.Min.X < 3 && box.Max.X > 3 && box.Max.Z < -10);
        // The point lies at the same Z as the seat and at a larger X, so the spectator turns by 90
        // degrees. Its height of 50 has no effect on that turn.
        Assert.Equal(90, table.Seats[0].LookAt(new(30, 50, -20)).Rotation.Y, 0.01f);

        Crowd.BuildPlayerList(stand);
        string file = Path.Combine(App.DataFolder, "seats.txt");
        foreach (Action<string> save in (Action<string>[])[Crowd.SaveData_TBL, Crowd.SaveData_Native])
        {
            save(file);
            // Clearing first makes sure that the seats compared below come from the file and not
            // from memory.
            Crowd.DataClear();
            Assert.True(Crowd.LoadFromTBL_NativeTool(file));
            Assert.Equal(table.Seats, Crowd.Seats);
            Assert.Equal(table.Groups, SeatTable.ReadText(File.ReadAllText(file))!.Groups);
        }

        Crowd.SaveData_TBL_BIN(file);
        Assert.Equal(table.Seats, SeatTable.Read(File.ReadAllBytes(file))!.Seats);
        // A malformed file and a missing table must both be refused, and the seats loaded before
        // must stay in place.
        File.WriteAllText(file, "1\u318D2\nseat");
        Assert.False(Crowd.LoadFromTBL_NativeTool(file) || Crowd.LoadFromTBL("Gallery/CrowdTBL/Nowhere"));
        Assert.Equal(table.Seats, Crowd.Seats);
    }

    [Theory]
    [InlineData(8, Favour.Flag, Favour.FoamHand)]
    [InlineData(7, Favour.Pompoms, Favour.Towel)]
    [InlineData(1, Favour.Flag, Favour.Towel)]
    public void TheTypeOfASeatDecidesWhatItsSpectatorWaves(short kind, Favour first, Favour last)
    {
        SceneObject stand = new("Stand");
        // One kind of seat allows several favours, so there must be enough seats for each of them
        // to turn up.
        for (int seat = 0; seat < 200; seat++)
        {
            stand.Add(new CrowdData { crowdIndex = kind });
        }

        Crowd.BuildPlayerListWithLook(stand);

        IEnumerable<Favour> seen = Crowd.Seats.Select(seat => (Favour)seat.crowdIndex).Distinct().Order();
        // The slice uses the favours' values as positions, which works only while they are
        // numbered from 0 without gaps. The end of a range is exclusive, hence the + 1.
        Assert.Equal(Enum.GetValues<Favour>()[(int)first..((int)last + 1)], seen);
    }

    [Fact]
    public void AGroupOfSeatsCanHaveItsOwnDensity()
    {
        OpenStadium(10101, Light.day);
        int Count(CROWD_POSTYPE group) => Crowd.Seats.Count(seat => seat.groupIndex == group);
        // Both numbers are taken at the normal density, before any group is changed, as the later
        // checks compare with them.
        int home = Count(CROWD_POSTYPE.eCPT_HOME_GROUP_0);
        int all = Crowd.Seats.Count;
        Crowd.ResetPosVisualData(CROWD_POSTYPE.eCPT_HOME_GROUP_0, 0);
        Crowd.ResetPosVisualData(CROWD_POSTYPE.eCPT_HOME_GROUP_1, 100);
        Assert.Equal(0, Count(CROWD_POSTYPE.eCPT_HOME_GROUP_0));
        Assert.True(Count(CROWD_POSTYPE.eCPT_HOME_GROUP_1) > 2 * home);

        GAME_OPTION_MANAGER.CROWD_AMOUNT = 100;
        // Applies the new option to the crowd that is already seated, without loading the park
        // again.
        Crowd.ReApplyVisualData();
        Assert.True(Crowd.Seats.Count > 2 * all);
    }

    [Fact]
    public void ACrowdToldToStandStaysUpUntilItReactsToTheMatch()
    {
        Crowd.SetActiveCrowdGroup(true);
        Crowd.PlayAnimation(CROWD_MOTION.Stand_Cheer03);
        Step(5);
        // After five seconds the value is still exactly 0.95, so standing up does not wear off on
        // its own. It takes a reaction such as the miss below to bring the crowd down.
        Assert.Equal(0.95f, Crowd.Excitement);
        Crowd.React(CrowdMoment.Miss);
        Step(5);
        Assert.True(Crowd.Excitement < 0.2f);
        Crowd.PlayRandomAnimation();
        Step(5);
        Assert.NotEqual(0.4f, Crowd.Excitement);
    }

    [Fact]
    public void TheNextPitchDoesNotEndTheCheerForAHomeRun()
    {
        Crowd.React(CrowdMoment.HomeRun);
        // The pitch comes at once after the home run and must not cut the cheer short. Two seconds
        // later it still goes on, and after four it has died down without another call.
        Crowd.React(CrowdMoment.Pitch);
        Step(2);
        Assert.Equal(0.75f, Crowd.Excitement);

        Step(2);
        Assert.Equal(0.06f, Crowd.Excitement, 0.001f);
    }

    [Fact]
    public void TheHitEffectDependsOnPowerComboAndFever()
    {
        // The limits come from the rule table, so the test keeps working when the game is
        // rebalanced.
        int Rule(SI2_GAME_RULE_DEFINE eRule) => KOV.TBL.Get<SI2GameRuleTBL>().GetValue(eRule);
        int fever = Rule(SI2_GAME_RULE_DEFINE.E_HOMERUN_FEVER_TRAIL);
        int combo = Rule(SI2_GAME_RULE_DEFINE.E_HOMERUN_COMBO_HIT_COUNT);
        int comboPower = Rule(SI2_GAME_RULE_DEFINE.E_HOMERUN_COMBO_TRAIL);
        int strong = Rule(SI2_GAME_RULE_DEFINE.E_HOMERUN_NORMAL_HIT_EFFECT_POWER);

        // Fever needs more power than its limit: one above it counts, the limit itself does not.
        // The strong hit, in contrast, starts exactly at its limit, as the last two checks show.
        Assert.Equal(HEffectManager.FeverHit, HEffectManager.ChooseHitEffect(fever + 1, 0, inFever: true));
        Assert.NotEqual(HEffectManager.FeverHit, HEffectManager.ChooseHitEffect(fever, 0, inFever: true));
        Assert.Equal(HEffectManager.ComboHit, HEffectManager.ChooseHitEffect(comboPower + 1, combo, inFever: false));
        Assert.Equal(HEffectManager.StrongHit, HEffectManager.ChooseHitEffect(strong, combo - 1, inFever: false));
        Assert.Equal(HEffectManager.PlainHit, HEffectManager.ChooseHitEffect(strong - 1, 0, inFever: false));
    }

    [Fact]
    public void EffectsReturnToThePoolByThemselvesButBallTailsOnlyOnRequest()
    {
        EffectData first = KOV.EFFECT.GetEffect(HEffectManager.PlainHit)!;
        EffectData second = KOV.EFFECT.GetEffect(HEffectManager.PlainHit)!;
        EffectData tail = KOV.EFFECT.GetHitBallTail("Ball/NHitBall_Fever")!;
        // Stopped game time must not keep the effects out of the pool, so they have to run on real
        // time. The scale is set back afterwards because it is shared.
        Clock.TimeScale = 0;
        Step(2.1f);
        Clock.TimeScale = 1;

        Assert.True(tail.Owner.ActiveSelf);
        Assert.Same(first, KOV.EFFECT.GetEffect(HEffectManager.PlainHit));
        Assert.Same(second, KOV.EFFECT.GetEffect(HEffectManager.PlainHit));

        tail.EffectBackup();
        // Giving a tail back twice must store it only once. After it has been taken out again, a
        // second entry would make the last check find another one.
        tail.EffectBackup();
        Assert.Same(tail, KOV.EFFECT.GetHitBallTail("Ball/NHitBall_Fever"));
        Assert.False(KOV.EFFECT.IsExitEffect("Ball/NHitBall_Fever"));
    }

    [Fact]
    public void OnlyTheMostRecentlyShownObjectUsesItsLightmaps()
    {
        static PrefabLightmapData Make(string name)
        {
            var node = new SceneObject(name);
            // The renderer has to be there before the lightmap data is added, since that takes
            // effect at once. The second entry has no renderer and the index -1, so it must be
            // skipped.
            node.Add(new MeshRenderer { SharedMaterial = new Material(Material.Unlit) });
            return node.Add(new PrefabLightmapData
            {
                m_Lightmaps = [Texture.White],
                RendererInfos = { new() { renderer = node.Get<MeshRenderer>() }, new() { lightmapIndex = -1 } },
            });
        }

        static bool IsLit(PrefabLightmapData light) => light.Owner.Get<MeshRenderer>()!.Material.Defines == "LIGHTMAP";

        PrefabLightmapData first = Make("First");
        PrefabLightmapData second = Make("Second");
        Assert.Equal((false, true), (IsLit(first), IsLit(second)));
        first.Init();
        Assert.Equal((true, false), (IsLit(first), IsLit(second)));
        Assert.True(Ground.IsCurrLightMap(first));
        // The second object no longer owns the lightmaps, so hiding it must not take them away
        // from the first.
        second.Owner.SetActive(false);
        Assert.True(IsLit(first));
        first.Release();
        Assert.False(IsLit(first));
    }

    [Fact]
    public void TheBigScreenCelebratesAHomeRun()
    {
        OpenStadium(10101, Light.day);
        // Looks the screen up anew for each check instead of holding on to one clip player.
        ClipPlayer Screen() => Ground.GetGroundObject(E_GROUND_OBJECT_TYPE.eGOT_SCORE_BOARD)!.GetInChildren<ClipPlayer>()!;
        Ground.ActionDisplay(bHomerun: true);
        Assert.Equal("Homerun", Screen().Current);
        Ground.ActionDisplay(bHomerun: false);
        Step(0.1f);
        Assert.Equal("HomerunOver", Screen().Current);
    }

    /// <summary>The logo flies to the big screen during the opening shot, so the big screen must not show a second one.</summary>
    [Fact]
    public void TheBigScreenShowsItsLogoOnlyAfterTheFlyingLogoHasArrived()
    {
        OpenStadium(10101, Light.day);
        SceneObject anchor = Ground.GetGroundObject(E_GROUND_OBJECT_TYPE.eGOT_SCORE_BOARD)!;
        var board = new EHomerunDerbyScoreBoard();
        board.Initialize(anchor);
        SceneObject logo = anchor.FindDeep("EmblemGroup")!;
        board.AwaitLogo();
        // The logo has to stay hidden for at least 2.7 seconds and be visible after 3.
        Step(2.7f);
        Assert.False(logo.ActiveSelf);
        Step(0.3f);
        Assert.True(logo.ActiveSelf);
    }

    [Fact]
    public void ANewPitcherOnTheBigScreenHidesTheBatterAndTheHomeRunPicture()
    {
        OpenStadium(10101, Light.day);
        SceneObject anchor = Ground.GetGroundObject(E_GROUND_OBJECT_TYPE.eGOT_SCORE_BOARD)!;
        var board = new EHomerunDerbyScoreBoard();
        board.Initialize(anchor);
        SceneObject judge = anchor.FindDeep("JudgeGroup")!;
        var card = new PlayerCard();
        card.Initialize(KOV.TBL.Get<SI2PlayerBaseTBL>().Rows[0].m_UID);
        board.SetPlayerInfo(CHANGE_PLAYER_TYPE.E_BATTER, card);
        Assert.True(anchor.FindDeep("BatterPlayer")!.ActiveSelf);
        // Puts the screen into the state left by a home run, so the change of pitcher has
        // something to clear away.
        board.Dim();
        board.SetHomerun(true);
        Assert.Equal((1, true), (judge.Find("Dimmer")!.Get<CanvasGroup>()!.Alpha, judge.Find("HomerunImage")!.ActiveSelf));

        board.SetPlayerInfo(CHANGE_PLAYER_TYPE.E_PITCHER, card);
        Assert.False(anchor.FindDeep("BatterPlayer")!.ActiveSelf);
        Assert.Equal((0, false), (judge.Find("Dimmer")!.Get<CanvasGroup>()!.Alpha, judge.Find("HomerunImage")!.ActiveSelf));
    }

    [Fact]
    public void OnlyThePlayersInTheBackOfALockerRoomStayStill()
    {
        DugoutGroup group = Template.Load("UIPrefabs/UIPlayerCreateGroup")!.Get<DugoutGroup>()!;
        PlayerCard[] cards = [.. KOV.TBL.Get<SI2PlayerBaseTBL>().Rows.Take(5).Select(CardOf)];
        cards[0].m_UniqueID = 7;
        group.BuildTeamForLobby(cards, exceptUniqueID: 7, TEAM_TYPE.eTM_HOME);
        // Two hands at each place show that a complete figure was built there, although the first
        // card was left out by its unique id.
        Assert.All(group.m_PlayerList, place => Assert.Equal(
            2, place.Owner.GetAllInChildren<FigurePart>().Count(part => part.Mesh.Contains("Hand", StringComparison.Ordinal))));

        Step(0.5f);
        (Vector3 lively, Vector3 still) = (HeadOf(0), HeadOf(3));
        // Even a direct order to play a clip must not move the figure in the back, while the one
        // in front goes on moving by itself.
        group.GetPlayer(3)!.PlayAnimation("Gesture_StandIdle_1");
        Step(1.3f);
        Assert.NotEqual(lively, HeadOf(0));
        Assert.Equal(still, HeadOf(3));

        // The places themselves remain and lose only their figures. A number beyond the last place
        // gives null.
        group.DestoryGroup();
        Assert.Null(group.GetPlayer(0)!.Owner.GetInChildren<SkinnedMeshRenderer>());
        Assert.Null(group.GetPlayer(9));

        Vector3 HeadOf(int place) => group.GetPlayer(place)!.Owner.FindDeep("Bip001 Head")!.Transform.Position;

        static PlayerCard CardOf(NM_PLAYER_CARD_BASE row)
        {
            var card = new PlayerCard();
            card.Initialize(row.m_UID);
            return card;
        }
    }

    [Fact]
    public void AMatchWithFieldersPreloadsHitEffectsAndPicksThemByPower()
    {
        KOV.EFFECT.Preload_For_Practice();
        KOV.EFFECT.Preload_For_Ingame();
        Assert.True(KOV.EFFECT.IsExitEffect(HEffectManager.StrongHit) && KOV.EFFECT.IsExitEffect("Ball/NHitBall_Practice_Lv1"));
        // A match with fielders has its own limit for the strong effect, separate from the one the
        // derby uses.
        int strong = KOV.TBL.Get<SI2GameRuleTBL>().GetValue(SI2_GAME_RULE_DEFINE.E_NORMAL_HIT_MEGA_EFFECT_POWER);
        // A hit takes its effect out of the pool, so an effect that is no longer waiting there is
        // the one that was chosen: the plain one just below the limit, the strong one at it.
        KOV.EFFECT.OnHitEffect(Vector3.One, strong - 1);
        Assert.False(KOV.EFFECT.IsExitEffect(HEffectManager.PlainHit));
        KOV.EFFECT.OnHitEffect(Vector3.One, strong);
        Assert.False(KOV.EFFECT.IsExitEffect(HEffectManager.StrongHit));
    }

    private static void OpenStadium(uint groundNo, Light light) =>
        Ground.InitializeFromHomeTeamUID2(groundNo, HGroundManager.E_HGROUND_TYPE.eGRT_HDERBY, light);
}
