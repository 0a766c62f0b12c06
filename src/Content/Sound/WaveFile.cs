/*
 * Works out the data size before it opens the file, since the headers state it ahead of the
 * samples, and then writes everything in one pass. Sound of 16 bits is treated as blocks of one
 * sample, so that the same size arithmetic and the same loop serve both formats. BlockAt cuts the
 * fixed lengths that Adpcm takes.
 */
namespace Longball.Content.Sound;

/// <summary>Writes sounds as wave files, which SDL reads.</summary>
public static class WaveFile
{
    /// <param name="path">The file.</param>
    /// <param name="sound">The sound to write.</param>
    /// <param name="compress">Stores four bits a sample, as <see cref="Adpcm"/>, in place of 16.</param>
    public static void Write(string path, Signal sound, bool compress)
    {
        short[][] channels = sound.ToSamples();
        int blockLength = compress ? Adpcm.BlockLength : 1;
        int blockSize = channels.Length * (compress ? Adpcm.BlockSize : sizeof(short));
        // Rounds up, so that a partly filled last block counts in full: with blocks of 500, 1001
        // samples take 3.
        int size = (sound.Length + blockLength - 1) / blockLength * blockSize;

        using var writer = new BinaryWriter(File.Create(path));
        writer.Write("RIFF"u8);
        // Counts the bytes after this field besides the samples: 4 + 8 + 16 + 8 = 36, or 4 + 8 +
        // 50 + 12 + 8 = 82 with the longer format and the fact chunk.
        writer.Write(size + (compress ? 82 : 36));
        writer.Write("WAVEfmt "u8);
        // The 50 bytes are 16 common ones, three shorts and seven predictor pairs of 4, so the
        // size holds only for seven pairs.
        writer.Write(compress ? 50 : 16);
        writer.Write((short)(compress ? 2 : 1));
        writer.Write((short)channels.Length);
        writer.Write(Signal.Rate);
        writer.Write(Signal.Rate * blockSize / blockLength);
        writer.Write((short)blockSize);
        writer.Write((short)(compress ? 4 : 16));
        if (compress)
        {
            writer.Write((short)32);
            writer.Write((short)blockLength);
            writer.Write((short)Adpcm.Predictors.Length);
            foreach ((short last, short before) in Adpcm.Predictors)
            {
                writer.Write(last);
                writer.Write(before);
            }

            // The length in samples, without the padding of the last block.
            writer.Write("fact"u8);
            writer.Write(sizeof(int));
            writer.Write(sound.Length);
        }

        writer.Write("data"u8);
        writer.Write(size);
        for (int start = 0; start < sound.Length; start += blockLength)
        {
            if (compress)
            {
                Adpcm.WriteBlock(writer, Array.ConvertAll(channels, samples => BlockAt(samples, start)));
            }
            else
            {
                Array.ForEach(channels, samples => writer.Write(samples[start]));
            }
        }
    }

    /// <summary>
    /// Past the end of the samples the block keeps its zeros, which pads the last one to full
    /// length.
    /// </summary>
    private static short[] BlockAt(short[] samples, int start)
    {
        short[] block = new short[Adpcm.BlockLength];
        samples.AsSpan(start, Math.Min(block.Length, samples.Length - start)).CopyTo(block);
        return block;
    }
}
