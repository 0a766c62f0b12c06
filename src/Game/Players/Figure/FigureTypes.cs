namespace Longball.Game.Players;

/// <summary>
/// Indices into a parts list. H and A mean home and away. For bat and guards, L and R are the side that faces the pitcher.
/// </summary>
public enum ITEM_EQUIP
{
    eIE_BODY_H,
    eIE_BODY_A,
    eIE_PANTS_H,
    eIE_PANTS_A,
    eIE_UNDER_SHIRTS,
    eIE_HAND_L,
    eIE_HAND_R,
    eIE_CAP,
    eIE_HELMET,
    eIE_CATCHER_BODY,
    eIE_CATCHER_HELMET,
    eIE_CATCHER_GLOVE,
    eIE_GLOVE_L,
    eIE_GLOVE_R,
    eIE_SHOSE,
    eIE_BAT_L,
    eIE_BAT_R,
    eIE_GUARD_FOOT_L,
    eIE_GUARD_FOOT_R,
    eIE_GUARD_ARM_L,
    eIE_GUARD_ARM_R,
    eIE_ARMBAND_L,
    eIE_ARMBAND_R,
    eIE_GOGGLE,
    eIE_FACE,
    eIE_HAIR,
    eIE_BEARD,
    eIE_FLOGO,
    eIE_FRNUMBER,
    eIE_FLNUMBER,
    eIE_BNAME,
    eIE_CAP_LOGO,
    eIE_HELMET_LOGO,
    eIE_MAX,
}

/// <summary>The role that a menu figure is dressed for, and whether it carries its bat or glove.</summary>
public enum E_UIPLAYER_BUILD_TYPE
{
    eUBT_ATTACK_NO_BAT,
    eUBT_ATTACK_WITH_BAT,
    eUBT_DEFENSE_NO_GLOVE,
    eUBT_DEFENSE_WITH_GLOVE,
}

/// <summary>On which side of the chest a team wears its number.</summary>
public enum FRONT_NUMBER_ATTACH_TYPE
{
    E_NONE,
    E_LEFT,
    E_RIGHT,
}

/// <summary>Whose photo is being taken, and what for.</summary>
public enum PLAYER_PHOTO_VSDATA_TYPE
{
    ePPVT_MYDATA,
    ePPVT_MY_PROFILE,
    ePPVT_BATTLE_PROFILE,
    ePPVT_MY_BATTER,
    ePPVT_MY_PITCHER,
    ePPVT_HDERBY,
    ePPVT_HDERBY_PRACTICE,
    ePPVT_USER_PROFILE,
}
