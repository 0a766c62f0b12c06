namespace Longball.Game.Scene;

public class HEffectManager
{
    public void Clear() { }
}
