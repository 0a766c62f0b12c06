namespace Longball.Game.Players;

public sealed class PlayerCard3D : TPCacheObject
{
    public void SetTargetPlayer(PlayerCard card, TEAM_TYPE teamType, SceneObject? parent) { }
    public void SetActiveSpiner(bool bActive) { }
    public void PlayAnimation(string name) { }
    public void InitRotate() { }
    public void Destroy() { }
}
