/*
 * Keys the prices of batting forms by form number. FindData returns whether the form has a row,
 * and callers should go by that result, since a listed price may itself be 0.
 */
namespace Longball.Game.Tables;

/// <summary>The price of a batting form.</summary>
public struct MOTION_PRICE : ITableRow
{
    public byte btMotionID;
    public SHOP_SELL_TYPE btSellType;
    public int nPrice;

    public void Define(Columns c)
    {
        c.Add("form", ref btMotionID);
        c.ByteEnum("currency", ref btSellType);
        c.Add("price", ref nPrice, min: 0);
    }
}

/// <summary>The prices of batting forms.</summary>
public sealed class SI2MotionPriceTBL() : KeyedTable<MOTION_PRICE>(row => row.btMotionID)
{
    public bool FindData(byte btMotionID, out MOTION_PRICE price) => Find(btMotionID, out price);
}
