namespace Longball.Game.Scene;

public class HGroundManager
{
}
