namespace Longball.Game.Scene;

public sealed class DugoutSkinPlayer : Component
{
    public void Initialize() { }
    public void RemoveAttacedObject() { }
    public void BuildPlayer(uint[] partsIDList, CompactTeamCustomizingData? tcData, PlayerCard card, TEAM_TYPE teamType) { }
    public void ApplyHeight(PlayerCard card) { }
    public void ApplyBodyData(PlayerCard card) { }
    public void ApplyFaceCostumeData(PlayerCard card) { }
    public void PlayAnimation(string name) { }
    public void PlayAnimationForce(string name) { }
    public SceneObject? GetObject(string name) => null;
}

public sealed class AcePlayerGroup : Component
{
    public DugoutSkinPlayer? m_CenterPlayer;
    public SceneObject? m_ChairObject;
    public void SetActiveChair(bool bActive) { }
}
