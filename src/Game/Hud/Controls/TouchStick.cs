namespace Longball.Game.Hud;

/// <summary>What all sticks have: a knob, and somebody who hears where it is.</summary>
public abstract class TouchStick : UiComponent
{
    [TemplateName("knob")]
    public RectTransform m_JoyStick = null!;

    /// <summary>What is sent at the edge of the stick.</summary>
    [TemplateName("matchingSize")]
    public Vector2 m_v2MatchingSize;

    /// <summary>Sends left as right.</summary>
    [TemplateName("mirrored")]
    public bool m_bConverX;

    /// <summary>A mute stick moves its knob and sends nothing.</summary>
    [TemplateName("mute")]
    public bool m_bDontCallEvent;

    /// <summary>The play manager, unless another is given.</summary>
    public VornBehaviourExt? m_StickEventHandler;

    protected VornBehaviourExt Listener => m_StickEventHandler ?? KOV.TPLAY_MANAGER;

    /// <summary>From -1 to 1 across a rectangle of this size, for a point measured from its middle.</summary>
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
