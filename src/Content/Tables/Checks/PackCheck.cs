/*
 * Compares the item table with the pack table in both directions, and then tests the card counts
 * and odds of each pack.
 */
namespace Longball.Content;

/// <summary>Every pack has contents, any odds add up to 100 %, and the screen has room for its cards.</summary>
public sealed class PackCheck : TableCheck
{
    private const int MostCards = 9;
    /// <summary>
    /// Odds are in tenths of a percent, so a sum of 995 is shown as 99.5 %.
    /// </summary>
    private const float AllOdds = 1000;

    public override IEnumerable<string> Problems(TBLManager2 tables)
    {
        var items = tables.Get<SI2ItemTBL>();
        var packs = tables.Get<SI2DPPackageInfoTBL>();
        foreach (var item in items.Rows.Where(item => items.IsPackageItem(item.m_UID) != packs.HasKey(item.m_UID)))
        {
            yield return $"item {item.m_UID} must be both a pack and have contents, or neither";
        }

        foreach (var pack in packs.Rows)
        {
            if (pack.m_TotalCount > MostCards || pack.m_Count.Sum(count => count) > pack.m_TotalCount)
            {
                yield return $"pack {pack.m_UID} must hold its certain cards and at most {MostCards} in all";
            }

            // A pack without cards needs no odds. The small tolerance absorbs the rounding of
            // float sums.
            if (pack.m_TotalCount > 0 && Math.Abs(pack.m_GradeShowRate.Sum() - AllOdds) > 0.01f)
            {
                yield return $"the odds of pack {pack.m_UID} add up to {pack.m_GradeShowRate.Sum() / 10} %";
            }
        }
    }
}
