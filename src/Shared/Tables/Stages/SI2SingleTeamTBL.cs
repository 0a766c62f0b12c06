/*
 * Describes whom a stage is played against, its three missions and its rewards, one row per stage
 * key. SI_SINGLE_TEAM.Define registers the columns and hands the same Columns to the mission
 * struct, which adds its own in the middle of the row. Callers get a row through GetTeam, then
 * read missions by index and star rewards as pairs of kind and amount.
 */
namespace Longball.Game.Tables;

/// <summary>The kinds of reward for a star.</summary>
public enum StarReward
{
    /// <summary>
    /// Rewards casts the table's bytes straight to these values, so the numbers are part of the
    /// data: 1 gold, 2 gems, 3 tickets. A 0 matches no name.
    /// </summary>
    Gold = 1,
    Gems,
    Tickets,
}

/// <summary>The three missions of a stage: kind (0 = none), long and short text, target.</summary>
public struct SINGLE_GOAL_CONDITION
{
    /// <summary>
    /// The indexer returns this group as mission 0. An index outside 0 to 2 gives all zeros, which
    /// reads like a mission of kind 0, and throws nothing.
    /// </summary>
    public byte m_btCondition1;
    public uint m_StringID1;
    public uint m_ShortStringID1;
    public int m_Value1;
    public byte m_btCondition2;
    public uint m_StringID2;
    public uint m_ShortStringID2;
    public int m_Value2;
    public byte m_btCondition3;
    public uint m_StringID3;
    public uint m_ShortStringID3;
    public int m_Value3;

    /// <summary>Mission 0, 1 or 2.</summary>
    public readonly (byte Condition, uint StringID, uint ShortStringID, int Value) this[int goal] => goal switch
    {
        0 => (m_btCondition1, m_StringID1, m_ShortStringID1, m_Value1),
        1 => (m_btCondition2, m_StringID2, m_ShortStringID2, m_Value2),
        2 => (m_btCondition3, m_StringID3, m_ShortStringID3, m_Value3),
        _ => default,
    };

    public void Define(Columns c)
    {
        DefineGoal(c, "goal1", ref m_btCondition1, ref m_StringID1, ref m_ShortStringID1, ref m_Value1);
        DefineGoal(c, "goal2", ref m_btCondition2, ref m_StringID2, ref m_ShortStringID2, ref m_Value2);
        DefineGoal(c, "goal3", ref m_btCondition3, ref m_StringID3, ref m_ShortStringID3, ref m_Value3);
    }

    /// <summary>
    /// The fields come by ref so that values land in the struct itself. For "goal2" the columns are
    /// goal2, goal2_text, goal2_short_text and goal2_target, in that order.
    /// </summary>
    private static void DefineGoal(Columns c, string name, ref byte kind, ref uint text, ref uint shortText, ref int target)
    {
        c.Add(name, ref kind);
        c.StringId(name + "_text", ref text);
        c.StringId(name + "_short_text", ref shortText);
        c.Add(name + "_target", ref target);
    }
}

/// <summary>The opponent, missions and rewards of a stage.</summary>
public sealed class SI_SINGLE_TEAM : ITableRow
{
    public const byte RankingMode = 13;

    public uint m_TeamID;

    /// <summary>The opponent's team id.</summary>
    public uint m_EmblemID;
    public byte m_btMode;
    public byte m_btEndType;
    public uint m_PlaySettingUID;
    public SINGLE_GOAL_CONDITION m_stCondition;
    public byte m_btFirstClearGiveCardCount;
    public byte m_btSuperClearGiveCardCount;
    /// <summary>
    /// Pairs with the amount below: kind 2 and amount 5 become (Gems, 5) at index 0 of Rewards. The
    /// S pair lands at index 3.
    /// </summary>
    public byte m_btRewadType1;
    public ushort m_usRewardValue1;
    public byte m_btRewadType2;
    public ushort m_usRewardValue2;
    public byte m_btRewadType3;
    public ushort m_usRewardValue3;
    public byte m_btRewadTypeS;
    public ushort m_usSuperClearReward;

    /// <summary>The rewards for each of the three stars, then the one for all three together.</summary>
    public (StarReward Kind, int Amount)[] Rewards =>
    [
        ((StarReward)m_btRewadType1, m_usRewardValue1), ((StarReward)m_btRewadType2, m_usRewardValue2),
        ((StarReward)m_btRewadType3, m_usRewardValue3), ((StarReward)m_btRewadTypeS, m_usSuperClearReward),
    ];

    public void Define(Columns c)
    {
        // The stage key is also the id of the stage's line-up, so a new stage needs a row under
        // the same number there.
        c.Link("key", ref m_TeamID, TBL2.eTBL_SITEAM_CREATE_TBL);
        c.Link("opponent", ref m_EmblemID, TBL2.eTBL_SITEAM);
        c.Add("mode", ref m_btMode);
        c.Add("end_type", ref m_btEndType);
        c.Add("play_setting", ref m_PlaySettingUID);
        // Must be called on the field itself. On a property it would fill a copy of the struct,
        // and the missions would be lost.
        m_stCondition.Define(c);
        c.Add("first_clear_cards", ref m_btFirstClearGiveCardCount);
        c.Add("super_clear_cards", ref m_btSuperClearGiveCardCount);
        c.Add("reward1", ref m_btRewadType1);
        c.Add("reward1_amount", ref m_usRewardValue1);
        c.Add("reward2", ref m_btRewadType2);
        c.Add("reward2_amount", ref m_usRewardValue2);
        c.Add("reward3", ref m_btRewadType3);
        c.Add("reward3_amount", ref m_usRewardValue3);
        c.Add("super_reward", ref m_btRewadTypeS);
        c.Add("super_reward_amount", ref m_usSuperClearReward);
    }
}

/// <summary>Opponents, missions and rewards by stage key.</summary>
public sealed class SI2SingleTeamTBL() : KeyedTable<SI_SINGLE_TEAM>(row => row.m_TeamID)
{
    public SI_SINGLE_TEAM? GetTeam(uint UID) => Find(UID);
}
