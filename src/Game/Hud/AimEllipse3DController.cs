namespace Longball.Game.Hud;

/// <summary>A disc with an outline: the mark of a batted ball's first impact.</summary>
public sealed class AimEllipse3DController : Component
{
    public AimEllipse3D m_AreaCircle = null!;
    public AimEllipse3D m_AreaCircleLine = null!;

    /// <summary>The width of the outline.</summary>
    public float m_FTickness = 1;

    /// <summary>Sets the diameter.</summary>
    public void ForceUpdate(float fSize)
    {
        float radius = fSize / 2;
        m_AreaCircle.innerRadius = 0;
        m_AreaCircle.width = radius;
        m_AreaCircleLine.innerRadius = radius - (m_FTickness / 2);
        m_AreaCircleLine.width = radius + (m_FTickness / 2);
    }
}
