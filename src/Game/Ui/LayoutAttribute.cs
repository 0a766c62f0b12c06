using System.Reflection;
using System.Runtime.CompilerServices;

namespace Longball.Game.Ui;

/// <summary>
/// Names the layout of a screen, popup or panel. The content build checks that it has the parts that the class and its panels
/// bind with <see cref="AtAttribute"/>.
/// </summary>
/// <param name="layout">The layout's path. Numbers in braces stand for several similar layouts: <c>Maps/Area{0..10}</c>.</param>
[AttributeUsage(AttributeTargets.Class)]
public class LayoutAttribute(string layout, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) : Attribute
{
    public string Layout { get; } = layout;

    public string File { get; } = file;

    public int Line { get; } = line;

    /// <summary>Returns the path of a class's layout, by index if it has several; null if it has none.</summary>
    public static string? Of(Type type, int number = 0) =>
        type.GetCustomAttribute<LayoutAttribute>() is { } place ? LayoutPart.Expand(place.Layout)[number] : null;
}
