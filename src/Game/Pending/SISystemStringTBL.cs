namespace Longball.Game.Tables;

public class SISystemStringTBL
{
    public string GetString(uint id) => "";
}
