namespace Longball.Content.Sound;

/// <summary>A song of <c>songs.song</c>: a head line, and sections of chords with a line for each part.</summary>
public sealed class Song
{
    private readonly string[] _options;

    private Song(string head, int line, Dictionary<string, string> patterns)
    {
        if (head.Split(':') is not [var settings, var order]
            || Recipe.Words(settings) is not [var name, var tempo, var key, .. var options])
        {
            throw new FormatException("a song begins with 'name tempo key : sections'");
        }

        Name = name;
        Tempo = Fmt.Float(tempo);
        Line = line;
        Order = Recipe.Words(order);
        Patterns = patterns;
        _options = options;
        Sharps = key switch
        {
            "C" or "Am" => 0,
            "G" or "Em" => 1,
            "D" or "Bm" => 2,
            _ => throw new FormatException($"effects are tuned for C, G, D and their minors, not {key}"),
        };
    }

    public string Name { get; }

    public int Line { get; }

    public float Tempo { get; }

    public int Sharps { get; }

    public string[] Order { get; }

    public Dictionary<string, string> Patterns { get; }

    public Dictionary<string, Section> Sections { get; } = [];

    public bool Loops => !_options.Contains("once");

    public float Loudness => Recipe.Option(_options, "L") ?? -18;

    /// <summary>Sixteenths in a bar.</summary>
    public int Bar => (int)(Recipe.Option(_options, "bar") ?? 16);

    public static List<Song> ReadAll(IEnumerable<string> lines)
    {
        List<Song> songs = [];
        Dictionary<string, string> patterns = [];
        Section? section = null;
        foreach ((int index, string line) in lines.Index().Where(line => line.Item.Length > 0 && line.Item[0] != '/'))
        {
            try
            {
                Read(line, index + 1);
            }
            catch (Exception exception) when (exception is FormatException or KeyNotFoundException)
            {
                throw new SourceException(new(SoundStep.SongFile, index + 1, exception.Message));
            }
        }

        return songs;

        void Read(string line, int number)
        {
            bool opensPatterns = line.StartsWith("pat ", StringComparison.Ordinal);
            string[] entry = line[(opensPatterns ? 3 : 0)..].Trim().Split(' ', 2);
            if (line[0] != ' ' && !opensPatterns)
            {
                songs.Add(new(line, number, patterns));
                section = null;
            }
            else if (songs.Count == 0)
            {
                patterns[entry[0]] = entry[^1];
            }
            else if (line.Trim().Split(']') is [['[', .. var head], var chords])
            {
                section = songs[^1].AddSection(Recipe.Words(head), chords);
            }
            else if (section is not null && entry is [var player, var text])
            {
                string[] instrument = player.Split('+');
                section.Parts[instrument[0]] = new(text, instrument is [_, var more] ? Fmt.Int(more) : 0);
            }
            else
            {
                throw new FormatException("this is no section and no part");
            }
        }
    }

    /// <summary>Seconds from the start to the given sixteenth. Swing delays every second sixteenth.</summary>
    public float SecondsAt(float sixteenth) =>
        (sixteenth + (sixteenth % 2 == 1 ? (Recipe.Option(_options, "sw") ?? 50) / 50 - 1 : 0)) * 15 / Tempo;

    /// <summary>Adds a section: "A" with its chords, or "A2=A gtl>flt", a copy of A with another instrument on a part.</summary>
    private Section AddSection(string[] head, string chords)
    {
        if (head[0].Split('=') is [var name, var original])
        {
            var copy = new Section(Sections[original].Chords, new(Sections[original].Parts));
            foreach (string[] swap in head[1..].Select(word => word.Split('>')))
            {
                copy.Parts[swap[1]] = copy.Parts[swap[0]];
                copy.Parts.Remove(swap[0]);
            }

            Sections[name] = copy;
            return copy;
        }

        List<Chord> timeline = [];
        foreach (string[] bar in chords.Split('|').Select(Recipe.Words))
        {
            timeline.AddRange(bar is ["%"]
                ? timeline[^Bar..]
                : bar.SelectMany(chord => Enumerable.Repeat(Chord.Parse(chord), Bar / bar.Length)));
        }

        Sections[head[0]] = new(timeline, []);
        return Sections[head[0]];
    }
}

/// <summary>A section of a song: the chord of every sixteenth, and what each instrument plays.</summary>
public sealed record Section(List<Chord> Chords, Dictionary<string, Line> Parts);

/// <summary>The line of an instrument: a melody in quotation marks, a list of rhythm patterns, or "off" for nothing.</summary>
/// <param name="Harmonies">The number of lower voices that are added to a melody.</param>
public sealed record Line(string Text, int Harmonies)
{
    public bool IsTune => Text[0] == '"';
}
