namespace Longball.Game.Scene;

/// <summary>Sits on the root of a menu's ground and holds its central figure, with the effect around him and his chair.</summary>
public sealed class AcePlayerGroup : Component
{
    public DugoutSkinPlayer? m_CenterPlayer;
    public SceneObject? m_CenterEffect;
    public SceneObject? m_ChairObject;

    public void PlayEffect() => m_CenterEffect?.SetActive(true);

    public void PlayAnimation(string name) => m_CenterPlayer?.PlayAnimation(name);

    public void SetActiveChair(bool bActive) => m_ChairObject?.SetActive(bActive);
}
