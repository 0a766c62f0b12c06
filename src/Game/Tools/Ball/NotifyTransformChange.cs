namespace Longball.Game.Tools;

/// <summary>A point of a pitch's curve. It tells the editor when it has been moved.</summary>
public sealed class NotifyTransformChange : Component
{
    private const float Tolerance = 1e-10f;

    private Vector3 m_LastPosition;

    public SplineTool? SPL_TOOL { get; set; }

    protected override void Update()
    {
        if ((Transform.Position - m_LastPosition).LengthSquared() >= Tolerance)
        {
            m_LastPosition = Transform.Position;
            SPL_TOOL?.SplinePointChange();
        }
    }
}
