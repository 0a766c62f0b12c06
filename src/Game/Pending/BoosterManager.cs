namespace Longball.Game.Inventory;

public class BoosterManager
{
    public void Clear() { }
}
