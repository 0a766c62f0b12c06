using System.Text.RegularExpressions;

namespace Longball.Content.Sound;

/// <summary>A note, timed in sixteenths. <paramref name="Gate"/> is the share of its length for which it sounds.</summary>
public readonly record struct Note(
    int Start, int Length, int Key, float Velocity, float Gate = 0.9f, bool Scoops = false, bool Falls = false)
{
    public const float Accent = 1.15f;

    public int End => Start + Length;

    public bool Overlaps(Note other) => Start < other.End && End > other.Start;

    /// <summary>How hard a note on this sixteenth is played.</summary>
    public static float Feel(int sixteenth) => (sixteenth % 16) switch
    {
        0 => 1,
        8 => 0.95f,
        4 or 12 => 0.9f,
        var other => other % 2 == 0 ? 0.83f : 0.75f,
    };
}

/// <summary>A tune in letters: C is middle C, c is an octave higher, and a number is the length in sixteenths.</summary>
public sealed partial record Melody(List<Note> Notes, int Length)
{
    private const string SharpOrder = "FCGDAEB";
    private const string Pitch = "(?<pitch>[_^=]?[A-Ga-g][',]*)";

    [GeneratedRegex($@"\G[ |]*(?<marks>[-.!/|]*)(?:z|{Pitch}|\[{Pitch}+\])(?<length>\d*)(?<fall>\\?)")]
    private static partial Regex Token { get; }

    /// <summary>Semitones above C.</summary>
    public static int PitchOf(char letter) => "C.D.EF.G.A.B".IndexOf(char.ToUpperInvariant(letter));

    public static Melody Read(string text, int sharps)
    {
        List<Note> notes = [];
        int time = 0;
        int read = 0;
        foreach (GroupCollection token in Token.Matches(text).Select(match => match.Groups))
        {
            string marks = token["marks"].Value;
            int length = token["length"].Length > 0 ? Fmt.Int(token["length"].Value) : 2;
            foreach (int key in token["pitch"].Captures.Select(pitch => KeyOf(pitch.Value, sharps)))
            {
                if (marks.Contains('-') && notes.FindLastIndex(note => note.Key == key && note.End == time) is >= 0 and var tied)
                {
                    notes[tied] = notes[tied] with { Length = notes[tied].Length + length };
                    continue;
                }

                float velocity = marks.Contains('!') ? Note.Accent : Note.Feel(time);
                float gate = marks.Contains('.') ? 0.45f : 0.9f;
                notes.Add(new(time, length, key, velocity, gate, marks.Contains('/'), token["fall"].Length > 0));
            }

            time = time + length;
            read = read + token[0].Length;
        }

        return read == text.Length ? new(notes, time) : throw new FormatException($"'{text[read..]}' is not a note");
    }

    private static int KeyOf(string pitch, int sharps)
    {
        char letter = pitch.First(char.IsLetter);
        int accidental = pitch[0] switch
        {
            '^' => 1,
            '_' => -1,
            '=' => 0,
            _ => SharpOrder.IndexOf(char.ToUpperInvariant(letter)) < sharps ? 1 : 0,
        };
        int octave = (char.IsLower(letter) ? 1 : 0) + pitch.Count('\'') - pitch.Count(',');
        return 60 + PitchOf(letter) + accidental + 12 * octave;
    }
}
