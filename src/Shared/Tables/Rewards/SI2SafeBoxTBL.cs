namespace Longball.Game.Tables;

/// <summary>The capacity of the gold box at one level, and the price of the next.</summary>
public struct SAFEBOX_DATA : ITableRow
{
    public int nMaxGold;
    public SHOP_SELL_TYPE btMoneyType;
    public int nPrice;

    public void Define(Columns c)
    {
        c.Ordinal("level", first: 0);
        c.Add("capacity", ref nMaxGold);
        c.ByteEnum("currency", ref btMoneyType);
        c.Add("price", ref nPrice);
    }
}

/// <summary>The levels of the gold box, from 0. All values of a level without a table row are 0.</summary>
public sealed class SI2SafeBoxTBL : RowTable<SAFEBOX_DATA>
{
    public SAFEBOX_DATA GetData(int currLevel) => At(currLevel);
}
