namespace Longball.Game.Scene;

/// <summary>The kind of target that a camera keeps in the middle of its picture.</summary>
public enum LOOK_TYPE
{
    eLT_NONE,
    eLT_OBJECT,

    /// <summary>An object at a fixed height, so that a bobbing head does not rock the picture.</summary>
    eLT_OBJECT_ZERO,

    /// <summary>A fixed point.</summary>
    eLT_POS,
}

/// <summary>Turns the camera toward a target after the target has moved.</summary>
public sealed class CameraLookAt : Component
{
    public SceneObject? TARGET_OBJ { get; private set; }

    public LOOK_TYPE LOOKTYPE { get; private set; }

    /// <summary>
    /// The point to look at, as an offset from the target or from the ground below the target. A fixed point is stored as it is.
    /// </summary>
    public Vector3 DELTA_POS { get; set; }

    /// <summary>Runs before the camera shakes, and before labels are placed on the screen.</summary>
    public override int UpdateOrder => -20;

    /// <param name="holdHeight">Keeps the height that the target has now.</param>
    public void Watch(SceneObject target, Vector3 delta = default, bool holdHeight = false)
    {
        Vector3 height = holdHeight ? target.Transform.Position * Vector3.UnitY : Vector3.Zero;
        Watch(holdHeight ? LOOK_TYPE.eLT_OBJECT_ZERO : LOOK_TYPE.eLT_OBJECT, target, delta + height);
    }

    public void Watch(Vector3 point) => Watch(LOOK_TYPE.eLT_POS, null, point);

    public void Clear() => (LOOKTYPE, TARGET_OBJ) = (LOOK_TYPE.eLT_NONE, null);

    /// <summary>Turns the camera now, and not only at the end of the frame.</summary>
    public void ForceApply()
    {
        Vector3? point = (LOOKTYPE, TARGET_OBJ.Alive()?.Transform.Position) switch
        {
            (LOOK_TYPE.eLT_OBJECT, { } target) => target + DELTA_POS,
            (LOOK_TYPE.eLT_OBJECT_ZERO, { } target) => target with { Y = 0 } + DELTA_POS,
            (LOOK_TYPE.eLT_POS, _) => DELTA_POS,
            _ => null,
        };
        if (point is { } seen)
        {
            Transform.LookAt(seen);
        }
    }

    protected override void LateUpdate() => ForceApply();

    private void Watch(LOOK_TYPE type, SceneObject? target, Vector3 delta)
    {
        (LOOKTYPE, TARGET_OBJ, DELTA_POS) = (type, target, delta);
        ForceApply();
    }
}
