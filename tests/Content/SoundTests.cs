/*
 * Renders instruments and loops from the shipped recipe file, measures the resulting samples, and
 * reads song notation back as notes. The sound tests get their samples from one shared recipe book
 * and pass a random source with seed 1, so a result can be repeated. Tuning is measured by
 * correlating the samples with trial frequencies, loudness by the mastering code, and storage by
 * writing a file and comparing what is read back. The song tests need no samples: they compare
 * note starts, lengths and keys.
 */
using System.Runtime.InteropServices;
using Longball.Content.Sound;

namespace Longball.Content.Tests;

/// <summary>The synthesiser's tuning and loudness, and the song notation.</summary>
public sealed class SoundTests
{
    private static readonly RecipeBook s_book = new(File.ReadLines(Path.Combine(Assets.Home, SoundStep.RecipeFile)));

    [Theory]
    [InlineData("bass", 33)]
    [InlineData("gtr", 67)]
    [InlineData("flt", 84)]
    [InlineData("mar", 72)]
    [InlineData("orl", 60)]
    public void InstrumentsAreInTune(string instrument, int key)
    {
        // Tries the 121 offsets from -60 to 60 cents around the wanted pitch and keeps the one
        // that correlates best with the samples. Semitones takes semitones, hence the division by
        // 100.
        float[] samples = s_book.Render(s_book[instrument], new(new Random(1), Take.FrequencyOf(key), Seconds: 1)).Left;
        float wanted = Take.FrequencyOf(key);
        int cents = Enumerable.Range(-60, 121).MaxBy(off => Strength(samples, wanted * Signal.Semitones(off / 100f)));
        Assert.InRange(cents, -6, 6);
    }

    [Fact]
    public void AFullScaleToneMeasuresZeroLufs()
    {
        // A mono tone counts as if it played on both channels.
        Signal tone = Sources.Make(["sin", "997", ".001/2/.001"], new(new Random(1)))!;
        // A full-scale 997 Hz sine measures about -3 LUFS on one channel. Counting it on both
        // doubles the power, which adds 3 dB and gives 0.
        Assert.Equal(0, Mastering.Loudness(tone, 0.4f).Max(), 0.1);
    }

    [Fact]
    public void ALoopHasTheWantedLoudnessAndNoSeam()
    {
        Signal loop = s_book.Render(s_book["eff_hr_fever_batter_loop2"], new(new Random(1)));
        Assert.Equal(4, loop.Seconds);
        Assert.Equal(-24, Mastering.Gated(loop), 1.0);
        float usualStep = loop.Left[..200].Zip(loop.Left[1..]).Max(pair => MathF.Abs(pair.First - pair.Second));
        // The step from the last sample back to the first may be no larger than the largest step
        // between neighbours at the start, or the repeat would be heard.
        Assert.InRange(loop.Left[0] - loop.Left[^1], -usualStep, usualStep);
    }

    /// <summary>A loop that gained or lost a sample would click.</summary>
    [Theory]
    [InlineData("eff_hr_fever_batter_loop2", true, 40)]
    [InlineData("eff_btn_ok", false, 70)]
    public void StoredSoundsAreReadBackCompleteAndWithLittleNoise(string name, bool compress, float decibels)
    {
        Signal sound = s_book.Render(s_book[name], new(new Random(1)));
        string file = Path.GetTempFileName();
        WaveFile.Write(file, sound, compress);
        var recording = new Recording(file);
        // Samples stays null until the recording has loaded, so the file may be deleted only after
        // this wait.
        Assert.True(SpinWait.SpinUntil(() => recording.Samples is not null, TimeSpan.FromSeconds(20)));
        File.Delete(file);

        float[] heard = [.. MemoryMarshal.Cast<byte, short>(recording.Samples).ToArray().Select(sample => sample / 32767f)];
        // Must come before the noise sum, because Zip stops at the shorter sequence and would hide
        // missing samples.
        Assert.Equal(sound.Length, heard.Length);
        double noise = sound.Left.Zip(heard, (wanted, got) => Math.Pow(wanted - got, 2)).Sum();
        // Signal energy over error energy in decibels: 40 means the error holds a ten-thousandth
        // of the energy. The upper limit also rejects the infinite ratio that an error of zero
        // gives.
        Assert.InRange(10 * Math.Log10(sound.Left.Sum(sample => sample * sample) / noise), decibels, 200);
    }

    [Fact]
    public void MelodiesAreReadWithTheirKeyOctavesAndTies()
    {
        // One sharp raises the plain F to 66, and "=" brings the next back to 65. A note without a
        // number lasts 2, so the chord starts at 2 + 1 + 3 = 6. The tie joins the two g' into one
        // note of length 4 + 4 = 8.
        Melody melody = Melody.Read("F=F1z3|[C,g']4-|g'4", sharps: 1);
        Assert.Equal(
            [(0, 2, 66), (2, 1, 65), (6, 4, 48), (6, 8, 91)], melody.Notes.Select(note => (note.Start, note.Length, note.Key)));
        Assert.Throws<FormatException>(() => Melody.Read("CDH", sharps: 0));
    }

    [Fact]
    public void NoSongTakesAnInstrumentFarOutsideItsRange()
    {
        foreach (Song song in Song.ReadAll(File.ReadLines(Path.Combine(Assets.Home, SoundStep.SongFile))))
        {
            foreach ((string player, List<Note> notes) in new Band(song, s_book).Parts)
            {
                // Allows a ninth below the range, for harmony voices.
                (int low, int high) = s_book[player].Range;
                Assert.All(notes, note => Assert.InRange(note.Key, low - 14, high));
            }
        }
    }

    /// <summary>
    /// The magnitude of a Fourier sum at one freely chosen frequency, which need not fall on a bin
    /// of a transform.
    /// </summary>
    private static double Strength(float[] samples, float frequency) => samples.Index()
        .Select(x => Complex.FromPolarCoordinates(x.Item, Math.Tau * frequency * x.Index / Signal.Rate))
        .Aggregate(Complex.Zero, Complex.Add)
        .Magnitude;
}
