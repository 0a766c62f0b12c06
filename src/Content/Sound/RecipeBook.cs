namespace Longball.Content.Sound;

/// <summary>Holds all recipes and renders them. A recipe's layers may play, scatter or resample other recipes.</summary>
public sealed class RecipeBook
{
    public RecipeBook(IEnumerable<string> lines)
    {
        foreach ((int index, string text) in lines.Index().Where(line => line.Item is not ([] or ['/', '/', ..])))
        {
            switch (text.Split(" == "), text.Split(" = ", 2))
            {
                case ([var names, var original], _):
                    Array.ForEach(Recipe.Words(names), name => Aliases[name] = original.Trim());
                    break;
                case (_, [var head, var body]) when Recipe.Words(head) is [var name, .. var options]:
                    Recipes[name] = new(name, options, body, index + 1);
                    break;
                default:
                    throw new SourceException(
                        new(SoundStep.RecipeFile, index + 1, "this is neither a recipe nor another name for one"));
            }
        }
    }

    public Dictionary<string, Recipe> Recipes { get; } = [];

    /// <summary>Names that share another clip's files.</summary>
    public Dictionary<string, string> Aliases { get; } = [];

    public Recipe this[string name] =>
        Recipes.GetValueOrDefault(name) ?? throw new FormatException($"there is no source or recipe '{name}'");

    /// <summary>Renders one take of a recipe, with its effects and its loudness.</summary>
    public Signal Render(Recipe recipe, Take take)
    {
        take = take with { Loop = recipe.LoopSeconds };
        try
        {
            Signal sum = Signal.Mix([.. recipe.Layers.Select(layer => RenderLayer(layer, take))]);
            sum = recipe.SumEffects.Aggregate(sum, (sound, effect) => Effects.Apply(sound, effect, take));
            return recipe.Loudness is { } loudness ? Mastering.Finish(sum, loudness, Signal.Samples(take.Loop)) : sum;
        }
        catch (FormatException exception)
        {
            throw new SourceException(new(SoundStep.RecipeFile, recipe.Line, $"{recipe.Name}: {exception.Message}"));
        }
    }

    /// <summary>
    /// Plays notes on a recipe. Each distinct note is rendered at most three times, and one of these takes is chosen at random.
    /// </summary>
    public Signal Play(Recipe instrument, IEnumerable<Note> notes, Func<float, float> secondsAt, Random dice)
    {
        Dictionary<(Note, int), Signal> takes = [];
        float power = instrument.IsDrum ? 2 : 1.3f;
        return Signal.Mix([.. notes.Select(note =>
        {
            (Note, int) key = (note with { Start = 0 }, dice.Next(3));
            if (!takes.TryGetValue(key, out Signal? sound))
            {
                var take = new Take(dice, Take.FrequencyOf(note.Key), note.Velocity, secondsAt(2) / 2 * note.Length * note.Gate);
                sound = Render(instrument, take);
                sound = note.Scoops || note.Falls ? Bent(sound, note, take.Seconds) : sound;
                takes[key] = sound;
            }

            float start = secondsAt(note.Start) + (dice.NextSingle() - 0.5f) * 0.006f;
            return new Placed(sound, Signal.Samples(MathF.Max(start, 0)), MathF.Pow(note.Velocity, power));
        })]);
    }

    /// <summary>A scoop starts 1.5 semitones below the note; a fall drops five over the second half of the note.</summary>
    private static Signal Bent(Signal sound, Note note, float seconds) => sound.Map((samples, _) =>
    {
        float[] bent = new float[samples.Length];
        double position = 0;
        for (int i = 0; i < bent.Length; i++)
        {
            float time = (float)i / Signal.Rate;
            float scoop = note.Scoops ? 1.5f * (1 - Maths.Clamp01(time / 0.09f)) : 0;
            float fall = note.Falls ? 5 * Maths.InverseLerp(seconds / 2, seconds, time) : 0;
            bent[i] = Signal.At(samples, position);
            position += Signal.Semitones(-scoop - fall);
        }

        return bent;
    });

    private Placed RenderLayer(string[][] chain, Take take)
    {
        float? Prefixed(char sign) => Array.Find(chain[0], word => word[0] == sign) is { } word ? take.Number(word[1..]) : null;

        string[] words = [.. chain[0].Where(word => word[0] is not ('@' or '*'))];
        Signal sound = Sources.Make(words, take) ?? words switch
        {
            ["play", var name, var step, var notes] =>
                Play(this[name], Melody.Read(notes.Trim('"'), sharps: 0).Notes, at => at * take.Number(step), take.Dice),
            ["many", var name, var count, var versions, var when, .. var spread] =>
                Crowd(this[name], Fmt.Int(count), Fmt.Int(versions), when, Array.ConvertAll(spread, take.Number), take),
            [var name] => Render(this[name], take),
            [var name, var semitones] =>
                Signal.Mix([new(Render(this[name], take), Speed: Signal.Semitones(take.Number(semitones)))]),
            _ => throw new FormatException($"'{string.Join(' ', words)}' is not a source"),
        };
        sound = chain[1..].Aggregate(sound, (changed, effect) => Effects.Apply(changed, effect, take));
        return new(sound, Signal.Samples(Prefixed('@') ?? 0), Prefixed('*') ?? 1);
    }

    /// <summary>Renders several takes of a recipe and scatters copies over time, with random pitch, loudness and pan.</summary>
    private Signal Crowd(Recipe person, int count, int versionCount, string when, float[] spread, Take take)
    {
        if (spread is not [var semitones, var softer, var width])
        {
            throw new FormatException("many needs semitones, decibels and a width");
        }

        Signal[] versions = [.. Enumerable.Range(0, versionCount).Select(_ => Render(person, take))];
        Envelope? likelihood = when == "loop" ? null : take.Envelope(when);
        int span = likelihood?.Length ?? Signal.Samples(take.Loop);
        float busySpan = likelihood is null ? span : Enumerable.Range(0, span).Sum(likelihood.At);
        float gain = 1 / MathF.Sqrt(MathF.Max(count * (float)versions.Average(version => version.Length) / 2 / busySpan, 1));
        return Signal.Mix([.. Enumerable.Range(0, count).Select(index => new Placed(
            versions[index % versionCount],
            likelihood is null ? (int)((index + take.Dice.NextSingle()) * span / count) : Moment(),
            gain * Signal.Decibels(-softer * take.Dice.NextSingle()),
            take.Noise() * width,
            Signal.Semitones(take.Noise() * semitones)))]);

        int Moment()
        {
            int at;
            do
            {
                at = take.Dice.Next(span);
            }
            while (take.Dice.NextSingle() >= likelihood.At(at));
            return at;
        }
    }
}
