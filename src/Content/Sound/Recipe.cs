namespace Longball.Content.Sound;

/// <summary>One line of the recipe book: <c>name options = layer ; layer >> effect | effect</c>.</summary>
public sealed class Recipe(string name, string[] options, string body, int line)
{
    public string Name { get; } = name;

    public int Line { get; } = line;

    /// <summary>Each layer's chain: its source, then its effects, as words.</summary>
    public string[][][] Layers { get; } = [.. body.Split(">>")[0].Split(';').Select(Chain)];

    public string[][] SumEffects { get; } = body.Split(">>") is [_, var effects] ? Chain(effects) : [];

    /// <summary>Only a recipe with a loudness becomes a file. The others are used in songs and in other recipes.</summary>
    public float? Loudness => Option(options, "L");

    public int Takes => (int)(Option(options, "x") ?? 1);

    public float LoopSeconds => Option(options, "loop") ?? 0;

    public float MixLevel => Option(options, "g") ?? 0;

    public float Pan => Option(options, "p") ?? 0;

    public float Send => Option(options, "s") ?? 0;

    public bool IsBass => options.Contains("bass");

    /// <summary>The lowest and the highest key of the instrument's accompaniments. Song melodies may go a ninth lower.</summary>
    public (int Low, int High) Range =>
        Array.Find(options, option => option[0] == 'r')?[1..].Split('-') is [var low, var high]
            ? (Fmt.Int(low), Fmt.Int(high))
            : AnyKey;

    /// <summary>True for an instrument without a range, which sounds the same on every key.</summary>
    public bool IsDrum => Range == AnyKey;

    private static (int, int) AnyKey => (0, 127);

    public static string[] Words(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>The number in an option such as "L-17" or "sw56".</summary>
    public static float? Option(string[] options, string prefix) => options
        .Where(option => option.StartsWith(prefix, StringComparison.Ordinal))
        .Select(option => float.TryParse(option[prefix.Length..], Fmt.Culture, out float value) ? value : (float?)null)
        .FirstOrDefault(value => value is not null);

    private static string[][] Chain(string text) => [.. text.Split('|').Select(Words)];
}
