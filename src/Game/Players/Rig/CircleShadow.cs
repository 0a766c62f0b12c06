namespace Longball.Game.Players;

/// <summary>A soft patch that stays flat under a figure's hips. It stands in for the real shadow at the lowest quality.</summary>
public sealed class CircleShadow : Component
{
    /// <summary>Height above the ground that the figure stands on.</summary>
    public float m_fy = 0.005f;

    public Transform? m_Follow;

    protected override void Created() => Owner.SetActive(Quality.Level == QualityLevel.Low);

    protected override void LateUpdate()
    {
        float ground = Transform.Parent?.Position.Y ?? 0;
        Transform.Position = (m_Follow ?? Transform).Position with { Y = ground + m_fy };
        Transform.Rotation = Maths.Euler(90, 0, 0);
    }
}
