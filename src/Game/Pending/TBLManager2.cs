namespace Longball.Game.Tables;

public class TBLManager2
{
}
