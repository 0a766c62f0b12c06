namespace Longball.Game.Inventory;

public class HAchievementManager
{
    public void Clear() { }
}
