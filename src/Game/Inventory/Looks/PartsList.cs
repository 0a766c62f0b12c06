namespace Longball.Game.Inventory;

/// <summary>
/// Collects the part ids of a figure. Most steps take an item's parts group, and pick the entry that fits the card: left- or
/// right-handed, long or short sleeves, the cut of the pants.
/// </summary>
internal sealed class PartsList
{
    /// <summary>Index of the cap in a helmet's parts group. In an emblem's group, the cap's badge has the same index.</summary>
    public const int CapEntry = 2;

    private const int HelmetBadgeEntry = 3;

    private PlayerCard m_Card = null!;

    public uint[] IDs { get; } = new uint[(int)ITEM_EQUIP.eIE_MAX];

    private PlayerCostumeData Look => m_Card.m_CostumeInfo;

    private bool Sleeved => Look.m_UnderShirts == CS_UNDER_SHIRTS.E_USED;

    // The parts group of bare arms, bare left hand and bare right hand.
    private uint Skin => Costume(COSTUME_INVENTORY.eCI_SKIN)?.m_PartsGroupID ?? 0;

    public ref uint this[ITEM_EQUIP slot] => ref IDs[(int)slot];

    public static uint GetPartsGroupItemID(uint groupID, int entry) =>
        KOV.TBL.Get<SI2ItemPartsGroupTBL>().GetItemPartsGroupData(groupID)?.m_PartsItem.ElementAtOrDefault(entry) ?? 0;

    /// <summary>Empties the list, and adds the card's face, hair and beard.</summary>
    public PartsList Begin(PlayerCard card)
    {
        m_Card = card;
        Array.Clear(IDs);
        this[ITEM_EQUIP.eIE_FACE] = Costume(COSTUME_INVENTORY.eCI_FACE)?.m_PartsID ?? 0;
        this[ITEM_EQUIP.eIE_HAIR] = Costume(COSTUME_INVENTORY.eCI_HAIR)?.m_PartsID ?? 0;
        this[ITEM_EQUIP.eIE_BEARD] = Costume(COSTUME_INVENTORY.eCI_BEARD)?.m_PartsID ?? 0;
        return this;
    }

    public void Add(ITEM_EQUIP slot, uint group, int entry) => this[slot] = GetPartsGroupItemID(group, entry);

    /// <summary>Adds a top and pants, the same for home and away.</summary>
    public void AddUniform(uint top, uint pants)
    {
        this[ITEM_EQUIP.eIE_BODY_H] = this[ITEM_EQUIP.eIE_BODY_A] = GetPartsGroupItemID(top, Sleeved ? 1 : 0);
        this[ITEM_EQUIP.eIE_PANTS_H] = this[ITEM_EQUIP.eIE_PANTS_A] = GetPartsGroupItemID(pants, (int)Look.m_PantsType);
        Add(ITEM_EQUIP.eIE_FLNUMBER, top, 2);
        Add(ITEM_EQUIP.eIE_FRNUMBER, top, 3);
        Add(ITEM_EQUIP.eIE_BNAME, top, 4);
        Add(ITEM_EQUIP.eIE_UNDER_SHIRTS, Sleeved ? 0 : Skin, 0);
    }

    /// <summary>Adds the kit of a user's team, with the headgear and goggles that the look names.</summary>
    public void AddKit(uint top, uint pants, uint headgear, uint shoesPart, uint emblem, TEAM_TYPE side)
    {
        AddUniform(top, pants);
        AddChestEmblem(emblem, side);
        this[ITEM_EQUIP.eIE_SHOSE] = shoesPart;
        this[ITEM_EQUIP.eIE_GOGGLE] = Look.m_GogglesType == CS_GOGGLES.E_NONE
            ? 0
            : HItemManager.GogglesParts + (uint)Look.m_GogglesType;
        if (Look.m_HelmetType == CS_HELMET.E_HELMET)
        {
            AddHelmet(headgear, emblem);
        }
        else
        {
            Add(ITEM_EQUIP.eIE_HELMET, headgear, CapEntry);
            Add(ITEM_EQUIP.eIE_HELMET_LOGO, emblem, CapEntry);
        }
    }

    /// <summary>Adds a club's uniform for home or for away, depending on the side.</summary>
    public void AddClubUniform(NM_TEAM_ITEM_GROUP set, uint emblem, TEAM_TYPE side)
    {
        bool home = side == TEAM_TYPE.eTM_HOME;
        uint pants = set.m_Items[(int)TEAM_ITEM_GROUP_TYPE.E_PANTS];
        AddUniform(set.m_Items[(int)TEAM_ITEM_GROUP_TYPE.E_BODY], pants);
        AddChestEmblem(emblem, side);
        this[ITEM_EQUIP.eIE_SHOSE] = set.m_Items[(int)TEAM_ITEM_GROUP_TYPE.E_SHOSE];
        if (GetPartsGroupItemID(pants, (int)Look.m_PantsType + 2) is not 0 and uint roadPants)
        {
            this[ITEM_EQUIP.eIE_PANTS_A] = roadPants;
        }

        this[home ? ITEM_EQUIP.eIE_BODY_A : ITEM_EQUIP.eIE_BODY_H] = 0;
        this[home ? ITEM_EQUIP.eIE_PANTS_A : ITEM_EQUIP.eIE_PANTS_H] = 0;
    }

