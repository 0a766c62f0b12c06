namespace Longball.Game.Scene;

public class HGameCameraManager
{
    public void ActiveCamera(E_CAMERA_TYPE2 type, CAMERA_ACTION action = CAMERA_ACTION.eCA_INSTANCE, float time = 0, bool disableShake = true) { }
    public void ActivePostProcessVolume() { }
    public void DeActivePostProcessVolume() { }
    public Transform MAIN_TRANSFORM => null!;
    public E_CAMERA_TYPE2 CAMERA_TYPE => default;
    public void ActiveCameraWithNoParam(E_CAMERA_TYPE2 type) { }
    public void ClearCameraType() { }
    public bool CheckPossibleClear(SceneObject lookObject) => false;
    public void CameraPowerShake() { }
    public void CameraNormalShake() { }
}

public enum CAMERA_ACTION { eCA_NONE, eCA_INSTANCE, eCA_DELAY, eCA_LERP }
