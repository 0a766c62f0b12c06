namespace Longball.Game.Tables;

/// <summary>The pieces of a player's own look. Each skin tone has its own faces.</summary>
public enum COSTUME_ITEM_TYPE
{
    E_NONE,
    E_SKIN,
    E_YELLOW_FACE,
    E_BLACK_FACE,
    E_WHITE_FACE,
    E_BEARD,
    E_HAIR,
}

/// <summary>The slots of a team outfit.</summary>
public enum TEAM_ITEM_GROUP_TYPE
{
    E_BODY,
    E_PANTS,
    E_CAP,
    E_HELMET,
    E_CATCHERITEMS,
    E_SHOSE,
    E_GUARD_ARM,
    E_GUARD_FOOT,
}

/// <summary>The colours of a uniform's lettering.</summary>
public enum DEF_COLOR
{
    eDC_NUMBER1,
    eDC_NUMBER2,
    eDC_NAME,
    eDC_NUMBER3,
}

/// <summary>Where a font is used.</summary>
public enum FONT_TARGET_TYPE
{
    E_NONE,
    E_BODY,
    E_CAP,
    E_BIG_LOGO,
    E_SMALL_LOGO,
    E_BACKNAME,
}
