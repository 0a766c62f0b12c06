namespace Longball.Content.Sound;

/// <summary>
/// The ADPCM coding of wave files: a quarter of the size of plain samples. Each sample is predicted from the two before it, and
/// four bits store the error in steps, which widen after large errors. A block can be read without the others.
/// </summary>
internal static class Adpcm
{
    /// <summary>Bytes of each channel in a block.</summary>
    public const int BlockSize = 512;

    /// <summary>Samples of each channel in a block. Seven bytes hold the first two, the predictor and the first step.</summary>
    public const int BlockLength = 2 + 2 * (BlockSize - 7);

    private const int SmallestStep = 16;
    private const int LargestFirstStep = 4096;

    /// <summary>Entry n, divided by 256, is the factor for the next step size after an error of n steps.</summary>
    private static readonly int[] s_growth = [230, 230, 230, 230, 307, 409, 512, 614, 768];

    /// <summary>The weights of the last sample and of the one before, times 256. Every file of this format lists them.</summary>
    public static (short Last, short Before)[] Predictors { get; } =
        [(256, 0), (512, -256), (0, 0), (192, 64), (240, 0), (460, -208), (392, -232)];

    /// <param name="writer">Takes the block.</param>
    /// <param name="channels"><see cref="BlockLength"/> samples of each channel.</param>
    public static void WriteBlock(BinaryWriter writer, short[][] channels)
    {
        Coding[] codings = Array.ConvertAll(channels, FindBest);
        Array.ForEach(codings, coding => writer.Write((byte)coding.Predictor));
        Array.ForEach(codings, coding => writer.Write((short)coding.FirstStep));
        Array.ForEach(channels, samples => writer.Write(samples[1]));
        Array.ForEach(channels, samples => writer.Write(samples[0]));
        var errors = Enumerable.Range(0, BlockLength - 2).SelectMany(i => codings.Select(coding => coding.Errors[i]));
        writer.Write([.. errors.Chunk(2).Select(pair => (byte)((pair[0] << 4) | (pair[1] & 15)))]);
    }

    private static Coding FindBest(short[] samples)
    {
        var best = new Coding(0, 0, []);
        long least = long.MaxValue;
        int[] errors = new int[BlockLength - 2];
        for (int predictor = 0; predictor < Predictors.Length; predictor++)
        {
            for (int step = SmallestStep; step <= LargestFirstStep; step *= 4)
            {
                long noise = Encode(samples, Predictors[predictor], step, errors, least);
                if (noise < least)
                {
                    (best, least) = (new(predictor, step, [.. errors]), noise);
                }
            }
        }

        return best;
    }

    /// <summary>Returns the sum of the squared differences to the samples. Gives up when it reaches the limit.</summary>
    private static long Encode(short[] samples, (short Last, short Before) weights, int step, int[] errors, long limit)
    {
        (int last, int before) = (samples[1], samples[0]);
        long noise = 0;
        for (int i = 2; i < samples.Length && noise < limit; i++)
        {
            int predicted = (last * weights.Last + before * weights.Before) / 256;
            int error = Math.Clamp((int)MathF.Round((samples[i] - predicted) / (float)step), -8, 7);
            (last, before) = (Math.Clamp(predicted + error * step, short.MinValue, short.MaxValue), last);
            step = Math.Max(step * s_growth[Math.Abs(error)] / 256, SmallestStep);
            errors[i - 2] = error;
            noise += (long)(samples[i] - last) * (samples[i] - last);
        }

        return noise;
    }

    private sealed record Coding(int Predictor, int FirstStep, int[] Errors);
}
