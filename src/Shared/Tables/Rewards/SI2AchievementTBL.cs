namespace Longball.Game.Tables;

/// <summary>One step of a chain of goals, or the heading of a category.</summary>
public sealed class SI_ACHIEVEMENT_INFO : ITableRow
{
    public uint m_UID;
    public E_ACHIEVEMENT_CATEGORY m_Category;

    public ushort m_GroupID;
    public E_ACHIEVEMENT_CONDITION_TYPE m_Condition;
    public byte m_Level;
    public uint m_NextUID;
    public uint m_TitleStrID;
    public uint m_DescStrID;

    /// <summary>If not 0, the screen adds <see cref="m_ConditionStartCount"/> to the progress and the target.</summary>
    public byte m_btDisplayType;
    public uint m_ConditionStartCount;
    public uint m_ConditionCount;
    public REWARD_TYPE m_RewardType;
    public uint m_RewardValue;

    /// <summary>Whether this is the heading of a category and not a step of one of its chains.</summary>
    public bool IsMainSlot => m_GroupID > 99;

    public void Define(Columns c)
    {
        c.Add("id", ref m_UID);
        c.ByteEnum("category", ref m_Category);
        c.Add("group", ref m_GroupID);
        c.ByteEnum("condition", ref m_Condition);
        c.Add("level", ref m_Level);
        c.Link("next", ref m_NextUID, TBL2.eTBL_SIACHIEVEMENT_TBL);
        c.StringId("name_text", ref m_TitleStrID);
        c.StringId("description_text", ref m_DescStrID);
        c.Add("show_from_start", ref m_btDisplayType);
        c.Add("start", ref m_ConditionStartCount);
        c.Add("count", ref m_ConditionCount, min: 1);
        c.Reward("reward", ref m_RewardType, ref m_RewardValue);
    }
}

/// <summary>The long-term goals, the same for every account.</summary>
public sealed class SI2AchievementTBL() : KeyedTable<SI_ACHIEVEMENT_INFO>(row => row.m_UID)
{
    private List<SI_ACHIEVEMENT_INFO> m_SortedAchievementList = [];

    public SI_ACHIEVEMENT_INFO? GetAchievementData(uint achievementID) => Find(achievementID);

    /// <summary>Selects the rows of one level, in file order. Level 0 selects all rows.</summary>
    public void SortAchievementList(byte level) =>
        m_SortedAchievementList = [.. Rows.Where(row => level == 0 || row.m_Level == level)];

    public SI_ACHIEVEMENT_INFO? GetSortedAchievementData(int index) => m_SortedAchievementList.ElementAtOrDefault(index);

    public int GetSortedAchievementListCount() => m_SortedAchievementList.Count;
}
