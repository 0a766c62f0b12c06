using SkiaSharp;

namespace Longball.Engine;

/// <summary>The kinds of lettering.</summary>
public enum Face
{
    /// <summary>Running text and rows.</summary>
    Body,

    /// <summary>Lighter: hints and captions.</summary>
    Hint,

    /// <summary>Heavier: values.</summary>
    Heavy,

    /// <summary>Titles, buttons and big numbers; slanted.</summary>
    Display,
}

/// <summary>
/// Finds the typeface for a letter. The display face ships with the game; text is set in the system's Noto Sans CJK,
/// and where that is missing in the display face or whatever else can show the letter.
/// </summary>
public static class Fonts
{
    private const string LinuxFolder = "/usr/share/fonts";

    private static readonly string[] s_systemFolders =
    [
        $"{LinuxFolder}/opentype/noto",
        $"{LinuxFolder}/noto-cjk",
        $"{LinuxFolder}/google-noto-sans-cjk-fonts",
        Environment.GetFolderPath(Environment.SpecialFolder.Fonts),
    ];

    private static readonly Dictionary<(string File, int Index), Font?> s_files = [];
    private static readonly Dictionary<string, Font> s_proposed = [];
    private static readonly Dictionary<(Face Face, int Letter, string Language), Glyph> s_glyphs = [];

    /// <summary>"en", "kr", "jp", "es", "cn1" or "cn2": picks the regional letter forms and the word pictures.</summary>
    public static string Language { get; set; } = "en";

    public static string DisplayFile => Path.Combine(Assets.SourceFolder, "Fonts", "LeagueSpartan-Black.otf");

    private static Font? Display => Open(DisplayFile, 0);

    // Those without serifs first.
    private static string[] InstalledFiles => field ??= !Directory.Exists(LinuxFolder) ? [] :
    [
        .. Directory.EnumerateFiles(LinuxFolder, "*", new EnumerationOptions { RecurseSubdirectories = true })
            .Where(file => Path.GetExtension(file) is ".ttf" or ".otf" or ".ttc")
            .OrderByDescending(file => file.Contains("Sans", StringComparison.Ordinal))
            .ThenBy(file => file, StringComparer.Ordinal),
    ];

    // The place of the region's typeface inside a Noto collection.
    private static int Region => Language switch
    {
        "kr" => 1,
        "cn1" => 2,
        "cn2" => 3,
        _ => 0,
    };

    internal static Glyph Find(Face face, int letter)
    {
        if (!s_glyphs.TryGetValue((face, letter, Language), out Glyph glyph))
        {
            glyph = Choose(face, letter).GlyphOf(letter);
            s_glyphs.Add((face, letter, Language), glyph);
        }

        return glyph;
    }

    private static Font Choose(Face face, int letter)
    {
        string weight = face switch
        {
            Face.Hint => "Medium",
            Face.Body => "Bold",
            _ => "Black",
        };
        Font? text = Noto(weight) ?? Noto("Bold") ?? Noto("Regular");
        Font?[] choices = face == Face.Display ? [Display, text] : [text, Display];
        return choices.Concat(Substitutes(letter)).FirstOrDefault(font => font?.Has(letter) == true)
            ?? text
            ?? Display
            ?? new Font(SKTypeface.Default);
    }

    private static Font? Noto(string weight) => s_systemFolders
        .Select(folder => Open(Path.Combine(folder, $"NotoSansCJK-{weight}.ttc"), Region))
        .FirstOrDefault(font => font is not null);

    /// <summary>The system's proposal or, on Linux where it makes none, every font that is installed.</summary>
    private static IEnumerable<Font?> Substitutes(int letter)
    {
        if (SKFontManager.Default.MatchCharacter(null, SKFontStyle.Bold, null, letter) is { } proposed)
        {
            s_proposed.TryAdd(proposed.FamilyName, new Font(proposed));
            yield return s_proposed[proposed.FamilyName];
        }

        foreach (string file in InstalledFiles)
        {
            yield return Open(file, 0);
        }
    }

    private static Font? Open(string file, int index)
    {
        if (!s_files.TryGetValue((file, index), out Font? font))
        {
            font = File.Exists(file) && SKTypeface.FromFile(file, index) is { } typeface ? new Font(typeface) : null;
            s_files.Add((file, index), font);
        }

        return font;
    }
}
