namespace Longball.Game.Core;

public class WatchException
{
}
