namespace Longball.Game.Tools;

/// <summary>Turns an object about the vertical axis while the pointer is dragged around the object's origin.</summary>
public sealed class MouseSpinObject : PointerDrag
{
    /// <summary>Degrees that the object turns when the pointer moves by one degree around the object's origin.</summary>
    public float fRatio = 1;

    private float m_BaseAngle;
    private float m_StartAngle;
    private float m_LastAngle;

    /// <summary>On the screen, from the object's origin to the pointer, with y up.</summary>
    private Vector2 DirectionToMouse
    {
        get
        {
            Vector2 middle = Camera.Main!.WorldToScreen(Transform.Position).AsVector2();
            return new Vector2(Input.Pointer.X, Window.Size.Y - Input.Pointer.Y) - middle;
        }
    }

    private float PointerAngle => VectorTools.GetAbsoluteAngle(DirectionToMouse);

    protected override void OnPress()
    {
        m_BaseAngle = PointerAngle;
        m_StartAngle = m_LastAngle;
    }

    protected override void OnDrag()
    {
        m_LastAngle = m_StartAngle + (Maths.DeltaAngle(m_BaseAngle, PointerAngle) * fRatio);
        Transform.Rotation = Maths.Euler(0, m_LastAngle, 0);
    }
}
