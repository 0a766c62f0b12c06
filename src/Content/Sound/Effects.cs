/*
 * Changes sounds by filtering, distorting, modulating and echoing them. Apply reads one effect
 * from its words and passes the numbers and curves to a private method; the filters and the reverb
 * can also be called directly. Most effects run through Each, which computes every output sample
 * from the unchanged input of one channel. Those that bend pitch or double a sound read the input
 * at a moving position. Room works differently: its delay lines feed back into each other, so it
 * runs its own loop over both channels.
 */
namespace Longball.Content.Sound;

/// <summary>The effects that change a sound. Reverb makes it longer.</summary>
public static class Effects
{
    /// <summary>
    /// About one over the square root of two, the highest value at which a low-pass or high-pass
    /// has no bump at its cut-off.
    /// </summary>
    private const float PlainQ = 0.707f;

    /// <summary>
    /// Delays in milliseconds, before Room multiplies them by its size.
    /// </summary>
    private static readonly float[] s_roomLines = [29.7f, 37.1f, 41.1f, 43.7f, 53.3f, 59.9f, 67.1f, 73.9f];

    private static readonly (float Seconds, float Gain)[] s_slaps =
        [(0.071f, 0.5f), (0.113f, 0.42f), (0.164f, 0.36f), (0.227f, 0.27f), (0.305f, 0.18f)];

    /// <summary>
    /// The number of words selects the variant, so an effect with a missing or extra word throws.
    /// Filter frequencies and the "amp" gain are curves that can change during the sound; the other
    /// values are fixed numbers. A final "1" for "trem" makes the two sides swing in opposition.
    /// </summary>
    public static Signal Apply(Signal sound, string[] words, Take take) => words switch
    {
        ["lp" or "hp" or "bp", var f] => Filtered(sound, words[0], take.Curve(f), PlainQ),
        ["lp" or "hp" or "bp", var f, var q] => Filtered(sound, words[0], take.Curve(f), take.Number(q)),
        ["pk", var f, var q, var level] => Peak(sound, take.Curve(f), take.Number(q), take.Number(level)),
        ["drive", var k] => Drive(sound, take.Number(k)),
        ["amp", var curve] => Amplified(sound, take.Curve(curve)),
        ["trem", var rate, var depth] => Tremolo(sound, take.Number(rate), take.Number(depth), 0),
        ["trem", var rate, var depth, "1"] => Tremolo(sound.Stereo(), take.Number(rate), take.Number(depth), MathF.PI),
        ["vib", var rate, var cents] => Vibrato(sound, take.Number(rate), take.Number(cents), 0),
        ["vib", var rate, var cents, var delay] => Vibrato(sound, take.Number(rate), take.Number(cents), take.Number(delay)),
        ["cho", var rate, var swing, var mix] => Chorus(sound, take.Number(rate), take.Number(swing), take.Number(mix), take),
        ["rot", var rate] => Rotary(sound, take.Number(rate)),
        ["rev", var seconds, var mix] => Signal.Mix([new(sound), new(Room(sound, take.Number(seconds)), Gain: take.Number(mix))]),
        ["park", var mix] => Park(sound, take.Number(mix)),
        _ => throw new FormatException($"'{string.Join(' ', words)}' is not an effect"),
    };

    public static Signal HighPass(Signal sound, float frequency) => Filtered(sound, "hp", new([[frequency]]), PlainQ);

    public static Signal LowPass(Signal sound, float frequency) => Filtered(sound, "lp", new([[frequency]]), PlainQ);

