namespace Longball.Game.Inventory;

public class HSingleManager
{
}
