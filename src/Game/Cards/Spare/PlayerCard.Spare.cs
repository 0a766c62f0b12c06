namespace Longball.Game.Cards;

// Card methods that neither the menus nor a derby need. Some serve matches with nine players a side.
public sealed partial class PlayerCard
{
    private const byte SuperstarGrade = 6;
    private const int LastLevelWithBar = 59;
    private const int TopGrade = 7;
    private const int BallMixLength = 6;

    /// <summary>The shares of speed and quality that a pitch loses, by <see cref="PITCHER_RELEASE"/>.</summary>
    private static readonly (float Speed, float Quality)[] s_releaseLoss = [(0.05f, 0.3f), (0.02f, 0.1f), (0.01f, 0.05f), (0, 0)];

    public bool IS_SUPERSTAR_CARD => CUR_GRADE == SuperstarGrade;
    private float LevelBar => Tables.Get<SI2PlayerLevelUpTBL>().GetLevelMaxExp(m_CurrentLevel);
    private float GradeBar => Tables.Get<SI2PlayerGradeUpTBL>().GetGradeMaxExp(m_CurrentGrade);

    public bool IsCustomizingCard() => IS_ACE_PLAYER;

    public int GetAddStat(NMPLAYER_STAT type)
    {
        int i = (int)type;
        return m_LevelStat[i] + m_TeamDeckStat[i] + (int)m_SkillTempStat[i] + (int)m_SkillStat[i];
    }

    /// <summary>The highest stat without skill bonuses, or the first of equal ones; E_MAX if none is above 0.</summary>
    public NMPLAYER_STAT GetMaxHighStat()
    {
        var (best, highest) = (StatCount, 0);
        for (int i = 0; i < StatCount; i++)
        {
            if (Trained(i) + m_BuffStat[i] > highest)
            {
                best = i;
                highest = Trained(i) + m_BuffStat[i];
            }
        }

        return (NMPLAYER_STAT)best;
    }

    public void AddLevelStat(NMPLAYER_STAT type, int value) => m_LevelStat[(int)type] += value;

    public void ResetLevelStat() => Array.Clear(m_LevelStat);

    public int GetPositionStat(NMPLAYER_STAT type) => m_PositionStat[(int)type];

    public void SetPositionStat(NMPLAYER_STAT type, int value) => m_PositionStat[(int)type] = value;

    public int GetTeamDeckStat(NMPLAYER_STAT type) => m_TeamDeckStat[(int)type];

    public void SetTeamDeckStat(NMPLAYER_STAT type, int value) => m_TeamDeckStat[(int)type] = value;

    public int GetEquipItemStat(NMPLAYER_STAT type) => m_EquipItemStat[(int)type];

    public void AddEquipItemStat(NMPLAYER_STAT type, int add) => m_EquipItemStat[(int)type] += add;

    public bool IsAddStat(NMPLAYER_STAT type) => GetEquipItemStat(type) > 0;

    public int GetPitcherOverAllWithRestCount() => IsPitcher && m_RestCount == 0 ? CalcPitcherOverall() : 0;

    /// <summary>The rating in batting practice, from a pitcher's control and pitches or a batter's first five stats.</summary>
    public int GetOverall_BatterPractice(bool bUseBatterReduce) =>
        IsPitcher ? BatterPractice_CalcPitcherOverall(bUseBatterReduce) : BatterPractice_CalcBatterOverall(bUseBatterReduce);

    public int BatterPractice_CalcPitcherOverall(bool bUseBatterReduce) =>
        AverageWithPitches(GetStat(NMPLAYER_STAT.E_CONTROL, bUseBatterReduce));

    public int BatterPractice_CalcBatterOverall(bool bUseBatterReduce) =>
        Tables.Get<SI2PositionValueTBL>().GetData(m_BaseInfo.m_MainPosition) is { } rated
            ? Enumerable.Range(0, 5).Sum(stat => GetStat((NMPLAYER_STAT)stat, bUseBatterReduce)) / rated.m_ValueList.Length
            : 0;

    public float GetBattingStatAvg(bool bUseBatterReduce) =>
        (GetStat(NMPLAYER_STAT.E_CONTACT, bUseBatterReduce) + GetStat(NMPLAYER_STAT.E_POWER, bUseBatterReduce)) / 2f;

    public float GetFieldingStatAvg() => (GetStat(NMPLAYER_STAT.E_DEFENSE) + GetStat(NMPLAYER_STAT.E_THROW)) / 2f;

    public float GetPitchingStatAvg() => (GetStat(NMPLAYER_STAT.E_CONTROL) + GetStat(NMPLAYER_STAT.E_PACE)) / 2f;

    public float GetPhysicsStatRate_StealBase(NMPLAYER_STAT type) =>
        GetStat2Rate(GetStat(type) + m_PlayerSkillData.GetApplySkill_Value(SKILL_VALUE_TYPE.E_STEALING_RUN));

