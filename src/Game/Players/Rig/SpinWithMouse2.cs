namespace Longball.Game.Players;

/// <summary>Turns a menu figure while it is dragged.</summary>
public sealed class SpinWithMouse2 : Component
{
    // How far the pointer's axis moves for one pixel of the reference canvas.
    private const float AxisPerPixel = 0.07f;

    public float m_fSpeed = 540;
    public bool m_bActive = true;

    private bool m_bDragging;

    protected override void Update()
    {
        m_bDragging = m_bActive && Input.PointerHeld && (Input.PointerPressed ? IsUnderPointer() : m_bDragging);
        if (m_bDragging && !Input.PointerPressed)
        {
            float axis = Input.PointerDelta.X * AxisPerPixel * Window.ReferenceHeight / Window.Size.Y;
            Transform.Rotation = Maths.Euler(0, -axis * m_fSpeed * Maths.DegToRad, 0) * Transform.Rotation;
        }
    }

    private bool IsUnderPointer()
    {
        if (Camera.Main is not { } camera || Pointer.IsOverUi)
        {
            return false;
        }

        Vector3 eye = camera.Transform.Position;
        var ahead = new Vector3(Input.Pointer.X / Window.Size.X, 1 - (Input.Pointer.Y / Window.Size.Y), 1);
        Vector3 direction = (camera.ViewportToWorld(ahead) - eye).Normalized();
        return Physics.Raycast(eye, direction, out RayHit hit, camera.Far, 1 << Owner.Layer) && hit.Object == Owner;
    }
}
