namespace Longball.Game.Inventory;

public class HItemManager
{
}
