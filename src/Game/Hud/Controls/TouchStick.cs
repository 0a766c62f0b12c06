namespace Longball.Game.Hud;

/// <summary>Base of all sticks: a knob, and a receiver of its position.</summary>
public abstract class TouchStick : UiComponent
{
    [TemplateName("knob")]
    public RectTransform m_JoyStick = null!;

    /// <summary>The position that a dragged stick sends when its knob is at the edge.</summary>
    [TemplateName("matchingSize")]
    public Vector2 m_v2MatchingSize;

    /// <summary>Swaps left and right in the position that a dragged stick sends.</summary>
    [TemplateName("mirrored")]
    public bool m_bConverX;

    /// <summary>A mute stick moves its knob and sends nothing.</summary>
    [TemplateName("mute")]
    public bool m_bDontCallEvent;

    /// <summary>Receives the stick's events. If null, the play manager receives them.</summary>
    public VornBehaviourExt? m_StickEventHandler;

    protected VornBehaviourExt Listener => m_StickEventHandler ?? KOV.TPLAY_MANAGER;

    /// <summary>Converts a point, measured from the middle of a rectangle, to a range of -1 to 1 on each axis.</summary>
    public static Vector2 LocalPoint2Axis(Vector2 size, Vector2 point) =>
        size is { X: > 0, Y: > 0 } ? Vector2.Clamp(2 * point / size, -Vector2.One, Vector2.One) : Vector2.Zero;

    protected Vector2 Mirrored(Vector2 axis) => m_bConverX ? axis with { X = -axis.X } : axis;

    protected void Send(ZONESTICK_TYPE type, Vector2 value)
    {
        if (!m_bDontCallEvent && type != ZONESTICK_TYPE.eZST_NONE)
        {
            Listener.OnStickChange(type, value);
        }
    }
}
