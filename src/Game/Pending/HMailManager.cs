namespace Longball.Game.Inventory;

public class HMailManager
{
    public void Clear() { }
}
