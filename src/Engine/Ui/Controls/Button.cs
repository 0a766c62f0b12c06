namespace Longball.Engine;

/// <summary>A control that is tapped.</summary>
public sealed class Button : Selectable;
