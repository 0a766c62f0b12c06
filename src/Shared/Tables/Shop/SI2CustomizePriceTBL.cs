namespace Longball.Game.Tables;

/// <summary>The price of one kind of change to the user's own player or team, or of play tickets.</summary>
public struct CUSTOMIZE_PRICE : ITableRow
{
    public E_CUSTOMIZE_PRICE_ITEM btID;
    public SHOP_SELL_TYPE btSellType;
    public int nPrice;

    public void Define(Columns c)
    {
        c.ByteEnum("change", ref btID);
        c.ByteEnum("currency", ref btSellType);
        c.Add("price", ref nPrice, min: 0);
    }
}

/// <summary>The prices of changes to the user's own player and team, and of play tickets.</summary>
public sealed class SI2CustomizePriceTBL() : KeyedTable<CUSTOMIZE_PRICE>(row => (long)row.btID)
{
    public bool FindData(E_CUSTOMIZE_PRICE_ITEM eID, out CUSTOMIZE_PRICE price) => Find((long)eID, out price);
}
