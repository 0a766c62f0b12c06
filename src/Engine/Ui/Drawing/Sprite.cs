using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;

namespace Longball.Engine;

/// <summary>A vector picture for the interface, rendered at about the size at which it is shown, so that it is sharp.</summary>
public sealed class Sprite
{
    private static readonly Dictionary<(Sprite Sprite, int Width, int Height), AtlasCell> s_cells = [];

    private readonly byte[] _recording;
    private Dictionary<string, Sprite>? _translations;
    private SKPicture? _picture;

    static Sprite() => Atlas.Cleared += s_cells.Clear;

    private Sprite(string name, byte[] recording)
    {
        Name = name;
        _recording = recording;
    }

    public string Name { get; }

    /// <summary>In canvas units, including <see cref="Pad"/>.</summary>
    public Vector2 Size { get; private init; }

    /// <summary>The borders that do not stretch; none for a plain picture.</summary>
    public Edges Slice { get; private init; }

    /// <summary>How far the picture extends outside the node's rectangle, for example with a shadow.</summary>
    public Edges Pad { get; private init; }

    /// <summary>The picture in the current language.</summary>
    private Sprite Translated => _translations?.GetValueOrDefault(Fonts.Language) ?? this;

    /// <summary>The sprite of that name in any pack; null if there is none.</summary>
    public static Sprite? Find(string name) => SpritePack.FindInAll(name);

    /// <summary>Finds the sprite that a layout names; null for an empty name.</summary>
    public static Sprite? Parse(string name)
        => name.Length == 0 ? null : Find(name) ?? throw new FormatException($"there is no sprite '{name}'");

    public static Sprite FromSvg(string name, string source)
    {
        XElement root = XElement.Parse(source);
        using var svg = new SKSvg();
        SKPicture drawn = svg.FromSvg(source) ?? throw new FormatException($"'{name}' is not a picture");
        using SKData data = drawn.Serialize();
        return new Sprite(name, data.ToArray())
        {
            Size = new Vector2(drawn.CullRect.Width, drawn.CullRect.Height),
            Slice = Edges.Parse((string?)root.Attribute("data-slice") ?? "0"),
            Pad = Edges.Parse((string?)root.Attribute("data-pad") ?? "0"),
        };
    }

    internal static Sprite Read(BinaryReader reader)
    {
        return new Sprite(reader.ReadString(), reader.ReadBytes(reader.ReadInt32()))
        {
            Size = new Vector2(reader.ReadSingle(), reader.ReadSingle()),
            Slice = ReadEdges(),
            Pad = ReadEdges(),
        };

        Edges ReadEdges() => new(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle());
    }

    internal void Write(BinaryWriter writer)
    {
        writer.Write(Name);
        writer.Write(_recording.Length);
        writer.Write(_recording);
        float[] numbers =
            [Size.X, Size.Y, Slice.Left, Slice.Top, Slice.Right, Slice.Bottom, Pad.Left, Pad.Top, Pad.Right, Pad.Bottom];
        Array.ForEach(numbers, writer.Write);
    }

    internal void AddTranslation(string language, Sprite sprite) => (_translations ??= [])[language] = sprite;

    /// <summary>Draws the picture over the rectangle from the origin to <paramref name="size"/>.</summary>
    internal void Draw(SKCanvas canvas, Vector2 size, SKPaint? paint = null)
    {
        _picture ??= SKPicture.Deserialize(_recording);
        canvas.DrawPicture(_picture, SKMatrix.CreateScale(size.X / Size.X, size.Y / Size.Y), paint);
    }

    internal AtlasCell Cell(float pixelsPerUnit)
    {
        Sprite shown = Translated;
        var pixels = Vector2.Clamp(Vector2.Round(Size * pixelsPerUnit), Vector2.One, new Vector2(Atlas.LargestPicture));
        var key = (shown, (int)pixels.X, (int)pixels.Y);
        if (!s_cells.TryGetValue(key, out AtlasCell cell))
        {
            cell = shown.Bake(pixels);
            s_cells.Add(key, cell);
        }

        return cell;
    }

    private AtlasCell Bake(Vector2 pixels) => Atlas.Add((int)pixels.X, (int)pixels.Y, canvas => Draw(canvas, pixels));
}
