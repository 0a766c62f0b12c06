/*
 * Arranges a whole song when constructed and turns it into sound in Render. Time is counted in
 * sixteenths from the start of the song, and the flattened chord list has one entry for each. The
 * constructor goes through the sections in order and sends each line through Arrange to the tune,
 * drum or grid method, which adds notes to Parts. Melody notes also go into a list that Chords
 * checks for clashes, so within a section the tunes must be arranged first. Render then plays each
 * part with the recipe of the same name, levels it, adds a shared reverb and masters the mix.
 */
using System.Text.RegularExpressions;

namespace Longball.Content.Sound;

/// <summary>Turns a song into the notes of each instrument, plays them and mixes the result.</summary>
public sealed partial class Band
{
    private const float PartLoudness = -22;

    /// <summary>
    /// The first letter of a drum word selects the recipe, so each drum becomes a part of its own
    /// with its own level and pan.
    /// </summary>
    private static readonly Dictionary<char, string> s_drums = new()
    {
        ['k'] = "kick", ['s'] = "snare", ['h'] = "hat", ['o'] = "hatopen", ['c'] = "crash", ['p'] = "clap",
        ['t'] = "tomhi", ['l'] = "tomlo", ['b'] = "tamb", ['v'] = "conga", ['m'] = "timp",
    };

    private readonly Song _song;
    private readonly RecipeBook _book;
    private readonly List<Chord> _chords;
    /// <summary>
    /// Holds melody notes as written, in song time. Harmony voices are left out, so the
    /// accompaniment does not avoid them.
    /// </summary>
    private readonly List<Note> _tune = [];
    /// <summary>
    /// The last keys each instrument played, kept across strokes and sections so that the next
    /// chord is voiced close to them.
    /// </summary>
    private readonly Dictionary<string, int[]> _voicings = [];

    public Band(Song song, RecipeBook book)
    {
        _song = song;
        _book = book;
        _chords = [.. song.Order.SelectMany(name => song.Sections[name].Chords)];
        int start = 0;
        foreach (Section section in song.Order.Select(name => song.Sections[name]))
        {
            // Melodies first, so that the accompaniment can avoid their notes.
            var playing = section.Parts.Where(part => part.Value.Text != "off").OrderByDescending(part => part.Value.IsTune);
            foreach ((string player, Line line) in playing)
            {
                // A line repeats until it fills the section, so its length must divide the
                // section's. In a section of 64 sixteenths, a line of 16 plays four times, while
                // one of 24 reaches 72 and throws.
                for (int at = start, end = start + section.Chords.Count; at < end;)
                {
                    at += Arrange(player, line, at);
                    if (at > end)
                    {
                        throw new FormatException($"the part of {player} does not fit its section");
                    }
                }
            }

            start += section.Chords.Count;
        }
    }

    public Dictionary<string, List<Note>> Parts { get; } = [];

    /// <summary>Matches a note in a grid: a character, and the hyphens after it, which lengthen the note.</summary>
    [GeneratedRegex(@"[^.\-]-*")]
    private static partial Regex Stroke { get; }

    /// <summary>Brings all parts to the same loudness first, so that only a part's recipe sets its level in the mix.</summary>
    public Signal Render(Random dice)
    {
        int length = Signal.Samples(_song.SecondsAt(_chords.Count));
        // Three seconds of extra room let the last notes and the reverb ring out.
        Signal dry = Signal.Silence(length + 3 * Signal.Rate, stereo: true);
        Signal sent = Signal.Silence(dry.Length, stereo: true);
        foreach ((string name, List<Note> notes) in Parts)
        {
            Recipe instrument = _book[name];
            Signal part = _book.Play(instrument, notes, _song.SecondsAt, dice);
            // The measured loudness is subtracted, so a part at -30 with a mix level of 3 gets -22
            // + 3 + 30 = 11 dB of gain.
            float gain = Signal.Decibels(PartLoudness + instrument.MixLevel - Mastering.Gated(part));
            dry.Add(new(part, 0, gain, instrument.Pan));
            sent.Add(new(part, 0, gain * instrument.Send, instrument.Pan));
        }

        dry.Add(new(Effects.Room(sent, 1.25f)));
        // For a looping song, passes the length without the extra seconds, which becomes the
        // loop's length. Zero makes Finish trim the quiet end instead.
        return Mastering.Finish(Mastering.Compressed(dry), _song.Loudness, _song.Loops ? length : 0);
    }

    private List<Note> PartOf(string instrument) => Parts.GetOrAdd(instrument);

    /// <summary>Adds a line's notes to <see cref="Parts"/>. Returns the line's length in sixteenths.</summary>
    private int Arrange(string player, Line line, int start)
    {
        if (line.IsTune)
        {
            return ArrangeTune(player, line, start);
        }

        int at = start;
        foreach (string[] word in Recipe.Words(line.Text).Select(word => word.Split('*')))
        {
            // A word is the name of a pattern or, if no pattern has that name, the grid itself.
            // "riff*2" plays it twice, the second time starting where the first ended.
            string grid = _song.Patterns.GetValueOrDefault(word[0], word[0]);
            for (int times = word is [_, var count] ? Fmt.Int(count) : 1; times > 0; times--)
            {
                at += player == "kit" ? ArrangeDrums(grid, at) : ArrangeGrid(_book[player], grid, at);
            }
        }

        return at - start;
    }

