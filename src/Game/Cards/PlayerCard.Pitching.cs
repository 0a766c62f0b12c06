namespace Longball.Game.Cards;

// A pitcher's repertoire, and the count of the pitches a card has thrown or seen.
public sealed partial class PlayerCard
{
    private const int PitchCount = 8;

    /// <summary>Where the pitches follow the stats in a growth row or a custom stat row.</summary>
    private const int FirstPitchColumn = 7;
    private const int BallMixLength = 6;

    private static readonly NM_PITCHING_STYLE s_noPitches = new();

    /// <summary>What a release costs a pitch, by <see cref="PITCHER_RELEASE"/>.</summary>
    private static readonly (float Speed, float Quality)[] s_releaseLoss = [(0.05f, 0.3f), (0.02f, 0.1f), (0.01f, 0.05f), (0, 0)];

    /// <summary>The card's own copy of its pitching style; null for a batter.</summary>
    public NM_PITCHING_STYLE? m_PitchingStyleInfo;
    public byte m_PitchingCount;
    public ushort m_usBallmixID = ushort.MaxValue;
    public byte m_BallmixBallCount;

    private readonly int[] m_PitchLevelStat = new int[PitchCount];
    private readonly byte[] m_PitchFrequencyCount = new byte[PitchCount];
    private readonly byte[] m_PitchAdaptationCount = new byte[PitchCount];

    /// <summary>The pitching style; a batter's has no pitches.</summary>
    public NM_PITCHING_STYLE PITCHING_STYLE => m_PitchingStyleInfo ?? s_noPitches;

    /// <summary>The key of a pitch in the ball table: 1010001 is a right-handed overhand four-seamer.</summary>
    public static int PitchID(PITCHER_HAND hand, PLAYER_PITCH pitch)
    {
        int delivery = hand switch
        {
            >= PITCHER_HAND.ePH_RP_OVER and <= PITCHER_HAND.ePH_RP_UNDER => 101 + (hand - PITCHER_HAND.ePH_RP_OVER),
            >= PITCHER_HAND.ePH_LP_OVER and <= PITCHER_HAND.ePH_LP_UNDER => 201 + (hand - PITCHER_HAND.ePH_LP_OVER),
            _ => 0,
        };
        return delivery * 10000 + (int)pitch + 1;
    }

    public int GetPitchingBasicStat(PLAYER_PITCH pitch) => PITCHING_STYLE.m_Value[(int)pitch] + m_PitchLevelStat[(int)pitch];

    public int GetPitchingStatMaxLevel(PLAYER_PITCH pitch, NM_PLAYER_ENCHANT_DATA pData) =>
        PITCHING_STYLE.m_Value[(int)pitch] + StepsToTopLevel * pData.m_EnchantData[FirstPitchColumn + (int)pitch];

    public float CalcPitcherPitchValue(int ballTypeID) => PITCHING_STYLE.CalcPitcherPitchValue(ballTypeID);

    public float CalcPitcherPitchMovementValue_Plus_SkillStat(int ballTypeID) =>
        CalcPitcherPitchValue(ballTypeID) + GetMovementBonus(ballTypeID);

    /// <summary>What skills and buffs add to the break of a pitch; only breaking balls have any.</summary>
    public float GetMovementBonus(int ballTypeID)
    {
        const NMPLAYER_SKILL_STAT movement = NMPLAYER_SKILL_STAT.E_CHANGE_BALL_MOVEMENT;
        return PITCHING_STYLE.IsChangeBall(ballTypeID) ? GetAllSkillStat(movement) + GetBuffStat(movement) : 0;
    }

    public float CalcPitcherBallSpeed_Plus_SkillStat(PLAYER_PITCH ePitch)
    {
        var skill = GameUtil.IsFastBall(ePitch)
            ? NMPLAYER_SKILL_STAT.E_PITCHER_LINE_BALL_SPEED
            : NMPLAYER_SKILL_STAT.E_PITCHER_CHANGE_BALL_SPEED;
        return Math.Max(GetPitchingBasicStat(ePitch), MinStat) + GetAllSkillStat(skill);
    }

    public float CalcPitcherBallSpeed_Plus_SkillStat(int ballTypeID) =>
        CalcPitcherBallSpeed_Plus_SkillStat(PITCHING_STYLE.CalcPitcherPitchType(ballTypeID));

