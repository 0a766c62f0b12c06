namespace Longball.Game.Inventory;

public class HMailManager
{
}
