namespace Longball.Game.Inventory;

public class BoosterManager
{
}
