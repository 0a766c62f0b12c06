/*
 * Compares row counts with fixed numbers and tests a list of conditions, and turns only the
 * failures into messages. Counts and Needs each return labelled tuples, and Problems filters them
 * and puts the label into the sentence. A new expectation is therefore just one more tuple in the
 * right list. Counts match exactly, so a row too many fails just like a missing one.
 */
namespace Longball.Content;

/// <summary>Tables have as many rows as their screens have room for, and contain the rows that code looks up by id.</summary>
public sealed class ShapeCheck : TableCheck
{
    /// <summary>
    /// The forms are 0 to 2, 11 to 19 and 21 to 31, as the second argument of Range is a count and
    /// not an end.
    /// </summary>
    private static readonly int[] s_battingForms = [0, 1, 2, .. Enumerable.Range(11, 9), .. Enumerable.Range(21, 11)];

    public override IEnumerable<string> Problems(TBLManager2 tables) =>
        Counts(tables).Where(each => each.Found != each.Wanted).Select(each => $"{each.What}: {each.Found}, not {each.Wanted}")
            .Concat(Needs(tables).Where(each => !each.Met).Select(each => $"there must be {each.What}"));

    /// <summary>
    /// What is the start of the message, as in "season rewards: 5, not 6".
    /// </summary>
    private static IEnumerable<(string What, int Found, int Wanted)> Counts(TBLManager2 tables)
    {
        // Counts what GetProductList returns for the shelf, not the raw rows of the shop table.
        int Visible(SHOP_PRODUCT_TYPE2 shelf) => tables.Get<SI2ShopTBL>().GetProductList(shelf).m_List.Count;
        var daily = tables.Get<SI2AttendanceTBL>().Rows;
        var weekly = tables.Get<SI2DailyRewardEventTBL>().Rows;
        // Most wanted numbers are fixed here, so a change to a screen's room needs a change here
        // too. The prices of changes follow their enum instead: a new member there demands a new
        // row.
        return
        [
            ("packs in the shop", Visible(SHOP_PRODUCT_TYPE2.E_PACKAGE), 6),
            ("gear packs in the shop", Visible(SHOP_PRODUCT_TYPE2.E_EQUIPITEM_PACKAGE), 1),
            ("boosts in the shop", Visible(SHOP_PRODUCT_TYPE2.E_NATION_BUFF), 4),
            ("sponsors in the shop", Visible(SHOP_PRODUCT_TYPE2.E_GEM), 6),
            ("gold offers in the shop", Visible(SHOP_PRODUCT_TYPE2.E_GOLD), 3),
            ("levels of the gold box", tables.Get<SI2SafeBoxTBL>().GetCount(), 10),
            ("season rewards", tables.Get<SI2HRDerbyRewardsTBL>().GetCount(), 6),
            ("prices of changes", tables.Get<SI2CustomizePriceTBL>().GetCount(), Enum.GetValues<E_CUSTOMIZE_PRICE_ITEM>().Length),
            ("cells of the first daily board", daily.Count(day => day.m_MonthType == 0), 28),
            ("cells of the second daily board", daily.Count(day => day.m_MonthType == 1), 28),
            ("cells of the first weekly board", weekly.Count(day => day.m_MonthType == 0), 3),
            ("cells of the second weekly board", weekly.Count(day => day.m_MonthType == 1), 3),
        ];
    }

    /// <summary>
    /// What completes the sentence "there must be ...", so each label has to read as a noun phrase.
    /// </summary>
    private static IEnumerable<(string What, bool Met)> Needs(TBLManager2 tables)
    {
        bool Opens(PACKAGE_SLOT_TYPE slot) => tables.Get<SI2PackageOpenTBL>().FindData(slot, 1, 1) != null;
        // Tries each sum from 0 to 65535, the whole range of a ushort. The index found must be
        // above 0, so a result of 0 fails as well as a negative one. One uncovered sum is enough
        // to fail the table.
        bool Covers(OverallGroupTable groups) => Enumerable.Range(0, ushort.MaxValue + 1).All(sum => groups.FindIndex(sum) > 0);
        // These rows are counted below by distinct btID, so two settings with the same id count
        // once and cannot hide a missing one.
        var settings = tables.Get<SI2AISettingTBL>().Rows;
        return
        [
            ("a row for the ace", tables.Get<SI2PlayerBaseTBL>().HasKey(NM_PLAYER_CARD_BASE.AceId)),
            ("a default line-up", tables.Get<SI2CreateTeamTBL>().HasKey(Lineups.Default)),
            ("a choice for a new team", tables.Get<SI2SelectTeamTBL>().GetCount() > 0),
            ("derby set 1", tables.Get<SI2HRDerbySetTBL>().HasKey(1)),
            ("throw 109 for versus games", tables.Get<SI2SingleThrowTBL>().HasKey(109)),
            ("an ad ladder", tables.Get<SI2AdsTBL>().GetCount() > 0),
            ("a price for every batting form", s_battingForms.All(form => tables.Get<SI2MotionPriceTBL>().HasKey(form))),
            ("a rule for the free pack", Opens(PACKAGE_SLOT_TYPE.E_FREE)),
            ("a rule for the win pack", Opens(PACKAGE_SLOT_TYPE.E_WINBALL)),
            ("a rule for the ticket refill", Opens(PACKAGE_SLOT_TYPE.E_STAMINA_ADS)),
            ("a level for every overall", Covers(tables.Get<SI2OverallGroupTBL>())),
            ("an AI group for every team", Covers(tables.Get<SI2AIOverallGroupTBL>())),
            ("an AI setting for every group", settings.DistinctBy(each => each.btID).Count() == SI2AISettingTBL.ciMaxLevel),
            ("no unknown state in the module times",
                !tables.Get<SI2ModuleTimeTBL>().HasKey((long)TMATCHPLAYER_STATE.eTPS_NONE)),
            ("a flag for each default country", new uint[] { 158, 392, 410 }.All(code =>
                tables.Get<SI2CountryTBL>().GetCountryInfo(code) != null)),
        ];
    }
}
