namespace Longball.Game.Players;

/// <summary>Turns a menu figure while it is dragged.</summary>
public sealed class SpinWithMouse2 : PointerDrag
{
    // How far the pointer's axis moves for one pixel of the reference canvas.
    private const float AxisPerPixel = 0.07f;

    public float m_fSpeed = 540;

    protected override void OnDrag()
    {
        float axis = Input.PointerDelta.X * AxisPerPixel * Window.ReferenceHeight / Window.Size.Y;
        Transform.Rotation = Maths.Euler(0, -axis * m_fSpeed * Maths.DegToRad, 0) * Transform.Rotation;
    }
}
