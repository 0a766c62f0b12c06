namespace Longball.Game.Core;

public static partial class GameUtil
{
    public static Color HexToColor(string text) => Color.Parse(text);
    public static Color GetDerbyPointcolor(byte code) => Color.White;
    public static bool IsShowShopLevel(byte btMyShopLevel, byte btShopLevelShow) => true;
}
