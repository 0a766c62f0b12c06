using System.Runtime.CompilerServices;

namespace Longball.Game.Ui;

/// <summary>The three layers of the canvas, from back to front.</summary>
public enum UiLayer
{
    /// <summary>The usual layer of a screen.</summary>
    Lower,

    /// <summary>The ticker and the bars, and what opens over them, such as popups.</summary>
    Upper,

    /// <summary>Overlays such as the input blocker, message boxes and the loading screen.</summary>
    Top,
}

/// <summary>
/// Registers a class as the screen with this id. A section of the lobby can also name the events that open and leave it.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class ScreenAttribute(
    TPUI2_GROUP id, string layout, UiLayer layer = UiLayer.Lower,
    [CallerFilePath] string file = "", [CallerLineNumber] int line = 0)
    : LayoutAttribute(layout, file, line)
{
    public TPUI2_GROUP Id { get; } = id;

    public UiLayer Layer { get; } = layer;

    /// <summary>The bottom bar that is shown with the screen.</summary>
    public TPUI2_GROUP Bar { get; init; }

    /// <summary>The event that leads from the lobby to this section.</summary>
    public UI2_EVENT Enter { get; init; }

    /// <summary>The event that leads from this section back to the lobby.</summary>
    public UI2_EVENT Leave { get; init; }
}
