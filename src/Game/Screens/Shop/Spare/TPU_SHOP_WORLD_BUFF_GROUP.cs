namespace Longball.Game.Screens.Shop;

[Layout("UIPrefabs/UIGroupShop_WorldBuffGroup")]
public sealed class TPU_SHOP_WORLD_BUFF_GROUP : ShopBuffPage
{
    protected override BUFF_INFO? Running => KOV.BUFF.GetWorldBuff();
}
