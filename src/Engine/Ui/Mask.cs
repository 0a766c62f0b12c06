namespace Longball.Engine;

/// <summary>Clips the node and its children to its rectangle, for drawing and for the pointer.</summary>
public sealed class Mask : UiComponent
{
    /// <summary>The corner radius, limited to half of the shorter side.</summary>
    public float Radius { get; set; }
}
