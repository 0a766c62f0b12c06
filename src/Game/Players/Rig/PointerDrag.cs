/*
 * Tracks one drag from press to release and passes it to the subclass: OnPress in the frame of the
 * press, OnDrag in each later frame while it lasts.
 */
namespace Longball.Game.Players;

/// <summary>Reacts to drags that begin on its object's collider, unless the interface covers the collider there.</summary>
public abstract class PointerDrag : Component
{
    public bool m_bActive = true;

    private bool m_bDragging;

    protected override void Update()
    {
        // The collider is tested only at the press, so a drag goes on when the pointer leaves it.
        // Release or a false m_bActive ends it, and only a new press starts another.
        m_bDragging = m_bActive && Input.PointerHeld && (Input.PointerPressed ? IsUnderPointer() : m_bDragging);
        if (m_bDragging && Input.PointerPressed)
        {
            OnPress();
        }
        else if (m_bDragging)
        {
            OnDrag();
        }
    }

    protected virtual void OnPress() { }

    protected abstract void OnDrag();

    private bool IsUnderPointer()
    {
        if (Camera.Main is not { } camera || Pointer.IsOverUi)
        {
            return false;
        }

        Vector3 eye = camera.Transform.Position;
        Vector3 direction = camera.PixelToWorld(Input.Pointer) - eye;
        // The ray sees only the owner's layer, so objects in other layers don't block it, but a
        // nearer one in the same layer does.
        return Physics.Raycast(eye, direction, out RayHit hit, camera.Far, 1 << Owner.Layer) && hit.Object == Owner;
    }
}
