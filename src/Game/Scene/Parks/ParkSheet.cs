namespace Longball.Game.Scene;

/// <summary>The text that describes one park or one mood: a keyword and its values on each line. See docs/parks.md.</summary>
public sealed class ParkSheet
{
    private readonly string m_Path;
    private readonly List<SheetLine> m_Lines = [];

    private ParkSheet(string path, string extension)
    {
        m_Path = path + extension;
        string text = Assets.ReadText(path, extension) ?? throw new FormatException($"there is no {m_Path}");
        foreach (string line in text.Split('\n').Where(line => !line.StartsWith("//", StringComparison.Ordinal)))
        {
            switch (line.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
            {
                case ["like", string other]:
                    ParkSheet model = Load(other);
                    Palette = model.Palette;
                    m_Lines.AddRange(model.m_Lines);
                    break;
                case ["palette", .. string[] pairs]:
                    Palette = Palette.With(pairs);
                    break;
                case [string keyword, .. string[] values]:
                    m_Lines.Add(SheetLine.Read(keyword, values, Palette));
                    break;
            }
        }
    }

    /// <summary>The file's name, without its folder and extension.</summary>
    public string Name => Path.GetFileNameWithoutExtension(m_Path);

    public Palette Palette { get; } = new();

    public IReadOnlyList<SheetLine> Lines => m_Lines;

    /// <summary>The last line with this keyword. Throws if there is none.</summary>
    public SheetLine this[string keyword] => Find(keyword) ?? throw new FormatException($"{m_Path} has no line \"{keyword}\"");

    public static ParkSheet Load(string name) => new($"Parks/{name}", ".park");

    public static ParkSheet LoadMood(string name) => new($"Parks/Moods/{name}", ".mood");

    public SheetLine? Find(string keyword) => m_Lines.FindLast(line => line.Keyword == keyword);

    public bool Has(string keyword) => Find(keyword) != null;

    /// <summary>The first word after a keyword; empty if there is none.</summary>
    public string Word(string keyword) => Find(keyword)?.Words.FirstOrDefault() ?? "";

    public override string ToString() => m_Path;
}

/// <summary>
/// One line of a sheet, its values grouped by kind. <paramref name="Trailing"/> is a number after the colours.
/// </summary>
public sealed record SheetLine(string Keyword, float[] Numbers, Color[] Colors, string[] Words, float Trailing)
{
    public float this[int index] =>
        index < Numbers.Length ? Numbers[index] : throw new FormatException($"\"{Keyword}\" needs {index + 1} numbers");

    public Color Color => Colors is [var first, ..] ? first : throw new FormatException($"\"{Keyword}\" needs a colour");

    /// <summary>The first three numbers as the red, green and blue of a light.</summary>
    public Color Light => new(this[0], this[1], this[2]);

    public static SheetLine Read(string keyword, string[] values, Palette palette)
    {
        List<float> numbers = [];
        List<Color> colors = [];
        List<string> words = [];
        float trailing = 0;
        foreach (string value in values)
        {
            if (palette.Read(value) is { } color)
            {
                colors.Add(color);
            }
            else if (!float.TryParse(value, Fmt.Culture, out float number))
            {
                words.Add(char.IsLetter(value[0])
                    ? value
                    : throw new FormatException($"\"{keyword}\": '{value}' is not a number"));
            }
            else if (colors.Count > 0)
            {
                trailing = number;
            }
            else
            {
                numbers.Add(number);
            }
        }

        return new SheetLine(keyword, [.. numbers], [.. colors], [.. words], trailing);
    }

    public Vector3 Point(int first = 0) => new(this[first], this[first + 1], this[first + 2]);

    /// <summary>The colour at an index; the colours repeat in order.</summary>
    public Color ColorAt(int index) => Colors[index % Colors.Length];
}
