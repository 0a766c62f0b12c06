namespace Longball.Game.Players;

/// <summary>
/// A soft shadow on the ground under a figure's hips. Only shown at the lowest quality, where the real shadow is coarse.
/// </summary>
public sealed class CircleShadow : Component
{
    /// <summary>The shadow's height above its parent, in metres.</summary>
    public float m_fy = 0.005f;

    public Transform? m_Follow;

    /// <summary>Sets the shadow's height for a role: higher for the nine fielders than for all others.</summary>
    public void UpdatePlayerRole(SIPLAYER_ROLE eRole) => m_fy = eRole switch
    {
        >= SIPLAYER_ROLE.eSR_CATCHER and <= SIPLAYER_ROLE.eSR_SSMAN => 0.035f,
        >= SIPLAYER_ROLE.eSR_LFMAN and <= SIPLAYER_ROLE.eSR_RFMAN => 0.04f,
        _ => 0.005f,
    };

    /// <summary>Shows or hides the shadow after a change of the quality. A hidden one gets no updates.</summary>
    public void ApplyQuality() => Owner.SetActive(Quality.Level == QualityLevel.Low);

    protected override void Created() => ApplyQuality();

    protected override void LateUpdate()
    {
        float ground = Transform.Parent?.Position.Y ?? 0;
        Transform.Position = (m_Follow ?? Transform).Position with { Y = ground + m_fy };
        Transform.Rotation = Maths.Euler(90, 0, 0);
    }
}
