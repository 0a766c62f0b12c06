namespace Longball.Engine;

/// <summary>Tells the parent's layout group how to treat this child.</summary>
public sealed class LayoutElement : UiComponent
{
    /// <summary>Leaves the child where it is, as for backgrounds and badges.</summary>
    public bool IgnoreLayout { get; set; }
}
