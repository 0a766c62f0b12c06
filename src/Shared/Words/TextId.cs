namespace Longball.Game.Words;

/// <summary>
/// A text of the game's tables, named in code. It converts to a string in the player's language, so it can be used like one.
/// </summary>
public readonly record struct TextId(uint Id)
{
    /// <summary>
    /// Looks up the text in the player's language. Set only by the game: the server reads its own tables, in the recipient's
    /// language.
    /// </summary>
    public static Func<uint, string> Reader { get; set; } = id => id.Text();

    public static implicit operator string(TextId text) => text.ToString();

    /// <summary>Texts with consecutive ids, for a value that counts from 0.</summary>
    public static TextId[] Series(uint first, int count) =>
        [.. Enumerable.Range(0, count).Select(i => new TextId(first + (uint)i))];

    /// <summary>Fills in the placeholders {0}, {1} …</summary>
    public string Format(params ReadOnlySpan<object?> values) => Fmt.Format(ToString(), values);

    public override string ToString() => Reader(Id);
}

/// <summary>
/// As <see cref="TextId"/>, but for system messages, which load before the other tables and have ids of their own.
/// </summary>
public readonly record struct SystemTextId(uint Id)
{
    /// <inheritdoc cref="TextId.Reader"/>
    public static Func<uint, string> Reader { get; set; } = id => id.Text();

    public static implicit operator string(SystemTextId text) => text.ToString();

    public string Format(params ReadOnlySpan<object?> values) => Fmt.Format(ToString(), values);

    public override string ToString() => Reader(Id);
}
