namespace Longball.Content.Sound;

/// <summary>Sampled sound: one channel, or left and right.</summary>
public sealed class Signal(params float[][] channels)
{
    public const int Rate = 44100;

    public float[][] Channels { get; } = channels;

    public float[] Left => Channels[0];

    public float[] Right => Channels[^1];

    public int Length => Left.Length;

    public float Seconds => (float)Length / Rate;

    public static int Samples(float seconds) => (int)MathF.Round(seconds * Rate);

    public static float Decibels(float level) => MathF.Pow(10, level / 20);

    public static float Semitones(float steps) => MathF.Pow(2, steps / 12);

    public static Signal Silence(int length, bool stereo) =>
        stereo ? new(new float[length], new float[length]) : new(new float[length]);

    /// <summary>Interpolates between the two samples around a position. Returns 0 if one of them does not exist.</summary>
    public static float At(float[] samples, double position)
    {
        int index = (int)position;
        return position < 0 || index + 1 >= samples.Length
            ? 0
            : float.Lerp(samples[index], samples[index + 1], (float)(position - index));
    }

    public static Signal Mix(IReadOnlyList<Placed> parts)
    {
        int length = parts.Select(part => part.Start + (int)(part.Signal.Length / part.Speed)).DefaultIfEmpty().Max();
        Signal sum = Silence(length, parts.Any(part => part.Pan != 0 || part.Signal.Channels.Length > 1));
        foreach (Placed part in parts)
        {
            sum.Add(part);
        }

        return sum;
    }

    /// <summary>Adds a sound at its position. What runs over the end is dropped.</summary>
    public void Add(Placed part)
    {
        int count = Math.Min((int)(part.Signal.Length / part.Speed), Length - part.Start);
        for (int side = 0; side < Channels.Length; side++)
        {
            float[] from = side == 0 ? part.Signal.Left : part.Signal.Right;
            float[] to = Channels[side];
            float gain = part.Gain * MathF.Sqrt(side == 0 ? 1 - part.Pan : 1 + part.Pan);
            for (int i = 0; i < count; i++)
            {
                to[part.Start + i] += gain * (part.Speed == 1 ? from[i] : At(from, i * (double)part.Speed));
            }
        }
    }

    /// <summary>Returns a new signal, made by applying a function to each channel and its index (0 for the left).</summary>
    public Signal Map(Func<float[], int, float[]> change) => new([.. Channels.Select(change)]);

    public Signal Scaled(float gain) => Map((samples, _) => Array.ConvertAll(samples, sample => sample * gain));

    public Signal Stereo() => new(Left, Right);

    /// <summary>A seamless loop: whatever runs over its end is added at its start.</summary>
    public Signal Folded(int length) => Map((samples, _) =>
    {
        float[] loop = new float[length];
        for (int i = 0; i < samples.Length; i++)
        {
            loop[i % length] += samples[i];
        }

        return loop;
    });

    /// <summary>Converts each channel to 16-bit samples.</summary>
    public short[][] ToSamples() => Array.ConvertAll(
        Channels,
        static channel => Array.ConvertAll(channel, static sample => (short)(Math.Clamp(sample, -1, 1) * short.MaxValue)));
}

/// <summary>
/// A sound and its position in a mix. <paramref name="Start"/> is in samples, <paramref name="Pan"/> from -1 to 1.
/// </summary>
public readonly record struct Placed(Signal Signal, int Start = 0, float Gain = 1, float Pan = 0, float Speed = 1);
