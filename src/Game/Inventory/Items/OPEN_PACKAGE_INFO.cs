namespace Longball.Game.Inventory;

/// <summary>Where a package that is to be opened comes from.</summary>
public enum OPEN_PACKAGE_REQ_TYPE
{
    E_REWARD,
    E_SHOP,
    E_SHOP_EQUIP,
    E_SHOP_PURCHASE,
    E_EVENT_CHALLENGE,
    E_LAST_EVENT_REWARD,
    E_ACHIEVEMENT_REWARD,
    E_ADS_REWARD,
    E_MAILDATA,
    E_QUICK_MATCH_REWARD,
    E_RUBY_PACKAGE,
    E_SINGLE_LEVEL_REWARD,
    E_TUTORIAL_WELCOME_REWARD,
    E_RANK_MATCH_REWARD,
    E_HOMERRUN_DERBY_REWARD,
    E_VEXIL_REWARD,
    E_EXCEPTION,
}

/// <summary>The package that the pack screen is asked to open.</summary>
public record struct OPEN_PACKAGE_INFO
{
    /// <summary>True from the request to open a package until the pack screen closes.</summary>
    public bool m_bRecvData;
    public OPEN_PACKAGE_REQ_TYPE m_GetType;

    /// <summary>The package slot's number in packets, counted from 1.</summary>
    public byte m_Index;
    public bool m_UseGem;

    /// <summary>The id of the shop product, mail, achievement or ad reward.</summary>
    public uint m_IDValue;

    /// <summary>The area of a star reward, and the reward's number in that area.</summary>
    public int m_nValue1, m_nValue2;
}

/// <summary>An item or player from a package.</summary>
public sealed class PACK_ITEM_DATA
{
    public ITEM_TYPE2 m_Type;

    /// <summary>An item's or a player's table id.</summary>
    public uint m_ItemID;
    public uint m_AddCount;
    public uint m_totalCount;
    public uint m_OverCount;
    public uint m_BonusCount;
    public bool m_NewItem;
}
