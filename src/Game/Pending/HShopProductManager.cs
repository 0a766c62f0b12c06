namespace Longball.Game.Inventory;

public class HShopProductManager
{
}
