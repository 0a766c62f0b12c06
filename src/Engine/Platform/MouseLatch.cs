namespace Longball.Engine;

/// <summary>
/// Keeps what the mouse does until a frame has seen it. raylib keeps only the latest: asking it once a frame would miss a tap on
/// a touch pad, any quick click during a slow frame, and all but the last notch of a quick turn of the wheel.
/// </summary>
internal sealed class MouseLatch
{
    private Vector2? _unseen;
    private bool _wasHeld;
    private Vector2 _turn;

    /// <summary>The left button went down.</summary>
    public void Press(Vector2 pixel) => _unseen = pixel;

    /// <param name="notches">The wheel's: x to the left, y away from the player.</param>
    public void Turn(Vector2 notches) => _turn += notches;

    /// <summary>What this frame is told, given where the mouse is now and whether its button is down.</summary>
    public (Vector2 Pixel, bool Held) Read(Vector2 pixel, bool down)
    {
        if (_unseen is not { } pressed)
        {
            _wasHeld = down;
        }
        else if (_wasHeld)
        {
            // Let go and pressed again since the last frame: the release comes first.
            _wasHeld = false;
        }
        else
        {
            pixel = pressed;
            _wasHeld = true;
            _unseen = null;
        }

        return (pixel, _wasHeld);
    }

    /// <summary>The notches since the last frame, of a sideways turn if that is the greater.</summary>
    public float ReadWheel()
    {
        Vector2 turn = _turn;
        _turn = Vector2.Zero;
        return MathF.Abs(turn.X) > MathF.Abs(turn.Y) ? turn.X : turn.Y;
    }
}
