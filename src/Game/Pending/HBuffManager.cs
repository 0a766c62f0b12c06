namespace Longball.Game.Inventory;

public class HBuffManager
{
}
