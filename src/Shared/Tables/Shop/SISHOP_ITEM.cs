namespace Longball.Game.Tables;

/// <summary>A product of the shop.</summary>
public sealed class SISHOP_ITEM : ITableRow
{
    public uint m_UID;
    public byte m_Page;
    public byte m_btShopLevelType;
    public SHOP_PRODUCT_TYPE2 m_Type;

    /// <summary>Products with the same number sell the same item, for example in different amounts.</summary>
    public uint m_Group;
    public uint m_ItemUID;
    public uint m_ItemCount;
    public SHOP_SELL_TYPE m_MoneyType;

    /// <summary>
    /// Price in the product's currency. A price in real money is in Korean won here, and in dollars and yen in the next two
    /// fields.
    /// </summary>
    public uint m_Price;
    public float m_Price2;
    public uint m_Price3;
    public byte m_Visible;
    public byte m_LeaugeLevel;

    /// <summary>Purchases allowed; 0 = any number.</summary>
    public byte m_LimitValue;
    public uint m_LimitTrophy;
    public byte m_TimerType;
    public uint m_NameStringID;
    public uint m_DescStringID;
    public uint m_IconID;
    public MARKET_TYPE m_MarketType;
    public string m_ProductID = "";
    public uint m_Discount;
    public uint m_UseTime;
    public ushort m_usDPOrder;

    public void Define(Columns c)
    {
        c.Add("id", ref m_UID);
        c.Add("page", ref m_Page);
        c.Add("shop_level", ref m_btShopLevelType);
        c.ByteEnum("type", ref m_Type);
        c.Add("group", ref m_Group);
        c.ItemId("item", ref m_ItemUID);
        c.Add("count", ref m_ItemCount);
        c.ByteEnum("currency", ref m_MoneyType);
        c.Add("price", ref m_Price);
        c.Add("dollars", ref m_Price2);
        c.Add("yen", ref m_Price3);
        c.Add("visible", ref m_Visible);
        c.Add("league", ref m_LeaugeLevel);
        c.Add("limit", ref m_LimitValue);
        if (c.IsText)
        {
            c.Stored<uint, byte>("trophy_limit", ref m_LimitTrophy);
        }
        else
        {
            c.Add("trophy_limit", ref m_LimitTrophy);
        }

        c.Add("timer", ref m_TimerType);
        c.Skip();
        c.Skip();
        c.StringId("name_text", ref m_NameStringID);
        c.StringId("description_text", ref m_DescStringID);
        c.Add("icon", ref m_IconID);
        c.ByteEnum("market", ref m_MarketType);
        c.Add("product", ref m_ProductID);
        c.Add("discount", ref m_Discount);
        c.Add("use_time", ref m_UseTime);
        c.Add("order", ref m_usDPOrder);
    }
}
