namespace Longball.Server;

/// <summary>Finds table rows for the handlers, and charges prices from them. Refuses the request if an id has no row.</summary>
internal static class TableRows
{
    public static NM_PLAYER_CARD_BASE Player(this TBLManager2 tables, long id) =>
        Refusal.UnlessFound(tables.Get<SI2PlayerBaseTBL>().GetPlayerCardBase((uint)id));

    public static NM_PLAYER_CARD_BASE[] Pitchers(this TBLManager2 tables, int grade) =>
        [.. tables.Get<SI2PlayerBaseTBL>().Rows
            .Where(row => row.m_Grade == grade && row.m_MainPosition == DEF_POSITION.ePDP_PITCHER)];

    public static SI_ITEM Item(this TBLManager2 tables, long id) =>
        Refusal.UnlessFound(tables.Get<SI2ItemTBL>().GetItem((uint)id));

    public static SI_SINGLE_STAGE Stage(this TBLManager2 tables, int uid) =>
        Refusal.UnlessFound(tables.Get<SI2SingleStageTBL>().GetStage((uint)uid));

    public static SI_SINGLE_TEAM Goals(this TBLManager2 tables, int stageUid) =>
        Refusal.UnlessFound(tables.Get<SI2SingleTeamTBL>().GetTeam((uint)stageUid));

    public static NM_PACKAGE_OPEN_DATA Timer(this TBLManager2 tables, PACKAGE_SLOT_TYPE type) =>
        Refusal.UnlessFound(tables.Get<SI2PackageOpenTBL>().FindData(type, 1, 1));

    /// <summary>Returns the product with this id. Refuses the request if it is not for sale, or not of these kinds.</summary>
    public static SISHOP_ITEM Product(this TBLManager2 tables, int shopId, byte resultIfNone, params SHOP_PRODUCT_TYPE2[] kinds)
    {
        SISHOP_ITEM product = Refusal.UnlessFound(tables.Get<SI2ShopTBL>().GetItem((uint)shopId), resultIfNone);
        Refusal.Unless(product.m_Visible != 0 && kinds.Contains(product.m_Type), resultIfNone);
        return product;
    }

    public static int Pay(this Account account, SISHOP_ITEM product, byte resultIfShort) =>
        account.Pay(product.m_MoneyType, product.m_Price, resultIfShort);

    /// <summary>Pays for a change to the user's own player or team, or for tickets. Returns the gems spent.</summary>
    public static int Pay(this Call call, E_CUSTOMIZE_PRICE_ITEM what, byte resultIfShort)
    {
        Refusal.Unless(call.Tables.Get<SI2CustomizePriceTBL>().FindData(what, out CUSTOMIZE_PRICE price));
        return call.Player.Pay(price.btSellType, price.nPrice, resultIfShort);
    }
}
