namespace Longball.Game.Cards;

// Levels and grades: their effects, their costs and whether the next one can be reached. The server decides.
public sealed partial class PlayerCard
{
    private const float FullStrength = 100;

    /// <summary>Duplicates held; level-ups use them up.</summary>
    public ushort m_Count;
    public byte m_PrevLevel = 1, m_CurrentLevel = 1, m_MaxLevel = 1;

    /// <summary>Grades start at 1. Only the user's own player can rise in grade.</summary>
    public byte m_CurrentGrade = 1, m_PrevGrade = 1;
    public uint m_Exp, m_PrevExp, m_GradeExp, m_PrevGradeExp;
    public ushort m_RemainSP;
    public ushort m_StatChangedCount;
    public readonly ushort[] m_LastLevelUpStat = new ushort[2];
    public float m_Strength;
    public byte m_RemainStrength;

    /// <summary>Whether the card has already been chosen as a random daily card.</summary>
    public bool m_IsPick;

    // Each setter also saves the old value. A second call for the same change would overwrite the saved value.
    public byte CUR_LEVEL { get => m_CurrentLevel; set => (m_PrevLevel, m_CurrentLevel) = (m_CurrentLevel, value); }
    public uint EXP { get => m_Exp; set => (m_PrevExp, m_Exp) = (m_Exp, value); }
    public uint GRADE_EXP { get => m_GradeExp; set => (m_PrevGradeExp, m_GradeExp) = (m_GradeExp, value); }

    public byte CUR_GRADE
    {
        get => IS_ACE_PLAYER ? m_CurrentGrade : m_BaseInfo.m_Grade;
        set
        {
            if (IS_ACE_PLAYER)
            {
                m_PrevGrade = m_CurrentGrade;
            }

            m_CurrentGrade = IS_ACE_PLAYER ? value : m_BaseInfo.m_Grade;
        }
    }

    /// <summary>The "batter" table is for the user's own player. Other cards, even batters, use the "pitcher" table.</summary>
    public IUpgradeTable Upgrades => IS_ACE_PLAYER ? Tables.Get<SI2UpGradeBatterTBL>() : Tables.Get<SI2UpGradePitcherTBL>();

    /// <summary>Cards in the rotation or line-up cannot be released, nor can any above grade 6.</summary>
    public bool IsReleasable => m_CardType == PLAYERCARD_SLOT_TYPE.ePCT_INVEN && CUR_GRADE <= NM_DP_PACK_INFO.Grades;

    /// <summary>Whether this is the user's own player at the top level of the top grade, who needs no more cards.</summary>
    public bool IsFinishedAce =>
        IS_ACE_PLAYER && CUR_GRADE >= SharedRules.TopAceGrade && m_CurrentLevel >= Upgrades.GetMaxLevel();

    /// <summary>Computes the stats gained by levels from the card's growth type and level.</summary>
    public void ApplyLevelStat()
    {
        if (!Tables.Get<SI2PlayerEnchantTBL>().FindFromTBL(m_BaseInfo.m_EnchantType, out var growth))
        {
            Log.Error($"인첸트 데이터 값이 없습니다. Type = {{0}}{m_BaseInfo.m_EnchantType}");
            return;
        }

        int steps = m_CurrentLevel - 1;
        var (first, last) = IsPitcher
            ? (NMPLAYER_STAT.E_MENTAL, NMPLAYER_STAT.E_MENTAL)
            : (NMPLAYER_STAT.E_CONTACT, NMPLAYER_STAT.E_THROW);
        for (int i = (int)first; i <= (int)last; i++)
        {
            m_LevelStat[i] = steps * growth.m_EnchantData[i];
        }

        for (int pitch = 0; IsPitcher && pitch < PitchCount; pitch++)
        {
            m_PitchLevelStat[pitch] = steps * growth.m_EnchantData[FirstPitchColumn + pitch];
        }
    }

    public void RefreshLevelMax() => m_MaxLevel = (byte)Tables.Get<SI2PlayerGradeUpTBL>().GetGradeLVLimit(m_CurrentGrade);

    /// <summary>Whether enough duplicates are held for the next level.</summary>
    public bool IsUpgrade() => m_CurrentLevel < Upgrades.GetMaxLevel() && m_Count >= GetLevelUpCardCount();

