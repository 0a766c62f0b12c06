/*
 * Stores each ability level as its own row. The levels of one ability are tied together by a
 * shared group number and by the id of the next row. The table's lookups by group use only the
 * first of these, and treat the level 1 row as the ability's starting point.
 */
namespace Longball.Game.Tables;

/// <summary>One level of an ability. All levels of an ability share a group.</summary>
public sealed class SIABILITY_GET_INFO : ITableRow
{
    public uint m_UID;
    public byte m_Category;
    public byte m_SubCategory;
    public byte m_GroupID;
    public byte m_Level;
    public uint m_NameStringID;
    public uint m_ConditionStringID;
    public uint m_SkillDescStringID;
    public byte m_LevelUpPoint;
    public uint m_LevelUpItemID;
    public uint m_LevelUpItemCount;
    public uint m_NextSkillID;
    public uint m_ConditionID;
    public uint m_EffectID;

    public void Define(Columns c)
    {
        c.Add("id", ref m_UID);
        c.Add("category", ref m_Category);
        c.Add("sub_category", ref m_SubCategory);
        c.Add("group", ref m_GroupID);
        c.Add("level", ref m_Level);
        c.StringId("name_text", ref m_NameStringID);
        c.StringId("condition_text", ref m_ConditionStringID);
        c.StringId("description_text", ref m_SkillDescStringID);
        c.Add("points", ref m_LevelUpPoint);
        c.ItemId("item", ref m_LevelUpItemID);
        c.Add("item_count", ref m_LevelUpItemCount);
        c.Link("next", ref m_NextSkillID, TBL2.eTBL_SIABILITY_GET_TBL);
        c.Add("condition", ref m_ConditionID);
        c.Link("effect", ref m_EffectID, TBL2.eTBL_SIPLAYER_ABILITY_EFFECT_TBL);
    }
}

/// <summary>All levels of all abilities.</summary>
public sealed class SI2AbilityGetTBL() : KeyedTable<SIABILITY_GET_INFO>(row => row.m_UID)
{
    public SIABILITY_GET_INFO? GetData(uint abilityID) => Find(abilityID);

    /// <summary>
    /// Gives one id per ability, provided that each group has a single level 1 row.
    /// </summary>
    public List<uint> GetSkillIDList(byte category) =>
        [.. Rows.Where(row => row.m_Category == category && row.m_Level == 1).Select(row => row.m_UID)];

    /// <summary>
    /// Maps a row of any level to level 1 of its group: if rows 11, 12 and 13 form a group with
    /// levels 1 to 3, id 13 gives 11. Categories are not compared, so a group number must be unique
    /// across them. An unknown id, or a group without level 1, gives 0.
    /// </summary>
    public uint GetFirstSkillID(uint skillID) =>
        Find(skillID) is { } skill ? FirstWhere(row => row.m_GroupID == skill.m_GroupID && row.m_Level == 1)?.m_UID ?? 0 : 0;
}
