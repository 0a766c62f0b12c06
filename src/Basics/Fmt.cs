using System.Globalization;

namespace Longball.Engine;

/// <summary>Numbers to text and back, the same in every country.</summary>
public static class Fmt
{
    public static CultureInfo Culture => CultureInfo.InvariantCulture;

    public static string Format(string pattern, params ReadOnlySpan<object?> values) => string.Format(Culture, pattern, values);

    public static string Text<T>(this T value, string? format = null) where T : struct, IFormattable =>
        value.ToString(format, Culture);

    /// <summary>1234567 as "1,234,567".</summary>
    public static string Grouped<T>(this T value) where T : struct, INumber<T> => value.ToString("n0", Culture);

    /// <summary>Makes text from outside safe for use among tags: it can no longer open a tag.</summary>
    public static string WithoutTags(this string words) => words.Replace('<', '‹');

    public static float Float(ReadOnlySpan<char> text) => float.Parse(text, Culture);

    public static int Int(ReadOnlySpan<char> text) => int.Parse(text, Culture);

    /// <summary>Reads numbers separated by blanks, commas or line ends.</summary>
    public static float[] Floats(string text) =>
        Array.ConvertAll(text.Split([' ', ',', '\n'], StringSplitOptions.RemoveEmptyEntries), number => Float(number));
}
