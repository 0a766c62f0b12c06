namespace Longball.Engine;

/// <summary>
/// Keeps a press of the mouse button until a frame has seen it. Asking for the button once a frame would miss a tap on a
/// touch pad, and any quick click during a slow frame.
/// </summary>
internal sealed class PressLatch
{
    private Vector2? _unseen;
    private bool _wasHeld;

    public void Press(Vector2 pixel) => _unseen = pixel;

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
}
