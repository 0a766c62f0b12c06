namespace Longball.Game.Inventory;

/// <summary>The stat that a step of an item's training improves.</summary>
public enum E_ITEM_TRAINING_OPTION_TYPE : byte
{
    eITOT_NONE,
    eITOT_STAMINA,
    eITOT_BALLCONTROL,
    eITOT_BALLSPEED,
    eITOT_MENTAL,
    eITOT_RECOVERY,
    eITOT_LCONTACT,
    eITOT_RCONTACT,
    eITOT_POWER,
    eITOT_SPEED,
    eITOT_DEFENCE,
    eITOT_THROW,
    eITOT_MAX,
}

/// <summary>Where an item is kept.</summary>
public enum EQUIP_ITEM_CONTAINER_TYPE
{
    E_INVEN,
    E_TEAM_EQUIP,
    E_PLAYER_EQUIP,
    E_EMBLEM_EQUIP,
}

/// <summary>The pieces of a team's outfit.</summary>
public enum TEAM_ITEM_EQUIP_SLOT
{
    E_NONE,
    E_BODY_HOME,
    E_BODY_AWAY,
    E_PANTS_HOME,
    E_PANTS_AWAY,
    E_CAP,
    E_HELMET,
    E_CATCHERITEMS,
    E_SHOSE,
    E_GUARD_ARM,
    E_GUARD_FOOT,
}

/// <summary>The slots for a player's own gear.</summary>
public enum PLAYER_ITEM_EQUIP_SLOT
{
    E_NONE,
    E_GLOVE,
    E_BAT,
    E_ATK_GLOVE,
    E_ACCESSORY,
    E_ARMBAND,
}

/// <summary>The kinds of training material in the inventory.</summary>
public enum INVEN_ITEM_SORT_TYPE
{
    E_LEVEl_EXP_ADD = 7,
    E_GRADE_EXP_ADD,
    E_PLAYER_GRADE_UP = 12,
    E_TRAINING_EXP_ADD,
}

/// <summary>Which items the inventory view shows.</summary>
public enum INVEN_ITEM_SORT_TYPE2
{
    E_ALL,
    E_EQUIP_TYPE,
}

/// <summary>The order of the inventory view; E_GRADE_UP puts the high grades first.</summary>
public enum INVEN_ITEM_SUB_SORT_TYPE2
{
    E_ALL,
    E_GRADE_UP,
    E_GRADE_DOWN,
}
