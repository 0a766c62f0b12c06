namespace Longball.Content.Wardrobe;

internal sealed partial class Wardrobe
{
    private const uint Costumes = 30000000;
    private const string Skin = "1 .05 .035 1";
    private const string Hair = "0 .1 .1 1.3";

    // In the order of CS_SKIN_TYPE.
    private static readonly (COSTUME_ITEM_TYPE Faces, uint Skin, uint Lips, string IrisColumn)[] s_skins =
    [
        (COSTUME_ITEM_TYPE.E_YELLOW_FACE, 0xE6A97E, 0xB5523F, "iris"),
        (COSTUME_ITEM_TYPE.E_BLACK_FACE, 0x835034, 0x7A2F2A, "dark_iris"),
        (COSTUME_ITEM_TYPE.E_WHITE_FACE, 0xF4C6A4, 0xBE5A48, "pale_iris"),
    ];

    private static readonly uint[] s_hairColours = [0x2B211D, 0x55341F, 0xB4552A, 0x8A857E];

    /// <summary>
    /// Each entry makes one item for every style in every colour. The items of a type are numbered in this order, and saved games
    /// refer to them by number, so add a new style or colour as another entry at the end.
    /// </summary>
    private static readonly (COSTUME_ITEM_TYPE Type, string[] Styles, uint[] Colours)[] s_hair =
    [
        (COSTUME_ITEM_TYPE.E_BEARD, ["Moustache", "Goatee", "FullBeard"], s_hairColours),
        (COSTUME_ITEM_TYPE.E_HAIR, ["Crop", "Shag", "Curls", "Long", "Clipped"], s_hairColours),
    ];

    private static readonly (uint Low, uint High)[] s_lenses =
    [
        (0x14202E, 0x3F7FC0), (0x3A1420, 0xF07A2A), (0x0E2A26, 0x49C2A0),
        (0x26282E, 0x9AA2AD), (0x2A1440, 0xC060D0), (0x3A2A10, 0xF2C84A),
    ];

    public List<SI_COSTUME_ITEM> CostumeItems { get; } = [];

    /// <summary>Ids of look items that saved games refer to, each with its mesh and colour as a fingerprint.</summary>
    public static IEnumerable<SavedId> SavedLooks()
    {
        var wardrobe = new Wardrobe();
        SavedId Saved(string kind, uint id, uint part) => new(
            kind, id, wardrobe.Parts.TryGetValue(part, out Garment? worn) ? $"{worn.Mesh} {worn.Color.ToHex()}" : "");
        return
        [
            .. wardrobe.CostumeItems.Select(item =>
                Saved("look", item.m_UID, item.m_Type == COSTUME_ITEM_TYPE.E_SKIN ? 10 * item.m_UID : item.m_PartsID)),
            .. s_lenses.Index().Select(lens =>
                Saved("goggles", (uint)lens.Index + 1, HItemManager.GogglesParts + 1 + (uint)lens.Index)),
        ];
    }

    private void AddLooks()
    {
        List<SheetRow> faces = Sheet.Load($"{Folder}/faces");
        foreach ((COSTUME_ITEM_TYPE type, uint tone, uint lips, string irisColumn) in s_skins)
        {
            Color skin = Color.Hex(tone);
            SI_COSTUME_ITEM item = AddCostume(COSTUME_ITEM_TYPE.E_SKIN, null);
            item.m_PartsGroupID = item.m_UID;
            AddGroup(item.m_UID, [new Garment("Arms", "Plain", skin) { Style = Skin }, .. Pair("Hand", skin, Skin)]);
            foreach (SheetRow face in faces)
            {
                AddCostume(type, new Garment(face["mesh"], "Face", skin, Color.Hex(lips), face.Color(irisColumn))
                {
                    Style = $"{face["blush"]} {face["stubble"]} {face["grin"]} {face["freckles"]}",
                });
            }
        }

        // The first beard item means clean-shaven.
        AddCostume(COSTUME_ITEM_TYPE.E_BEARD, null);
        foreach ((COSTUME_ITEM_TYPE type, string[] styles, uint[] colours) in s_hair)
        {
            foreach (string style in styles)
            {
                Array.ForEach(
                    colours, colour => AddCostume(type, new Garment(style, "Plain", Color.Hex(colour)) { Style = Hair }));
            }
        }

        foreach ((int index, (uint low, uint high)) in s_lenses.Index())
        {
            Parts.Add(
                HItemManager.GogglesParts + 1 + (uint)index, new Garment("Goggles", "Goggles", Color.Hex(low), Color.Hex(high)));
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
