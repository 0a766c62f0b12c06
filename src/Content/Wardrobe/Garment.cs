using System.Xml.Linq;

namespace Longball.Content.Wardrobe;

/// <summary>Something to wear: the mesh and the paint of a <see cref="FigurePart"/>.</summary>
internal sealed record Garment(
    string Mesh, string Paint, Color Color, Color Trim = default, Color Accent = default, Color Detail = default)
{
    public string Style { get; init; } = "0";

    public string? Picture { get; init; }

    /// <summary>Fill and edge colour of the garment's numbers and letters; null if it has none.</summary>
    public (Color Fill, Color Edge)? Lettering { get; init; }

    public static Garment Decal(string mesh, string? picture = null) => new(mesh, "Decal", Color.White) { Picture = picture };

    public XElement ToTemplate() => new("Node", new XElement(
        nameof(FigurePart),
        new XAttribute("mesh", Mesh),
        new XAttribute("paint", Paint),
        new XAttribute("color", Color.ToHex()),
        new XAttribute("trim", Trim.ToHex()),
        new XAttribute("accent", Accent.ToHex()),
        new XAttribute("detail", Detail.ToHex()),
        new XAttribute("style", Style),
        Picture is null ? null : new XAttribute("picture", Picture)));
}
