using System.Globalization;

namespace Longball.Play;

/// <summary>
/// Plays at random: taps, drags, types, presses Escape and resizes the window, while the server stops and restarts. Nothing may
/// log an error or block the game for good. Now and then, the scene returns to the lobby and logs in again: the player must still
/// own the same things. The scene ends with a list of the screens and popups that were never open. Arguments: a seed and a number
/// of moves. The seed also selects the player: one with a rich team and everything open, a new player, or one who is about to
/// open the second area.
/// </summary>
[Long]
internal sealed class MonkeyScene : MishapScene
{
    /// <summary>Begins the output line that lists the screens and popups that were never open.</summary>
    public const string NeverOpened = "Never opened: ";

    private const int MovesFromHome = 300;

    /// <summary>The maximum number of frames for playing a game to its end.</summary>
    private const int FramesOfGame = 12000;

    private static readonly (int Width, int Height)[] s_sizes = [(450, 800), (1600, 800), (450, 1400), (720, 1280)];

    private static readonly string[] s_words = ["a", "Müller", "'); --", "   ", "日本野球", "<b>9</b>", new('W', 40), "😀"];

    /// <summary>Controls on the way from the lobby to the next stage. Random taps alone would hardly ever win a stage.</summary>
    private static readonly BTC_TYPE2[] s_waysOn =
    [
        BTC_TYPE2.eBTC_GAME_START_SINGLE, BTC_TYPE2.eBTC_SINGLE_SHOW_LEVEL, BTC_TYPE2.eBTC_SINGLE_SELECT_CURR_STAGE,
        BTC_TYPE2.eBTC_SINGLE_PLAY_CURR_LEVEL, BTC_TYPE2.eBTC_VEXIL_PLAY_CURR_LEVEL, BTC_TYPE2.eBTC_HDERBY_PLAY_CURR_LEVEL,
    ];

    private readonly GameCalendar _calendar = new();
    private readonly Dictionary<string, int> _taps = [];
    private readonly Sights _sights = new();

    /// <summary>The names of the controls that could be tapped at the last choice.</summary>
    private HashSet<string> _known = [];
    private Random _random = null!;
    private bool _isServerGone;
    private TimeSpan _signedInAt;

    private static bool IsBlocked => !MessageBox.GetActive() && UI.HIGH_UI_ROOT.GetInChildren<DesktopPanel>() is null
        && (UI.IsLocked || KOV.UI_GLOBAL.IsLoading || UI.CURR_UI is null);

    /// <summary>Whether the lobby is open and nothing covers it.</summary>
    private static bool IsInLobby => IsCurrent(TPUI2_GROUP.eT2G_MAIN_NETWORK) && !IsBlocked && !MessageBox.GetActive()
        && UI.OpenPopups.Length == 0;

    private static bool IsPaused =>
        MessageBox.GetActive() || UI.BackButton == BTC_TYPE2.eBTC_ACTION_SETTING_SENSITIVE_POPUP_CLOSE;

    private static bool IsPlaying => Now != TMATCHPLAYER_STATE.eTPS_NONE;

    /// <summary>The player's money, stars, trophies, letters, goals, cards and gear, as the game shows them.</summary>
    private static string[] Possessions =>
    [
        $"{Owned with { Tickets = 0 }}", // The client's clock, and so its ticket count, runs ahead of the server's.
        $"{Account.m_Ruby} rubies, {Account.m_RB} rank balls, {Account.TROPHY} trophies",
        $"{KOV.MAIL.GetMailDataCount()} letters",
        .. KOV.ACHIEVE.ACHIEVEMENT_LIST.OrderBy(goal => goal.m_UID).Select(goal => $"goal {goal.m_UID}: {goal.m_NowCount}"),
        .. KOV.PLAYERCARD_MANAGER.GetAllCardList().OrderBy(card => card.m_UniqueID).Select(card =>
            $"card {card.m_UniqueID}, {card.TBL_CARD_ID}: level {card.CUR_LEVEL}, grade {card.CUR_GRADE}, {card.m_Count} held"),
        .. Enum.GetValues<ITEM_EQUIP_SLOT2>()
            .SelectMany(slot => KOV.ITEM_MANAGER.GetItemList(slot).Concat(KOV.ITEM_MANAGER.GetInvenItemList(slot)))
            .OrderBy(item => item.m_BaseInfo.m_UID)
            .Select(item => $"item {item.m_BaseInfo.m_UID}, {item.m_BaseInfo.m_tblID}: {item.m_BaseInfo.m_ContainerType}"),
    ];

