using Raylib_cs;

namespace Longball.Engine;

/// <summary>A built sound: one or more takes, and what the builder measured. Only a loop is streamed from disk.</summary>
public sealed class AudioClip
{
    public const string Extension = ".clip";

    /// <summary>The ending of a short sound, which has to start at once and with all its bite.</summary>
    public const string PlainEnding = ".wav";

    /// <summary>The ending of a loop or a long sound: a fifth the size. A loop still runs on without a seam.</summary>
    public const string CompressedEnding = ".qoa";

    private static readonly Dictionary<string, AudioClip?> s_loaded = [];

    /// <summary>Clips whose facts are the same are one recording under several names.</summary>
    private static readonly Dictionary<string, AudioClip> s_recordings = [];

    private readonly string _files;
    private readonly Sound?[] _sounds;
    private int _playing;

    private AudioClip(string[] facts)
    {
        _files = facts[0];
        _sounds = new Sound?[Fmt.Int(facts[1])];
        Seconds = Fmt.Float(facts[2]);
        Loudest = Fmt.Float(facts[3]);
        LoudSeconds = Fmt.Float(facts[4]);
    }

    public int Takes => _sounds.Length;

    public float Seconds { get; }

    /// <summary>The loudest 50 ms, in LUFS.</summary>
    public float Loudest { get; }

    /// <summary>Seconds until it has fallen 20 dB below its loudest for good.</summary>
    public float LoudSeconds { get; }

    public static AudioClip? Load(string path)
    {
        if (!s_loaded.TryGetValue(path, out AudioClip? clip))
        {
            if (Assets.ReadText(path, Extension) is { } facts && !s_recordings.TryGetValue(facts, out clip))
            {
                s_recordings[facts] = clip = new(facts.Split(' '));
            }
            s_loaded[path] = clip;
        }

        return clip;
    }

    /// <summary>Writes one take, in the format that the file's ending names.</summary>
    /// <param name="samples">Those of all channels in turn.</param>
    public static unsafe void Write(string file, short[] samples, int channels, int rate)
    {
        fixed (short* first = samples)
        {
            var wave = new Wave
            {
                SampleCount = (uint)(samples.Length / channels),
                SampleRate = (uint)rate,
                SampleSize = 8 * sizeof(short),
                Channels = (uint)channels,
                Data = first,
            };
            if (!Raylib.ExportWave(wave, file))
            {
                throw new IOException($"{file} could not be written.");
            }
        }
    }

    public static string TakeName(string name, int take) => take == 0 ? name : $"{name}~{take + 1}";

    /// <summary>Reads a take that is not in memory yet, so that its first use need not wait. False when there is none.</summary>
    public bool LoadNextTake()
    {
        int take = Audio.IsOpen ? Array.IndexOf(_sounds, null) : -1;
        if (take >= 0)
        {
            SoundOf(take);
        }
        return take >= 0;
    }

    /// <summary>
    /// Has the system fetch the first take on another thread, so that no frame waits for the disk when it is opened.
    /// </summary>
    public void ReadAhead()
    {
        if (Audio.IsOpen && FileOf(take: 0) is { Length: > 0 } file)
        {
            Task.Run(() =>
            {
                using FileStream recording = File.OpenRead(file);
                recording.CopyTo(Stream.Null);
            });
        }
    }

    /// <summary>Frees the takes in memory, unless one is playing. One that is played again is read again.</summary>
    public void Release()
    {
        if (_playing > 0)
        {
            return;
        }
        foreach (Sound sound in _sounds.OfType<Sound>())
        {
            Raylib.UnloadSound(sound);
        }
        Array.Clear(_sounds);
    }

    internal static void ReleaseAll()
    {
        foreach (AudioClip clip in s_recordings.Values)
        {
            clip.Release();
        }
    }

    internal string FileOf(int take)
    {
        string name = TakeName(_files, take);
        return Assets.Locate(name, CompressedEnding) ?? Assets.Require(name, PlainEnding) ?? "";
    }

    /// <summary>The take for one voice, which hands it back; null when it cannot be read.</summary>
    internal Sound? Lend(int take)
    {
        Sound sound = SoundOf(take);

        // An alias of a sound that did not load ends the process.
        if (!Raylib.IsSoundValid(sound))
        {
            return null;
        }
        _playing++;
        return Raylib.LoadSoundAlias(sound);
    }

    internal void TakeBack(Sound lent)
    {
        Raylib.UnloadSoundAlias(lent);
        _playing--;
    }

    private Sound SoundOf(int take) => _sounds[take] ??= Raylib.LoadSound(FileOf(take));
}
