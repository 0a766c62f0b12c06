namespace Longball.Engine;

/// <summary>
/// The pointer in the units of the canvas that was pressed, y up. <c>Delta</c> is its movement since the last frame.
/// </summary>
public readonly record struct PointerEvent(Vector2 Position, Vector2 PressPosition, Vector2 Delta);

/// <summary>Handles the pointer on its node and below it. The handler nearest to the hit node gets the events.</summary>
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

    /// <summary>Called when the mouse button is released after a press here, wherever the pointer is.</summary>
    void OnPointerUp(PointerEvent pointer)
    {
    }

    /// <summary>
    /// Called if the press ends early: another node took over the drag, as a list does when it scrolls, or the player turned to
    /// another window. Calls <see cref="OnPointerUp"/> by default.
    /// </summary>
    void OnPointerCancel(PointerEvent pointer) => OnPointerUp(pointer);

    void OnPointerClick(PointerEvent pointer)
    {
    }

    /// <summary>Called when the selection leaves this node.</summary>
    void OnDeselect()
    {
    }
}

/// <summary>A component that handles drags from its node or below, even after they have left it.</summary>
public interface IDragHandler
{
    /// <summary>Units that the pointer must move before a press becomes a drag.</summary>
    float DragThreshold => 0;

    /// <summary>Returns false to leave a drag in this direction to the nodes above.</summary>
    bool AcceptsDrag(Vector2 way) => true;

    void OnBeginDrag(PointerEvent pointer)
    {
    }

    void OnDrag(PointerEvent pointer);

    void OnEndDrag(PointerEvent pointer)
    {
    }
}

/// <summary>A component that handles the mouse wheel over its node.</summary>
public interface IWheelHandler
{
    /// <summary>Notches are positive if the wheel turns away from the player.</summary>
    void OnWheel(float notches);
}