    private Vector2 Anywhere => Window.Size * new Vector2(_random.NextSingle(), _random.NextSingle());

    protected override void Run()
    {
        int seed = Number(0, otherwise: 3);
        int day = Number(2, otherwise: 0);
        _random = new Random(seed);
        _calendar.Skipped = TimeSpan.FromDays(day);
        Clock.Calendar = _calendar;
        if (day > 0 || seed % 3 == 1)
        {
            Game.Start();
            ReturnThroughTitle();
        }
        else
        {
            StartInLobby();
            Prosper(isOld: seed % 3 == 0);
            SignInAgain();
        }

        int movesLeft = Number(1, otherwise: 600);
        while (movesLeft > 0 && !App.QuitRequested)
        {
            Move();
            movesLeft--;
            _sights.Look();

            // A match that the monkey has given up stays paused until the server has answered.
            Until(
                $"time runs with {movesLeft} moves left, or the game is paused",
                () => Clock.TimeScale > 0 || IsPaused || App.QuitRequested, ServerPatience);
            if (_random.Next(4) == 0)
            {
                Until($"the game takes input with {movesLeft} moves left", () => !IsBlocked || App.QuitRequested, ServerPatience);
            }

            if (movesLeft % MovesFromHome == 0)
            {
                GoHome();
            }
        }

        Console.WriteLine(NeverOpened + _sights.Missing);
        if (App.QuitRequested)
        {
            StartAgain(Math.Max(1, movesLeft));
        }
    }

    /// <summary>Edits the saved game: a rich team with everything open, or a player just before the second area.</summary>
    private static void Prosper(bool isOld)
    {
        if (!isOld)
        {
            for (int stage = 1; stage < Tour.LastStage; stage++)
            {
                Grant($"Stages.\"{SI2SingleStageTBL.KeyOf(1, stage)}\"", """{ "BestScore": 1000, "Stars": "AQAA" }""");
            }

            Grant("Boosters", "{}");
            return;
        }

        ClearEveryStage(thirdStar: 1);
        Grant("Wallet.Gold", "300000");
        Grant("Wallet.Gems", "5000");
        Grant("Wallet.Rubies", "5000");
        Grant("Wallet.RankBalls", "100");
        Grant("Trophies", "400");
        Grant("Tallies.E_A_HOMERUN", "55");
        Grant($"Seasons.\"{DateOnly.FromDateTime(Clock.Now).DayNumber / 7 - 1}\"", """{"BestScore":163480,"Games":1}""");
        Grant("Cards[0].Spares", "10");
        GrantPitchers(20);
        SI_ITEM[] gear = [.. KOV.TBL.Get<SI2ItemTBL>().Rows.Where(row => row.m_SellPriceGold > 0)];
        for (int i = 0; i < 12; i++)
        {
            Grant("Items[#]", $$"""{"Uid":{{8001 + i}},"TableId":{{gear[i * 7 % gear.Length].m_UID}}}""");
        }

        int[] gifts = [1, 3, 5, 7411, 21000101];
        for (int i = 0; i < 20; i++)
        {
            int gift = gifts[i % gifts.Length];
            Grant("Mails[#]", $$"""{"Uid":{{9001 + i}},"Type":28,"Title":"","ItemId":{{gift}},"Count":1,"Detail":0}""");
        }
    }

    /// <summary>The name under which taps are counted. Controls that send the same event share a name.</summary>
    private static string NameOf(SceneObject control) =>
        control.Get<BTClickEvent2>() is { eBType: not BTC_TYPE2.eBTC_NONE and var named }
            ? $"{named}"
            : $"{control.Name} of {UI.OpenPopups.FirstOrDefault()?.GetType().Name ?? $"{UI.CURR_UI?.UI_GROUP}"}";

    private int Number(int place, int otherwise) =>
        place < Arguments.Length ? int.Parse(Arguments[place], CultureInfo.InvariantCulture) : otherwise;

    private void Move()
    {
        switch (_random.Next(100))
        {
            case < 11: Tap(WayOn() ?? Choose(curious: true)); break;
            case < 36: Tap(Choose(curious: true)); break;
            case < 42: Tap(Choose(curious: false)); break;
            case < 47: DoubleTap(Choose(curious: true)); break;
            case < 50: Tap(Anywhere); break;
            case < 56: Drag(Anywhere, Anywhere, _random.Next(1, 20)); break;
            case < 59: Press(Keys.Escape); break;
            case < 62: TapWithEscape(Choose(curious: true)); break;
            case < 64: Type(s_words[_random.Next(s_words.Length)]); break;
            case < 65: Press(Keys.Enter); break;
            case < 66: Resize(s_sizes[_random.Next(s_sizes.Length)]); break;
            case < 67: MeddleWithServer(); break;
            case < 68: _calendar.Skipped += TimeSpan.FromDays(1); break;
            case < 73 when _isServerGone: MeddleWithServer(); break;
            case < 78 when IsPlaying: PlayToTheEnd(); break;
            case < 78 when IsCurrent(TPUI2_GROUP.eT2G_VSPLAY_LOBBY): PlayOn(frames: 600); break;
            default: PlayOn(_random.Next(30, 120)); break;
        }
    }

