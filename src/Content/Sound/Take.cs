using System.Text.RegularExpressions;

namespace Longball.Content.Sound;

/// <summary>
/// One rendering of a recipe: the note it is played as, and the random numbers that make it differ from other takes.
/// </summary>
public sealed partial record Take(Random Dice, float Frequency = 261.63f, float Velocity = 1, float Seconds = 0.25f)
{
    /// <summary>Length of the loop being made, in seconds; 0 if it is not a loop.</summary>
    public float Loop { get; init; }

    [GeneratedRegex(@"^(-?[\d.]*)([knv]?)(?:~([\d.]+))?$")]
    private static partial Regex NumberPattern { get; }

    public static float FrequencyOf(int key) => 440 * Signal.Semitones(key - 69);

    /// <summary>A random number from -1 to 1.</summary>
    public float Noise() => Dice.NextSingle() * 2 - 1;

    /// <summary>
    /// Reads "2.9k", "1.5n" (times the note's frequency), "6200v" (times its velocity) or "560~3" (give or take 3 %).
    /// </summary>
    public float Number(string text)
    {
        if (NumberPattern.Match(text) is not { Success: true, Length: > 0, Groups: var groups })
        {
            throw new FormatException($"'{text}' is not a number");
        }

        float unit = groups[2].Value switch { "k" => 1000, "n" => Frequency, "v" => Velocity, _ => 1 };
        float spread = groups[3].Success ? 1 + Noise() * Fmt.Float(groups[3].Value) / 100 : 1;
        return (groups[1].Length > 0 ? Fmt.Float(groups[1].Value) : 1) * unit * spread;
    }

    public float[] Numbers(string text, char separator) => Array.ConvertAll(text.Split(separator), Number);

    /// <summary>Reads "300>1250/.14": from 300 to 1250 in 0.14 seconds.</summary>
    public Curve Curve(string text) => new([.. text.Split('>').Select(point => Numbers(point, '/'))]);

    /// <summary>Reads "attack/decay", "attack/hold/decay" or, for a held note, "attack/decay/sustain/release".</summary>
    public Envelope Envelope(string text) => Numbers(text, '/') switch
    {
        [var attack, var decay] => new(attack, 0, decay, 0, attack + decay, 0),
        [var attack, var hold, var decay] => new(attack, hold, decay, 0, attack + hold + decay, 0),
        [var attack, var decay, var sustain, var release] => new(attack, 0, decay, sustain, Seconds, release),
        _ => throw new FormatException($"'{text}' is not an envelope"),
    };
}

/// <summary>A value over time: the first point, then pairs of a value and the seconds it takes to get there.</summary>
public sealed class Curve(float[][] points)
{
    public float At(int sample)
    {
        float time = (float)sample / Signal.Rate;
        for (int i = 1; i < points.Length; i++)
        {
            float from = points[i - 1][0];
            float to = points[i][0];
            float seconds = points[i][1];
            if (time < seconds)
            {
                return from > 0 && to > 0 ? from * MathF.Pow(to / from, time / seconds) : float.Lerp(from, to, time / seconds);
            }

            time -= seconds;
        }

        return points[^1][0];
    }
}

/// <summary>Loudness over time, from 0 to 1. Times are in seconds; the release begins at <paramref name="End"/>.</summary>
public sealed record Envelope(float Attack, float Hold, float Decay, float Sustain, float End, float Release)
{
    private const float SmoothFrom = 0.02f;
    private const float SixtyDecibels = -6.9078f;

    public int Length => Signal.Samples(End + Release);

    public float At(int sample)
    {
        float time = (float)sample / Signal.Rate;
        float level = time < Attack
            ? Attack < SmoothFrom ? time / Attack : Maths.SmoothStep(time / Attack)
            : float.Lerp(Sustain, 1, MathF.Exp(SixtyDecibels * MathF.Max(time - Attack - Hold, 0) / Decay));
        return time > End && Release > 0 ? level * MathF.Exp(SixtyDecibels * (time - End) / Release) : level;
    }

    /// <summary>Calls the source once per sample, in order, and applies this envelope to the result.</summary>
    public Signal Shape(Func<int, float> source)
    {
        float[] samples = new float[Length];
        for (int i = 0; i < samples.Length; i++)
        {
            samples[i] = source(i) * At(i);
        }

        return new(samples);
    }
}
