namespace Longball.Game.Inventory;

public class HSocialManager
{
}
