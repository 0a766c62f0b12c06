namespace Longball.Game.Inventory;

public class HSingleManager
{
    public void Clear() { }
}