    /// <summary>
    /// Returns the position of a control on the way to the next stage, or null. Prefers the last such control, for example the
    /// newest stage in sight.
    /// </summary>
    private Vector2? WayOn()
    {
        Vector2[] steps = s_waysOn.Select(way => ControlsFor(way).Select(Reach).OfType<Vector2>().ToArray())
            .LastOrDefault(places => places.Length > 0, []);
        return steps.Length == 0 ? null : steps[_random.Next(2) == 0 ? ^1 : _random.Next(steps.Length)];
    }

    /// <summary>
    /// Returns the position of a random control that can be tapped, or any position if there is none. If
    /// <paramref name="curious"/>, prefers controls that were rarely tapped or have just appeared, and taps the back button less.
    /// </summary>
    private Vector2 Choose(bool curious)
    {
        (string Name, SceneObject Place)[] controls =
        [
            .. KOV.TPLAY_MANAGER.Owner.GetAllInChildren<Component>()
                .Where(control => control is IPointerHandler && control.IsRunning && Reach(control.Owner) is not null)
                .Select(control => (NameOf(control.Owner), control.Owner)),
        ];
        if (controls.Length == 0)
        {
            PlayOn(frames: 30);
            return Anywhere;
        }

        _random.Shuffle(controls);
        (string name, SceneObject place) = curious
            ? controls.MinBy(control => _taps.GetValueOrDefault(control.Name) - (_known.Contains(control.Name) ? 0 : 3))
            : controls[0];
        _known = [.. controls.Select(control => control.Name)];
        _taps[name] = _taps.GetValueOrDefault(name) + (place.Get<BTClickEvent2>()?.eBType == UI.BackButton ? 3 : 1);
        Console.WriteLine($"To {name}");
        return Reach(place)!.Value;
    }

    private void MeddleWithServer()
    {
        _isServerGone = !_isServerGone && _random.Next(2) == 0;
        Console.WriteLine(_isServerGone ? "The server goes" : "The server starts anew");
        if (_isServerGone)
        {
            Game.Server!.Stop();
        }
        else
        {
            Game.Server!.Start();
        }
    }

    /// <summary>Returns to the lobby, and checks that the game has shown what the server has.</summary>
    private void GoHome()
    {
        Console.WriteLine("Home");
        Resize(s_sizes[^1]);
        if (_isServerGone)
        {
            MeddleWithServer();
        }

        FindLobby();
        if (_signedInAt < _calendar.Skipped)
        {
            // Signs in once before the comparison, since the login brings the gifts of a new day.
            SignInAnew();
        }

        string[] told = Possessions;
        SignInAnew();
        string[] kept = Possessions;
        Check(
            $"the server has {string.Join("; ", told.Except(kept))}, not {string.Join("; ", kept.Except(told))}",
            App.QuitRequested || told.SequenceEqual(kept));
    }

    private void SignInAnew()
    {
        if (!App.QuitRequested)
        {
            Game.Server!.Start();
            UntilBox(POPUP_CASE2.ePC_SERVER_DISCONNECTED);
            _signedInAt = _calendar.Skipped;
            FindLobby();
        }
    }

    /// <summary>
    /// Goes to the lobby from any screen. A running game is played to its end. Data that arrive late may open a gift there, which
    /// is then taken too.
    /// </summary>
    private void FindLobby()
    {
        do
        {
            StepToLobby();
            if (!App.QuitRequested)
            {
                UntilNothingChanges();
                PlayOn(frames: 30);
            }
        }
        while (!App.QuitRequested && !IsInLobby);
    }

    private void StepToLobby()
    {
        const int Settled = 4;
        int quietLooks = 0;
        Until("the player gets back to the lobby", () =>
        {
            if (IsInLobby)
            {
                quietLooks++;
            }
            else
            {
                quietLooks = 0;
                StepHomeward();
            }

            PlayOn(frames: 30);
            return App.QuitRequested || quietLooks == Settled;
        }, 2 * ServerPatience);
    }