    /// <summary>The reverb alone, without the sound itself: eight delay lines that feed each other.</summary>
    public static Signal Room(Signal sound, float seconds, float size = 1, float brightness = 5000)
    {
        Signal dry = HighPass(sound, 180);
        Signal wet = Signal.Silence(sound.Length + Signal.Samples(seconds), stereo: true);
        float[][] lines = Array.ConvertAll(s_roomLines, delay => new float[Signal.Samples(delay * size / 1000)]);
        // The loss for each pass through a line, chosen so that all lines fall by 60 dB in the
        // given time. In one second, a 50 ms line is passed 20 times, so it keeps 10^-0.15, about
        // 0.71, each time.
        float[] keep = Array.ConvertAll(lines, line => MathF.Pow(10, -3f * line.Length / Signal.Rate / seconds));
        float[] heard = new float[lines.Length];
        // The weight of a one-pole low-pass in each line, which makes high frequencies die sooner.
        // At 44.1 kHz, a brightness of 5000 gives about 0.51.
        float smoothing = 1 - MathF.Exp(-MathF.Tau * brightness / Signal.Rate);
        for (int i = 0; i < wet.Length; i++)
        {
            float sum = 0;
            // Reads all lines before the next loop overwrites any, since each line's input needs
            // the sum of all. The slot at i modulo the length holds what was written one full
            // delay ago.
            for (int n = 0; n < lines.Length; n++)
            {
                heard[n] = float.Lerp(heard[n], lines[n][i % lines[n].Length] * keep[n], smoothing);
                sum += heard[n];
            }

            for (int n = 0; n < lines.Length; n++)
            {
                float sign = n % 4 < 2 ? 0.5f : -0.5f;
                // Even lines carry the left side and odd lines the right. After the input ends,
                // only the feedback keeps the lines sounding.
                float fed = i < dry.Length ? (n % 2 == 0 ? dry.Left : dry.Right)[i] : 0;
                // Subtracting a quarter of the sum mixes the eight lines without changing their
                // total energy, so only the losses above make the sound decay: eight values of 1
                // become eight of -1. Another number of lines n would need 2 / n here. The tiny
                // offset avoids slow denormal numbers.
                lines[n][i % lines[n].Length] = heard[n] - sum / 4 + fed * sign + 1e-20f;
                wet.Channels[n % 2][i] += heard[n] * sign;
            }
        }

        return wet;
    }

    /// <summary>
    /// Calls the function for each sample in rising order, which the filters rely on as they carry
    /// state. The result goes into a new array, so effects that look back still find the original
    /// samples.
    /// </summary>
    private static Signal Each(Signal sound, Func<float[], int, int, float> sample) => sound.Map((samples, side) =>
    {
        float[] changed = new float[samples.Length];
        for (int i = 0; i < changed.Length; i++)
        {
            changed[i] = sample(samples, i, side);
        }

        return changed;
    });

    private static float Swing(int sample, float rate, float phase) => MathF.Sin(MathF.Tau * rate * sample / Signal.Rate + phase);

    private static Signal Filtered(Signal sound, string kind, Curve frequency, float q)
    {
        const int Retune = 16;
        // One filter for each side, as each keeps its own state. Filter is a struct and must be
        // used in place in the array; a local copy would lose its changes.
        var filters = new Filter[2];
        char band = kind[0];
        return Each(sound, (samples, i, side) =>
        {
            // Retunes only every 16 samples to save the tangent. Sample 0 always tunes, which must
            // happen before the first Next.
            if (i % Retune == 0)
            {
                filters[side].Tune(frequency.At(i), q);
            }

            (float low, float middle, float high) = filters[side].Next(samples[i]);
            if (band == 'l')
            {
                return low;
            }

            return band == 'h' ? high : middle;
        });
    }

    /// <summary>
    /// The band has a gain of 1 at its centre, so adding it gain - 1 times gives the wanted level
    /// there. For 6 dB, the factor is about 2 and the band is added once; for -6 dB, half of it is
    /// taken away.
    /// </summary>
    private static Signal Peak(Signal sound, Curve frequency, float q, float decibels) =>
        Signal.Mix([new(sound), new(Filtered(sound, "bp", frequency, q), Gain: Signal.Decibels(decibels) - 1)]);

