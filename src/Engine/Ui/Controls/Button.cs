namespace Longball.Engine;

/// <summary>A control that is tapped.</summary>
public sealed class Button : Selectable
{
    /// <summary>What one would tap in most cases. Enter presses it.</summary>
    [TemplateName("main")]
    public bool IsMain { get; set; }
}
