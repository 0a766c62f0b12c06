namespace Longball.Game.Tables;

/// <summary>A code that a player can redeem once, for a gift.</summary>
public sealed class SI_COUPON : ITableRow
{
    public uint m_UID;
    public string m_Code = "";
    public uint m_ItemID;
    public ushort m_Count;

    /// <summary>The last valid day as yyyyMMdd; 0 for a coupon that never expires.</summary>
    public uint m_LastDay;

    public void Define(Columns c)
    {
        c.Add("id", ref m_UID);
        c.Add("code", ref m_Code);
        c.ItemId("item", ref m_ItemID);
        c.Add("count", ref m_Count, min: 1);
        c.Add("last_day", ref m_LastDay);
    }
}

/// <summary>The coupons. Only the server redeems them.</summary>
public sealed class SI2CouponTBL : RowTable<SI_COUPON>
{
    /// <summary>Finds a coupon by its code, in upper or lower case.</summary>
    public SI_COUPON? Find(string code) =>
        FirstWhere(row => row.m_Code.Equals(code.Trim(), StringComparison.OrdinalIgnoreCase));
}
