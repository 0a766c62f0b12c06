namespace Longball.Game.Screens.Team;

/// <summary>Points of the user's own player while he shares them out. Nothing counts until the server has agreed.</summary>
public sealed class STAT_REDIST
{
    /// <summary>The points added to each stat; of the reserve, those that are left.</summary>
    public readonly ushort[] m_RedistStat = new ushort[(int)NMPLAYER_STAT.E_RESERVE + 1];

    private ref ushort Reserve => ref m_RedistStat[(int)NMPLAYER_STAT.E_RESERVE];

    /// <summary>Whether there is anything to apply.</summary>
    public bool IsShared => m_RedistStat.AsSpan(0, (int)NMPLAYER_STAT.E_RESERVE).ContainsAnyExcept((ushort)0);

    public int this[NMPLAYER_STAT stat] => m_RedistStat[(int)stat];

    public bool IsFull(PlayerCard ace, NMPLAYER_STAT eStat) => ace.IsFull(eStat, this[eStat]);

    /// <summary>False without a point in reserve, and when the stat is full.</summary>
    /// <param name="ace">The card as it was before.</param>
    /// <param name="eStat">Contact, power or focus.</param>
    public bool AddStat(PlayerCard ace, NMPLAYER_STAT eStat)
    {
        if (Reserve == 0 || IsFull(ace, eStat))
        {
            return false;
        }

        Reserve--;
        m_RedistStat[(int)eStat]++;
        return true;
    }

    /// <summary>False when no point has been added.</summary>
    public bool SubStat(NMPLAYER_STAT eStat)
    {
        if (this[eStat] == 0)
        {
            return false;
        }

        m_RedistStat[(int)eStat]--;
        Reserve++;
        return true;
    }

    public void Clear() => Array.Clear(m_RedistStat);

    public void SetRedistStat(PlayerCard card) => Reserve = (ushort)card.GetStat(NMPLAYER_STAT.E_RESERVE);
}
