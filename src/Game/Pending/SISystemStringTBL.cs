namespace Longball.Game.Tables;

public class SISystemStringTBL
{
}