    public void AddHelmet(uint headgear, uint emblem)
    {
        Add(ITEM_EQUIP.eIE_HELMET, headgear, m_Card.IS_LEFTHITTER ? 0 : 1);
        Add(ITEM_EQUIP.eIE_HELMET_LOGO, emblem, HelmetBadgeEntry);
    }

    public void AddClubCap(NM_TEAM_ITEM_GROUP set, uint emblem, bool asHelmetToo)
    {
        this[ITEM_EQUIP.eIE_CAP] = set.m_Items[(int)TEAM_ITEM_GROUP_TYPE.E_CAP];
        Add(ITEM_EQUIP.eIE_CAP_LOGO, emblem, CapEntry);
        if (asHelmetToo)
        {
            this[ITEM_EQUIP.eIE_HELMET] = this[ITEM_EQUIP.eIE_CAP];
            this[ITEM_EQUIP.eIE_HELMET_LOGO] = this[ITEM_EQUIP.eIE_CAP_LOGO];
        }
    }

    /// <summary>Adds batting gloves, or bare hands if the group is 0.</summary>
    public void AddHands(uint battingGloves)
    {
        (uint group, int left) = battingGloves == 0 ? (Skin, 1) : (battingGloves, 0);
        Add(ITEM_EQUIP.eIE_HAND_L, group, left);
        Add(ITEM_EQUIP.eIE_HAND_R, group, left + 1);
    }

    /// <summary>Adds a bare throwing hand, and the glove on the other.</summary>
    public void AddGlove(uint glove)
    {
        Add(m_Card.IS_LEFT_DEFENDER ? ITEM_EQUIP.eIE_HAND_L : ITEM_EQUIP.eIE_HAND_R, Skin, m_Card.IS_LEFT_DEFENDER ? 1 : 2);
        AddSided(ITEM_EQUIP.eIE_GLOVE_L, glove, m_Card.IS_LEFT_DEFENDER);
    }

    public void AddBat(uint bat) => AddSided(ITEM_EQUIP.eIE_BAT_L, bat, m_Card.IS_LEFTHITTER);

    public void AddArmband(uint armband, bool leftHanded) => AddSided(ITEM_EQUIP.eIE_ARMBAND_L, armband, leftHanded, Sleeved);

    public void AddGuards(NM_TEAM_ITEM_GROUP set)
    {
        bool shortPants = Look.m_PantsType != CS_PANTS.eCP_NORMAL;
        AddSided(ITEM_EQUIP.eIE_GUARD_ARM_L, set.m_Items[(int)TEAM_ITEM_GROUP_TYPE.E_GUARD_ARM], m_Card.IS_LEFTHITTER, Sleeved);
        AddSided(
            ITEM_EQUIP.eIE_GUARD_FOOT_L, set.m_Items[(int)TEAM_ITEM_GROUP_TYPE.E_GUARD_FOOT], m_Card.IS_LEFTHITTER, shortPants);
    }

    public void AddCatcherGear(NM_TEAM_ITEM_GROUP set)
    {
        uint gear = set.m_Items[(int)TEAM_ITEM_GROUP_TYPE.E_CATCHERITEMS];
        Add(ITEM_EQUIP.eIE_CATCHER_BODY, gear, 0);
        Add(ITEM_EQUIP.eIE_CATCHER_HELMET, gear, 1);
        Add(ITEM_EQUIP.eIE_CATCHER_GLOVE, gear, 2);
        Add(ITEM_EQUIP.eIE_HAND_R, Skin, 2);
    }

    // For a left-hander, the slot and the index in the group are 1 higher. Long sleeves or short pants add 2 to the index.
    private void AddSided(ITEM_EQUIP rightHandersSlot, uint group, bool leftHanded, bool otherCut = false) =>
        Add(rightHandersSlot + (leftHanded ? 1 : 0), group, (leftHanded ? 1 : 0) + (otherCut ? 2 : 0));

    private void AddChestEmblem(uint emblem, TEAM_TYPE side) =>
        Add(ITEM_EQUIP.eIE_FLOGO, emblem, side == TEAM_TYPE.eTM_AWAY && GetPartsGroupItemID(emblem, 1) != 0 ? 1 : 0);

    private SI_COSTUME_ITEM? Costume(COSTUME_INVENTORY slot)
    {
        uint id = Look.m_CInventory[(int)slot];
        SI_COSTUME_ITEM? item = KOV.TBL.Get<SI2CostumeItemTBL>().GetItem(id);
        if (item is null && id != 0)
        {
            Log.Warning($"GetPartsGroupItemID null {id}");
        }

        return item;
    }
}
