namespace Longball.Game.Tables;

public class SI2StringTBL
{
    public static string GetString(uint id) => "";
}
