namespace Longball.Game.Scene;

/// <summary>Always faces the given camera, or the main camera if none is set.</summary>
public class BillBoard : Component
{
    public Camera? CAMERA { get; set; }

    /// <summary>Runs after the camera has turned and shaken.</summary>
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
