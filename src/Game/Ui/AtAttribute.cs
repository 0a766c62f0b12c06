using System.Runtime.CompilerServices;

namespace Longball.Game.Ui;

/// <summary>
/// Names the place of a part in the layout of its screen or panel. It is found, and a panel attached, when the layout is
/// loaded. The content build reports a place that is missing or has nothing of the field's type.
/// </summary>
/// <param name="path">
/// From the layout's root, which is <c>.</c> itself. An array takes whatever of its kind lies below that place, or the one at
/// each of several: <c>Slot{1..3}/Icon</c>, <c>{Gold,Gems}/Text</c>.
/// </param>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AtAttribute(string path, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) : Attribute
{
    public string Path { get; } = path;

    /// <summary>Only some of the class's layouts have it. In the others the field is null, or its panel not loaded.</summary>
    public bool Optional { get; init; }

    public string File { get; } = file;

    public int Line { get; } = line;
}
