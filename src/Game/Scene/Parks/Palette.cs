namespace Longball.Game.Scene;

/// <summary>
/// The colours of a park. Its sheet names them by letter, optionally followed by a brightness factor: "N", "K.9".
/// </summary>
public sealed class Palette
{
    private Dictionary<char, Color> m_Colors = new()
    {
        ['N'] = Color.Hex(0x16345F), ['S'] = Color.Hex(0x2A5FA8), ['A'] = Color.Hex(0xE8503A), ['T'] = Color.Hex(0x2C9AA0),
        ['G'] = Color.Hex(0xF6B73C), ['C'] = Color.Hex(0xF4EFE4), ['K'] = Color.Hex(0xE6DAC2), ['B'] = Color.Hex(0xB5654A),
        ['P'] = Color.Hex(0x143F46), ['Y'] = Color.Hex(0xFFD23C), ['R'] = Color.Hex(0xE9EDF2), ['M'] = Color.Hex(0xDFE5EE),
        ['E'] = Color.Hex(0x123A36),
    };

    public Color Navy => m_Colors['N'];

    public Color Seats => m_Colors['S'];

    public Color Accent => m_Colors['A'];

    public Color Teal => m_Colors['T'];

    public Color Gold => m_Colors['G'];

    public Color Cream => m_Colors['C'];

    public Color Stone => m_Colors['K'];

    public Color Brick => m_Colors['B'];

    public Color Padding => m_Colors['P'];

    public Color WallCap => m_Colors['Y'];

    public Color Roof => m_Colors['R'];

    public Color Steel => m_Colors['M'];

    public Color BattersEye => m_Colors['E'];

    /// <summary>Returns a copy with some colours replaced. The array alternates letters and colours.</summary>
    public Palette With(string[] pairs)
    {
        var palette = new Palette { m_Colors = new(m_Colors) };
        foreach (string[] pair in pairs.Chunk(2))
        {
            palette.m_Colors[pair[0][0]] = Color.Parse(pair[^1]);
        }

        return palette;
    }

    /// <summary>The colour that a word of a sheet stands for; null if it is not a colour.</summary>
    public Color? Read(string word)
    {
        if (word.StartsWith('#'))
        {
            return Color.Parse(word);
        }

        float factor = 1;
        bool plain = word.Length == 1 || float.TryParse(word.AsSpan(1), Fmt.Culture, out factor);
        return plain && m_Colors.TryGetValue(word[0], out Color color) ? color * factor : null;
    }
}
