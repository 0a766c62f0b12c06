/*
 * Gathers the ids of the items a player can get into one set, then runs four queries that yield a
 * message for each gap. Sources builds the set from the fixed list, star gifts, club kits, visible
 * products, daily rewards and starting kits. The item and card grade queries rest on that set,
 * while the two currency queries read the shop and talent rows directly. A new way to hand out
 * items has to be added to Sources, or its items are reported as unobtainable.
 */
namespace Longball.Content;

/// <summary>
/// Every item except uniforms can be obtained, and every grade of card except Icon can be drawn. Every currency has at least two
/// uses, and talents never cost gems.
/// </summary>
public sealed class ReachCheck : TableCheck
{
    /// <summary>Items that need no source in the tables: money, beginner's boosters, letters and some packs.</summary>
    private static readonly uint[] s_givenByServer =
        [3, 4, 1003, 1004, 1005, 7401, 7411, 7412, 7413, 7414, 7501, 7601, 7701, 7801];

    /// <summary>
    /// Pairs the two enum values that stand for one currency, since shop rows and talent rows name
    /// their currency in different types.
    /// </summary>
    private static readonly (SHOP_SELL_TYPE InShop, E_ITEM_ID_TYPE ForTalents)[] s_currencies =
    [
        (SHOP_SELL_TYPE.E_GOLD, E_ITEM_ID_TYPE.E_ITEM_ID_GOLD),
        (SHOP_SELL_TYPE.E_GEM, E_ITEM_ID_TYPE.E_ITEM_ID_GEM),
        (SHOP_SELL_TYPE.E_RUBY, E_ITEM_ID_TYPE.E_ITEM_ID_RUBY),
        (SHOP_SELL_TYPE.E_RANKBALL, E_ITEM_ID_TYPE.E_ITEM_ID_RB),
    ];

    public override IEnumerable<string> Problems(TBLManager2 tables)
    {
        var sources = Sources(tables).ToHashSet();
        // Only packs that can themselves be obtained count, so a grade found solely in an
        // unreachable pack is still reported.
        var packs = tables.Get<SI2DPPackageInfoTBL>().Rows.Where(pack => sources.Contains(pack.m_UID)).ToList();
        var items =
            from item in tables.Get<SI2ItemTBL>().Rows
            where item.m_Type != ITEM_TYPE2.E_EQUIPTEAM && !sources.Contains(item.m_UID)
            select $"nothing gives item {item.m_UID}";
        // Grades are array positions from 0 here, and the message adds 1 to give the grade number.
        var grades =
            from grade in Enumerable.Range(0, NM_DP_PACK_INFO.Grades)
            where !packs.Exists(pack => pack.m_GradeObtainable[grade] != 0)
            select $"no pack holds cards of grade {grade + 1}";
        // Each shop row and each talent row counts as one use, hidden products included. One
        // product and one talent place make 2 and pass; a single product makes 1 and is reported.
        // Refresh costs are not counted.
        var currencies =
            from currency in s_currencies
            let products = tables.Get<SI2ShopTBL>().Rows.Count(product => product.m_MoneyType == currency.InShop)
            let talents = tables.Get<SI2LatentCostTBL>().Rows.Count(slot => slot.m_CostType == currency.ForTalents)
            where products + talents < 2
            select $"{currency.InShop} has fewer than two uses";
        var wordless =
            from slot in tables.Get<SI2LatentCostTBL>().Rows
            where new[] { slot.m_CostType, slot.m_Refresh_Cost_Type }.Contains(E_ITEM_ID_TYPE.E_ITEM_ID_GEM)
            select $"talent place {slot.m_Index} costs gems, and its offer has no words for that";
        return items.Concat(grades).Concat(currencies).Concat(wordless);
    }

    private static IEnumerable<uint> Sources(TBLManager2 tables)
    {
        // Kept as a list because it is used twice: the gifts are sources themselves, and they
        // decide below which clubs' kits can be won. A gift id without a row adds nothing.
        var starGifts = tables.Get<SI2SingleGroupRewardTBL>().Rows
            .SelectMany(area => new[] { area.iReward10, area.iReward20, area.iReward30 })
            .SelectMany(gift => tables.Get<SI2SingleGroupRewardDPTBL>().GetData(gift)?.m_Slot ?? [])
            .Select(slot => (uint)slot.itemUID)
            .ToList();
        return
        [
            .. s_givenByServer,
            .. starGifts,
            .. Club.LoadAll().Where(club => starGifts.Contains(club.KitPack)).SelectMany(club => KitOf(tables, club)),
            .. tables.Get<SI2ShopTBL>().Rows.Where(product => product.m_Visible != 0).Select(product => product.m_ItemUID),
            .. tables.Get<SI2AttendanceTBL>().Rows.Select(day => day.m_ItemID),
            .. tables.Get<SI2DailyRewardEventTBL>().Rows.Select(day => day.m_ItemID),
            .. tables.Get<SI2SelectTeamTBL>().Rows.SelectMany(kit => new[]
            {
                kit.m_UniformTop, kit.m_UniformPants, kit.m_Bat, kit.m_Glove, kit.m_Helmet, kit.m_BattingGlove, kit.m_Shoes,
            }),
        ];
    }

    /// <summary>
    /// The pieces of a kit share the last six digits of their ids, and the digits above tell them
    /// apart: for kit number 12, both 1000012 and 2000012 match. The emblem does not follow this
    /// pattern and is appended.
    /// </summary>
    private static IEnumerable<uint> KitOf(TBLManager2 tables, Club club) => tables.Get<SI2ItemTBL>().Rows
        .Where(item => item.m_Type == ITEM_TYPE2.E_EQUIPPLAYER && item.m_UID % 1_000_000 == club.KitNumber)
        .Select(item => item.m_UID)
        .Append(club.Emblem);
}
