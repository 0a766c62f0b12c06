namespace Longball.Game.Scene;

public class HGameCameraManager
{
}