    /// <summary>
    /// Quiet samples grow by almost the full gain, while loud ones bend towards 1 or -1. With a
    /// gain of 4, 0.1 becomes 0.38.
    /// </summary>
    private static Signal Drive(Signal sound, float gain) => Each(sound, (samples, i, _) => MathF.Tanh(gain * samples[i]));

    private static Signal Amplified(Signal sound, Curve gain) => Each(sound, (samples, i, _) => samples[i] * gain.At(i));

    /// <summary>
    /// The gain moves between 1 and 1 - depth, so a depth of 0.4 dips to 0.6 and never boosts.
    /// </summary>
    private static Signal Tremolo(Signal sound, float rate, float depth, float apart) =>
        Each(sound, (samples, i, side) => samples[i] * (1 - depth * (1 + Swing(i, rate, side * apart)) / 2));

    private static Signal Vibrato(Signal sound, float rate, float cents, float delay)
    {
        // Pitch follows the speed at which the reading position moves, so the swing in samples
        // shrinks as the rate rises. For 50 cents at 5 Hz and 44.1 kHz, it is about 41 samples
        // either way.
        float reach = (Signal.Semitones(cents / 100) - 1) / (MathF.Tau * rate) * Signal.Rate;
        // The vibrato grows to full depth over the delay. The added 1 avoids a division by zero
        // when there is none.
        float onset = delay * Signal.Rate + 1;
        return Each(sound, (samples, i, _) => Signal.At(samples, i - reach * Swing(i, rate, 0) * Maths.Clamp01(i / onset)));
    }

    private static Signal Chorus(Signal sound, float rate, float milliseconds, float mix, Take take)
    {
        float phase = take.Noise() * MathF.PI;
        return Each(sound.Stereo(), (samples, i, side) =>
        {
            // The sides differ in their middle delay and swing in opposition, which widens the
            // sound. With a swing of 3 ms, the left delay runs from 6 to 12 ms. A swing above 9 ms
            // would read ahead of the sound.
            float delay = (side == 0 ? 9 : 11.7f) + milliseconds * Swing(i, rate, phase + side * MathF.PI);
            return samples[i] + mix * Signal.At(samples, i - delay * Signal.Rate / 1000);
        });
    }

    /// <summary>A rotary speaker: a fast rotating horn for frequencies above 800 Hz, and a slower drum for those below.</summary>
    private static Signal Rotary(Signal sound, float rate)
    {
        Signal horn = Turn(HighPass(sound, 800), rate, 14, 0.32f);
        Signal drum = Turn(LowPass(sound, 800), rate * 0.87f, 9, 0.2f);

        // The two filters meet in opposite phase; adding them as they are would notch out 800 Hz.
        return Signal.Mix([new(horn), new(drum, Gain: -1)]);

        static Signal Turn(Signal band, float rate, float reach, float depth) => Each(band.Stereo(), (samples, i, side) =>
        {
            // The two sides hear the rotation 2.4 radians apart.
            float swing = Swing(i, rate, side * 2.4f);
            // The fixed 14 samples keep the position from running ahead of the sound, so the reach
            // must not exceed 14. The band is quietest where its delay is longest, as if turned
            // away.
            return Signal.At(samples, i - 14 - reach * swing) * (1 - depth * (1 + swing) / 2);
        });
    }

    /// <summary>The open stadium: echoes from the stands, alternately left and right, and a long dark reverb.</summary>
    private static Signal Park(Signal sound, float mix)
    {
        // Only the echoes use this narrowed band; the reverb gets the full sound. With a mix of
        // 0.5, the first echo comes from the left after 71 ms at a gain of 0.25.
        Signal slap = LowPass(HighPass(sound, 300), 3500);
        return Signal.Mix(
        [
            new(sound),
            new(Room(sound, 1.9f, size: 2.1f, brightness: 2500), Gain: mix),
            .. s_slaps.Select((echo, index) =>
                new Placed(slap, Signal.Samples(echo.Seconds), echo.Gain * mix, index % 2 == 0 ? -0.6f : 0.6f)),
        ]);
    }
}
