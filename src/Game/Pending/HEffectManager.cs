namespace Longball.Game.Scene;

public class HEffectManager
{
}
