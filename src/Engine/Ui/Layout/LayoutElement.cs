namespace Longball.Engine;

/// <summary>Tells the parent's layout group how to treat this child.</summary>
public sealed class LayoutElement : UiComponent
{
    /// <summary>Leaves the child where it is, as for backgrounds and badges.</summary>
    public bool IgnoreLayout { get; set; }

    /// <summary>Negative if unset.</summary>
    public float PreferredWidth { get; set; } = -1;

    /// <summary>Negative if unset.</summary>
    public float PreferredHeight { get; set; } = -1;

    internal float? Preferred(int axis) => (axis == 0 ? PreferredWidth : PreferredHeight) is >= 0 and float wish ? wish : null;
}
