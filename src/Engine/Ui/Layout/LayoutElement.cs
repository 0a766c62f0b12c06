namespace Longball.Engine;

/// <summary>Tells the parent's layout group how to treat this child.</summary>
public sealed class LayoutElement : UiComponent
{
    /// <summary>Leaves the child where it is, such as a background or a badge.</summary>
    public bool IgnoreLayout { get; set; }

    /// <summary>Below 0 means no wish.</summary>
    public float PreferredWidth { get; set; } = -1;

    /// <summary>Below 0 means no wish.</summary>
    public float PreferredHeight { get; set; } = -1;

    internal float? Preferred(int axis) => (axis == 0 ? PreferredWidth : PreferredHeight) is >= 0 and float wish ? wish : null;
}
