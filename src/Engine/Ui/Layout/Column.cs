namespace Longball.Engine;

/// <summary>
/// Keeps its node a centred column as high as its parent, whatever the window's shape. In a parent too small for it the
/// column is scaled down, so that what is laid out inside can count on the width and the least height.
/// </summary>
public sealed class Column : UiComponent, ILayoutSelf
{
    // A window that misses the shape by a pixel or two is not worth soft letters.
    private const float NearlyWhole = 0.995f;

    public float Width { get; set; } = Canvas.Reference.X;

    public float LeastHeight { get; set; } = Canvas.Reference.Y;

    public void LayOut()
    {
        if (Transform.Parent is not RectTransform { Area: { IsEmpty: false } room })
        {
            return;
        }

        float scale = MathF.Min(1, MathF.Min(room.Width / Width, room.Height / LeastHeight));
        scale = scale > NearlyWhole ? 1 : scale;
        Rect.Size = new Vector2(Width, room.Height / scale);
        Rect.LocalScale = new Vector3(scale, scale, 1);
    }
}