    /// <summary>
    /// A value 19 % to 60 % of the way from fMin to fMax: the more the stat exceeds the opponent's, the higher.
    /// </summary>
    public float GetStat2Rate(NMPLAYER_STAT type, int compareStat, float fMin, float fMax, bool bUseBatterReduce)
    {
        int stat = GetStat(type, bUseBatterReduce);
        float leadPercent = Math.Max((stat - compareStat) * 100 / (float)stat, -15);
        int effective = Math.Min((int)(leadPercent * 70 * 0.01f + 70), 100);
        return float.Lerp(fMin, fMax, GetStat2Rate(effective));
    }

    public void SetHomerunDerbyPowerStatRate(NMPLAYER_STAT type, float fValue) =>
        SetHomerunDerbyStat(type, (int)Math.Min((uint)(int)(TableStat(type) * fValue), MaxStat));

    /// <summary>
    /// Sets a stat's level bonus so that the base stat and the bonus add up to the value. For the pace, uses a random value if
    /// bRandomValue is true.
    /// </summary>
    public void SetCalcLevelStat(NMPLAYER_STAT type, int value, bool bRandomValue)
    {
        int wanted = bRandomValue && type == NMPLAYER_STAT.E_PACE ? RandomStat() : value;
        m_LevelStat[(int)type] = wanted - m_CopyedBaseStat[(int)type];
    }

    public void SetLastLevelUpStatType(int index, NMPLAYER_STAT statType) => m_LastLevelUpStat[index] = (byte)statType;

    public bool IsLastLevelUpStat(NMPLAYER_STAT statType) => m_LastLevelUpStat[0] == (byte)statType;

    public bool IsLevelUp() => m_PrevLevel < m_CurrentLevel;

    public bool IsEnabledLevelUp() => m_CurrentLevel != m_MaxLevel;

    public bool IsLastLevelup() => m_CurrentLevel + 1 == m_MaxLevel;

    public bool IsEnabledGradeUp() => m_CurrentGrade != TopGrade && m_GradeExp < GradeBar;

    /// <summary>Whether the grade bar is full. Never true at grade 7.</summary>
    public bool IsUpgradeCard() => m_CurrentGrade != TopGrade && m_GradeExp >= GradeBar;

    /// <summary>
    /// Whether the user can change this card: redistribute its stats, spend points, use an item, or raise its grade when the
    /// grade bar is full.
    /// </summary>
    public bool IsPossibleAction() =>
        (m_CurrentLevel != 1 && m_StatChangedCount == 0)
        || m_RemainSP != 0
        || IsUpgradeCard()
        || (KOV.ITEM_MANAGER.GetSortedItemCount(INVEN_ITEM_SORT_TYPE.E_LEVEl_EXP_ADD) > 0 && IsEnabledLevelUp())
        || (KOV.ITEM_MANAGER.GetSortedItemCount(INVEN_ITEM_SORT_TYPE.E_GRADE_EXP_ADD) > 0 && IsEnabledGradeUp());

    public bool IsPossibleDailyCard(byte grade) => grade == CUR_GRADE && !m_IsPick && IsPossibleCardGet(0);

    public float GetExpRate() => m_Exp / LevelBar;

    public float GetPrevExpRate() => m_PrevExp >= m_Exp ? 0 : m_PrevExp / LevelBar;

    public float GetGradeExpRate() => m_GradeExp / GradeBar;

    public float GetPrevGradeExpRate() => m_PrevGradeExp >= m_GradeExp ? 0 : m_PrevGradeExp / GradeBar;

    public float GetPredictGradeExpRate(uint addExp) => (m_GradeExp + addExp) / GradeBar;

    public int GetMaxExp() => ExpOfLevel(m_CurrentLevel);

    public int GetNextMaxExp() => ExpOfLevel(m_CurrentLevel + 1);

    public uint GetGradeMaxExp() => ExpOfGrade(m_CurrentGrade);

    public uint GetNextGradeMaxExp() => ExpOfGrade(m_CurrentGrade + 1);

    public void ResetUserLeagueStrength() => ResetStrengthFull();

    /// <summary>In percent; always full, as simulated matches do not tire a card.</summary>
    public float GetCurrentStrengthRate() => GetRemainStrength();

    public float GetRemainStrength() => FullStrength;

    public int GetSaveStrength() => (int)(m_Strength * 100);

    public void SetSaveStrength(int strength) => m_Strength = strength * 0.01f;

    public void SetRemainStrength(byte value) => m_RemainStrength = value;

    public bool IsLearnSkill(uint skillID) => m_PositionSkillList.Contains(skillID) || m_PlayerSkillData.IsLearnSkill(skillID);

    public void AddPositionSkillID(uint skillID, byte usedPoint)
    {
        int free = Array.IndexOf(m_PositionSkillList, 0u);
        if (free >= 0)
        {
            m_PositionSkillList[free] = skillID;
            m_PositionSkillUsedPointList[free] = usedPoint;
        }
    }

    public void AddSkillStat(NMPLAYER_SKILL_STAT type, VALUE_UP_TYPE valueType, float value)
    {
        int i = (int)type;
        bool relative = valueType == VALUE_UP_TYPE.E_PERCENT && i < StatCount;
        m_SkillStat[i] += relative ? value * (m_CopyedBaseStat[i] + m_AceLevelStat[i] + m_LevelStat[i]) : value;
    }

