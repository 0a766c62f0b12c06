namespace Longball.Game.Inventory;

public class HItemManager
{
    public void Clear() { }
}
