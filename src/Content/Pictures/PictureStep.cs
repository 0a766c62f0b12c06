namespace Longball.Content;

/// <summary>
/// Makes the textures that screens load by number: items, shop offers, batting forms and banners. Gear and emblems take their
/// colours from the wardrobe, so a picture shows what the figure will wear.
/// </summary>
public sealed class PictureStep : ContentStep
{
    public const string ItemFolder = "UIPrefabs/Texture/NewItemIcon";
    public const string ShopFolder = "UIPrefabs/Texture/ShopItemIcon";

    private const int FirstStadium = 10100;

    /// <summary>The marks of the kits 1 to 20.</summary>
    private static readonly string[] s_styles =
    [
        "sandlot", "chalk", "clover", "pebble", "ivy", "anchor", "cactus", "maple", "coral", "copper",
        "breeze", "ember", "thunder", "glacier", "lantern", "falcon", "comet", "aurora", "moonshot", "golden",
    ];

    /// <summary>The first two digits of a piece's id, its sprite, and the kit's columns for its two colours.</summary>
    private static readonly (int Kind, string Shape, string Main, string Second)[] s_gear =
    [
        (21, "helmet", "cap", "accent"),
        (22, "jersey", "jersey", "trim"),
        (23, "trousers", "cap", "accent"),
        (24, "bat", "wood", "trim"),
        (25, "glove", "leather", "trim"),
        (26, "gloves", "jersey", "trim"),
        (27, "shoes", "cap", "accent"),
    ];

    public override IEnumerable<string> Inputs =>
    [
        "assets/Sprites", "assets/Design/ItemPictures.csv", "src/Content/Pictures",
        "assets/Player/Wardrobe/kits.csv", "assets/Player/Wardrobe/emblems.csv",
    ];

    public override Stage Stage => Stage.Derive;

    public override void Run(ContentBuild build)
    {
        Sheet.Load("Design/ItemPictures").ForEach(PaintListed);
        Sheet.Load("Player/Wardrobe/kits").ForEach(PaintKit);
        foreach (SheetRow row in Sheet.Load("Player/Wardrobe/emblems"))
        {
            Save(ItemArt.Emblem(row["word"][0], Color.Parse(row["fill"]), Color.Parse(row["edge"])), $"{ItemFolder}/{row["id"]}");
        }

        foreach (string form in Assets.List("Sprites/form", ".svg").Select(path => Path.GetFileName(path)))
        {
            Save(Sprite.Parse(form)!.ToTexture(), $"UIPrefabs/Texture/Form/{form}");
        }

        for (int area = 0; area <= 10; area++)
        {
            Sprite banner = Sprite.Parse(area == 0 ? "banner_e" : $"banner_{area}")!;
            Save(banner.ToTexture(), $"UIPrefabs/Texture/UI/banner_{FirstStadium + area}");
        }

        Save(Sprite.Parse("Ico_NoUser")!.ToTexture(), "_NR/UI/Texture/Ico_NoUser");
    }

    private static void PaintListed(SheetRow row)
    {
        Texture picture = row["tint"].Length > 0
            ? ItemArt.Pack(Color.Parse(row["tint"]), Sprite.Parse(row["over"])!)
            : ItemArt.Plain(Sprite.Parse(row["sprite"])!, Sprite.Parse(row["over"]));
        int[] numbers = row.Numbers<int>("numbers");
        Save(picture, [.. numbers.SelectMany(number => (string[])[$"{ItemFolder}/{number}", $"{ShopFolder}/{number}"])]);
    }

    private static void PaintKit(SheetRow row)
    {
        int[] numbers = row.Numbers<int>("numbers");
        Sprite? mark = s_styles.ElementAtOrDefault(numbers[0] - 1) is { } style ? Sprite.Parse($"mark_{style}") : null;
        string jersey = row["pattern"] switch
        {
            "pinstripes" or "both" => "jersey_1",
            "raglan" => "jersey_2",
            _ => "jersey_0",
        };
        foreach ((int kind, string shape, string main, string second) in s_gear)
        {
            Texture picture =
                ItemArt.Gear(shape == "jersey" ? jersey : shape, Color.Parse(row[main]), Color.Parse(row[second]), mark);
            Save(picture, [.. numbers.Select(number => $"{ItemFolder}/{kind}{number:D6}")]);
        }
    }

    private static void Save(Texture picture, params string[] paths)
    {
        byte[] png = picture.EncodePng();
        foreach (string path in paths)
        {
            File.WriteAllBytes(ContentBuild.OutputFile(path + ".png"), png);
        }
    }
}
