namespace Longball.Game.Core;

public class PreLoadManager
{
}
