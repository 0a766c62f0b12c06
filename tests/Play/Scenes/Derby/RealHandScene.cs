using System.Diagnostics;
using System.Globalization;
using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Play;

/// <summary>
/// Bats with the machine's real mouse in the running game. A light on the screen announces each pitch. A second thread then
/// releases the button 25 ms early or late, which the game must judge as on time. Argument: the frame rate, as in
/// <c>taskset -c 0,1 ./scene --watch RealHand 30</c>. Needs X11, libxtst6 and a machine that holds the frame rate: swings during
/// a long frame are left out.
/// </summary>
[ByHand]
internal sealed class RealHandScene : PlateScene
{
    private const int Swings = 12;

    protected override void Run()
    {
        Check("the scene has a real window: ./scene --watch RealHand", IsWatched);
        IsWatched = false;
        StartInLobby();
        ClearEveryStage();
        EnterStage(8, 3);
        App.TargetFrameRate = int.Parse(Arguments.FirstOrDefault("30"), CultureInfo.InvariantCulture);

        // A software renderer holds the frame rate only in a small window.
        Window.Resize(Window.ReferenceWidth / 2, Window.ReferenceHeight / 2);
        using var hand = new Hand();
        new SceneObject("Hand").Add(hand);
        App.Run();
        Console.WriteLine($"{App.TargetFrameRate} frames a second: {string.Join(", ", hand.Calls.CountBy(call => call))}"
            + $", left out {hand.Jumps}");
        Check("more than half of the pitches get a swing", hand.Calls.Count > Swings / 2);
        Check("each swing is on time", hand.Calls.TrueForAll(call => call == BATTER_SWING_JUDGMENT.eBSJ_GOOD));
    }

    /// <summary>Aims on the game's own thread. A second thread releases the button soon after it sees the light.</summary>
    private sealed class Hand : Component, IDisposable
    {
        private const float Notice = 0.15f;
        private const float Error = 0.025f;

        /// <summary>Seconds by which a frame may be late. The game tolerates this and <see cref="Error"/> together.</summary>
        private const float Jump = 0.015f;

        private readonly RealMouse _arm = new();
        private readonly Batter _batter;
        private readonly Image _light;
        private readonly Thread _finger;
        private volatile bool _isOver;
        private volatile float _wait;
        private bool _holds;
        private bool _hasJumped;

        public Hand()
        {
            _batter = new Batter(Move) { Early = float.NegativeInfinity, Offset = new Vector2(0, 0.02f) };
            Canvas canvas = Canvas.Create("Light");
            canvas.SortingOrder = 1000;
            var corner = new RectTransform { AnchorMax = Vector2.Zero, SizeDelta = new Vector2(60) };
            _light = new SceneObject("Light", canvas.Owner, corner).Add(new Image { Color = Color.Black, RaycastTarget = false });
            _finger = new Thread(LetGo);
            _finger.Start();
        }

        private static BATTER_SWING_JUDGMENT Call => KOV.TMATCH_MANAGER.GetCurrMatchPlayInfo()!.BSWING_JUDGE;

        public List<BATTER_SWING_JUDGMENT> Calls { get; } = [];

        /// <summary>Swings during which a frame took too long.</summary>
        public int Jumps { get; private set; }

        public void Dispose()
        {
            _isOver = true;
            _finger.Join();
            _arm.Dispose();
        }

        protected override void LateUpdate()
        {
            _batter.Frame();
            if (Now is State.eTPS_QRZ7_VEXIL_GAME_END_READY || Calls.Count == Swings)
            {
                App.Quit();
            }
            else if (_light.Color == Color.White)
            {
                Listen();
            }
            else if (KOV.BALL_MANAGER.PTHROW_BALL is { BACTIVE: true } ball && ball.CUR_TIME > KOV.TB_PARAM.ZTIME - Notice
                && Call == BATTER_SWING_JUDGMENT.eBSJ_NONE)
            {
                // Adds half a frame, since a picture counts as seen in the middle of its time on the screen.
                _wait = (KOV.TB_PARAM.ZTIME - ball.CUR_TIME) / Clock.TimeScale + Clock.RealDelta / 2
                    + (Calls.Count % 2 == 0 ? Error : -Error);
                _hasJumped = false;
                _light.Color = Color.White;
            }
        }

        private void Listen()
        {
            _hasJumped |= Clock.RealDelta > 1f / App.TargetFrameRate + Jump;
            if (Call == BATTER_SWING_JUDGMENT.eBSJ_NONE && Now != State.eTPS_QRZ7_HDERBY_CHECK_TURN)
            {
                return;
            }

            _light.Color = Color.Black;
            if (_hasJumped)
            {
                Jumps++;
            }
            else
            {
                Calls.Add(Call);
            }
        }

        private void Move(Vector2 pixel, bool holds)
        {
            if (holds || _holds)
            {
                _arm.Move(pixel);
            }

            if (holds != _holds)
            {
                _holds = holds;
                _arm.Button(holds);
            }
        }

        private void LetGo()
        {
            using var eye = new RealMouse();
            var corner = new Vector2(10, Window.Height - 10);
            for (bool wasLit = false; !_isOver; Thread.Sleep(TimeSpan.FromMilliseconds(1)))
            {
                long now = Stopwatch.GetTimestamp();
                bool isLit = eye.IsBright(corner);
                if (isLit && !wasLit)
                {
                    SpinWait.SpinUntil(() => Stopwatch.GetElapsedTime(now).TotalSeconds >= _wait);
                    eye.Button(down: false);
                }

                wasLit = isLit;
            }
        }
    }
}
