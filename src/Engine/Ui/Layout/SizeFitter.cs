namespace Longball.Engine;

/// <summary>Fits the size of its node to its layout group or, if it has none, to its text.</summary>
public sealed class SizeFitter : UiComponent
{
    public bool Horizontal { get; set; }

    public bool Vertical { get; set; }

    public Vector2 Min { get; set; }

    public Vector2 Max { get; set; } = new(float.MaxValue);

    /// <summary>Returns whether the size has changed.</summary>
    internal bool Fit(LayoutGroup? group)
    {
        Vector2 before = Rect.SizeDelta;
        Text? text = group is null ? Owner.Get<Text>() : null;
        if (Horizontal)
        {
            Rect.Width = Math.Clamp(group?.PreferredSize.X ?? text?.PreferredWidth ?? 0, Min.X, Max.X);
        }

        if (Vertical)
        {
            Rect.Height = Math.Clamp(group?.PreferredSize.Y ?? text?.PreferredHeight ?? 0, Min.Y, Max.Y);
        }

        return Rect.SizeDelta != before;
    }
}
