namespace Longball.Engine;

/// <summary>
/// A video without a codec: numbered pictures of one size (0, 1 …) in a folder. A file beside the folder, with the same name,
/// gives their rate and, if there is one, the path of a sound.
/// </summary>
public sealed class VideoClip
{
    public const string Extension = ".video";

    private readonly string _folder;

    private VideoClip(string folder, string[] facts)
    {
        _folder = folder;
        Rate = Fmt.Float(facts[0]);
        Sound = facts.Length > 1 ? AudioClip.Load(facts[1]) : null;
        while (Assets.Locate($"{folder}/{Count}", ".png") is not null)
        {
            Count++;
        }
    }

    /// <summary>Pictures a second.</summary>
    public float Rate { get; }

    public int Count { get; }

    public float Seconds => Count / Rate;

    public AudioClip? Sound { get; }

    /// <summary>Returns null if there is no such clip. Its pictures are read one by one when needed.</summary>
    public static VideoClip? Load(string path) => Assets.Locate(path, Extension) is { } file
        ? new(path, Assets.ReadText(file).Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries))
        : null;

    internal Texture? PictureAt(int index) => Texture.Load($"{_folder}/{index}");
}
