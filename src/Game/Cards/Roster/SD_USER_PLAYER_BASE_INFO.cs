/*
 * Holds a player's data in public fields and derives sums and averages from his total stats. Both
 * stat arrays are indexed by the number of the stat, and the level stats are not added to the
 * totals here. All sums and averages go through Sum, which reads m_TotalStat at each call, so they
 * follow later changes to that array.
 */
namespace Longball.Game.Cards;

/// <summary>Carries one player of a team from a server answer to the team record that builds his card.</summary>
public sealed class SD_USER_PLAYER_BASE_INFO
{
    public uint m_CardUID;
    public uint m_TeamDBKey;
    public PLAYERCARD_SLOT_TYPE m_CardType;
    public uint m_TblCardID;
    public byte m_Level;
    public byte m_Grade;
    public DEF_POSITION m_DefPostion;

    /// <summary>For a pitcher, his place in the rotation.</summary>
    public byte m_BattingOrder;
    public double m_dfBData;
    public byte m_btCondition;
    public readonly uint[] m_SkillList = new uint[3];
    public readonly uint[] m_PositionSkillList = new uint[8];

    /// <summary>By <see cref="NMPLAYER_STAT"/>.</summary>
    public readonly int[] m_LevelStat = new int[(int)NMPLAYER_STAT.E_MAX];
    public readonly int[] m_TotalStat = new int[(int)NMPLAYER_STAT.E_MAX];
    public readonly PlayerCostumeData m_CostumeInfo = new();

    public int GetLevelStat(NMPLAYER_STAT type) => m_LevelStat[(int)type];

    public int GetTotalStat(NMPLAYER_STAT type) => m_TotalStat[(int)type];

    /// <summary>
    /// Leaves out E_THROW, which counts only in the fielding average.
    /// </summary>
    public int GetTotalBatterStat() =>
        Sum(NMPLAYER_STAT.E_CONTACT, NMPLAYER_STAT.E_POWER, NMPLAYER_STAT.E_SPEED, NMPLAYER_STAT.E_DEFENSE);

    public int GetTotalPitcherStat() => Sum(NMPLAYER_STAT.E_PACE, NMPLAYER_STAT.E_CONTROL, NMPLAYER_STAT.E_MENTAL);

    /// <summary>
    /// Dividing by 2f keeps the half: 70 and 81 give 75.5.
    /// </summary>
    public float GetBattingStatAvg() => Sum(NMPLAYER_STAT.E_CONTACT, NMPLAYER_STAT.E_POWER) / 2f;

    public float GetPitchingStatAvg() => Sum(NMPLAYER_STAT.E_CONTROL, NMPLAYER_STAT.E_PACE) / 2f;

    /// <summary>
    /// Averages three stats, whereas PlayerCard.GetFieldingStatAvg leaves out speed and divides by
    /// two.
    /// </summary>
    public float GetFieldingStatAvg() => Sum(NMPLAYER_STAT.E_SPEED, NMPLAYER_STAT.E_DEFENSE, NMPLAYER_STAT.E_THROW) / 3f;

    /// <summary>
    /// Callers divide by the number of stats they pass, so change both together.
    /// </summary>
    private int Sum(params ReadOnlySpan<NMPLAYER_STAT> stats)
    {
        int sum = 0;
        foreach (NMPLAYER_STAT stat in stats)
        {
            sum += GetTotalStat(stat);
        }

        return sum;
    }
}
