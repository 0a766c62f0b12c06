namespace Longball.Game.Tables;

/// <summary>The kind of a reward. Tables also give its amount or, for a package, its item id.</summary>
public enum REWARD_TYPE
{
    E_NONE,
    E_GOLD,
    E_GEM,
    E_PACKAGE,
}

/// <summary>The categories of goals.</summary>
public enum E_ACHIEVEMENT_CATEGORY
{
    E_NONE,
    E_BATTER,
    E_HOMERUN,
    E_DEFENSE,
    E_TEAM,
    E_RANK,
    E_ETC,
    E_MAX,
}

/// <summary>Kinds of progress that a goal can count.</summary>
public enum E_ACHIEVEMENT_CONDITION_TYPE
{
    E_NONE,
    E_B_HIT1,
    E_B_HIT2,
    E_B_HIT3,
    E_WIN_TO_HIT,
    E_B_BUNT_SUCCESS,
    E_B_BALLS,
    E_B_STEAL,
    E_WIN_SCORE5,
    E_B_HR,
    E_B_HR2,
    E_B_HR3,
    E_B_HR4,
    E_B_WINNING_HR,
    E_B_RUNS,
    E_B_FOUL,
    E_P_STRIKEOUTS,
    E_P_STRIKEOUTS_3BALL,
    E_P_STRIKEOUTS_2S3B,
    E_P_INNING_END_2OUT,
    E_P_INNING_END_1OUT,
    E_P_DEFENSE_STEAL,
    E_P_BALLS,
    E_C_CARD_UPGRADE,
    E_C_BUY_PACKAGE,
    E_C_FRIENDLY_MATCH,
    E_C_SEE_ADS,
    E_B_GRADE_UP = 50,
    E_B_POWER_STAT_UP,
    E_B_CONTACT_STAT_UP,
    E_B_STRENGTH_STAT_UP,
    E_B_LEVEL_UP,
    E_P_LEVEL_UP,
    E_P_TRAINING,
    E_P_GOT_LEGEND,
    E_A_SKILL_CHANGE,
    E_A_SINGLE_LEVEL_OPEN,
    E_A_VXOBJECT_DESTORY,
    E_A_GROUP_STAR,
    E_A_FEVER_HIT,
    E_A_HOMERUN,
    E_A_OCCUPY_SUCCESS,
    E_A_BUY_STAMINA,
    E_A_USE_GEM,
    E_A_BUY_PACKAGE,
    E_A_BUY_CASH_PACKAGE,
    E_A_VIEW_ADS,
    E_CLEAR_ALL_COUNT = 90,
    E_CLEAR_COUNT_BATTER = 94,
    E_CLEAR_COUNT_HR,
    E_CLEAR_COUNT_DEFENSE,
    E_CLEAR_COUNT_TEAM,
    E_CLEAR_COUNT_RANK,
    E_CLEAR_COUNT_ETC,
}

/// <summary>The statistic that an honour ranking compares.</summary>
public enum E_HONOR_TYPE
{
    E_NONE,
    E_HOMERUN,
    E_WIN,
    E_HITS,
    E_STRIKEOUTS,
    E_STEAL,
    E_PICKOFF,
    E_RUNS,
    E_P_RUNS,
    E_GAMES,
    E_REVERSAL_WIN,
}

/// <summary>The two calendars of the daily attendance board.</summary>
public enum E_MONTH_TYPE
{
    NONE = -1,
    ODD_MONTH,
    EVEN_MONTH,
}

/// <summary>The two calendars of the weekly attendance board.</summary>
public enum E_CONTINUOUS_MONTY_TYPE
{
    NONE = -1,
    ODD_CONTINUOUS_MONYH,
    EVEN_CONTINUOUS_MONTH,
}

/// <summary>The groups that can share a boost.</summary>
public enum enumBuffGroupType
{
    world,
    nation,
    team,
}
