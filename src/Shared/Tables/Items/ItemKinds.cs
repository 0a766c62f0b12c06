namespace Longball.Game.Tables;

/// <summary>The kinds of item and of pack entry.</summary>
public enum ITEM_TYPE2
{
    E_NONE,
    E_GOLD,
    E_GEM,
    E_PLAYERCARD_PACK,
    E_EQUIPTEAM,
    E_EQUIPPLAYER,
    E_EMBLEM,
    E_GACHA_EQUIPITEM,
    E_CONSUMABLE_ITEM,
    E_TEAMNAME_CHANGE,
    E_INVENTORY_EXTEND,
    E_RANDOM_BOX,
    E_PLAYER_CARD,
    E_RUBY,
    E_RANK_BALL,
    E_STAMINA,
}

/// <summary>The effects of using a consumable item.</summary>
public enum ITEM_EFFECT_TYPE
{
    E_NONE,
    E_PACKAGE_ITEM = 8,
    E_LEVEL_EXP_ADD,
    E_GRADE_EXP_ADD,
    E_GRADE_UP_NEED,
}

/// <summary>Where an item is worn.</summary>
public enum ITEM_EQUIP_SLOT2
{
    E_NONE,
    E_UNIFORM_TOP,
    E_UNIFORM_PANTS,
    E_BAT,
    E_GLOVE,
    E_HELMET,
    E_BAT_GLOVE,
    E_SHOES,
    E_EMBLEM,
    E_MAX,
}

/// <summary>The currencies, numbered by their item ids.</summary>
public enum E_ITEM_ID_TYPE
{
    E_ITEM_ID_NONE,
    E_ITEM_ID_GEM,
    E_ITEM_ID_GOLD,
    E_ITEM_ID_RUBY,
    E_ITEM_ID_RB,
}
