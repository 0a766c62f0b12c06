namespace Longball.Engine;

/// <summary>The pointer in the units of the canvas it is over, y up. <c>Delta</c> is its way since the last frame.</summary>
public readonly record struct PointerEvent(Vector2 Position, Vector2 PressPosition, Vector2 Delta);

/// <summary>A component whose node, with all below it, answers the pointer.</summary>
public interface IPointerHandler
{
    /// <summary>Whether the node's own rectangle stops the pointer.</summary>
    bool CatchesPointer => true;

    /// <summary>Units around the rectangle that count as inside.</summary>
    float HitMargin => 0;

    void OnPointerEnter()
    {
    }

    void OnPointerExit()
    {
    }

    void OnPointerDown(PointerEvent pointer)
    {
    }

    /// <summary>Comes wherever the button is let go.</summary>
    void OnPointerUp(PointerEvent pointer)
    {
    }

    /// <summary>
    /// Comes in place of a release when the press is over although the player has not let go: a list around the node took the
    /// drag, or another window the keyboard.
    /// </summary>
    void OnPointerCancel(PointerEvent pointer) => OnPointerUp(pointer);

    void OnPointerClick(PointerEvent pointer)
    {
    }

    /// <summary>The node was the last one pressed, and now something else is.</summary>
    void OnDeselect()
    {
    }
}

/// <summary>A component that follows a drag begun on its node or below, also outside the node.</summary>
public interface IDragHandler
{
    /// <summary>Units that the pointer must move before a press becomes a drag.</summary>
    float DragThreshold => 0;

    /// <summary>False leaves a drag that sets out this way to the nodes above.</summary>
    bool AcceptsDrag(Vector2 way) => true;

    void OnBeginDrag(PointerEvent pointer)
    {
    }

    void OnDrag(PointerEvent pointer);

    void OnEndDrag(PointerEvent pointer)
    {
    }
}

/// <summary>A component that answers the mouse wheel over its node.</summary>
public interface IWheelHandler
{
    /// <summary>Positive is away from the player.</summary>
    void OnWheel(float notches);
}
