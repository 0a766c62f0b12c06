namespace Longball.Content;

/// <summary>The sprites and buffs that rows name outside their linked columns exist.</summary>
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
        var missingSprites =
            from pack in sprites
            from name in pack.Names.Distinct()
            where Assets.Locate($"{SpritePack.Folder}/{pack.Pack}/{name}", ".svg") == null
            select $"a table names the sprite {name}, which {pack.Pack} does not have";
        var strayBuffs =
            from item in tables.Get<SI2ItemTBL>().Rows
            where item.m_Type == ITEM_TYPE2.E_NONE && tables.Get<SI2BuffTBL>().GetData((int)item.m_EffectCondition)?.m_ItemID != item.m_UID
            select $"booster {item.m_UID} and buff {item.m_EffectCondition} must name each other";
        return missingSprites.Concat(strayBuffs);
    }
}
