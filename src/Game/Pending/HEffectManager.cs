namespace Longball.Game.Scene;

public class HEffectManager
{
    public void Clear() { }
    public void PreLoad(E_GAME_MODE eMode) { }
    public EffectData? GetHitBallTail(string name) => null;
    public void OnHitEffectfByHomerunDerby(Vector3 point, float power) { }
    public void OnHitGroundEffect(Vector3 point, bool bSound) { }
}
