namespace Longball.Game.Scene;

/// <summary>The colours of a park. Sheets name them by letters, with a factor behind if they like: "N", "K.9".</summary>
public sealed class Palette
{
    private Dictionary<char, Color> _colors = new()
    {
        ['N'] = Color.Hex(0x16345F), ['S'] = Color.Hex(0x2A5FA8), ['A'] = Color.Hex(0xE8503A), ['T'] = Color.Hex(0x2C9AA0),
        ['G'] = Color.Hex(0xF6B73C), ['C'] = Color.Hex(0xF4EFE4), ['K'] = Color.Hex(0xE6DAC2), ['B'] = Color.Hex(0xB5654A),
        ['P'] = Color.Hex(0x143F46), ['Y'] = Color.Hex(0xFFD23C), ['R'] = Color.Hex(0xE9EDF2), ['M'] = Color.Hex(0xDFE5EE),
        ['E'] = Color.Hex(0x123A36),
    };

    public Color Navy => _colors['N'];

    public Color Seats => _colors['S'];

    public Color Accent => _colors['A'];

    public Color Teal => _colors['T'];

    public Color Gold => _colors['G'];

    public Color Cream => _colors['C'];

    public Color Stone => _colors['K'];

    public Color Brick => _colors['B'];

    public Color Padding => _colors['P'];

    public Color WallCap => _colors['Y'];

    public Color Roof => _colors['R'];

    public Color Steel => _colors['M'];

    public Color BattersEye => _colors['E'];

    /// <summary>A copy with other colours: a letter, its colour, the next letter and so on.</summary>
    public Palette With(string[] pairs)
    {
        var palette = new Palette { _colors = new(_colors) };
        foreach (string[] pair in pairs.Chunk(2))
        {
            palette._colors[pair[0][0]] = Color.Parse(pair[^1]);
        }

        return palette;
    }

    /// <summary>The colour that a word of a sheet stands for, or null when it is none.</summary>
    public Color? Read(string word)
    {
        if (word.StartsWith('#'))
        {
            return Color.Parse(word);
        }

        float factor = 1;
        bool plain = word.Length == 1 || float.TryParse(word.AsSpan(1), Fmt.Culture, out factor);
        return plain && _colors.TryGetValue(word[0], out Color color) ? color * factor : null;
    }
}
