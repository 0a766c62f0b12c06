namespace Longball.Game.Words;

/// <summary>
/// A text of the game's tables, named in code. It reads as the text in the player's language, so it goes wherever a string does.
/// </summary>
public readonly record struct TextId(uint Id)
{
    public static implicit operator string(TextId text) => text.ToString();

    /// <summary>Texts with consecutive ids, for a value that counts from 0.</summary>
    public static TextId[] Series(uint first, int count) =>
        [.. Enumerable.Range(0, count).Select(i => new TextId(first + (uint)i))];

    /// <summary>Fills the holes: {0}, {1} …</summary>
    public string Format(params ReadOnlySpan<object?> values) => Fmt.Format(ToString(), values);

    public override string ToString() => SI2StringTBL.GetString(Id);
}

/// <summary>The same for the system messages, which are there before the other tables and have ids of their own.</summary>
public readonly record struct SystemTextId(uint Id)
{
    public static implicit operator string(SystemTextId text) => text.ToString();

    public string Format(params ReadOnlySpan<object?> values) => Fmt.Format(ToString(), values);

    public override string ToString() => KOV.SYS_STRING.GetString(Id);
}
