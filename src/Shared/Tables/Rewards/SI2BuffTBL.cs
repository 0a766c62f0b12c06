namespace Longball.Game.Tables;

/// <summary>The stat bonuses of a booster, which lasts for one game, or of a boost, which lasts for a set time.</summary>
public sealed class NMBuffData : ITableRow
{
    public int m_Index;
    public enumBuffGroupType m_eType;

    /// <summary>2 is S, 3 is A, 4 is B, any other C.</summary>
    public byte m_btGrade;
    public float m_Power;
    public float m_Contact;
    public float m_Speed;
    public float m_Defence;
    public float m_Throwing;
    public float m_Control;
    public float m_Strength;
    public float m_FastBall;
    public float m_BreakingBall;
    public float m_TimeRatioC;
    public float m_TimeRatioB;
    public float m_TimeRatioA;
    public float m_TimeRatioS;
    public string m_strIcon = "";
    public uint m_ItemID;

    public float GetTimeRatio() => m_btGrade switch
    {
        2 => m_TimeRatioS,
        3 => m_TimeRatioA,
        4 => m_TimeRatioB,
        _ => m_TimeRatioC,
    };

    /// <summary>How long the boost lasts, in seconds.</summary>
    /// <param name="item">The item that starts it.</param>
    public int LengthFrom(SI_ITEM item) => (int)(item.m_AttributeCondition * GetTimeRatio());

    public void Define(Columns c)
    {
        c.Add("id", ref m_Index);
        c.IntEnum("type", ref m_eType);
        c.Add("grade", ref m_btGrade);
        c.Add("power", ref m_Power);
        c.Add("contact", ref m_Contact);
        c.Add("speed", ref m_Speed);
        c.Add("defence", ref m_Defence);
        c.Add("throwing", ref m_Throwing);
        c.Add("control", ref m_Control);
        c.Add("strength", ref m_Strength);
        c.Add("fast_ball", ref m_FastBall);
        c.Add("breaking_ball", ref m_BreakingBall);
        c.Add("time_c", ref m_TimeRatioC);
        c.Add("time_b", ref m_TimeRatioB);
        c.Add("time_a", ref m_TimeRatioA);
        c.Add("time_s", ref m_TimeRatioS);
        c.Add("icon", ref m_strIcon);
        c.Stored<uint, int>("item", ref m_ItemID);
    }
}

/// <summary>The bonuses of all boosters and boosts.</summary>
public sealed class SI2BuffTBL() : KeyedTable<NMBuffData>(row => row.m_Index)
{
    public NMBuffData? GetData(int ID) => Find(ID);

    public List<NMBuffData> GetCustomBuffList(enumBuffGroupType type, byte grade) =>
        [.. Rows.Where(row => row.m_eType == type && row.m_btGrade == grade)];
}
