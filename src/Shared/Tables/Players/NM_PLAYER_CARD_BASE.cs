namespace Longball.Game.Tables;

/// <summary>A player who can be on a card.</summary>
public sealed class NM_PLAYER_CARD_BASE : ITableRow
{
    /// <summary>The id of the user's own player, a batter whom the user creates.</summary>
    public const uint AceId = 10044;

    /// <summary>A match uses no stat above this value.</summary>
    public const int MaxStat = 140;

    public uint m_UID;

    /// <summary>The English name. <see cref="m_LocalizationString"/> is the text id of the translated name.</summary>
    public string m_Name = "";
    public byte m_TeamNo;

    /// <summary>Grades count from 1.</summary>
    public byte m_Grade;
    public byte m_AbilityGrade;
    public DEF_POSITION m_MainPosition = DEF_POSITION.ePDP_CATCHER;
    public int[] m_BaseStatOrigin = new int[(int)NMPLAYER_STAT.E_MAX];
    public uint m_EnchantType;
    public byte m_BackNo;
    public PLAYER_HAND m_Hand;
    public PITCHER_HAND m_PitcherHand;
    public float m_PitcherStealbaseDelay;
    public PLAYER_ICON_STAT m_IconStat;
    public uint m_LocalizationString;

    public byte BackNo => m_BackNo;

    public PLAYER_GRADE GRADE_TYPE => (PLAYER_GRADE)(m_Grade - 1);

    /// <summary>Number of points that raise a stat from its base value to the maximum.</summary>
    public int PointsToFull(NMPLAYER_STAT stat) => MaxStat - m_BaseStatOrigin[(int)stat];

    public void CopyFrom(NM_PLAYER_CARD_BASE pBase)
    {
        m_UID = pBase.m_UID;
        m_Name = pBase.m_Name;
        m_TeamNo = pBase.m_TeamNo;
        m_Grade = pBase.m_Grade;
        m_AbilityGrade = pBase.m_AbilityGrade;
        m_MainPosition = pBase.m_MainPosition;
        pBase.m_BaseStatOrigin.CopyTo(m_BaseStatOrigin, 0);
        m_EnchantType = pBase.m_EnchantType;
        m_BackNo = pBase.m_BackNo;
        m_Hand = pBase.m_Hand;
        m_PitcherHand = pBase.m_PitcherHand;
        m_PitcherStealbaseDelay = pBase.m_PitcherStealbaseDelay;
        m_IconStat = pBase.m_IconStat;
        m_LocalizationString = pBase.m_LocalizationString;
    }

    public void Define(Columns c)
    {
        c.Link("id", ref m_UID, TBL2.eTBL_SIPLAYER_LOOK_TBL);
        c.Add("name", ref m_Name);
        c.Add("team", ref m_TeamNo);
        c.Add("grade", ref m_Grade, 1, 8);
        c.Add("ability_grade", ref m_AbilityGrade);
        c.IntEnum("position", ref m_MainPosition);
        for (int i = 0; i < m_BaseStatOrigin.Length; i++)
        {
            c.Stored<int, uint>($"stat{i + 1}", ref m_BaseStatOrigin[i]);
        }

        c.Link("growth", ref m_EnchantType, TBL2.eTBL_SIPLAYER_ENCHANT_TBL);
        c.Add("number", ref m_BackNo);
        c.IntEnum("hand", ref m_Hand);
        c.IntEnum("pitching_arm", ref m_PitcherHand);
        c.Add("steal_delay", ref m_PitcherStealbaseDelay);
        c.ByteEnum("icon", ref m_IconStat);
        c.StringId("name_text", ref m_LocalizationString);
    }
}