    public int GetPitcherStat(PLAYER_PITCH ePitch) =>
        Math.Clamp((int)(CalcPitcherBallSpeed_Plus_SkillStat(ePitch) * m_fPowerReduce), MinStat, MaxStat);

    public int GetPitcherStat(int ballTypeID) => GetPitcherStat(PITCHING_STYLE.CalcPitcherPitchType(ballTypeID));

    public float GetPitcherPitchRate_BallSpeed(int ballTypeID) => ballTypeID < 1 ? 0 : GetStat2Rate(GetPitcherStat(ballTypeID));

    public PLAYER_PITCH GetPitchingBallType()
    {
        if (m_BallmixBallCount > BallMixLength)
        {
            m_BallmixBallCount = 0;
        }

        return PITCHING_STYLE.GetChangeballType();
    }

    public PLAYER_PITCH GetPitchingRandomBallType() => PITCHING_STYLE.GetRandomballType();

    public void SetPitcherBallMixID(ushort usID) => m_usBallmixID = usID;

    public void BuildPitcherBallMixData() => m_BallmixBallCount = 0;

    /// <summary>Teaches the skill of every pitch.</summary>
    public void SetPitcherAllBallType()
    {
        const uint firstPitchSkill = 3100448;
        const uint skillsPerPitch = 7;
        for (uint slot = 0; slot < m_PositionSkillList.Length; slot++)
        {
            m_PositionSkillList[slot] = firstPitchSkill + skillsPerPitch * slot;
        }
    }

    /// <summary>Gives a practice pitcher one pitch, or all of them. A negative value is drawn at random.</summary>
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

    /// <summary>Gives a pitcher all eight pitches with these values.</summary>
    public void ApplyHderbyPitcherStat(HDERBY_PITCHER_STAT stat)
    {
        if (!IsPitcher)
        {
            return;
        }

        m_CopyedBaseStat[(int)NMPLAYER_STAT.E_MENTAL] = stat.iMental;
        ReadOnlySpan<int> values =
            [stat.iPitch1, stat.iPitch2, stat.iPitch3, stat.iPitch4, stat.iPitch5, stat.iPitch6, stat.iPitch7, stat.iPitch8];
        for (PLAYER_PITCH pitch = 0; (int)pitch < PitchCount; pitch++)
        {
            SetPitch(pitch, PitchID(GetPitcherHand(), pitch), values[(int)pitch]);
        }
    }

    /// <summary>How widely he misses the edge of a cell that he aims at; the same for all.</summary>
    public static int GetPitcherControlLevel() => 4;

    public PITCHER_RELEASE CalcPitcherRandomRelease() => PITCHER_RELEASE.ePR_BAD;

    /// <summary>
    /// The seconds that a pitch takes by his pace alone, and how hard it is thrown. A computed turn is not slowed for play.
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

    public void ResetPitchingCount()
    {
        m_PitchingCount = 0;
        Array.Clear(m_PitchFrequencyCount);
    }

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

    public void AddPitchAdaptationCount(PLAYER_PITCH pitch) => m_PitchAdaptationCount[(int)pitch]++;

    public void SetPitchAdaptationCount(PLAYER_PITCH pitch, byte count) => m_PitchAdaptationCount[(int)pitch] = count;

    public byte GetPitchAdaptationCount(PLAYER_PITCH pitch) => m_PitchAdaptationCount[(int)pitch];

    private void SetPitch(PLAYER_PITCH pitch, int id, int value)
    {
        if (m_PitchingStyleInfo is { } style)
        {
            style.m_Pitch[(int)pitch] = id;
            style.m_Value[(int)pitch] = value;
        }
    }

    private int AverageWithPitches(int stat)
    {
        for (PLAYER_PITCH pitch = 0; (int)pitch < PitchCount; pitch++)
        {
            stat += GetPitchingBasicStat(pitch);
        }

        return stat / (PITCHING_STYLE.GetPitchingStyleCount() + 1);
    }

    private void CopyPitching(PlayerCard card)
    {
        if (card.m_PitchingStyleInfo is not null)
        {
            m_PitchingStyleInfo?.CopyFrom(card.m_PitchingStyleInfo);
        }

        m_PitchingCount = card.m_PitchingCount;
        m_usBallmixID = card.m_usBallmixID;
        m_BallmixBallCount = card.m_BallmixBallCount;
    }
}
