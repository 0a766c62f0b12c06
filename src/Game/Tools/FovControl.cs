/*
 * On each LateUpdate, boxes in the targets' positions and places this component above the middle
 * of that box, at a height worked out from the box's size and the camera's field of view. Only the
 * position is written, so the downward rotation has to be set elsewhere.
 */
namespace Longball.Game.Tools;

/// <summary>Keeps a downward camera above the middle of its targets, higher if they are farther apart.</summary>
public sealed class FovControl : Component
{
    public SceneObject[] targets = [];
    public float padding = 15;

    protected override void LateUpdate()
    {
        if (!Owner.TryGet(out Camera? camera))
        {
            return;
        }

        // Without targets the box shrinks to the world's origin, and padding alone gives its size.
        Vector3 min = targets is [var first, ..] ? first.Transform.Position : Vector3.Zero;
        Vector3 max = min;
        foreach (SceneObject target in targets)
        {
            if (target.ActiveInHierarchy)
            {
                min = Vector3.Min(min, target.Transform.Position);
                max = Vector3.Max(max, target.Transform.Position);
            }
        }

        Vector3 half = (max - min) / 2 + new Vector3(padding);
        float halfAngle = camera.FieldOfView / 2 * Maths.DegToRad;
        float aspect = camera.PictureSize.X / camera.PictureSize.Y;
        // The larger height wins. One target with padding 15, a 90 degree field and a square
        // picture gives 15 / tan 45° = 15.
        float distance = MathF.Max(half.Z / MathF.Tan(halfAngle), half.X / MathF.Tan(halfAngle * aspect));
        Transform.Position = (min + max) / 2 + Vector3.UnitY * distance;
    }
}
