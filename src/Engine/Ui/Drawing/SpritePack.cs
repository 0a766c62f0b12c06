namespace Longball.Engine;

/// <summary>The sprites of one folder under <c>assets/Sprites</c>, which the content builder packs into one file.</summary>
public sealed class SpritePack
{
    public const string Folder = "Sprites";
    public const string Extension = ".pack";

    private static readonly Dictionary<string, SpritePack> s_loaded = [];
    private static Dictionary<string, Sprite>? s_all;

    private readonly Dictionary<string, Sprite> _sprites = [];
    private readonly HashSet<string> _missing = [];
    private readonly string _file;

    private SpritePack(string file)
    {
        _file = file;
        Read();
    }

    /// <summary>Null if there is no such sprite. Each missing name is logged once.</summary>
    public Sprite? this[string name]
    {
        get
        {
            if (!_sprites.TryGetValue(name, out Sprite? sprite) && _missing.Add(name))
            {
                Log.Error($"{Path.GetFileName(_file)} has no sprite {name}");
            }

            return sprite;
        }
    }

    /// <summary>Null when there is no such pack.</summary>
    public static SpritePack? Load(string path)
    {
        if (!s_loaded.TryGetValue(path, out SpritePack? pack) && Assets.Locate(path, Extension) is { } file)
        {
            pack = new SpritePack(file);
            s_loaded[path] = pack;
        }

        return pack;
    }

    /// <summary>A sprite named "kr/x" is the Korean form of "x".</summary>
    public static void Save(string file, IReadOnlyCollection<Sprite> sprites)
    {
        using var writer = new BinaryWriter(File.Create(file));
        writer.Write(sprites.Count);
        foreach (Sprite sprite in sprites.OrderBy(sprite => sprite.Name.Contains('/', StringComparison.Ordinal)))
        {
            sprite.Write(writer);
        }

        writer.Write(Assets.End);
    }

    internal static Sprite? FindInAll(string name)
    {
        s_all ??= Directory.GetDirectories(Path.Combine(Assets.SourceFolder, Folder))
            .SelectMany(folder => Load($"{Folder}/{Path.GetFileName(folder)}")?._sprites ?? [])
            .ToDictionary();
        return s_all.GetValueOrDefault(name);
    }

    private void Read()
    {
        using var reader = new BinaryReader(new MemoryStream(Assets.ReadWhole(_file)));
        for (int left = reader.ReadInt32(); left > 0; left--)
        {
            var sprite = Sprite.Read(reader);
            if (sprite.Name.Split('/') is [string language, string name])
            {
                _sprites[name].AddTranslation(language, sprite);
            }
            else
            {
                _sprites[sprite.Name] = sprite;
            }
        }
    }
}
