namespace Longball.Game.Cards;

// A pitcher's repertoire, and the count of the pitches a card has thrown or seen.
public sealed partial class PlayerCard
{
    private const int PitchCount = 8;

    /// <summary>Column of the first pitch, after the stats, in a growth row or a custom stat row.</summary>
    private const int FirstPitchColumn = 7;

    private static readonly NM_PITCHING_STYLE s_noPitches = new();

    /// <summary>The card's own copy of its pitching style; null for a batter.</summary>
    public NM_PITCHING_STYLE? m_PitchingStyleInfo;
    public byte m_PitchingCount;
    public ushort m_usBallmixID = ushort.MaxValue;
    public byte m_BallmixBallCount;

    private readonly int[] m_PitchLevelStat = new int[PitchCount];
    private readonly byte[] m_PitchFrequencyCount = new byte[PitchCount];
    private readonly byte[] m_PitchAdaptationCount = new byte[PitchCount];

    /// <summary>The pitching style. Contains no pitches for a batter.</summary>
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

    /// <summary>The amount that skills and boosts add to the break of a pitch. Returns 0 for a fastball.</summary>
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

    public int GetPitcherStat(PLAYER_PITCH ePitch) =>
        Math.Clamp((int)(CalcPitcherBallSpeed_Plus_SkillStat(ePitch) * m_fPowerReduce), MinStat, MaxStat);

    public int GetPitcherStat(int ballTypeID) => GetPitcherStat(PITCHING_STYLE.CalcPitcherPitchType(ballTypeID));

    public float GetPitcherPitchRate_BallSpeed(int ballTypeID) => ballTypeID < 1 ? 0 : GetStat2Rate(GetPitcherStat(ballTypeID));

    public PLAYER_PITCH GetPitchingRandomBallType() => PITCHING_STYLE.GetRandomballType();

    /// <summary>Fills <see cref="m_PositionSkillList"/> with a skill id for each pitch. No table has these skills.</summary>
    public void SetPitcherAllBallType()
    {
        const uint firstPitchSkill = 3100448;
        const uint skillsPerPitch = 7;
        for (uint slot = 0; slot < m_PositionSkillList.Length; slot++)
        {
            m_PositionSkillList[slot] = firstPitchSkill + skillsPerPitch * slot;
        }
    }

    /// <summary>Sets a pitcher's mental stat and gives him all eight pitches, with these values.</summary>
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

    /// <summary>The level of scatter for pitch targets near a cell's edge. All pitchers have the same level.</summary>
    public static int GetPitcherControlLevel() => 4;

    public void ResetPitchingCount()
    {
        m_PitchingCount = 0;
        Array.Clear(m_PitchFrequencyCount);
    }

    public void AddPitchAdaptationCount(PLAYER_PITCH pitch) => m_PitchAdaptationCount[(int)pitch]++;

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
