using System.Xml.Linq;

namespace Longball.Content.Wardrobe;

/// <summary>A thing to wear: a mesh and its paint, as a <see cref="FigurePart"/> takes them. Colours are hex.</summary>
internal sealed record Garment(string Mesh, string Paint, string Color, string Trim = "", string Accent = "", string Detail = "")
{
    public string Style { get; init; } = "";

    public string Picture { get; init; } = "";

    /// <summary>Fill and edge of numbers and names on it, where it bears any.</summary>
    public (string Fill, string Edge)? Lettering { get; init; }

    public static Garment Decal(string mesh, string picture = "") => new(mesh, "", "") { Picture = picture };

    public XElement ToTemplate()
    {
        (string Name, string Value)[] values =
        [
            ("mesh", Mesh), ("paint", Paint), ("style", Style), ("picture", Picture),
            ("color", Color), ("trim", Trim), ("accent", Accent), ("detail", Detail),
        ];
        return new XElement("Node", new XElement(nameof(FigurePart), values.Where(v => v.Value != "").Select(v => new XAttribute(v.Name, v.Value))));
    }
}

/// <summary>
/// Everything figures can wear, worked out from assets/Player/Wardrobe. An item's parts group has the item's own id,
/// and entry n of a group is part 10 × id + n.
/// </summary>
internal sealed partial class Wardrobe
{
    public const string Folder = "Player/Wardrobe";
    public const string PartsFolder = "Player/Parts";

    private const uint Headgear = 21000000;
    private const uint Tops = 22000000;
    private const uint Trousers = 23000000;
    private const uint Bats = 24000000;
    private const uint Gloves = 25000000;
    private const uint BattingGloves = 26000000;
    private const uint Shoes = 27000000;
    private const uint Armbands = 28000000;
    private const uint CatcherGear = 29000000;
    private const uint ArmGuards = 29100000;
    private const uint FootGuards = 29200000;
    private const uint FirstClubKit = 100;
    private const uint StartKit = 1;
    private const string Cloth = "0 .2 0 1";
    private const string Leather = "0 .35 .22 1";
    private const string Plastic = "0 .6 .45 1";
    private const string Dark = "23262E";
    private const string Cream = "F6F2EA";

    public Wardrobe()
    {
        foreach (SheetRow kit in Sheet.Load($"{Folder}/kits"))
        {
            foreach (uint number in kit.Numbers<uint>("numbers"))
            {
                AddClothes(number, kit);
                AddGear(number, kit);
                AddTeamSets(number);
            }
        }

        Sheet.Load($"{Folder}/emblems").ForEach(AddEmblem);
        AddLooks();
    }

    public static IEnumerable<string> Inputs => [$"assets/{Folder}", "src/Content/Wardrobe"];

    public Dictionary<uint, Garment> Parts { get; } = [];

    public List<SI_ITEM_PARTS_GROUP_INFO> Groups { get; } = [];

    public List<NM_TEAM_ITEM_GROUP> TeamSets { get; } = [];

    public static string ChestPicture(uint emblem) => $"Player/Logos/{emblem}_chest";

    public static string BadgePicture(uint emblem) => $"Player/Logos/{emblem}_badge";

    private static bool IsLight(string hex) => Vector3.Dot(Color.Parse(hex).Rgb, new Vector3(.3f, .59f, .11f)) > .6f;

    private static Garment[] Pair(string mesh, string color, string style) =>
        [new($"{mesh}L", "Plain", color) { Style = style }, new($"{mesh}R", "Plain", color) { Style = style }];

    private void AddGroup(uint id, params Garment[] entries)
    {
        var group = new SI_ITEM_PARTS_GROUP_INFO { m_UID = id };
        for (uint entry = 0; entry < entries.Length; entry++)
        {
            Parts.Add(group.m_PartsItem[entry] = (10 * id) + entry, entries[entry]);
        }

        Groups.Add(group);
    }

