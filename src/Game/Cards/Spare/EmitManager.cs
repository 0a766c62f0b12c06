namespace Longball.Game.Cards;

/// <summary>Up to five cards that the user has selected to release.</summary>
public sealed class EmitManager
{
    public const int m_ciMaxCardCount = 5;

    private readonly List<uint> m_CardList = [];

    public int EMIT_COUNT => m_CardList.Count;

    /// <summary>Returns false if there is no room left.</summary>
    public bool AddCard(uint uid)
    {
        bool room = m_CardList.Count < m_ciMaxCardCount;
        if (room)
        {
            m_CardList.Add(uid);
        }

        return room;
    }

    public bool FindCard(uint uid) => m_CardList.Contains(uid);

    public void RemoveCard(uint uid) => m_CardList.Remove(uid);

    public void ClearList() => m_CardList.Clear();

    /// <summary>Null if the index is out of range.</summary>
    public uint? GetCardUID(int index) => index >= 0 && index < m_CardList.Count ? m_CardList[index] : null;
}
