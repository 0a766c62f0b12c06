namespace Longball.Game.Scene;

public class CrowdGroupManager
{
}
