using System.Xml;

namespace Longball.Content;

/// <summary>Converts every SVG file that is not a sprite to a PNG, which loads faster.</summary>
public sealed class TextureStep : ContentStep
{
    public override IEnumerable<string> Inputs =>
        [.. Sources.Select(path => $"assets/{path}.svg"), "src/Engine/Drawing/Texture.cs", "src/Content/TextureStep.cs"];

    private static IEnumerable<string> Sources => Assets.List("", ".svg").Where(path => path.Split('/')[0] != SpritePack.Folder);

    public override void Run(ContentBuild build)
    {
        foreach (string path in Sources)
        {
            try
            {
                Texture texture = Texture.FromSvg(Assets.ReadText(path, ".svg")!);
                File.WriteAllBytes(build.OutputFile(path + ".png"), texture.EncodePng());
            }
            catch (Exception exception) when (exception is XmlException or FormatException)
            {
                build.Report($"assets/{path}.svg", (exception as XmlException)?.LineNumber ?? 0, exception.Message);
            }
        }
    }
}
