namespace Longball.Game.Screens.Team;

/// <summary>The points that the user is spending on his own player. They count once the server has confirmed them.</summary>
public sealed class STAT_REDIST
{
    /// <summary>The points added to each stat. The last entry, the reserve, holds the points still left.</summary>
    public readonly ushort[] m_RedistStat = new ushort[(int)NMPLAYER_STAT.E_RESERVE + 1];

    private ref ushort Reserve => ref m_RedistStat[(int)NMPLAYER_STAT.E_RESERVE];

    /// <summary>Whether any point has been added to a stat.</summary>
    public bool IsShared => m_RedistStat.AsSpan(0, (int)NMPLAYER_STAT.E_RESERVE).ContainsAnyExcept((ushort)0);

    public int this[NMPLAYER_STAT stat] => m_RedistStat[(int)stat];

    public bool IsFull(PlayerCard ace, NMPLAYER_STAT eStat) => ace.IsFull(eStat, this[eStat]);

    /// <summary>Adds a point. Returns false if none is left or the stat is full.</summary>
    /// <param name="ace">The card, without the points being spent.</param>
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

    /// <summary>Takes back a point. Returns false if none has been added.</summary>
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
