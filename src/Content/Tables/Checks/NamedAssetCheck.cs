/*
 * Builds four independent queries, one for each kind of reference, and returns their messages in a
 * single list. The queries only describe the work; they run when the last statement spreads them
 * into that list.
 */
namespace Longball.Content;

/// <summary>Checks references that are not declared as table links: to sprites, boosts, model parts and templates.</summary>
public sealed class NamedAssetCheck : TableCheck
{
    public override IEnumerable<string> Problems(TBLManager2 tables)
    {
        (string Pack, IEnumerable<string> Names)[] sprites =
        [
            ("Q7_FIXED_A", tables.Get<SI2LatentDPTBL>().Rows.Select(talent => talent.m_Icon_imgID)),
            ("Q7_FIXED_A", tables.Get<SI2BuffTBL>().Rows.Select(buff => buff.m_strIcon)),
            ("Q7_FIXED2_A", tables.Get<SI2QuickMatchTBL>().Rows.Select(channel => channel.m_EmblemName)),
            ("Q7_Flag", tables.Get<SI2CountryTBL>().Rows.Select(country => country.m_FileName)),
        ];
        // Names are made distinct within one source, so a sprite missing for many rows of a table
        // is reported once for that table.
        var missingSprites =
            from pack in sprites
            from name in pack.Names.Distinct()
            where Assets.Locate($"{SpritePack.Folder}/{pack.Pack}/{name}", ".svg") == null
            select $"a table names the sprite {name}, which {pack.Pack} does not have";
        // Follows the link there and back: the booster's condition selects a buff, and that buff
        // must name the booster. If there is no such buff, the null differs from any item id and
        // the booster is reported.
        var strayBuffs =
            from item in tables.Get<SI2ItemTBL>().Rows
            where item.m_Type == ITEM_TYPE2.E_NONE
            where tables.Get<SI2BuffTBL>().GetData((int)item.m_EffectCondition)?.m_ItemID != item.m_UID
            select $"booster {item.m_UID} and buff {item.m_EffectCondition} must name each other";
        var unwearable =
            from item in tables.Get<SI2ItemTBL>().Rows
            where item.m_Type switch
            {
                // Shoes have a table of their own, so this case must stay ahead of the general one
                // for player gear, which would otherwise look them up among the parts groups.
                ITEM_TYPE2.E_EQUIPPLAYER when item.m_EquipType == ITEM_EQUIP_SLOT2.E_SHOES =>
                    !tables.Get<SI2PlayerPartsItemTBL>().HasKey(item.m_PartsGroupID),
                ITEM_TYPE2.E_EQUIPPLAYER => !tables.Get<SI2ItemPartsGroupTBL>().HasKey(item.m_PartsGroupID),
                ITEM_TYPE2.E_EQUIPTEAM => !tables.Get<SI2TeamItemGroupTBL>().HasKey(item.m_PartsGroupID),
                _ => false,
            }
            select $"item {item.m_UID} has no model parts";
        // The table holds only the last part of the template's path, so the folder is added here.
        var missingLayouts =
            from layout in tables.Get<SI2SingleStageObjectTBL>().Rows
            where !Template.Exists("_NR/Field/Prefabs/" + layout.m_strObjectFileName)
            select $"target layout {layout.m_usID} names the template {layout.m_strObjectFileName}, which does not exist";
        return [.. missingSprites, .. strayBuffs, .. unwearable, .. missingLayouts];
    }
}
