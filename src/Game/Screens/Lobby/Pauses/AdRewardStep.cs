namespace Longball.Game.Screens.Lobby;

/// <summary>A step of the ad rewards.</summary>
public sealed class AdRewardStep : Component
{
    public RewardCell m_Reward = null!;
    public SceneObject m_IsRecv = null!;

    /// <summary>Frames the step that the next ad pays.</summary>
    public SceneObject m_Current = null!;
}
