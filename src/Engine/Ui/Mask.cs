namespace Longball.Engine;

/// <summary>Shows and offers to the pointer only what lies inside the node's rectangle.</summary>
public sealed class Mask : UiComponent
{
    /// <summary>Of the corners; half the size or more makes a circle.</summary>
    public float Radius { get; set; }
}
