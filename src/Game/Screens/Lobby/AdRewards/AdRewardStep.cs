namespace Longball.Game.Screens.Lobby;

/// <summary>One of the rewards for watching ads.</summary>
public sealed class AdRewardStep : Component
{
    public RewardCell m_Reward = null!;
    public SceneObject m_IsRecv = null!;

    /// <summary>The frame around the reward for the next ad.</summary>
    public SceneObject m_Current = null!;
}
