using System.Buffers.Binary;
using System.Text;

namespace Longball.Content;

/// <summary>Writes the game's icon in the file formats of Windows and macOS.</summary>
public sealed class IconStep : ContentStep
{
    private const string Sign = "Sprites/Q7_LOBBY/app_icon";
    private const int LargestForWindows = 256;

    /// <summary>The type codes of each size in a macOS icon file.</summary>
    private static readonly (int Size, string[] Names)[] s_sizes =
    [
        (16, ["icp4"]), (32, ["icp5", "ic11"]), (48, []), (64, ["ic12"]), (128, ["ic07"]), (256, ["ic08", "ic13"]),
        (512, ["ic09", "ic14"]), (1024, ["ic10"]),
    ];

    public override IEnumerable<string> Inputs =>
        [$"assets/{Sign}.svg", "src/Content/Pictures/IconStep.cs", "src/Engine/Drawing/Texture.cs", "src/Engine/Ui/Drawing"];

    public override void Run(ContentBuild build)
    {
        var sign = Sprite.FromSvg(nameof(Sign), Assets.ReadText(Sign, ".svg")!);
        (int Size, string[] Names, byte[] Png)[] pictures =
            [.. s_sizes.Select(size => (size.Size, size.Names, sign.ToTexture(size.Size / sign.Size.X).EncodePng()))];
        File.WriteAllBytes(
            build.OutputFile("Icons/Longball.ico"),
            ForWindows([.. from picture in pictures where picture.Size <= LargestForWindows select (picture.Size, picture.Png)]));
        File.WriteAllBytes(
            build.OutputFile("Icons/Longball.icns"),
            ForMac([.. from picture in pictures from name in picture.Names select (name, picture.Png)]));
    }

    /// <summary>The .ico format: a list of sizes and offsets, then the pictures.</summary>
    private static byte[] ForWindows((int Size, byte[] Png)[] pictures)
    {
        using var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        writer.Write([0, 0, 1, 0, (byte)pictures.Length, 0]);
        int offset = 6 + (16 * pictures.Length);
        foreach ((int size, byte[] png) in pictures)
        {
            // A size of 256 is written as 0.
            writer.Write([(byte)size, (byte)size, 0, 0, 1, 0, 32, 0]);
            writer.Write(png.Length);
            writer.Write(offset);
            offset += png.Length;
        }

        Array.ForEach(pictures, picture => writer.Write(picture.Png));
        return file.ToArray();
    }

    /// <summary>The .icns format: every part, and the whole file, begins with its type and its length.</summary>
    private static byte[] ForMac((string Name, byte[] Png)[] pictures) =>
        Part("icns", [.. pictures.SelectMany(picture => Part(picture.Name, picture.Png))]);

    private static byte[] Part(string name, byte[] content)
    {
        byte[] length = new byte[4];
        BinaryPrimitives.WriteInt32BigEndian(length, 8 + content.Length);
        return [.. Encoding.ASCII.GetBytes(name), .. length, .. content];
    }
}
