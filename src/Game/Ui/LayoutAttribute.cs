using System.Reflection;
using System.Runtime.CompilerServices;

namespace Longball.Game.Ui;

/// <summary>
/// Names the layout that a screen, a popup or a panel is loaded with. The content build looks up in it what the class and its
/// panels name with <see cref="AtAttribute"/>.
/// </summary>
/// <param name="layout">For several that are alike with their numbers: <c>Maps/Area{0..10}</c>.</param>
[AttributeUsage(AttributeTargets.Class)]
public class LayoutAttribute(string layout, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) : Attribute
{
    public string Layout { get; } = layout;

    public string File { get; } = file;

    public int Line { get; } = line;

    /// <summary>The layout of a class, or the one of that number; null for what is only attached.</summary>
    public static string? Of(Type type, int number = 0) =>
        type.GetCustomAttribute<LayoutAttribute>() is { } place ? LayoutPart.Expand(place.Layout)[number] : null;
}
