using System.Diagnostics.CodeAnalysis;

namespace Longball.Game.Sim;

/// <summary>
/// A queue of items by time in milliseconds. Items of the same time stay in the order in which they were pushed.
/// </summary>
public sealed class TimeLine<T> where T : TimedRecord
{
    private readonly List<(int Time, T Item)> m_Items = [];

    public int Count => m_Items.Count;

    /// <summary>The earliest time at which anything is due; null when nothing is.</summary>
    public int? First => m_Items.Count > 0 ? m_Items[0].Time : null;

    public void Push(int time, T item)
    {
        int place = m_Items.Count;
        while (place > 0 && m_Items[place - 1].Time > time)
        {
            place--;
        }

        m_Items.Insert(place, (time, item));
    }

    /// <summary>Takes the next item that is due by this time.</summary>
    public bool TryPop(int time, [NotNullWhen(true)] out T? item)
    {
        bool due = First <= time;
        item = due ? m_Items[0].Item : null;
        if (due)
        {
            m_Items.RemoveAt(0);
        }

        return due;
    }

    /// <summary>Removes the items that match the condition, and returns them to their pool.</summary>
    public void RemoveAll(Predicate<T> takes) => m_Items.RemoveAll(due =>
    {
        bool drops = takes(due.Item);
        if (drops)
        {
            KOV.TBAE_CACHE.PushTBAECache(due.Item);
        }

        return drops;
    });
}
