namespace Longball.Game.Cards;

// A stat is the table's value plus layers of bonuses. GetStat clamps all but the unspent points (E_RESERVE) to 40..140.
public sealed partial class PlayerCard
{
    public const int MinStat = 40;
    public const int MaxStat = NM_PLAYER_CARD_BASE.MaxStat;

    private const int StatCount = (int)NMPLAYER_STAT.E_MAX;
    private const int SkillStatCount = (int)NMPLAYER_SKILL_STAT.E_MAX;

    /// <summary>The level-ups between a new card and one at the top level.</summary>
    private const int StepsToTopLevel = 6;

    /// <summary>The factor on a tired player's stats; 1 while he is fresh.</summary>
    public float m_fPowerReduce { get; private set; } = 1;

    public readonly int[] m_LevelStat = new int[StatCount];

    private readonly int[] m_CopyedBaseStat = new int[StatCount];
    private readonly int[] m_AceLevelStat = new int[StatCount];
    private readonly int[] m_PositionStat = new int[StatCount];
    private readonly int[] m_BuffStat = new int[SkillStatCount];
    private readonly float[] m_SkillStat = new float[SkillStatCount];
    private readonly float[] m_SkillTempStat = new float[SkillStatCount];

    // Bonuses that can be shown beside a stat. They do not change the stat itself.
    private readonly int[] m_TeamDeckStat = new int[StatCount];
    private readonly int[] m_EquipItemStat = new int[StatCount];

    private float m_fPowerReduceBackUp4Fever = 1;

    /// <summary>The points that the user gives his own player are kept in a separate layer.</summary>
    private int[] OwnLevelLayer => IS_ACE_PLAYER ? m_AceLevelStat : m_LevelStat;

    /// <summary>Maps 40..140 onto 0..1.</summary>
    public static float GetStat2Rate(float fStat) => (fStat - MinStat) / 100;

    public int GetStat(NMPLAYER_STAT type, bool bUseReduce = false)
    {
        int i = (int)type;
        int sum = Trained(i) + m_BuffStat[i] + (int)m_SkillTempStat[i] + (int)m_SkillStat[i];
        if (type == NMPLAYER_STAT.E_RESERVE)
        {
            return sum;
        }

        sum = Math.Max(sum, MinStat);
        return Math.Clamp(bUseReduce ? (int)(m_fPowerReduce * sum) : sum, MinStat, MaxStat);
    }

    /// <summary>The stat without boosts and skills. It is at least 40, but has no upper limit.</summary>
    public int GetStat_PureDP(NMPLAYER_STAT type) => Math.Max(Trained((int)type), MinStat);

    /// <summary>Whether the stat, without boosts and skills, has reached the maximum.</summary>
    /// <param name="type">The stat.</param>
    /// <param name="points">Points to count as if the stat already had them.</param>
    public bool IsFull(NMPLAYER_STAT type, int points = 0) => GetStat_PureDP(type) + points >= MaxStat;

    /// <summary>The points that the user can still give to his own player; 0 once contact, power and mental are full.</summary>
    public int GetPointsLeft() =>
        IS_ACE_PLAYER && !(IsFull(NMPLAYER_STAT.E_CONTACT) && IsFull(NMPLAYER_STAT.E_POWER) && IsFull(NMPLAYER_STAT.E_MENTAL))
            ? GetStat(NMPLAYER_STAT.E_RESERVE)
            : 0;

    public int GetStat_PureDP_MaxLevel(NMPLAYER_STAT type, NM_PLAYER_ENCHANT_DATA pData)
    {
        int i = (int)type;
        return Math.Max(m_CopyedBaseStat[i] + StepsToTopLevel * pData.m_EnchantData[i] + m_PositionStat[i], MinStat);
    }

    public int GetBaseStat(NMPLAYER_STAT type) => m_CopyedBaseStat[(int)type] + m_AceLevelStat[(int)type];

    public int GetAceLevelStat() => m_AceLevelStat.Sum();

    public int GetLevelStat(NMPLAYER_STAT type) => OwnLevelLayer[(int)type];

