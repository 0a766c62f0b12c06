namespace Longball.Game.Scene;

/// <summary>The figure in the middle of a menu's 3D scene, its effect and its chair. A component of the scene's root.</summary>
public sealed class AcePlayerGroup : Component
{
    public DugoutSkinPlayer? m_CenterPlayer;
    public SceneObject? m_CenterEffect;
    public SceneObject? m_ChairObject;

    public void PlayEffect() => m_CenterEffect?.SetActive(true);

    public void PlayAnimation(string name) => m_CenterPlayer?.PlayAnimation(name);

    public void SetActiveChair(bool bActive) => m_ChairObject?.SetActive(bActive);
}