    public int GetSkillTemp(NMLatentData data, SKILL_VALUE_TYPE eReqType) =>
        data.m_LatentList.Where(effect => effect.LatentType == eReqType).Select(effect => (int)effect.Value).FirstOrDefault();

    public float CalcPitcherBallSpeed_Plus_SkillStat(int ballTypeID) =>
        CalcPitcherBallSpeed_Plus_SkillStat(PITCHING_STYLE.CalcPitcherPitchType(ballTypeID));

    public PLAYER_PITCH GetPitchingBallType()
    {
        if (m_BallmixBallCount > BallMixLength)
        {
            m_BallmixBallCount = 0;
        }

        return PITCHING_STYLE.GetChangeballType();
    }

    public void SetPitcherBallMixID(ushort usID) => m_usBallmixID = usID;

    public void BuildPitcherBallMixData() => m_BallmixBallCount = 0;

    /// <summary>Sets which pitches a practice pitcher has: one, or all. A negative pitchValue means a random value.</summary>
    public void SetPracticePitchingStyle(PITCHER_HAND ePitcherHand, bool bRandomPitch, PLAYER_PITCH pitchType, int pitchValue)
    {
        int value = pitchValue >= 0 ? pitchValue : RandomStat();
        for (PLAYER_PITCH pitch = 0; (int)pitch < PitchCount; pitch++)
        {
            bool thrown = bRandomPitch || pitch == pitchType;
            SetPitch(pitch, thrown ? PitchID(ePitcherHand, pitch) : 0, thrown ? value : 0);
        }
    }

    public void SetPracticeStat(int value)
    {
        if (IsPitcher)
        {
            Array.Fill(m_PitchLevelStat, value);
        }
    }

    public PITCHER_RELEASE CalcPitcherRandomRelease() => PITCHER_RELEASE.ePR_BAD;

    /// <summary>
    /// Returns the pitch's flight time in seconds. The time is realistic in a simulated turn, and four times as long otherwise.
    /// Also gives the throwing power. Both depend on the pitcher's pace and release.
    /// </summary>
    public float CalcBallSpeed(SIBallData ballData, PITCHER_RELEASE pitcherRelease, out float fThrowPower)
    {
        const float PowerOfKmPerHour = 1.875f;
        float slowedForPlay = KOV.TMATCH_MANAGER.GetCurrMatchPlayInfo() is { USE_TBE: true } ? 1 : 4;
        float pace = Maths.Lerp(ballData.m_fMinSpeed, ballData.m_fMaxSpeed, GetPhysicsStatRate(NMPLAYER_STAT.E_PACE));
        pace *= 1 - CalcBallSpeedApplyReleaseTime(pitcherRelease);
        fThrowPower = pace * PowerOfKmPerHour;
        return BBMath.cfPitcherThrowDistance / (pace / 3.6f) * slowedForPlay;
    }

    public float CalcBallSpeedApplyReleaseTime(PITCHER_RELEASE release) => s_releaseLoss.ElementAtOrDefault((int)release).Speed;

    public float CalcBallQualityApplyReleaseTime(PITCHER_RELEASE release) =>
        s_releaseLoss.ElementAtOrDefault((int)release).Quality;

    public void AddPitchFrequencyCount(PLAYER_PITCH pitch, byte count)
    {
        m_PitchFrequencyCount[(int)pitch] += count;
        m_PitchingCount += count;
    }

    public void AddAutoPitchFrequencyCount(int count)
    {
        for (int i = 0; i < count; i++)
        {
            AddPitchFrequencyCount(GetPitchingBallType(), 1);
        }
    }

    public void SetPitchFrequencyCount(PLAYER_PITCH pitch, byte count) => m_PitchFrequencyCount[(int)pitch] = count;

    public byte GetPitchFrequencyCount(PLAYER_PITCH pitch) => m_PitchFrequencyCount[(int)pitch];

    /// <summary>Percent of all pitches thrown.</summary>
    public int GetPitchFrequencyRate(PLAYER_PITCH pitch)
    {
        int total = m_PitchFrequencyCount.Sum(count => count);
        return total == 0 ? 0 : (int)((float)GetPitchFrequencyCount(pitch) / total * 100);
    }

    public void ResetPitchAdaptationCount() => Array.Clear(m_PitchAdaptationCount);

    public void SetPitchAdaptationCount(PLAYER_PITCH pitch, byte count) => m_PitchAdaptationCount[(int)pitch] = count;

    public byte GetPitchAdaptationCount(PLAYER_PITCH pitch) => m_PitchAdaptationCount[(int)pitch];

    private static int RandomStat() => Rng.Range(MinStat, MaxStat + 1);

    private int ExpOfLevel(int level) => level > LastLevelWithBar ? 0 : Tables.Get<SI2PlayerLevelUpTBL>().GetLevelMaxExp(level);

    private uint ExpOfGrade(int grade) => grade >= TopGrade ? 0 : Tables.Get<SI2PlayerGradeUpTBL>().GetGradeMaxExp(grade);
}
