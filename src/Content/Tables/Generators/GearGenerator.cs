/*
 * Creates an item for each piece of gear and each emblem, and a shop product for those with a
 * place on a shelf. AddItem adds a row with common defaults and returns it, and Generate and
 * AddEmblem then set what differs. AddProduct comes last and copies the id, texts and icon from
 * the item, so the two rows stay in step.
 */
namespace Longball.Content;

/// <summary>
/// Gear and emblems as items, and as products where they are for sale. A club's emblem is a hidden product: the list of emblems
/// shows it only to its owner.
/// </summary>
public sealed class GearGenerator : TableGenerator
{
    private const uint EmblemGems = 100;

    /// <summary>
    /// Both price lists are indexed by grade minus 1, so grades must be 1 to 4; grade 3 costs 140
    /// gems and sells for 400 gold. A grade added to the sheet needs an entry in each.
    /// </summary>
    private static readonly uint[] s_gemsByGrade = [40, 80, 140, 240];
    private static readonly uint[] s_sellGoldByGrade = [100, 200, 400, 800];

    public override void Generate(TableSet tables)
    {
        foreach (var gear in Gear.LoadAll())
        {
            var item = AddItem(tables, gear.Id, gear.Slot.Choice<ITEM_EQUIP_SLOT2>("slot"), gear.Style);
            item.m_Grade = gear.Grade;
            // Only gear from the shop gets 0 here. Gear of the start set sells for nothing, and
            // its grade is not looked up in the price list.
            item.m_ExceptRandGetByType = (byte)(gear.From == Gear.Source.Shop ? 0 : 1);
            item.m_SellPriceGold = gear.From == Gear.Source.StartSet ? 0 : s_sellGoldByGrade[gear.Grade - 1];
            if (gear.From == Gear.Source.Shop)
            {
                AddProduct(tables, item, gear.Slot.Choice<SHOP_PRODUCT_TYPE2>("shelf"), s_gemsByGrade[gear.Grade - 1]);
            }
        }

        AddProduct(tables, AddEmblem(tables, Club.FirstEmblem, Phrase.Of("start.team")), SHOP_PRODUCT_TYPE2.E_EMBLEM, gems: 0);
        // The first club is skipped, because the first emblem has been added above, visible and
        // with a name of its own.
        foreach (var club in Club.LoadAll().Skip(1))
        {
            AddProduct(tables, AddEmblem(tables, club.Emblem, club.Name), SHOP_PRODUCT_TYPE2.E_EMBLEM, gems: 0, visible: 0);
        }

        foreach (var (id, style) in Gear.EmblemsForSale())
        {
            AddProduct(tables, AddEmblem(tables, id, Gear.NameOf(style)), SHOP_PRODUCT_TYPE2.E_EMBLEM, EmblemGems);
        }
    }

    /// <summary>
    /// Name and description share one text, and the id also serves as parts group and icon. Callers
    /// change the returned item after it is in the table, so they rely on the table holding that
    /// same object.
    /// </summary>
    private static SI_ITEM AddItem(TableSet tables, uint id, ITEM_EQUIP_SLOT2 slot, Phrase style)
    {
        uint name = tables.AddName(id, Phrase.Of("gear.name").Fill(style, Phrase.Of($"gear.kind.{(int)slot}")));
        var item = new SI_ITEM
        {
            m_UID = id,
            m_Grade = 1,
            m_NameStrID = name,
            m_DescStrID = name,
            m_Type = ITEM_TYPE2.E_EQUIPPLAYER,
            m_EquipType = slot,
            m_PartsGroupID = id,
            m_IconFileName = id,
        };
        tables.Add<SI2ItemTBL>(item);
        return item;
    }

    /// <summary>
    /// The condition is the emblem's position counted from 1: FirstEmblem gives 1, the next id 2.
    /// The subtraction is unsigned, so ids must not lie below FirstEmblem.
    /// </summary>
    private static SI_ITEM AddEmblem(TableSet tables, uint id, Phrase style)
    {
        var emblem = AddItem(tables, id, ITEM_EQUIP_SLOT2.E_EMBLEM, style);
        emblem.m_Type = ITEM_TYPE2.E_EMBLEM;
        emblem.m_ExceptRandGetByType = 1;
        emblem.m_EffectCondition = id - Club.FirstEmblem + 1;
        return emblem;
    }

    /// <summary>
    /// The price is in gems even where it is 0. The order on the shelf is the last three digits of
    /// the id, so id 2001045 gets place 45, and ids that end alike share a place.
    /// </summary>
    private static void AddProduct(TableSet tables, SI_ITEM item, SHOP_PRODUCT_TYPE2 shelf, uint gems, byte visible = 1) =>
        tables.Add<SI2ShopTBL>(new SISHOP_ITEM
        {
            m_UID = item.m_UID,
            m_Type = shelf,
            m_Group = item.m_UID,
            m_ItemUID = item.m_UID,
            m_ItemCount = 1,
            m_MoneyType = SHOP_SELL_TYPE.E_GEM,
            m_Price = gems,
            m_Visible = visible,
            m_NameStringID = item.m_NameStrID,
            m_DescStringID = item.m_DescStrID,
            m_IconID = item.m_IconFileName,
            m_usDPOrder = (ushort)(item.m_UID % 1000),
        });
}
