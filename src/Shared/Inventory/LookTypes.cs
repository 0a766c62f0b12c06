namespace Longball.Game.Inventory;

/// <summary>The skin tones; each has faces of its own.</summary>
public enum CS_SKIN_TYPE
{
    E_YELLOW,
    E_BLACK,
    E_WHITE,
    E_MAX,
}

/// <summary>The blend shapes of a face.</summary>
public enum CS_FACE_VALUE
{
    eCFV_ROUND,
    eCFV_SHARP,
    eCFV_SQUARE,
    eCFV_JAW_S,
    eCFV_JAW_L,
    eCFV_EYES,
    eCFV_CHEEK,
    eCFV_NOSE_H,
    eCFV_NOSE_W,
    eCFV_LIP,
    eCFV_FACE_11,
    eCFV_FACE_12,
    eCFV_FACE_13,
    eCFV_FACE_14,
    eCFV_FACE_15,
    eCFV_FACE_16,
    eCFV_FACE_17,
    eCFV_FACE_18,
    eCFV_FACE_19,
    eCFV_FACE_20,
}

/// <summary>The blend shapes of a body.</summary>
public enum CS_BODY
{
    eCB_FAT,
}

/// <summary>The parts of a look that are costume items. <c>eCI_SKIN</c> is the bare arms and hands.</summary>
public enum COSTUME_INVENTORY
{
    eCI_SKIN,
    eCI_FACE,
    eCI_HAIR,
    eCI_BEARD,
}

/// <summary>Bare arms or a long undershirt.</summary>
public enum CS_UNDER_SHIRTS
{
    E_NONE,
    E_USED,
}

/// <summary>Long pants or high socks.</summary>
public enum CS_PANTS
{
    eCP_NORMAL,
    eCP_SHORT1,
}

/// <summary>The guards chosen for a batter. The choice does not change how he looks.</summary>
public enum CS_GUARDS
{
    eCG_NONE,
    eCG_ARM,
    eCG_FOOT,
    eCG_ALL,
}

/// <summary>The goggles that a player wears.</summary>
public enum CS_GOGGLES
{
    E_NONE,
    E_GOGGLE1,
    E_GOGGLE2,
    E_GOGGLE3,
    E_GOGGLE4,
    E_GOGGLE5,
    E_GOGGLE6,
}

/// <summary>The arms chosen for armbands. The choice does not change how the player looks.</summary>
public enum CS_ARMBAND
{
    E_NONE,
    E_LEFT,
    E_RIGHT,
    E_BOTH,
}

/// <summary>A player's headgear.</summary>
public enum CS_HELMET
{
    E_NONE,
    E_CAP,
    E_HELMET,
}
