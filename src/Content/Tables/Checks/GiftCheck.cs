/*
 * Tests each star gift for its mix of currencies and its number of tiles, and then each season
 * reward for usable contents. Tiles and IsSound judge a single slot or reward, and both look packs
 * up in the same table.
 */
using Kind = Longball.Game.Tables.E_SIGNLE_GROUP_REWARD_DP_TYPE;

namespace Longball.Content;

/// <summary>Star gifts and season rewards fit their panels, and the packs that season rewards name exist.</summary>
public sealed class GiftCheck : TableCheck
{
    private const int MostTiles = 12;
    private const int MostPiecesOfGear = 4;

    public override IEnumerable<string> Problems(TBLManager2 tables)
    {
        var packs = tables.Get<SI2DPPackageInfoTBL>();
        foreach (var gift in tables.Get<SI2SingleGroupRewardDPTBL>().Rows)
        {
            if (gift.m_Slot.Count(slot => slot.eDPType is Kind.eSGRDT_GOLD or Kind.eSGRDT_GEM) > 1)
            {
                yield return $"star gift {gift.m_UID} has room for gold or for gems, not for both";
            }

            if (gift.m_Slot.Sum(slot => Tiles(slot, packs)) > MostTiles)
            {
                yield return $"star gift {gift.m_UID} opens into more than {MostTiles} tiles";
            }
        }

        foreach (var band in tables.Get<SI2HRDerbyRewardsTBL>().Rows)
        {
            if (!band.m_RewardDP1.All(reward => IsSound(reward, packs)))
            {
                yield return $"season reward {band.m_Num} needs three rewards, each an amount or a pack that exists";
            }
        }
    }

    /// <summary>
    /// Counts a pack as the cards it opens into, not as one tile: two packs of 5 cards and some
    /// gold make 11 and fit, but gear in place of the gold makes 14. A pitcher pack that does not
    /// exist counts as 0.
    /// </summary>
    private static int Tiles(SINGLE_GROUP_REWARD_SLOT slot, SI2DPPackageInfoTBL packs) => slot.eDPType switch
    {
        Kind.eSGRDT_NONE => 0,
        Kind.eSGRDT_PITCHER_PACKAGE => packs.FindPackInfo((uint)slot.itemUID)?.m_TotalCount ?? 0,
        Kind.eSGRDT_EQUIP_PACKAGE => MostPiecesOfGear,
        _ => 1,
    };

    /// <summary>
    /// From the gear pack type upwards, the count field holds the key of a pack instead of an
    /// amount.
    /// </summary>
    private static bool IsSound(HDRewardData reward, SI2DPPackageInfoTBL packs) =>
        reward.m_ItemID >= (int)SI2HRDerbyRewardsTBL.E_RANK_REWARD_TYPE.eRRT_EQUIP_PACK
            ? packs.HasKey(reward.m_ItemCount)
            : reward is { m_ItemID: > 0, m_ItemCount: > 0 };
}
