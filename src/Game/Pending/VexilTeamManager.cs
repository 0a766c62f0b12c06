namespace Longball.Game.Inventory;

public class VexilTeamManager
{
}
