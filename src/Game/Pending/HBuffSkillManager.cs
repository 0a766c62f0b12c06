namespace Longball.Game.Inventory;

public class HBuffSkillManager
{
}
