using System.Globalization;

namespace Longball.Play;

/// <summary>
/// Taps, drags, presses Escape and resizes at random from team creation on. Nothing may log an error or block the game for
/// good. A seed and a number of moves may follow the scene's name, and then <c>cuts</c>, which also restarts the server,
/// <c>team</c>, which gives him money and sends him shopping for his team, <c>battles</c>, with a tour full of them, or
/// <c>versus</c>, which sends him there.
/// </summary>
internal sealed class MonkeyScene : MishapScene
{
    private static readonly (int Width, int Height)[] s_sizes = [(450, 800), (1600, 800), (450, 1400), (720, 1280)];

    /// <summary>Left to chance, he would hardly ever get out of the menus.</summary>
    private static readonly BTC_TYPE2[] s_waysOn =
    [
        BTC_TYPE2.eBTC_CREATETEAM_TEAM_CREATE_OK, BTC_TYPE2.eBTC_GAME_START_SINGLE, BTC_TYPE2.eBTC_SINGLE_SHOW_LEVEL,
        BTC_TYPE2.eBTC_SINGLE_SELECT_CURR_STAGE, BTC_TYPE2.eBTC_SINGLE_PLAY_CURR_LEVEL,
        BTC_TYPE2.eBTC_VEXIL_PLAY_CURR_LEVEL, BTC_TYPE2.eBTC_HDERBY_PLAY_CURR_LEVEL,
        BTC_TYPE2.eBTC_OCCUPY_PITCHER_DEPLOY_SELECT,
    ];

    /// <summary>The last that shows counts.</summary>
    private static readonly BTC_TYPE2[] s_waysThroughTeam =
    [
        BTC_TYPE2.eBTC_MAINS_PLAYER_MAN, BTC_TYPE2.eBTC_INVEN_PLAYER_CLICK, BTC_TYPE2.eBTC_INVEN_PLAYER_EQUIP_CLICK,
        BTC_TYPE2.eBTC_EQUIP_PLAYER_CLICK, BTC_TYPE2.eBTC_EQUIP_PLAYER_INFO_CLICK, BTC_TYPE2.eBTC_EQUIP_LEVELUP_PLAYER,
        BTC_TYPE2.eBTC_EQUIP_CHANGE_PLAYER, BTC_TYPE2.eBTC_PLAYER_CUSTOMIZE_CHANGE_FACE,
        BTC_TYPE2.eBTC_PLAYER_CUSTOMIZE_CHANGE_BODY,
        BTC_TYPE2.eBTC_PLAYER_CUSTOMIZE_CHANGE_MOTION, BTC_TYPE2.eBTC_SHOP_RANK_ITEM_BUY, BTC_TYPE2.eBTC_SHOP_BUY_PRODUCT,
        BTC_TYPE2.eBTC_PLAYER_CUSTOMIZE_CHANGE_MOTION_CONFIRM, BTC_TYPE2.eBTC_PLAYER_CUSTOMIZE_BUY_POPUP_CONFIRM,
    ];

    private static readonly BTC_TYPE2[] s_waysThroughVersus =
    [
        BTC_TYPE2.eBTC_CREATETEAM_TEAM_CREATE_OK, BTC_TYPE2.eBTC_GAME_LOBBY_VSPLAY, BTC_TYPE2.eBTC_VSPLAY_CHANEL_2_LOBBY,
        BTC_TYPE2.eBTC_VSPLAY_LOBBY_EXIT_AND_JOIN, BTC_TYPE2.eBTC_VSPLAY_LOBBY_REMATCH_REQUEST,
    ];

    private readonly HashSet<TPUI2_GROUP> _seen = [];
    private Random _random = null!;

    private static bool IsBlocked => !MessageBox.GetActive() && UI.HIGH_UI_ROOT.GetInChildren<DesktopPanel>() is null
        && (UI.IsLocked || KOV.UI_GLOBAL.IsLoading || UI.CURR_UI is null);

    private static bool IsPaused =>
        MessageBox.GetActive() || UI.BackButton == BTC_TYPE2.eBTC_ACTION_SETTING_SENSITIVE_POPUP_CLOSE;

    private Vector2 Anywhere => Window.Size * new Vector2(_random.NextSingle(), _random.NextSingle());

