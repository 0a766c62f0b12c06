namespace Longball.Play;

/// <summary>
/// Bats like a person who sees only the screen: drags the bat to the ball's mark and releases when the ring has closed. Expects
/// the standard sensitivity of the mouse. With <see cref="Habits"/>, makes the mistakes of a modelled player.
/// </summary>
/// <param name="point">Moves the pointer to a window pixel at the end of each frame, with the mouse button held or not.</param>
public sealed class Batter(Action<Vector2, bool> point)
{
    // The farthest that the batter moves the bat from the middle of the zone, in metres. The game allows a centimetre more.
    private static readonly Vector2 s_reach = new(0.35f, 0.41f);

    private static readonly Vector2 s_zoneCenter = new(0, BBMath.ZoneCenterY);

    private readonly BatterAimController _aim = new();

    private Vector2 _pointer;
    private Vector2 _lastMark;
    private float? _lastRing;
    private bool _holding;
    private bool _swung;
    private (float Time, Vector2 Bat)? _swing;

    public ModelBatter? Habits { get; set; }

    /// <summary>
    /// Where the ball should meet the bat, in metres from the bat's middle: positive x sends the ball right, positive y high.
    /// </summary>
    public Vector2 Offset { get; set; }

    /// <summary>How open the ring still is at the release, from 0 to 1. At negative infinity the batter never releases.</summary>
    public float Early { get; set; }

    /// <summary>Bats for one frame. Between pitches the mouse button is up.</summary>
    public void Frame()
    {
        if (Shown("PitcherBallPos/AimControl")?.Get<AimController>() is not { } ring || Shown("BContact") is not { } bat)
        {
            _holding = false;
            _swung = false;
            _lastRing = null;
        }
        else if (!_swung)
        {
            Watch(Canvas.PixelOf(ring.Owner), ring.SCALE_TIME, bat);
        }

        point(_pointer, _holding);
    }

    private static SceneObject? Shown(string part) =>
        KOV.PITCH_TRACK?.Root.Find($"Plate/{part}") is { ActiveInHierarchy: true } node ? node : null;

    private void Watch(Vector2 mark, float ring, SceneObject bat)
    {
        if (_lastRing is { } lastRing)
        {
            float pixelsPerMetre = PlatePlane.UnitsPerMetre * bat.Parent!.Transform.LocalScale.X * Canvas.Of(bat)!.Scale;
            Vector2 zone = Canvas.PixelOf(bat.Parent);
            Vector2 ball = _swing is { } swing ? zone + ToPixels(swing.Bat - s_zoneCenter) : mark + (mark - _lastMark);
            Vector2 wanted = ball - ToPixels(Offset);
            Vector2 reach = s_reach * pixelsPerMetre;
            _pointer += Vector2.Clamp(wanted, zone - reach, zone + reach) - Canvas.PixelOf(bat);
            _swung = _swing is { Time: var release }
                ? KOV.BALL_MANAGER.PTHROW_BALL?.CUR_TIME >= release - KOV.UPDATE_TIME / 2
                : ring - (lastRing - ring) <= Early;

            Vector2 ToPixels(Vector2 metres) => metres * new Vector2(1, -1) * pixelsPerMetre;
        }
        else
        {
            _pointer = Window.Size * new Vector2(0.5f, 0.6f);
            _swung = Habits is not null && !Decide(Habits);
        }

        _holding = !_swung;
        _lastMark = mark;
        _lastRing = ring;
    }

    /// <summary>Plans the swing by these habits. False to let the pitch pass.</summary>
    private bool Decide(ModelBatter habits)
    {
        _aim.Initialize();
        _swing = KOV.BALL_MANAGER.PTHROW_BALL is { } ball
            ? habits.SwingAt(time => _aim.MarkerFor(ball.GetPosition(time)).AsVector2(), KOV.TB_PARAM.ZTIME, Clock.TimeScale)
            : null;
        return _swing is not null;
    }
}
