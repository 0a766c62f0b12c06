namespace Longball.Game.Scene;

/// <summary>Always faces a camera squarely: the one that is set, or else the one that fills the window.</summary>
public class BillBoard : Component
{
    public Camera? CAMERA { get; set; }

    /// <summary>After the camera has turned and shaken.</summary>
    public override int UpdateOrder => 10;

    protected override void LateUpdate()
    {
        if ((CAMERA ?? Camera.Main) is { } camera)
        {
            Transform.Rotation = camera.Transform.Rotation;
            Face(camera, Vector3.Distance(Transform.Position, camera.Transform.Position));
        }
    }

    protected virtual void Face(Camera camera, float distance) { }
}
