namespace Longball.Game.Tables;

/// <summary>One effect of a talent.</summary>
public struct NMLatentUnitData
{
    public SKILL_VALUE_TYPE LatentType;
    public float Value;
}

/// <summary>A talent: when it works, on whom, and up to five effects.</summary>
public sealed class NMLatentData : ITableRow
{
    /// <summary>Talents applied once, at the start of a match or half, if their condition is met then.</summary>
    public const int LineupSkill = 1;

    /// <summary>As <see cref="LineupSkill"/>, but for talents meant for derbies.</summary>
    public const int DerbySkill = 5;

    public uint m_Index;
    public byte m_SkillGrade;
    public byte m_ParamCount;
    public SKILL_INVOCATION_TYPE m_InvocationType = SKILL_INVOCATION_TYPE.E_MAX;
    public byte m_HaveCondition;
    public SKILL_CONDITION_TYPE m_ConditionValue;
    public SKILL_TARGET_TYPE m_TargetType;

    /// <summary>When the talent applies: as a match or half starts (the constants above) or at a pitch (other values).</summary>
    public int m_ApplyType;
    public NMLatentUnitData[] m_LatentList = new NMLatentUnitData[5];

    /// <summary>
    /// Whether a pitcher with this repertoire benefits from the talent. False only if it improves a kind of pitch that he lacks.
    /// </summary>
    public bool Suits(NM_PITCHING_STYLE pitches) => Array.TrueForAll(m_LatentList, effect => effect.LatentType switch
    {
        SKILL_VALUE_TYPE.E_PITCHER_LINE_BALL_SPEED => pitches.HasFastBall,
        SKILL_VALUE_TYPE.E_PITCHER_CHANGE_BALL_SPEED or SKILL_VALUE_TYPE.E_PITCHER_CHANGE_BALL_MOVEMENT => pitches.HasChangeBall,
        _ => true,
    });

    /// <summary>
    /// Whether the user's own player benefits from the talent. With full focus, he never tires. A bonus to a full stat is then of
    /// no use to him.
    /// </summary>
    public bool Helps(Predicate<NMPLAYER_STAT> isFull) =>
        !isFull(NMPLAYER_STAT.E_MENTAL) || m_LatentList.Take(m_ParamCount).Any(effect => effect.LatentType switch
        {
            SKILL_VALUE_TYPE.E_POWER_STAT => !isFull(NMPLAYER_STAT.E_POWER),
            SKILL_VALUE_TYPE.E_CONTACT_STAT => !isFull(NMPLAYER_STAT.E_CONTACT),
            SKILL_VALUE_TYPE.E_STRENGTH_STAT => false,
            _ => true,
        });

    public void Define(Columns c)
    {
        c.Link("id", ref m_Index, TBL2.eTBL_SILATENT_DP_TBL);
        c.Add("grade", ref m_SkillGrade);
        c.Add("effects", ref m_ParamCount);
        c.ByteEnum("invocation", ref m_InvocationType);
        c.Add("has_condition", ref m_HaveCondition);
        c.IntEnum("condition", ref m_ConditionValue);
        c.ByteEnum("target", ref m_TargetType);
        c.Stored<int, byte>("apply", ref m_ApplyType);
        for (int i = 0; i < m_LatentList.Length; i++)
        {
            c.IntEnum($"effect{i + 1}", ref m_LatentList[i].LatentType);
            c.Add($"value{i + 1}", ref m_LatentList[i].Value);
        }
    }
}

/// <summary>The talents a card can hold.</summary>
public sealed class SI2LatentTBL() : KeyedTable<NMLatentData>(row => row.m_Index)
{
    /// <summary>
    /// Odds in percent that a new talent has the badge B, A or S. After three B badges in a row, the next is better.
    /// </summary>
    public static readonly float[] BadgeOdds = [65, 28, 7];

    private readonly List<NMLatentData> m_ReturnList = [];

    public NMLatentData? this[uint index] => Find(index);

    /// <summary>Returns the talents for one role. The next call reuses the list.</summary>
    public List<NMLatentData> GetSkillList(SKILL_INVOCATION_TYPE eType)
    {
        m_ReturnList.Clear();
        m_ReturnList.AddRange(Rows.Where(row => row.m_InvocationType == eType));
        return m_ReturnList;
    }
}
