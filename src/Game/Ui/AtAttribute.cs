using System.Runtime.CompilerServices;

namespace Longball.Game.Ui;

/// <summary>
/// Binds a field to a part of its screen's or panel's layout, by path. The field is filled when the layout is loaded. The content
/// build reports a path that is missing or has no part of the field's type.
/// </summary>
/// <param name="path">
/// The path from the layout's root, which is <c>.</c> itself. An array gets all components of its type below a single path, or
/// one part from each of several paths: <c>Slot{1..3}/Icon</c>, <c>{Gold,Gems}/Text</c>.
/// </param>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AtAttribute(string path, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) : Attribute
{
    public string Path { get; } = path;

    /// <summary>Whether the layout may lack the part. The field is then null, or holds a panel that is not loaded.</summary>
    public bool Optional { get; init; }

    public string File { get; } = file;

    public int Line { get; } = line;
}