    private void AddClothes(uint number, SheetRow kit)
    {
        (string jersey, string trim, string accent, string cap) = (kit["jersey"], kit["trim"], kit["accent"], kit["cap"]);
        int pinstripes = kit["pattern"] is "pinstripes" or "both" ? 1 : 0;
        int raglan = kit["pattern"] is "raglan" or "both" ? 1 : 0;
        var body = new Garment("Body", "Jersey", jersey, trim, IsLight(trim) ? cap : trim, IsLight(jersey) ? Cream : trim)
        {
            Style = $"{pinstripes} {raglan} 0 0",
            Lettering = IsLight(accent) != IsLight(jersey) && IsLight(jersey) ? (accent, trim) : (trim, accent),
        };
        AddGroup(Tops + number, body, body with { Mesh = "BodySleeved" }, Garment.Decal("FrontNumberL"), Garment.Decal("FrontNumberR"), Garment.Decal("BackName"));

        bool striped = !IsLight(jersey) || raglan == 1;
        var pants = new Garment("Trousers", "Pants", kit["pants"], cap, Dark, IsLight(trim) ? trim : jersey)
        {
            Style = $"{(kit["pants"] == jersey ? pinstripes : 0)} {(striped ? 1 : 0)} 0 0",
        };
        AddGroup(Trousers + number, pants, pants with { Mesh = "Knickers" });

        // The flap of a helmet covers the ear that faces the pitcher.
        var hat = new Garment("Cap", "Cap", cap, IsLight(jersey) ? accent : trim) { Lettering = (Cream, accent) };
        Garment helmet = hat with { Mesh = "HelmetFlapR", Style = "1 0 0 0" };
        AddGroup(Headgear + number, helmet, helmet with { Mesh = "HelmetFlapL" }, hat);
        Parts.Add(Shoes + number, IsLight(jersey) && number != 1 && number < 21
            ? new Garment("Shoes", "Shoe", Cream, trim, Detail: cap)
            : new Garment("Shoes", "Shoe", number is > 1 and < 21 ? cap : Dark, trim, Detail: Cream));
    }

    private void AddGear(uint number, SheetRow kit)
    {
        var bat = new Garment("BatInRight", "Bat", kit["wood"], kit["trim"], Detail: Dark);
        AddGroup(Bats + number, bat, bat with { Mesh = "BatInLeft" });
        AddGroup(Gloves + number, Pair("Glove", kit["leather"], Leather));
        AddGroup(BattingGloves + number, Pair("Hand", kit["accent"], Leather));

        // Bands and guards fit over a sleeve or long trousers too, so those entries repeat the first two.
        foreach ((uint kind, string mesh, string colour, string style) in (ReadOnlySpan<(uint, string, string, string)>)
            [(Armbands, "Armband", "accent", Cloth), (ArmGuards, "ArmGuard", "cap", Plastic), (FootGuards, "FootGuard", "cap", Plastic)])
        {
            AddGroup(kind + number, [.. Pair(mesh, kit[colour], style), .. Pair(mesh, kit[colour], style)]);
        }

        AddGroup(
            CatcherGear + number,
            new Garment("Protector", "Plain", kit["cap"], kit["cap"]) { Style = Plastic },
            new Garment("Mask", "Plain", kit["cap"], Dark) { Style = Plastic },
            new Garment("Mitt", "Plain", "9A5A2C") { Style = Leather });
    }

    private void AddTeamSets(uint kit)
    {
        const uint playersSet = 1001;
        const uint homeSets = 1000;
        const uint awaySets = 1100;
        uint[] sets = kit == StartKit ? [playersSet] : kit >= FirstClubKit ? [homeSets + kit, awaySets + kit] : [];
        uint cap = (10 * (Headgear + kit)) + 2;
        uint[] items = [Tops + kit, Trousers + kit, cap, Headgear + kit, CatcherGear + kit, Shoes + kit, ArmGuards + kit, FootGuards + kit];
        TeamSets.AddRange(sets.Select(id => new NM_TEAM_ITEM_GROUP { m_UID = id, m_Items = items }));
        if (kit == StartKit)
        {
            TeamSets.Add(new NM_TEAM_ITEM_GROUP { m_UID = Dresser.GuestTeamSet, m_Items = items });
        }
    }

    private void AddEmblem(SheetRow emblem)
    {
        uint id = emblem.Number<uint>("id");
        Garment chest = Garment.Decal("ChestLogo", ChestPicture(id));
        Garment helmet = Garment.Decal("HelmetLogo", BadgePicture(id));
        AddGroup(id, chest, chest, Garment.Decal("CapLogo", BadgePicture(id)), helmet);
        Parts.TryAdd(Dresser.GuestHelmetLogo, helmet);
    }
}
