namespace Longball.Engine;

/// <summary>
/// Shows the off-screen canvas of its node in the 3D world: a score board, a label over a target. One unit of the canvas is one
/// unit of the node. The canvas is readable when seen along the node's forward axis. Masks do not work here.
/// </summary>
public sealed class CanvasRenderer : Renderer
{
    /// <summary>Resolution in pixels per unit. Choose the number of screen pixels that a unit usually covers.</summary>
    public float Sharpness { get; set; } = 1;

    public override Bounds Bounds
    {
        get
        {
            Area area = Canvas.Rect.Area;
            float reach = Vector2.Max(-area.Min, area.Max).Length() * Transform.LocalToWorld.X.Length();
            return new Bounds(Transform.Position - new Vector3(reach), Transform.Position + new Vector3(reach));
        }
    }

    public override int Order => DrawOrder.Clear;

    private Canvas Canvas => field ??= Owner.Get<Canvas>()!;

    public override void Draw(View view)
    {
        Area area = Canvas.Rect.Area;
        Matrix4x4 fromPixels =
            Matrix4x4.CreateScale(1 / Sharpness, -1 / Sharpness, 1) * Matrix4x4.CreateTranslation(area.Min.X, area.Max.Y, 0);
        LayoutGroup.Rebuild(Owner);
        view.Draw(Canvas.Record(Sharpness), fromPixels * Transform.LocalToWorld);
    }

    internal override void WarmUp(View view) => Canvas.WarmUp(Owner, Sharpness);
}
