using System.Runtime.CompilerServices;

namespace Longball.Game.Ui;

/// <summary>The three layers of the canvas, from back to front.</summary>
public enum UiLayer
{
    /// <summary>Screens.</summary>
    Lower,

    /// <summary>The notice strip, the bars and, over them, popups.</summary>
    Upper,

    /// <summary>The input blocker and the global overlay.</summary>
    Top,
}

/// <summary>
/// Makes a class the screen of an id. There is no other list to keep. A section, which opens in place of the lobby and leads
/// back to it, also names the two ways.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class ScreenAttribute(
    TPUI2_GROUP id, string layout, UiLayer layer = UiLayer.Lower,
    [CallerFilePath] string file = "", [CallerLineNumber] int line = 0)
    : LayoutAttribute(layout, file, line)
{
    public TPUI2_GROUP Id { get; } = id;

    public UiLayer Layer { get; } = layer;

    /// <summary>The bottom bar that goes with the screen.</summary>
    public TPUI2_GROUP Bar { get; init; }

    /// <summary>The way from the lobby to this section.</summary>
    public UI2_EVENT Enter { get; init; }

    /// <summary>The way from this section back to the lobby.</summary>
    public UI2_EVENT Leave { get; init; }
}
