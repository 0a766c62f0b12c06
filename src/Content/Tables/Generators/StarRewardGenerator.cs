/*
 * Gives every area but Derby Night three gifts, for 10, 20 and 30 stars. For each club one row
 * names the three gift ids, and a second table holds the gifts under those ids. The small methods
 * below each make one slot, and Gift collects them in a row.
 */
namespace Longball.Content;

/// <summary>The gifts for 10, 20 and 30 stars in an area. Their popup shows either gold or gems, so no gift has both.</summary>
public sealed class StarRewardGenerator : TableGenerator
{
    /// <summary>
    /// The area is added to this id and to the next one: area 3 has packs 7203 and 7213. An area 11
    /// would reach 7211, the gold pack of area 1.
    /// </summary>
    private const int ClubPack = 7200;
    private const int ClubGoldPack = 7210;
    private const int ClubhouseBag = 7301;

    public override void Generate(TableSet tables)
    {
        foreach (var club in Club.LoadAll().Skip(1))
        {
            int area = club.Area;
            var kit = GearPack((int)club.KitPack);
            // Area 3 has the gifts 31, 32 and 33. Both tables must use the same ids, since the
            // first refers to the second.
            int id = 10 * area;
            tables.Add<SI2SingleGroupRewardTBL>(
                new SINGLE_GROUP_REWARD_DATA { iUID = area, iReward10 = id + 1, iReward20 = id + 2, iReward30 = id + 3 });
            tables.Add<SI2SingleGroupRewardDPTBL>(
            [
                Gift(id + 1, Gold(1000 * area), AceCards(4 + area), Pitchers(ClubPack + area)),
                Gift(id + 2, Gems(30 + 5 * area), AceCards(5 + area), GearPack(ClubhouseBag)),
                Gift(id + 3, Gems(50 + 10 * area), AceCards(12 + 2 * area), Pitchers(ClubGoldPack + area), kit),
            ]);
        }
    }

    private static SINGLE_GROUP_REWARD_DP Gift(int id, params SINGLE_GROUP_REWARD_SLOT[] slots)
    {
        var gift = new SINGLE_GROUP_REWARD_DP { m_UID = id };
        // Slots keep the order of the arguments, and unused ones stay as the row created them.
        // CopyTo throws if a gift has more slots than the row; the 30-star gift needs four.
        slots.CopyTo(gift.m_Slot, 0);
        return gift;
    }

    private static SINGLE_GROUP_REWARD_SLOT Gold(int amount) =>
        new() { eDPType = E_SIGNLE_GROUP_REWARD_DP_TYPE.eSGRDT_GOLD, itemCount = amount };

    private static SINGLE_GROUP_REWARD_SLOT Gems(int amount) =>
        new() { eDPType = E_SIGNLE_GROUP_REWARD_DP_TYPE.eSGRDT_GEM, itemCount = amount };

    private static SINGLE_GROUP_REWARD_SLOT AceCards(int count) =>
        new() { eDPType = E_SIGNLE_GROUP_REWARD_DP_TYPE.eSGRDT_ACE_CARD, itemCount = count };

    private static SINGLE_GROUP_REWARD_SLOT Pitchers(int pack) =>
        new() { eDPType = E_SIGNLE_GROUP_REWARD_DP_TYPE.eSGRDT_PITCHER_PACKAGE, itemUID = pack, itemCount = 1 };

    private static SINGLE_GROUP_REWARD_SLOT GearPack(int pack) =>
        new() { eDPType = E_SIGNLE_GROUP_REWARD_DP_TYPE.eSGRDT_EQUIP_PACKAGE, itemUID = pack, itemCount = 1 };
}
