namespace Longball.Content.Sound;

/// <summary>
/// A chord such as "F#m7". Its root is in semitones above C, its notes and the accompanying voices in semitones above the root.
/// </summary>
public sealed record Chord(int Root, int[] Tones, int[] Voices)
{
    private static readonly Dictionary<string, (int[] Tones, int[] Voices)> s_kinds = new()
    {
        ["6"] = ([0, 4, 7, 9], [4, 7, 9, 0]),
        ["69"] = ([0, 4, 7, 9, 2], [4, 7, 9, 2]),
        ["M7"] = ([0, 4, 7, 11], [4, 7, 11]),
        ["M9"] = ([0, 4, 7, 11, 2], [4, 7, 11, 2]),
        ["7"] = ([0, 4, 7, 10], [4, 7, 10]),
        ["9"] = ([0, 4, 7, 10, 2], [4, 7, 10, 2]),
        ["13"] = ([0, 4, 7, 10, 2, 9], [4, 9, 10, 2]),
        ["7#9"] = ([0, 4, 7, 10, 3], [4, 7, 10, 3]),
        ["sus"] = ([0, 5, 7, 10, 2], [5, 7, 10, 2]),
        ["m7"] = ([0, 3, 7, 10], [3, 7, 10, 0]),
        ["m9"] = ([0, 3, 7, 10, 2], [3, 7, 10, 2]),
        ["m6"] = ([0, 3, 7, 9], [3, 7, 9, 0]),
    };

    public static Chord Parse(string text)
    {
        int sharp = text is [_, '#', ..] ? 1 : 0;
        return Melody.PitchOf(text[0]) is >= 0 and var root && s_kinds.TryGetValue(text[(1 + sharp)..], out var kind)
            ? new(root + sharp, kind.Tones, kind.Voices)
            : throw new FormatException($"'{text}' is not a chord");
    }

    /// <summary>The lowest key from <paramref name="lowest"/> up that plays the root.</summary>
    public int RootFrom(int lowest) => Enumerable.Range(lowest, 12).First(key => StepOf(key) == 0);

    /// <summary>
    /// Semitones above the root for a digit in a bass pattern, such as 5 for the fifth. In a chord without a seventh, 7 stands
    /// for the sixth.
    /// </summary>
    public int Step(char digit) => digit switch
    {
        '3' => Tones[1],
        '5' => 7,
        '6' => 9,
        '7' => Tones[3],
        '8' => 12,
        _ => 0,
    };

    /// <summary>The next note of the chord at least three semitones lower.</summary>
    public int Below(int key) => Enumerable.Range(3, 12).Select(step => key - step).First(lower => Tones.Contains(StepOf(lower)));

    /// <summary>Returns neighbouring notes of the chord, near the last chord's. Avoids a semitone between the top two.</summary>
    public int[] Voicing((int Low, int High) range, int[]? last)
    {
        int[] keys = [.. Enumerable.Range(range.Low, range.High - range.Low + 1).Where(key => Voices.Contains(StepOf(key)))];
        double centre = last?.Average() ?? (range.Low + range.High) / 2.0;
        return Enumerable.Range(0, keys.Length - Voices.Length + 1)
            .Select(first => keys[first..(first + Voices.Length)])
            .MinBy(position => Math.Abs(position.Average() - centre) + (position[^1] - position[^2] == 1 ? 100 : 0))!;
    }

    private int StepOf(int key) => (key - Root) % 12;
}
