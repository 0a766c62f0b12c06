namespace Longball.Game.Inventory;

public class HNoticeManager
{
}
