namespace Longball.Game.Cards;

/// <summary>The part of the roster that a card belongs to: rotation, line-up or inventory.</summary>
public enum PLAYERCARD_SLOT_TYPE
{
    ePCT_NONE = -1,
    ePCT_START_PITCHER = 1,
    ePCT_START_BATTER,
    ePCT_INVEN,
}

/// <summary>The extent of a swap of two cards: everything, their line-up slots only, or their defensive positions only.</summary>
public enum PLAYERCARD_SWAP_TYPE
{
    ePST_NONE = -1,
    ePST_CHANGE_CARD,
    ePCT_CHANGE_LINEUP,
    ePCT_CHANGE_POSITION,
}

/// <summary>The sizes of a roster.</summary>
public enum PLAYERCARD_COUNT
{
    E_START_PITCHER = 3,
    E_START_BATTER = 9,
    E_TOTAL_START_PLAYER = 12,
    E_INVEN_PITCHER = 50,
    E_INVEN_BATTER = 50,
    E_INVEN_EXT = 50,
    E_TOTAL_START_PITCHER = 3,
    E_TOTAL_START_BATTER = 9,
}

/// <summary>The kinds of card lists on the screens.</summary>
public enum LIST_CARD_TYPE
{
    E_EQUIP_BATTER,
    E_EQUIP_PITCHER,
    E_INVEN_BATTER,
    E_INVEN_PITCHER,
    E_PHOTO_BOOK_PITCHER,
    E_LIST_MAX,
}

/// <summary>The state of a tile in a card or item list.</summary>
public enum LIST_CARD_STATE
{
    E_NONE,
    E_SELECT,
    E_TARGET,
    E_INACTIVE,

    /// <summary>An empty slot.</summary>
    E_FB_CARD_SLOT,

    /// <summary>Marked for release.</summary>
    E_EMIT_SELECT,
}

/// <summary>The order of a card list; DOWN puts the highest first.</summary>
public enum INVEN_SORT_TYPE
{
    E_OVERALL_DOWN,
    E_OVERALL_UP,
    E_GRADE_DOWN,
    E_GRADE_UP,
    E_LEVEL_DOWN,
    E_LEVEL_UP,
    E_MAX,
}
