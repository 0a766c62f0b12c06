/*
 * Holds the player cards keyed by m_UID, plus a list of those ids in the order the rows were
 * added. The Add override fills both, so a row that bypassed it would be missing from the id list.
 */
using System.Diagnostics.CodeAnalysis;

namespace Longball.Game.Tables;

/// <summary>Every player of the game.</summary>
public sealed class SI2PlayerBaseTBL() : KeyedTable<NM_PLAYER_CARD_BASE>(row => row.m_UID)
{
    private readonly List<uint> m_CardPlayerIDList = [];

    public bool FindFromTBL(uint playerID, [NotNullWhen(true)] out NM_PLAYER_CARD_BASE? row) => Find(playerID, out row);

    public NM_PLAYER_CARD_BASE? GetPlayerCardBase(uint uid) => Find(uid);

    public List<NM_PLAYER_CARD_BASE> GetPlayerCardBaseList() => [.. Rows];

    public IReadOnlyList<uint> GetCardPlayerIDList() => m_CardPlayerIDList;

    /// <summary>
    /// An empty draw gives a blank card that belongs to no table, so callers never get null.
    /// </summary>
    public NM_PLAYER_CARD_BASE GetRandomPlayer() => AtRandom() ?? new NM_PLAYER_CARD_BASE();

    protected override void Add(NM_PLAYER_CARD_BASE row)
    {
        base.Add(row);
        m_CardPlayerIDList.Add(row.m_UID);
    }
}
