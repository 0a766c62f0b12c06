namespace Longball.Game.Scene;

public class HGameCameraManager
{
    public void ActiveCamera(E_CAMERA_TYPE2 type) { }
    public void ActivePostProcessVolume() { }
    public void DeActivePostProcessVolume() { }
}
