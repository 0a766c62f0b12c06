/*
 * Builds the starting roster of a new account and guards the appearance data that players send.
 * Equip takes cards from a lineup row and gear from the chosen kit, and puts each item on through
 * Wear, which keeps one item per equipment type. Tidy checks a look against the tables and returns
 * a corrected copy, using Fits for costume parts and IsReadable for names. DefaultLook derives a
 * look from a player's own table rows instead.
 */
namespace Longball.Server;

/// <summary>Gives a new team its cards and gear, and checks the looks of players.</summary>
internal static class Outfitter
{
    private const int LongestName = 24;
    private const byte FullShape = 100;

    /// <summary>
    /// An empty name passes. Control characters such as line breaks do not.
    /// </summary>
    public static bool IsReadable(string name) => name.Length <= LongestName && !name.Any(char.IsControl);

    /// <summary>Adds the cards and the gear of a new team. The team's own player becomes the first batter.</summary>
    public static void Equip(TBLManager2 tables, Account account, SI2SelectTeamData kit, int lineupId)
    {
        SI2_TEAM_CREATE lineup = Refusal.UnlessFound(tables.Get<SI2CreateTeamTBL>().GetTeamCreateLineup((uint)lineupId));
        foreach ((int place, uint id) in lineup.m_BatterList.Index())
        {
            // The table's first batter is skipped, but his fielding position goes to the team's
            // own player. Both lists are read by the same index.
            uint batter = place == 0 ? NM_PLAYER_CARD_BASE.AceId : id;
            account.AddCard(tables.Player(batter), PLAYERCARD_SLOT_TYPE.ePCT_START_BATTER, lineup.m_BatterPositionList[place]);
        }

        foreach (uint id in lineup.m_PitcherList)
        {
            account.AddCard(tables.Player(id), PLAYERCARD_SLOT_TYPE.ePCT_START_PITCHER, DEF_POSITION.ePDP_PITCHER);
        }

        foreach (uint id in (uint[])
            [kit.m_UniformTop, kit.m_UniformPants, kit.m_Bat, kit.m_Glove, kit.m_Helmet, kit.m_BattingGlove, kit.m_Shoes,
                kit.m_Emblem])
        {
            Wear(tables, account, account.AddItem((int)id));
        }
    }

    /// <summary>Puts an item on. Returns the one that it replaces, if any.</summary>
    public static Item? Wear(TBLManager2 tables, Account account, Item item)
    {
        SI_ITEM row = tables.Item(item.TableId);
        // An item that is already on can find itself here. It is then taken off and put back on,
        // so the order of the two assignments below matters.
        Item? worn = account.Items.Find(other =>
            other.Container != EQUIP_ITEM_CONTAINER_TYPE.E_INVEN && tables.Item(other.TableId).m_EquipType == row.m_EquipType);
        worn?.Container = EQUIP_ITEM_CONTAINER_TYPE.E_INVEN;
        item.Container = row.m_Type == ITEM_TYPE2.E_EMBLEM
            ? EQUIP_ITEM_CONTAINER_TYPE.E_EMBLEM_EQUIP
            : EQUIP_ITEM_CONTAINER_TYPE.E_TEAM_EQUIP;
        return worn;
    }

    /// <summary>Clamps a look's sliders to their range. Refuses other invalid values, but does not check the photo.</summary>
    public static LookBlock Tidy(TBLManager2 tables, LookBlock look)
    {
        var parts = tables.Get<SI2CostumeItemTBL>();
        // The index in the array is the place on the body, and 0 leaves that place empty.
        Refusal.Unless(look.Costume.Index().All(part => part.Item == 0
            || Fits((COSTUME_INVENTORY)part.Index, Refusal.UnlessFound(parts.GetItem((uint)part.Item)).m_Type)));
        // Height must be finite because Clamp would let NaN through.
        Refusal.Unless(IsReadable(look.BackName) && IsReadable(look.PlayerName) && float.IsFinite(look.Height));
        Refusal.Unless(look is { Skin: <= 2, UnderShirts: <= 1, Pants: <= 1, Guards: <= 3, Goggles: <= 6, Armband: <= 3 });
        // Form 0 needs no row in the table.
        Refusal.Unless(look is { Helmet: <= 2, Hand: <= 5, BackNo: <= 99 }
            && (look.Form == 0 || tables.Get<SI2MotionPriceTBL>().HasKey(look.Form)));
        // A body value of 120 becomes 100, and a height of 1.3 becomes 1. The face goes into a new
        // array, so the look passed in stays as it was.
        return look with
        {
            Face = Array.ConvertAll(look.Face, value => Math.Min(value, FullShape)),
            Body = Math.Min(look.Body, FullShape),
            Height = Math.Clamp(look.Height, 0, 1),
        };
    }

    /// <summary>
    /// Faces are matched as a range, which relies on the order of the enum's values. Any place not
    /// named here, even an undefined one, accepts only a beard.
    /// </summary>
    private static bool Fits(COSTUME_INVENTORY place, COSTUME_ITEM_TYPE part) => place switch
    {
        COSTUME_INVENTORY.eCI_SKIN => part == COSTUME_ITEM_TYPE.E_SKIN,
        COSTUME_INVENTORY.eCI_FACE => part is >= COSTUME_ITEM_TYPE.E_YELLOW_FACE and <= COSTUME_ITEM_TYPE.E_WHITE_FACE,
        COSTUME_INVENTORY.eCI_HAIR => part == COSTUME_ITEM_TYPE.E_HAIR,
        _ => part == COSTUME_ITEM_TYPE.E_BEARD,
    };

    public static LookBlock DefaultLook(TBLManager2 tables, int playerId)
    {
        var look = new PlayerCostumeData();
        NM_PLAYER_LOOK row = Refusal.UnlessFound(tables.Get<SI2PlayerLookTBL>().FindFromTBL((uint)playerId));
        // Fills the empty costume data, so it must run before the conversion to a block.
        look.DefaultSetting(tables.Player(playerId), row, tables, SI_LANGUAGE_TYPE.E_EN);
        return look.ToBlock();
    }
}
