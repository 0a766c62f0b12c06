using System.Collections.Immutable;
using System.Xml.Linq;

namespace Longball.Engine;

public enum Blending
{
    Opaque,
    Alpha,
    Additive,
}

/// <summary>Positions in the drawing order. Each is sorted near to far before the sky, and far to near after it.</summary>
public static class DrawOrder
{
    public const int Solid = 1000;
    public const int Scenery = 2000;
    public const int Sky = 2500;
    public const int Clear = 3000;
    public const int Overlay = 4000;
}

/// <summary>How a mesh looks: a shader and its values.</summary>
public sealed class Material(string shader = Material.Toon)
{
    /// <summary>Lit like the figures: colour × vertex colour × texture.</summary>
    public const string Toon = "Shaders/Toon";

    /// <summary>Colour × vertex colour × texture, lit by nothing but an optional lightmap.</summary>
    public const string Unlit = "Shaders/Unlit";

    private static readonly Dictionary<string, Material> s_loaded = [];

    private Dictionary<string, float> _numbers = [];
    private Dictionary<string, Vector4> _vectors = [];
    private Dictionary<string, Texture> _textures = [];

    public string Name { get; set; } = "";

    /// <summary>Asset path of the GLSL file.</summary>
    public string Shader { get; set; } = shader;

    /// <summary>Names for the shader's <c>#ifdef</c>s, separated by spaces.</summary>
    public string Defines { get; set; } = "";

    /// <summary>The shader's <c>uColor</c>; in a <see cref="SkinBatch"/>, its <c>rowColor</c>.</summary>
    public Color Color { get; set; } = Color.White;

    /// <summary>The shader's <c>uTexture</c>; in a <see cref="SkinBatch"/>, its <c>rowTexture</c>.</summary>
    [TemplateName("texture")]
    public Texture? MainTexture { get; set; }

    public Vector2 TextureOffset { get; set; }

    public Vector2 TextureScale { get; set; } = Vector2.One;

    public Blending Blending { get; set; }

    public bool TwoSided { get; set; }

    /// <summary>If off, the mesh is drawn even over things in front of it.</summary>
    public bool DepthTest { get; set; } = true;

    /// <summary>
    /// Width of a dark line round the shape, in pixels of a picture 1280 high; 0 for none. Distant objects have a thinner line or
    /// none.
    /// </summary>
    public float Outline { get; set; }

    /// <summary>
    /// In a <see cref="SkinBatch"/>: extra metres by which the outline is moved away from the camera, so that a nose has no
    /// outline in front of the face.
    /// </summary>
    public float OutlineRecess { get; init; }

    /// <summary>In a <see cref="SkinBatch"/>: selects one of the shader's looks, by its <c>VARIANT</c> number.</summary>
    public int? Variant { get; init; }

    /// <summary>In a <see cref="SkinBatch"/>: up to four vectors, the shader's <c>rowValue0</c> to 3.</summary>
    public ImmutableArray<Vector4> Values { get; set; } = [];

    /// <summary>See <see cref="DrawOrder"/>. Unless set, it follows from the blending.</summary>
    public int Order
    {
        get => field != 0 ? field : Blending == Blending.Opaque ? DrawOrder.Solid : DrawOrder.Clear;
        set;
    }

    /// <summary>The variant that the shader is compiled for; null if one program serves all variants.</summary>
    internal int? FixedVariant => Quality.SplitsVariants ? Variant : null;

    internal Vector4 Tiling => new(TextureScale, TextureOffset.X, TextureOffset.Y);

    /// <summary>Creates a two-sided, unlit, transparent material.</summary>
    public static Material Sprite(Texture? texture, Blending blending = Blending.Alpha) =>
        new(Unlit) { MainTexture = texture, Blending = blending, TwoSided = true };

    /// <summary>
    /// Returns the shared material of an asset such as <c>&lt;Material Shader="Shaders/Unlit" Color="#FFD23C"
    /// Blending="Alpha"/&gt;</c> in a file that ends in ".material". Logs an error and returns null if there is none.
    /// </summary>
    public static Material? Load(string path)
    {
        if (s_loaded.TryGetValue(path, out Material? material))
        {
            return material;
        }

        if (Assets.Require(path, ".material") is not { } file)
        {
            return null;
        }

        material = new Material { Name = Path.GetFileName(path) };
        foreach (XAttribute attribute in XElement.Parse(Assets.ReadText(file)).Attributes())
        {
            TemplateMember member = TemplateTypes.Member(typeof(Material), attribute.Name.LocalName)
                ?? throw new FormatException($"{file}: a material has no {attribute.Name}");
            member.Set(material, TemplateTypes.Parse(attribute.Value, member.Type));
        }

        return s_loaded[path] = material;
    }

    public Material Copy()
    {
        var copy = (Material)MemberwiseClone();
        copy._numbers = new(_numbers);
        copy._vectors = new(_vectors);
        copy._textures = new(_textures);
        return copy;
    }

    /// <summary>Sets a <c>uniform float</c>.</summary>
    public Material Set(string name, float value)
    {
        _numbers[name] = value;
        return this;
    }

    /// <summary>Sets a <c>uniform vec4</c>.</summary>
    public Material Set(string name, Vector4 value)
    {
        _vectors[name] = value;
        return this;
    }

    public Material Set(string name, Color value) => Set(name, value.Rgba);

    /// <summary>Sets a <c>uniform sampler2D</c>.</summary>
    public Material Set(string name, Texture? value)
    {
        _textures[name] = value ?? Texture.White;
        return this;
    }

    public float GetNumber(string name) => _numbers.GetValueOrDefault(name);

    /// <summary>Whether one call can draw both materials if a <see cref="MaterialTable"/> holds their values.</summary>
    internal bool DrawsLike(Material other) =>
        (Shader, Defines, Blending, TwoSided, DepthTest, FixedVariant)
        == (other.Shader, other.Defines, other.Blending, other.TwoSided, other.DepthTest, other.FixedVariant);

    /// <summary>Sends the values. The shader keeps them, so each material must set every uniform that its shader reads.</summary>
    internal void SendTo(Shader program)
    {
        program.Set("uColor", Color.Rgba);
        program.Set("uTiling", Tiling);
        foreach ((string name, float value) in _numbers)
        {
            program.Set(name, value);
        }

        foreach ((string name, Vector4 value) in _vectors)
        {
            program.Set(name, value);
        }

        int slot = 1;
        foreach ((string name, Texture texture) in _textures)
        {
            program.SetTexture(name, slot++, texture.Id);
        }

        // Sets slot 0 last, since uploading any texture binds that texture to slot 0.
        program.SetTexture("uTexture", 0, (MainTexture ?? Texture.White).Id);
    }
}
