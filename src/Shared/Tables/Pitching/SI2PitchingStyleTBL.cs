/*
 * Keys each repertoire by its pitcher's player id, so the lookup fails for players without a row.
 */
using System.Diagnostics.CodeAnalysis;

namespace Longball.Game.Tables;

/// <summary>The repertoire of each pitcher.</summary>
public sealed class SI2PitchingStyleTBL() : KeyedTable<NM_PITCHING_STYLE>(row => row.m_UID)
{
    public bool FindFromTBL(uint playerID, [NotNullWhen(true)] out NM_PITCHING_STYLE? pData) => Find(playerID, out pData);
}
