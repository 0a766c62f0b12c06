namespace Longball.Game.Inventory;

public class CustomizeSystem
{
}
