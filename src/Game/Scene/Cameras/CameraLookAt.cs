namespace Longball.Game.Scene;

/// <summary>Turns the camera toward a target after everything else has moved.</summary>
public sealed class CameraLookAt : Component
{
    private float? m_Height;
    private bool m_WatchesPoint;

    public SceneObject? TARGET_OBJ { get; private set; }

    /// <summary>From the target to the point looked at.</summary>
    public Vector3 DELTA { get; set; }

    /// <summary>Before the shake, and before labels that are placed by the view.</summary>
    public override int UpdateOrder => -20;

    /// <param name="holdHeight">Keeps the height the target has now, so that a bobbing head does not rock the picture.</param>
    public void Watch(SceneObject target, Vector3 delta = default, bool holdHeight = false)
    {
        Clear();
        TARGET_OBJ = target;
        DELTA = delta;
        m_Height = holdHeight ? target.Transform.Position.Y : null;
        LateUpdate();
    }

    /// <summary>Keeps a place in the middle of the picture.</summary>
    public void Watch(Vector3 point)
    {
        Clear();
        DELTA = point;
        m_WatchesPoint = true;
        LateUpdate();
    }

    public void Clear()
    {
        TARGET_OBJ = null;
        m_WatchesPoint = false;
    }

    protected override void LateUpdate()
    {
        if (TARGET_OBJ.Alive() is { } target)
        {
            Vector3 point = target.Transform.Position;
            Transform.LookAt(point with { Y = m_Height ?? point.Y } + DELTA);
        }
        else if (m_WatchesPoint)
        {
            Transform.LookAt(DELTA);
        }
    }
}
