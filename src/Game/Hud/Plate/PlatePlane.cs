namespace Longball.Game.Hud;

/// <summary>
/// Aligns its node with the vertical plane through home plate, as the game camera sees it, with the middle of the strike zone at
/// its origin. From behind the mound it is mirrored. Its contents are part of the interface, so they stay sharp when the park is
/// drawn coarsely.
/// </summary>
public sealed class PlatePlane : UiComponent
{
    public const float UnitsPerMetre = 275;

    // The cosine of about 18 degrees. If the camera turns farther away from the line through plate and mound, the zone is hidden.
    private const float LeastAhead = 0.95f;

    public static readonly Vector3 ZoneCenter = new(0, BBMath.ZoneCenterY, 0);

    /// <summary>Runs after the camera has turned and shaken.</summary>
    public override int UpdateOrder => 1000;

    public static Vector2 ToUnits(Vector3 point) => (point - ZoneCenter).AsVector2() * UnitsPerMetre;

    public static Vector3 ToWorld(Vector2 units) => ZoneCenter + new Vector3(units / UnitsPerMetre, 0);

    protected override void LateUpdate()
    {
        Camera camera = KOV.GAME_CAMERA.MAIN_CAMERA;
        Canvas canvas = Canvas.Of(Owner)!;
        Vector3 middle = camera.WorldToViewport(ZoneCenter);
        Vector2 origin = canvas.ViewportToCanvas(middle.AsVector2());
        Vector2 metre = canvas.ViewportToCanvas(camera.WorldToViewport(ZoneCenter + Vector3.UnitX).AsVector2()) - origin;
        float scale = middle.Z > 0 && LooksThroughZone(camera.Transform) ? metre.X / UnitsPerMetre : 0;
        Rect.LocalPosition = new Vector3(origin, 0);
        Rect.LocalScale = new Vector3(scale, MathF.Abs(scale), 1);
    }

    private static bool LooksThroughZone(Transform eye) =>
        eye.Forward.Z > LeastAhead || (eye.Forward.Z < -LeastAhead && eye.Position.Z > BBMath.MoundDistance);
}
