namespace Longball.Game.Tables;

/// <summary>The positions of players.</summary>
public enum DEF_POSITION
{
    ePDP_NONE = -1,
    ePDP_DH,
    ePDP_PITCHER,
    ePDP_CATCHER,
    ePDP_1STBASE,
    ePDP_2STBASE,
    ePDP_3STBASE,
    ePDP_SSMAN,
    ePDP_LFMAN,
    ePDP_CFMAN,
    ePDP_RFMAN,
    ePDP_MAX,
    ePDP_SUB_BATTER = 100,
    ePDP_SUB_PITCHER,
}

/// <summary>Throwing arm, then batting side: right, left or both.</summary>
public enum PLAYER_HAND
{
    ePH_RTRH,
    ePH_RTLH,
    ePH_LTRH,
    ePH_LTLH,
    ePH_RTBH,
    ePH_LTBH,
}

/// <summary>The base stats. In the game, E_MENTAL is called focus.</summary>
public enum NMPLAYER_STAT
{
    E_CONTACT,
    E_POWER,
    E_SPEED,
    E_DEFENSE,
    E_THROW,
    E_CONTROL,
    E_MENTAL,
    E_PACE,
    E_RESERVE,
    E_MAX,
}

/// <summary>A card's grade counted from 0.</summary>
public enum PLAYER_GRADE
{
    E_NORMAL,
    E_SPECIAL,
    E_RARE,
    E_EPIC,
    E_LEGEND,
    E_SUPERSTAR,
}

/// <summary>The speciality that a card shows as its icon.</summary>
public enum PLAYER_ICON_STAT
{
    ePIS_NONE,
    ePIS_POWER,
    ePIS_CONTACT,
    ePIS_STRENGTH,
    ePIS_FAST_BALL = 21,
    ePIS_BREAKING_BALL,
    ePIS_CHANGEUP,
}

/// <summary>How a player poses for his card.</summary>
public enum PLAYER_PHOTO_POSE_TYPE
{
    E_PPP_NONE,
    E_PPP_BATTER,
    E_PPP_RUNNER,
    E_PPP_DEFENDER,
    E_PPP_PITCHER,
    E_PPP_PICTURE = 9,
}

/// <summary>Whether an effect adds points or percent.</summary>
public enum VALUE_UP_TYPE
{
    E_DEFAULT,
    E_PERCENT,
}