    protected override void Run()
    {
        _random = new Random(Number(0, otherwise: 1));
        if (Arguments.Contains("team"))
        {
            StartInLobby();
            Grant("Wallet.Gold", "300000");
            Grant("Wallet.Gems", "5000");
            GrantPitchers(20);
            SignInAgain();
        }
        else if (Arguments.Contains("battles"))
        {
            StartInLobby();
            ClearEveryStage(thirdStar: 1);
            Grant("Wallet.Gold", "300000");
            SignInAgain();
        }
        else
        {
            StartGame();
            SignIn();
        }

        int moves = Number(1, otherwise: 600);
        for (int move = 0; move < moves; move++)
        {
            Move();
            Check($"time to run after move {move}, unless paused", Clock.TimeScale > 0 || IsPaused);
            _seen.UnionWith(UI.CURR_UI is { } screen ? [screen.UI_GROUP] : []);
            if (_random.Next(4) == 0)
            {
                Until($"the game to take input after move {move}", () => !IsBlocked, ServerPatience);
            }
        }

        GoHome();
        Belongings told = Owned;
        Game.Server!.Start();
        UntilBox(POPUP_CASE2.ePC_SERVER_DISCONNECTED);
        ComeBack();

        // The client's ticket clock is the stepped one, so its count runs ahead of the server's.
        CheckOwned("on the server as well", told with { Tickets = Owned.Tickets });
        Console.WriteLine($"Seen: {string.Join(", ", _seen)}. {Owned}");
    }

    private Vector2? WayOn() =>
        (Arguments.Contains("team") ? s_waysThroughTeam : Arguments.Contains("versus") ? s_waysThroughVersus : s_waysOn)
            .Select(way => ControlFor(way)).OfType<SceneObject>().Select(Reach).LastOrDefault(pixel => pixel is not null);

    private int Number(int place, int otherwise) =>
        place < Arguments.Length ? int.Parse(Arguments[place], CultureInfo.InvariantCulture) : otherwise;

    /// <summary>Wherever he has got to, a running game can be played to its end and the lobby be reached.</summary>
    private void GoHome()
    {
        Resize(s_sizes[^1]);
        Until("the way home", () =>
        {
            if (MessageBox.GetActive())
            {
                Tap(MessageBox.IsPopupCase(POPUP_CASE2.ePC2_HDERBY_SINGLE_GIVEUP)
                    ? BTC_TYPE2.eBTC_POPUP_CANCEL
                    : BTC_TYPE2.eBTC_POPUP_OK);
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

            PlayOn(frames: 30);
            return IsCurrent(TPUI2_GROUP.eT2G_MAIN_NETWORK) && !IsBlocked && !MessageBox.GetActive();
        }, 2 * ServerPatience);
        UntilLobby();
    }

    private void Move()
    {
        switch (_random.Next(100))
        {
            case < 20: Tap(WayOn() ?? AnyControl()); break;
            case < 45: Tap(AnyControl()); break;
            case < 55: DoubleTap(AnyControl()); break;
            case < 62: Tap(Anywhere); break;
            case < 72: Drag(Anywhere, Anywhere, _random.Next(1, 20)); break;
            case < 77: Press(Keys.Escape); break;
            case < 81: TapWithEscape(AnyControl()); break;
            case < 83: Resize(s_sizes[_random.Next(s_sizes.Length)]); break;
            case < 84 when Arguments.Contains("cuts"): Game.Server!.Start(); break;
            case < 86 when Now != TMATCHPLAYER_STATE.eTPS_NONE || IsCurrent(TPUI2_GROUP.eT2G_VSPLAY_LOBBY):
                PlayOn(frames: 3000);
                break;
            default: PlayOn(_random.Next(120)); break;
        }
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

    private void PlayOn(int frames)
    {
        for (int i = 0; i < frames; i++)
        {
            Batter.Frame();
        }
    }

    private Vector2 AnyControl()
    {
        Vector2[] pixels =
        [
            .. KOV.TPLAY_MANAGER.Owner.GetAllInChildren<Component>()
                .Where(control => control is IPointerHandler && control.IsRunning)
                .Select(control => Reach(control.Owner)).OfType<Vector2>(),
        ];
        return pixels.Length == 0 ? Anywhere : pixels[_random.Next(pixels.Length)];
    }
}
