namespace Longball.Game.Tools;

/// <summary>Turns an object like a dial: it follows the angle of the pointer around its middle.</summary>
public sealed class MouseSpinObject : PointerDrag
{
    /// <summary>Degrees that the object turns when the pointer moves by one degree around the object's middle.</summary>
    public float fRatio = 1;

    private float m_BaseAngle;
    private float m_StartAngle;
    private float m_LastAngle;

    /// <summary>From the object's middle to the pointer, with y up.</summary>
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