    public void SetLevelStat(NMPLAYER_STAT type, int value) => OwnLevelLayer[(int)type] = value;

    /// <summary>Sets the bonuses for the fielding position to 0. Playing out of position has no penalty.</summary>
    public void ApplyPositionStat() => Array.Clear(m_PositionStat);

    public int GetBuffStat(NMPLAYER_SKILL_STAT type) => m_BuffStat[(int)type];

    public void AddBuffStat(NMPLAYER_SKILL_STAT type, int value) => m_BuffStat[(int)type] += value;

    public void ResetBuffStatAll() => Array.Clear(m_BuffStat);

    /// <summary>Removes all boosts and boosters from the card, then adds the boost of the team's nation, if any.</summary>
    public void ApplyBuff(NMBuffData? nationBuff)
    {
        ResetBuffStatAll();
        if (nationBuff is null)
        {
            return;
        }

        Raise(NMPLAYER_SKILL_STAT.E_POWER, nationBuff.m_Power);
        Raise(NMPLAYER_SKILL_STAT.E_CONTACT, nationBuff.m_Contact);
        Raise(NMPLAYER_SKILL_STAT.E_SPEED, nationBuff.m_Speed);
        Raise(NMPLAYER_SKILL_STAT.E_DEFENSE, nationBuff.m_Defence);
        Raise(NMPLAYER_SKILL_STAT.E_THROW, nationBuff.m_Throwing);
        Raise(NMPLAYER_SKILL_STAT.E_CHANGE_BALL_MOVEMENT, nationBuff.m_Control);
        Raise(NMPLAYER_SKILL_STAT.E_MENTAL, nationBuff.m_Strength);

        void Raise(NMPLAYER_SKILL_STAT type, float bonus) => AddBuffStat(type, Math.Max(0, (int)bonus));
    }

    public int GetOverAll() => IsPitcher ? CalcPitcherOverall() : CalcBatterOverall();

    public int CalcPitcherOverall() => AverageWithPitches(GetStat(NMPLAYER_STAT.E_MENTAL));

    /// <summary>The overall rating; 0 if the position table lacks the card's main position.</summary>
    public int CalcBatterOverall() => Tables.Get<SI2PositionValueTBL>().GetData(m_BaseInfo.m_MainPosition) is null
        ? 0
        : (GetStat(NMPLAYER_STAT.E_CONTACT) + GetStat(NMPLAYER_STAT.E_POWER) + GetStat(NMPLAYER_STAT.E_MENTAL)) / 3;

    public float GetPhysicsStatRate(NMPLAYER_STAT type, bool bUseReduce = false) => GetStat2Rate(GetStat(type, bUseReduce));

    public float GetPhysicsStatRate_Runner(NMPLAYER_STAT type, RUNNER_STATE eRunState, PLAYER_STATUS pStatus)
    {
        int bonus = eRunState switch
        {
            RUNNER_STATE.eRRE_TO_1B => m_PlayerSkillData.GetApplySkill_Value(SKILL_VALUE_TYPE.E_1_RUNNER_RUN),
            RUNNER_STATE.eRRE_TO_2B => m_PlayerSkillData.GetApplySkill_Value(SKILL_VALUE_TYPE.E_2_RUNNER_RUN),
            RUNNER_STATE.eRRE_TO_3B => m_PlayerSkillData.GetApplySkill_Value(SKILL_VALUE_TYPE.E_3_RUNNER_RUN),
            _ => 0,
        };
        if (pStatus == PLAYER_STATUS.ePS_RUNNER_STEAL_BASE)
        {
            bonus += m_PlayerSkillData.GetApplySkill_Value(SKILL_VALUE_TYPE.E_STEALING_RUN);
        }

        return GetStat2Rate(GetStat(type) + bonus);
    }

