/*
 * Estimates for each priced product what its contents bring back, and reports it from half the
 * price upwards. Return picks the estimate by the currency of the price, with Worth for the cards
 * in a pack and Gems for gems. Two further checks forbid gold products that contain gems, and
 * training that costs no more than releasing the card pays.
 */
namespace Longball.Content;

/// <summary>On average, selling or releasing what the shop sold returns less than half its price in the same currency.</summary>
public sealed class ProfitCheck : TableCheck
{
    public override IEnumerable<string> Problems(TBLManager2 tables)
    {
        var shop = tables.Get<SI2ShopTBL>();
        // Takes the offer with the least gold per gem, which makes resale gold worth the most: at
        // 100 and 120 gold per gem, 500 gold counts as 5 gems. Without offers, gold counts as next
        // to nothing.
        double goldPerGem = shop.GetProductList(SHOP_PRODUCT_TYPE2.E_GOLD).m_List
            .Select(offer => (double)offer.m_ItemCount / offer.m_Price)
            .DefaultIfEmpty(double.MaxValue)
            .Min();
        var products =
            from product in shop.Rows
            where product.m_Price > 0
            let back = Return(tables, product, goldPerGem) * product.m_ItemCount
            where back >= product.m_Price / 2.0
            select $"product {product.m_UID} costs {product.m_Price} and brings back {back:0}";
        var roadsToGems =
            from product in shop.Rows
            where product.m_MoneyType == SHOP_SELL_TYPE.E_GOLD && Gems(tables, product.m_ItemUID) > 0
            select $"product {product.m_UID} turns gold into gems";
        return products.Concat(roadsToGems).Concat(TrainingProblems(tables));
    }

    /// <summary>
    /// Grades start at 1 but the cost array at 0, hence the subtraction.
    /// </summary>
    private static IEnumerable<string> TrainingProblems(TBLManager2 tables) =>
        from level in tables.Get<SI2UpGradePitcherTBL>().Rows
        from grade in Enumerable.Range(1, NM_DP_PACK_INFO.Grades)
        where level.m_TrainingCostRuby[grade - 1] <= tables.Get<SI2GradeUPBatterTBL>().GetEmitCost(grade)
        select $"training a card of grade {grade} at level {level.m_Level} costs no more than its release pays";

    /// <summary>
    /// Estimates what one piece of a product returns when it is sold or released, in the currency of its price.
    /// </summary>
    private static double Return(TBLManager2 tables, SISHOP_ITEM product, double goldPerGem)
    {
        var item = tables.Get<SI2ItemTBL>().GetItem(product.m_ItemUID) ?? new SI_ITEM();
        var pack = tables.Get<SI2DPPackageInfoTBL>().FindPackInfo(item.m_UID);
        var release = tables.Get<SI2GradeUPBatterTBL>();
        // Whatever falls through to 0 is never reported, as its price is above 0.
        return product.m_MoneyType switch
        {
            SHOP_SELL_TYPE.E_GEM => Gems(tables, item.m_UID) + item.m_SellPriceGold / goldPerGem,
            SHOP_SELL_TYPE.E_GOLD when pack != null =>
                pack.m_Gold + item.m_AttributeCondition * SharedRules.GoldForNeedlessAceCard + Worth(pack, release.GetEmitCost),
            SHOP_SELL_TYPE.E_GOLD => item.m_SellPriceGold,
            SHOP_SELL_TYPE.E_RUBY when pack != null => Worth(pack, grade => release.GetEmitCost(grade - 1)),
            _ => 0,
        };
    }

    /// <summary>
    /// Uses the most gems that a pack can give, not the average, so even a chance of gems counts.
    /// </summary>
    private static uint Gems(TBLManager2 tables, uint item) => item == (uint)E_ITEM_ID_TYPE.E_ITEM_ID_GEM
        ? 1
        : tables.Get<SI2DPPackageInfoTBL>().FindPackInfo(item)?.m_GemMax ?? 0;

    /// <summary>
    /// Adds the certain cards of each grade to the expected number among the drawn ones. With 5
    /// cards, 2 of them certain and of grade 1, and odds of 500 for that grade, it counts 2 + 3 *
    /// 0.5 = 3.5 cards of grade 1.
    /// </summary>
    private static double Worth(NM_DP_PACK_INFO pack, Func<int, int> valueOfGrade)
    {
        int drawn = pack.m_TotalCount - pack.m_Count.Sum(count => count);
        return Enumerable.Range(0, NM_DP_PACK_INFO.Grades)
            .Sum(i => (pack.m_Count[i] + drawn * pack.m_GradeShowRate[i] / 1000.0) * valueOfGrade(i + 1));
    }
}
