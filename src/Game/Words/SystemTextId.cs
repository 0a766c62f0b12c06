namespace Longball.Game.Words;

/// <summary>A <see cref="TextId"/> of the system messages, which are there before the other tables and have ids of their own.</summary>
public readonly record struct SystemTextId(uint Id)
{
    public static implicit operator string(SystemTextId text) => text.ToString();

    public string Format(params ReadOnlySpan<object?> values) => Fmt.Format(ToString(), values);

    public override string ToString() => KOV.SYS_STRING.GetString(Id);
}