    /// <summary>The power stat as a rate, with the bonus that the rule table gives for its range.</summary>
    public float GetPowerUpStatRate(bool bUseReduce)
    {
        var rules = Tables.Get<SI2RuleDefineTBL>();
        float power = GetStat(NMPLAYER_STAT.E_POWER, bUseReduce);
        for (int band = 0; band <= SI_RULE_DEFINE.eSRD_POWER_UP_STAT7 - SI_RULE_DEFINE.eSRD_POWER_UP_STAT1; band++)
        {
            if (rules.GetData(SI_RULE_DEFINE.eSRD_POWER_UP_STAT1 + band) > power)
            {
                return GetStat2Rate(rules.GetData(SI_RULE_DEFINE.eSRD_POWER_UP_ADD1 + band) + power);
            }
        }

        return GetStat2Rate(power);
    }

    public float GetPowerUpStatRate2(bool bUseReduce) =>
        Math.Min(GetStat2Rate(GetStat(NMPLAYER_STAT.E_POWER, bUseReduce) * 1.2f), 1);

    public float GetStat2Rate(NMPLAYER_STAT type, float fMin, float fMax, bool bUseReduce) =>
        float.Lerp(fMin, fMax, GetPhysicsStatRate(type, bUseReduce));

    public float GetPowerStat2Rate(float fMin, float fMax, bool bUseReduce) =>
        float.Lerp(fMin, fMax, GetPowerUpStatRate(bUseReduce));

    public float GetPowerStat2Rate2(float fMin, float fMax, bool bUseReduce) =>
        float.Lerp(fMin, fMax, GetPowerUpStatRate2(bUseReduce));

    /// <summary>Overrides a base stat until <see cref="RecoverHomerunDerbyStat"/>; E_MAX stands for no stat.</summary>
    public void SetHomerunDerbyStat(NMPLAYER_STAT type, int value)
    {
        if (type != NMPLAYER_STAT.E_MAX)
        {
            m_CopyedBaseStat[(int)type] = value;
        }
    }

    public void SetHomerunDerbyPowerStat(NMPLAYER_STAT type, int value) => SetHomerunDerbyStat(type, value);

    public void RecoverHomerunDerbyStat(NMPLAYER_STAT type) => SetHomerunDerbyStat(type, TableStat(type));

    /// <summary>Sets the first seven base stats and, for a pitcher, the values of his eight pitches.</summary>
    public void ApplyCustomStat(ReadOnlySpan<byte> pCustomStat)
    {
        for (int i = 0; i < FirstPitchColumn; i++)
        {
            m_CopyedBaseStat[i] = pCustomStat[i];
        }

        for (int pitch = 0; m_PitchingStyleInfo is not null && pitch < PitchCount; pitch++)
        {
            m_PitchingStyleInfo.m_Value[pitch] = pCustomStat[FirstPitchColumn + pitch];
        }
    }

    public void UpdateReduce(float fValue) => m_fPowerReduce = fValue;

    /// <summary>Makes the player fresh for a fever; <see cref="RestoreReduce"/> restores his tiredness.</summary>
    public void BackupReduce()
    {
        m_fPowerReduceBackUp4Fever = m_fPowerReduce;
        m_fPowerReduce = 1;
    }

    public void RestoreReduce() => m_fPowerReduce = m_fPowerReduceBackUp4Fever;

    private int Trained(int i) => m_CopyedBaseStat[i] + m_LevelStat[i] + m_AceLevelStat[i] + m_PositionStat[i];

    private int TableStat(NMPLAYER_STAT type) => type == NMPLAYER_STAT.E_MAX ? 0 : m_BaseInfo.m_BaseStatOrigin[(int)type];

    /// <summary>The arrays of bonuses and counters, in a fixed order, so that two cards' arrays can be paired up.</summary>
    private Array[] Layers() =>
    [
        m_LevelStat, m_AceLevelStat, m_PositionStat, m_BuffStat, m_SkillStat, m_SkillTempStat, m_TeamDeckStat, m_EquipItemStat,
        m_PitchLevelStat, m_PitchFrequencyCount, m_PitchAdaptationCount,
    ];

    private void ClearLayers() => Array.ForEach(Layers(), Array.Clear);

    private void CopyLayers(PlayerCard card)
    {
        foreach (var (from, to) in card.Layers().Zip(Layers()))
        {
            from.CopyTo(to, 0);
        }
    }
}