    /// <summary>Whether the card needs more than <paramref name="addCount"/> further duplicates to reach the top level.</summary>
    public bool IsPossibleCardGet(int addCount) => Upgrades.GetMaxUpgradeCount(CUR_GRADE, m_CurrentLevel, m_Count + addCount) > 0;

    public int GetLevelUpCardCount() => Upgrades.GetUpgradeCardCount(m_CurrentGrade, m_CurrentLevel);

    /// <summary>The price of the next level, in gold.</summary>
    public int GetLevelUPCost() => Upgrades.GetUpgradeCost(m_CurrentGrade, m_CurrentLevel);

    /// <summary>The price of one duplicate, in gold.</summary>
    public int GetTraningCost() => Upgrades.GetUpgradeTrainingCost(m_CurrentGrade, m_CurrentLevel);

    public int GetGradeUPCost() => Tables.Get<SI2GradeUPBatterTBL>().GetGradeUpCost(m_CurrentGrade);

    /// <summary>The gold for releasing the card: for the duplicates held and for those that its levels have used up.</summary>
    public int GetEmitValue()
    {
        int copies = m_Count + Enumerable.Range(1, m_CurrentLevel - 1).Sum(
            level => Upgrades.GetUpgradeCardCount(CUR_GRADE, level));
        return copies * Tables.Get<SI2GradeUPBatterTBL>().GetEmitCost(CUR_GRADE);
    }

    public void ResetStrengthFull() => m_Strength = FullStrength;

    public void RefreshPlayerData() => ResetStrengthFull();

    /// <summary>Applies the server's data. Call it after <see cref="Initialize(uint)"/>.</summary>
    public void Apply(MAKE_PLAYERCARD_INFO info)
    {
        m_CardType = info.m_CardType;
        m_UniqueID = info.m_CardUID;
        m_TeamDBKey = info.m_TeamDBKey;
        m_TeamTableUID = info.m_TeamTableUID;
        m_BattingOrder = info.m_BattingOrder;
        bool inRotation = m_CardType == PLAYERCARD_SLOT_TYPE.ePCT_START_PITCHER;
        m_DefensePosition = inRotation ? DEF_POSITION.ePDP_PITCHER : info.m_DefPosition;
        m_TodayCondition = (PLAYER_CONDITION_TYPE)info.m_Condition;
        m_RestCount = info.m_RestCount;

        m_Count = info.m_CardCount;
        CUR_LEVEL = info.m_Level;
        EXP = info.m_CardExp;
        CUR_GRADE = info.m_Grade;
        RefreshLevelMax();
        GRADE_EXP = info.m_GradeExp;
        m_RemainSP = info.m_RemainAP;
        m_StatChangedCount = info.m_StatChangeCount;
        m_RemainStrength = info.m_Stamina;
        if (IS_ACE_PLAYER)
        {
            foreach (var (type, value) in info.m_LevelUpStatList.Where(stat => stat.m_usType < StatCount))
            {
                SetLevelStat((NMPLAYER_STAT)type, value);
            }
        }
        else
        {
            ApplyLevelStat();
        }

        info.m_SkillUID.CopyTo(m_PlayerSkillData.m_SkillID, 0);
        info.m_PositionSkillUID.CopyTo(m_PositionSkillList, 0);
        info.m_PositionSkillUsedPoint.CopyTo(m_PositionSkillUsedPointList, 0);
        RefreshPlayerData();
        ApplyPositionStat();
    }

    private void CopyProgress(PlayerCard card)
    {
        m_Count = card.m_Count;
        m_PrevLevel = card.m_PrevLevel;
        m_CurrentLevel = card.m_CurrentLevel;
        m_MaxLevel = card.m_MaxLevel;
        m_PrevGrade = card.m_PrevGrade;
        m_CurrentGrade = card.m_CurrentGrade;
        m_PrevExp = card.m_PrevExp;
        m_Exp = card.m_Exp;
        m_PrevGradeExp = card.m_PrevGradeExp;
        m_GradeExp = card.m_GradeExp;
        m_RemainSP = card.m_RemainSP;
        m_StatChangedCount = card.m_StatChangedCount;
        m_LastLevelUpStat[0] = card.m_LastLevelUpStat[0];
        m_Strength = card.m_Strength;
        m_RemainStrength = card.m_RemainStrength;
    }
}