    private int ArrangeTune(string player, Line line, int start)
    {
        Melody melody = Melody.Read(line.Text.Trim('"'), _song.Sharps);
        foreach (Note written in melody.Notes)
        {
            Note note = written with { Start = written.Start + start };
            _tune.Add(note);
            // Voice 0 is the melody itself. Each further voice is a chord note at least three
            // semitones below the previous one: over CM7, key 72 is followed by 67 and then 64.
            // All harmonies have 0.8 of the written velocity, as the factor is not applied again
            // for each voice.
            for (int voice = 0; voice <= line.Harmonies; voice++)
            {
                PartOf(player).Add(note);
                note = note with { Key = ChordAt(note.Start).Below(note.Key), Velocity = written.Velocity * 0.8f };
            }
        }

        return melody.Length;
    }

    private int ArrangeDrums(string grids, int start)
    {
        string[] drums = Recipe.Words(grids);
        foreach (string drum in drums)
        {
            // The grid begins at the third character, after the drum's letter and one separator.
            // Each hit lasts one sixteenth at the fixed key 60.
            PartOf(s_drums[drum[0]]).AddRange(Stroke.Matches(drum[2..])
                .Select(hit => new Note(start + hit.Index, 1, 60, hit.Value switch { "X" => 1, "x" => 0.74f, _ => 0.36f })));
        }

        // The drums of a word group play together, so the longest grid counts, but never less than
        // a bar. With a bar of 16, grids of 8 still take up 16.
        return Math.Max(_song.Bar, drums.Max(drum => drum.Length - 2));
    }

    private int ArrangeGrid(Recipe instrument, string grid, int start)
    {
        foreach (var stroke in Stroke.Matches(grid).AsEnumerable())
        {
            // Key 0 is a placeholder that Bass or Chords replaces. Feel gets the position in the
            // grid, not in the song, so each repeat feels the same. In "x--.0-..", the strokes
            // start at 0 and 4 and last 3 and 2 sixteenths.
            var note = new Note(start + stroke.Index, stroke.Length, 0, Note.Feel(stroke.Index));
            char sign = stroke.Value[0];
            PartOf(instrument.Name).AddRange(instrument.IsBass ? [Bass(instrument, sign, note)] : Chords(instrument, sign, note));
        }

        return grid.Length;
    }

    /// <summary>
    /// Wraps around, so a note that ends with the song is followed by the first chord.
    /// </summary>
    private Chord ChordAt(int sixteenth) => _chords[sixteenth % _chords.Count];

    private Note Bass(Recipe instrument, char sign, Note note)
    {
        Chord chord = ChordAt(note.Start);
        int root = chord.RootFrom(instrument.Range.Low);
        return sign switch
        {
            'x' => note with { Key = root, Gate = 0.2f, Velocity = 0.5f },
            '^' => note with { Key = ChordAt(note.End).RootFrom(instrument.Range.Low + 1) - 1 },
            _ => note with { Key = root + chord.Step(sign) },
        };
    }

    /// <summary>
    /// Returns an instrument's notes for one stroke of a pattern. If the chord changes during the stroke, strikes the new chord
    /// too. Leaves out notes that clash with the melody.
    /// </summary>
    private IEnumerable<Note> Chords(Recipe instrument, char sign, Note stroke)
    {
        for (int at = stroke.Start, length; at < stroke.End; at += length)
        {
            Chord chord = ChordAt(at);
            // Counts the sixteenths until the chord changes, at least one. A stroke of 8 that
            // meets a change after 4 gives two chords of 4. Equal chords compare as equal although
            // records compare arrays by reference, because Chord takes its arrays from one shared
            // table.
            length = Enumerable.Range(at, stroke.End - at).TakeWhile(next => ChordAt(next) == chord).Count();
            int[] keys = chord.Voicing(instrument.Range, _voicings.GetValueOrDefault(instrument.Name));
            _voicings[instrument.Name] = keys;
            float gate = sign == 'o' ? 1 : stroke.Length == 1 ? 0.62f : stroke.Gate;
            float velocity = sign == 'X' ? Note.Accent : stroke.Velocity;
            Note held = stroke with { Start = at, Length = length, Gate = gate, Velocity = velocity };
            // A digit picks a single key, counted from 1 at the bottom and wrapping: with four
            // keys, 5 is the lowest again. Other signs play all keys.
            foreach (int key in char.IsAsciiDigit(sign) ? [keys[(sign - '1') % keys.Length]] : keys)
            {
                // Clashes are a semitone, or an octave and a semitone, in either direction. Under
                // a melody note of 72, keys 71 and 59 are dropped.
                if (!_tune.Exists(other => other.Overlaps(held) && Math.Abs(other.Key - key) is 1 or 13))
                {
                    yield return held with { Key = key };
                }
            }
        }
    }
}