    /// <summary>
    /// Waits until all data have arrived. Some answers make the game send further requests, as for the next page of letters.
    /// </summary>
    private void UntilNothingChanges()
    {
        string[] before;
        do
        {
            before = Possessions;
            UntilAllDataArrived();
        }
        while (!before.SequenceEqual(Possessions));
    }

    private void StepHomeward()
    {
        if (MessageBox.GetActive())
        {
            Press(Keys.Escape);
            if (MessageBox.GetActive())
            {
                Tap(BTC_TYPE2.eBTC_POPUP_OK);
            }
        }
        else if (IsCurrent(TPUI2_GROUP.eT2G_LOGO_NETWORK) && UI.OpenPopups.Length == 0)
        {
            // The tapped button stays until the player is signed in.
            if (IsTitleAsking && !IsBlocked)
            {
                SignIn();
            }
        }
        else if (IsCurrent(TPUI2_GROUP.eT2G_CREATE_TEAM) && !IsBlocked)
        {
            CreateTeam();
        }
        else if (ControlFor(BTC_TYPE2.eBTC_OCCUPY_PITCHER_DEPLOY_COMPLETE) is not null)
        {
            Tap(BTC_TYPE2.eBTC_OCCUPY_PITCHER_DEPLOY_SELECT, 0);
            Tap(BTC_TYPE2.eBTC_OCCUPY_PITCHER_DEPLOY_COMPLETE);
        }
        else if (UI.BackButton != BTC_TYPE2.eBTC_ACTION_GIVEUP_CONFIRM)
        {
            Press(Keys.Escape);
        }
    }

    /// <summary>Starts the game again after the monkey has closed it, or after it has ended because it found no server.</summary>
    private void StartAgain(int moves)
    {
        World.Quit();
        Game.Dispose();
        string[] words = [$"{_random.Next()}", $"{moves}", $"{_calendar.Skipped.Days + 1}"];
        (bool passed, string output) = SceneRunner.Spawn(App.DataFolder, [Name, .. words]);
        Console.WriteLine(output);
        Check("the game's next start passes", passed);
    }

    private void DoubleTap(Vector2 pixel)
    {
        foreach (bool held in (bool[])[true, false, true, false])
        {
            Point(pixel, held);
        }
    }

    private void TapWithEscape(Vector2 pixel)
    {
        Point(pixel, held: true);
        Press(Keys.Escape);
        Point(pixel, held: false);
    }

    private void Resize((int Width, int Height) size)
    {
        Window.Resize(size.Width, size.Height);
        Frames();
        App.Draw();
    }

    private void PlayToTheEnd()
    {
        for (int i = 0; i < FramesOfGame && IsPlaying && UI.OpenPopups.Length == 0 && !MessageBox.GetActive(); i++)
        {
            Batter.Frame();
        }
    }

    private void PlayOn(int frames)
    {
        for (int i = 0; i < frames; i++)
        {
            Batter.Frame();
        }
    }

    /// <summary>Records which screens and popups have been open, except those of the developer tools.</summary>
    private sealed class Sights
    {
        /// <summary>
        /// Screens and popups that the monkey need not open. Nothing in the game opens the first six types yet. The last two need
        /// a server that announces maintenance, and a boost that somebody else has just started.
        /// </summary>
        private static readonly Type[] s_closed =
        [
            typeof(TPUI2Group_Login), typeof(TPU2_EquipPlayer_Info_Popup), typeof(TPU2_EquipItem_Change_Popup),
            typeof(TPU2_PlayerDetailViewMinPopup), typeof(STAGE_RANK_POPUP), typeof(EmailCodePopup),
            typeof(TPU2_MainTenancePopup), typeof(TPU_SHOP_BuyResultPopup),
        ];

        private readonly HashSet<Type> _unseen =
        [
            .. typeof(Popup).Assembly.GetTypes().Where(type => !type.IsAbstract
                && (type.IsSubclassOf(typeof(Popup)) || type.IsDefined(typeof(ScreenAttribute), inherit: false))
                && !type.Namespace!.Contains(".Tools", StringComparison.Ordinal) && !s_closed.Contains(type)),
        ];

        public string Missing => string.Join(", ", _unseen.Select(type => type.Name).Order());

        public void Look()
        {
            _unseen.ExceptWith(
                Enum.GetValues<TPUI2_GROUP>().Select(UI.FindUI).OfType<TPUI2Group>().Select(screen => screen.GetType()));
            _unseen.ExceptWith(UI.OpenPopups.Select(popup => popup.GetType()));
        }
    }
}
