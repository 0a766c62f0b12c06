namespace Longball.Engine;

/// <summary>A child's wishes towards the layout group of its parent.</summary>
public sealed class LayoutElement : UiComponent
{
    /// <summary>Keeps its own place: backgrounds, badges.</summary>
    public bool IgnoreLayout { get; set; }

    /// <summary>Below 0 means no wish.</summary>
    public float PreferredWidth { get; set; } = -1;

    /// <summary>Below 0 means no wish.</summary>
    public float PreferredHeight { get; set; } = -1;

    internal float? Preferred(int axis) => (axis == 0 ? PreferredWidth : PreferredHeight) is >= 0 and float wish ? wish : null;
}
