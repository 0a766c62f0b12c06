namespace Longball.Game.Core;

public class PlayCacheManager
{
}
