namespace Longball.Content.Sound;

/// <summary>Measures loudness as the ear does (ITU-R BS.1770) and finishes a clip.</summary>
public static class Mastering
{
    public const float Ceiling = 0.84f;

    private const int Slice = Signal.Rate / 100;

    /// <summary>Brings the clip to this loudness and limits its peaks. With a length in samples, makes it a loop.</summary>
    public static Signal Finish(Signal sound, float loudness, int loop = 0)
    {
        sound = Effects.HighPass(sound, 28);
        sound = loop > 0 ? sound.Folded(loop) : Trimmed(sound);
        float measured = loop > 0 ? Gated(sound) : Loudness(sound, 0.4f).Max();
        return Limited(sound.Scaled(Signal.Decibels(loudness - measured)));
    }

    /// <summary>The loudness every 10 ms, each time measured over the given number of seconds.</summary>
    public static float[] Loudness(Signal sound, float window) => Array.ConvertAll(Powers(sound, window), Level);

    /// <summary>The average loudness, leaving out the pauses.</summary>
    public static float Gated(Signal sound)
    {
        double[] powers = [.. Powers(sound, 0.4f).Where(power => Level(power) > -70).DefaultIfEmpty()];
        double gate = powers.Average() / 10;
        return Level(powers.Where(power => power >= gate).Average());
    }

    /// <summary>Compresses two to one above -15 dB.</summary>
    public static Signal Compressed(Signal sound)
    {
        float threshold = Signal.Decibels(-15);
        float level = 0;
        float[] gains = new float[sound.Length];
        for (int i = 0; i < gains.Length; i++)
        {
            float peak = PeakAt(sound, i);
            level = float.Lerp(level, peak + 1e-9f, peak > level ? 0.003f : 0.0002f);
            gains[i] = level > threshold ? MathF.Sqrt(threshold / level) : 1;
        }

        return WithGains(sound, gains);
    }

    private static float Level(double power) => (float)(10 * Math.Log10(power + 1e-12) - 0.691);

    private static float PeakAt(Signal sound, int i) => MathF.Max(MathF.Abs(sound.Left[i]), MathF.Abs(sound.Right[i]));

    private static Signal WithGains(Signal sound, float[] gains) => sound.Map((samples, _) =>
    {
        float[] scaled = new float[gains.Length];
        for (int i = 0; i < gains.Length; i++)
        {
            scaled[i] = samples[i] * gains[i];
        }

        return scaled;
    });

    private static double[] Powers(Signal sound, float window)
    {
        double[] slices = new double[sound.Length / Slice + 1];
        foreach (float[] samples in sound.Channels)
        {
            // The standard's weighting at 44.1 kHz: a shelf filter that imitates the head, then a high-pass.
            double a1 = 0;
            double a2 = 0;
            double b1 = 0;
            double b2 = 0;
            for (int i = 0; i < samples.Length; i++)
            {
                double a = samples[i] + 1.66365511 * a1 - 0.71259543 * a2 + 1e-20;
                double b = 1.53084123 * a - 2.65097999 * a1 + 1.16907908 * a2 + 1.98916967 * b1 - 0.98919904 * b2;
                double weighted = b - 2 * b1 + b2;
                (a1, a2, b1, b2) = (a, a1, b, b1);
                slices[i / Slice] += weighted * weighted * 2 / sound.Channels.Length;
            }
        }

        int width = Signal.Samples(window) / Slice;
        return [.. Enumerable.Range(0, slices.Length).Select(first => slices.Skip(first).Take(width).Sum() / (width * Slice))];
    }

    private static Signal Trimmed(Signal sound)
    {
        float floor = Enumerable.Range(0, sound.Length).Max(i => PeakAt(sound, i)) * Signal.Decibels(-58);
        int length = sound.Length;
        while (length > 1 && PeakAt(sound, length - 1) < floor)
        {
            length--;
        }

        return WithGains(sound, [.. Enumerable.Range(0, length).Select(i => MathF.Min((length - i) / 220f, 1))]);
    }

    /// <summary>Limits peaks. The gain falls in the 1.5 ms before a peak and comes back slowly after it.</summary>
    private static Signal Limited(Signal sound)
    {
        float[] gains = new float[sound.Length];
        float down = 1 / (0.0015f * Signal.Rate);
        float up = 1 / (0.05f * Signal.Rate);
        float gain = 1;
        for (int i = gains.Length - 1; i >= 0; i--)
        {
            gain = MathF.Min(gain + down, Ceiling / MathF.Max(PeakAt(sound, i), Ceiling));
            gains[i] = gain;
        }

        for (int i = 1; i < gains.Length; i++)
        {
            gains[i] = MathF.Min(gains[i], gains[i - 1] + up);
        }

        return WithGains(sound, gains);
    }
}
