namespace Longball.Game.Core;

public class TBAECache
{
}
