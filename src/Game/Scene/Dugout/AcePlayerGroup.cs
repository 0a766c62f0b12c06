namespace Longball.Game.Scene;

/// <summary>On the root of a menu ground: the figure in its middle, the effect round him and his chair.</summary>
public sealed class AcePlayerGroup : Component
{
    public DugoutSkinPlayer? m_CenterPlayer;
    public SceneObject? m_CenterEffect;
    public SceneObject? m_ChairObject;

    public void PlayEffect() => m_CenterEffect?.SetActive(true);

    public void PlayAnimation(string name) => m_CenterPlayer?.PlayAnimation(name);

    public void SetActiveChair(bool bActive) => m_ChairObject?.SetActive(bActive);
}
