namespace Longball.Game.Tables;

/// <summary>A thing that can be owned or given: money, a pack, gear, an emblem, a booster.</summary>
public sealed class SI_ITEM : ITableRow
{
    public uint m_UID;
    public byte m_Grade;
    public uint m_NameStrID;
    public uint m_DescStrID;
    public ITEM_TYPE2 m_Type;
    public byte m_ExceptRandGetByType;
    public byte m_Attribute;

    /// <summary>
    /// For a nation's boost, its basic duration in seconds; for a pack, its number of cards of the user's own player.
    /// </summary>
    public uint m_AttributeCondition;
    public ITEM_EFFECT_TYPE m_EffectType;

    /// <summary>For a booster or a boost, the id of its row in <see cref="SI2BuffTBL"/>.</summary>
    public uint m_EffectCondition;
    public ITEM_EQUIP_SLOT2 m_EquipType;
    public uint m_PartsID;
    public uint m_PartsGroupID;
    public uint m_IconFileName;
    public uint m_ColorID;
    public uint m_SellPriceGold;

    public bool CheckEquipItem() => m_Type is ITEM_TYPE2.E_EQUIPTEAM or ITEM_TYPE2.E_EQUIPPLAYER or ITEM_TYPE2.E_EMBLEM;

    public bool CheckStackItem() => m_Type == ITEM_TYPE2.E_CONSUMABLE_ITEM;

    public void Define(Columns c)
    {
        c.Add("id", ref m_UID);
        c.Add("grade", ref m_Grade);
        c.StringId("name_text", ref m_NameStrID);
        c.StringId("description_text", ref m_DescStrID);
        c.ByteEnum("type", ref m_Type);
        c.Add("not_in_packs", ref m_ExceptRandGetByType);
        c.Add("attribute", ref m_Attribute);
        c.Add("attribute_value", ref m_AttributeCondition);
        c.ByteEnum("effect", ref m_EffectType);
        c.Add("effect_value", ref m_EffectCondition);
        c.ByteEnum("slot", ref m_EquipType);
        c.Add("part", ref m_PartsID);
        c.Add("parts_group", ref m_PartsGroupID);
        c.Add("icon", ref m_IconFileName);
        c.Add("colour", ref m_ColorID);
        c.Skip();
        c.Add("sell_gold", ref m_SellPriceGold);
    }
}

/// <summary>The item catalogue.</summary>
public sealed class SI2ItemTBL() : KeyedTable<SI_ITEM>(row => row.m_UID)
{
    public SI_ITEM? GetItem(uint itemID) => itemID == 0 ? null : Find(itemID);

    public bool IsPackageItem(uint itemID) =>
        Find(itemID) is { m_Type: ITEM_TYPE2.E_CONSUMABLE_ITEM, m_EffectType: ITEM_EFFECT_TYPE.E_PACKAGE_ITEM };

    /// <summary>Returns 0 if no item fits the slot.</summary>
    public uint GetRandomEquipItem(ITEM_EQUIP_SLOT2 type)
    {
        var fitting = Rows.Where(row => row.m_EquipType == type).ToList();
        return fitting.Count > 0 ? fitting[Rng.Range(0, fitting.Count)].m_UID : 0;
    }
}
