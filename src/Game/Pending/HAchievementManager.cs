namespace Longball.Game.Inventory;

public class HAchievementManager
{
}
