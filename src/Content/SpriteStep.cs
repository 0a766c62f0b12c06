/*
 * Groups the SVG files by the folder below the sprite folder, parses each with Read and saves one
 * pack per group. A file that cannot be used is reported and left out, while the rest of its pack
 * is still written. The names seen so far are shared by all packs, because a name must be unique
 * across them.
 */
using System.Xml;

namespace Longball.Content;

/// <summary>
/// Turns each folder of SVG files under assets/Sprites into one pack that the game can draw without parsing them.
/// </summary>
public sealed class SpriteStep : ContentStep
{
    public override IEnumerable<string> Inputs =>
        ["assets/Sprites", "src/Engine/Ui/Drawing", "src/Engine/Ui/Edges.cs", "src/Content/SpriteStep.cs"];

    public override void Run(ContentBuild build)
    {
        Dictionary<string, string> paths = [];
        foreach (IGrouping<string, string> pack in Assets.List(SpritePack.Folder, ".svg").GroupBy(path => path.Split('/')[1]))
        {
            string folder = $"{SpritePack.Folder}/{pack.Key}";
            List<Sprite> sprites = [];
            foreach (string path in pack)
            {
                // Keeps any deeper folders in the name: a/b.svg within a pack is called a/b.
                string name = path[(folder.Length + 1)..];
                if (!paths.TryAdd(name, path))
                {
                    build.Report($"assets/{path}.svg", 0, $"layouts find sprites by name alone, and {paths[name]} has the same");
                }
                else if (Read(build, path, name) is { } sprite)
                {
                    sprites.Add(sprite);
                }
            }

            SpritePack.Save(build.OutputFile(folder + SpritePack.Extension), sprites);
        }
    }

    private static Sprite? Read(ContentBuild build, string path, string name)
    {
        try
        {
            return Sprite.FromSvg(name, Assets.ReadText(path, ".svg")!);
        }
        catch (Exception exception) when (exception is XmlException or FormatException)
        {
            build.Report($"assets/{path}.svg", (exception as XmlException)?.LineNumber ?? 0, exception.Message);
            return null;
        }
    }
}
