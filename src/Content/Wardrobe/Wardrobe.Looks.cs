namespace Longball.Content.Wardrobe;

internal sealed partial class Wardrobe
{
    private const uint Costumes = 30000000;
    private const string Skin = "1 .05 .035 1";
    private const string Hair = "0 .1 .1 1.3";

    // In the order of CS_SKIN_TYPE.
    private static readonly (COSTUME_ITEM_TYPE Faces, string Skin, string Lips, string IrisColumn)[] Skins =
    [
        (COSTUME_ITEM_TYPE.E_YELLOW_FACE, "E6A97E", "B5523F", "iris"),
        (COSTUME_ITEM_TYPE.E_BLACK_FACE, "835034", "7A2F2A", "dark_iris"),
        (COSTUME_ITEM_TYPE.E_WHITE_FACE, "F4C6A4", "BE5A48", "pale_iris"),
    ];

    private static readonly string[] HairColours = ["2B211D", "55341F", "B4552A", "8A857E"];
    private static readonly string[] HairStyles = ["Crop", "Shag", "Curls", "Long", "Clipped"];
    private static readonly string[] BeardStyles = ["Moustache", "Goatee", "FullBeard"];

    private static readonly (string Low, string High)[] Lenses =
    [
        ("14202E", "3F7FC0"), ("3A1420", "F07A2A"), ("0E2A26", "49C2A0"), ("26282E", "9AA2AD"), ("2A1440", "C060D0"), ("3A2A10", "F2C84A"),
    ];

    public List<SI_COSTUME_ITEM> CostumeItems { get; } = [];

    private void AddLooks()
    {
        List<SheetRow> faces = Sheet.Load($"{Folder}/faces");
        foreach ((COSTUME_ITEM_TYPE type, string skin, string lips, string irisColumn) in Skins)
        {
            SI_COSTUME_ITEM item = AddCostume(COSTUME_ITEM_TYPE.E_SKIN, null);
            item.m_PartsGroupID = item.m_UID;
            AddGroup(item.m_UID, [new Garment("Arms", "Plain", skin) { Style = Skin }, .. Pair("Hand", skin, Skin)]);
            foreach (SheetRow face in faces)
            {
                string brows = IsLight(skin) ? face["brows"] : "221A17";
                AddCostume(type, new Garment(face["mesh"], "Face", skin, lips, face[irisColumn], brows)
                {
                    Style = $"{face["blush"]} {face["stubble"]} {face["grin"]} {face["freckles"]}",
                });
            }
        }

        // The first beard is a clean shave.
        AddCostume(COSTUME_ITEM_TYPE.E_BEARD, null);
        AddHair(COSTUME_ITEM_TYPE.E_BEARD, BeardStyles);
        AddHair(COSTUME_ITEM_TYPE.E_HAIR, HairStyles);
        foreach ((int index, (string low, string high)) in Lenses.Index())
        {
            Parts.Add(HItemManager.GogglesParts + 1 + (uint)index, new Garment("Goggles", "Goggles", low, high));
        }
    }

    private void AddHair(COSTUME_ITEM_TYPE type, string[] styles)
    {
        foreach (string style in styles)
        {
            Array.ForEach(HairColours, colour => AddCostume(type, new Garment(style, "Plain", colour) { Style = Hair }));
        }
    }

    private SI_COSTUME_ITEM AddCostume(COSTUME_ITEM_TYPE type, Garment? part)
    {
        int number = CostumeItems.Count(item => item.m_Type == type) + 1;
        uint id = Costumes + (1000 * (uint)type) + (uint)number;
        CostumeItems.Add(new SI_COSTUME_ITEM { m_UID = id, m_Type = type, m_PartsID = part is null ? 0 : id, m_IconID = number });
        if (part is not null)
        {
            Parts.Add(id, part);
        }

        return CostumeItems[^1];
    }
}
