using SDL;
using static SDL.SDL3;

namespace Longball.Engine;

/// <summary>A wave file, read on another thread.</summary>
internal sealed unsafe class Recording
{
    private volatile byte[]? _samples;

    public Recording(string file) => Task.Run(() => Read(file));

    /// <summary>Interleaved 16-bit samples; null until the file has been read.</summary>
    public byte[]? Samples => _samples;

    public SDL_AudioSpec Format { get; private set; }

    private void Read(string file)
    {
        // Cuts off the padding in the last block of a compressed file, which would leave a gap in a loop.
        SDL_SetHint(SDL_HINT_WAVE_FACT_CHUNK, "truncate");

        SDL_AudioSpec format;
        byte* samples;
        uint size;
        byte[] wave = Assets.ReadBytes(file);
        fixed (byte* first = wave)
        {
            if (!SDL_LoadWAV_IO(SDL_IOFromConstMem((nint)first, (nuint)wave.Length), closeio: true, &format, &samples, &size))
            {
                throw Assets.Damaged($"{Path.GetFileName(file)} is damaged: {SDL_GetError()}");
            }
        }

        Format = format;
        _samples = new ReadOnlySpan<byte>(samples, (int)size).ToArray();
        SDL_free(samples);
    }
}
