namespace Longball.Game.Scene;

public class EffectData : Component
{
    public int m_nLifeTime;
    public void EffectBackup() { }
}
