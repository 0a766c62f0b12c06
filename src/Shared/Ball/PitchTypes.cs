namespace Longball.Game.Ball;

/// <summary>A pitcher's arm and delivery.</summary>
public enum PITCHER_HAND
{
    ePH_RP_OVER,
    ePH_RP_SIDE,
    ePH_RP_UNDER,
    ePH_LP_OVER,
    ePH_LP_SIDE,
    ePH_LP_UNDER,
    ePH_MAX,
}

/// <summary>How well a pitch left the hand.</summary>
public enum PITCHER_RELEASE
{
    ePR_NONE = -1,
    ePR_BAD,
    ePR_NICE,
    ePR_GOOD,
    ePR_PERFECT,
    ePR_MAX,
}

/// <summary>The nine cells of the strike zone, from −x to +x, top row first.</summary>
public enum THROW_COURSE
{
    eTC_LU,
    eTC_U,
    eTC_RU,
    eTC_L,
    eTC_C,
    eTC_R,
    eTC_LD,
    eTC_D,
    eTC_RD,
    eTC_MAX,
}

/// <summary>Whether a pitch is aimed just outside its cell or inside it.</summary>
public enum PITCHER_THROWPOS_TYPE
{
    ePTT_OUTSIDE,
    ePTT_INSIDE,
}

/// <summary>The purpose of a pitch, such as a strike, a hit batter or a pitch-out.</summary>
public enum CALC_THROW_METHOD
{
    eCTM_AUTO,
    eCTM_STRIKE,
    eCTM_BALL,
    eCTM_DBALL,
    eCTM_ITN4BALL,
    eCTM_POUT,
}

/// <summary>The cells a derby pitcher chooses from.</summary>
public enum DB_TPOS_TYPE
{
    eDTT_CENTER,
    eDTT_CORNER,
    eDTT_RANDON,
}
