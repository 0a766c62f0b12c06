namespace Longball.Game.Actions;

/// <summary>How a player's new status replaces the old one. Only <c>eTSAT_REPLACE</c> skips the old one's exit handler.</summary>
public enum TBA_STATUS_APPLY_TYPE
{
    eTSAT_NORMAL,
    eTSAT_REPLACE,
    eTSAT_IGNORE_TIME,
}

/// <summary>Which member of a <see cref="TBE_DATA"/> payload is in use.</summary>
public enum TBE_DATA_TYPE
{
    eTDT_NONE,
    eTDT_NO_BODY,
    eTDT_MOVE,
    eTDT_MOTION_MOVE,
    eTDT_MOTION_MOVE_SIM,
    eTDT_THROW,
    eTDT_BALL,
    eTDT_TARGET,
    eTDT_RECV,
    eTDT_RSTATE,
    eTDT_REPOSITION,
    eTDT_UMPIRE,
    eTDT_BLEND_MOVE,
    eTDT_ROUND_MOVE,
    eTDT_TBPARAM,
    eTDT_SETINFO,
}

/// <summary>Whether a ball is launched for the first time or shown again.</summary>
public enum TMSG_BALL_TTYPE : byte
{
    eTBT_NORMAL,
    eTBT_TIMEMACHINE,
}

/// <summary>The target of a throw. With <c>eTT_WAIT</c>, the ball leaves the hand only when the base is covered.</summary>
public enum THROW_TYPE
{
    eTT_NONE,
    eTT_PLAYER,
    eTT_BASE,
    eTT_WAIT,
    eTT_CATCHER_2_PITCHER_SHOW,
    eTT_CATCHER_2_PITCHER_HIDE,
}

/// <summary>How hard a fielder throws.</summary>
public enum THROW_BALL_SPEED_TYPE
{
    eTBS_DEFAULT,
    eTBS_NORMAL,
    eTBS_CATCHBALL,
    eTBS_CATCHBALL_SPEED,
    eTBS_NEAR_SPEED,
    eTBS_MEDIUM_SPEED,
    eTBS_MAX_SPEED,
}

/// <summary>How a fielder means to get the ball.</summary>
public enum AI_COMMAND
{
    eAC_NONE,
    eAC_MID_FLY_CATCH_STAND,
    eAC_MID_FLY_CATCH_RUN,
    eAC_MID_FLY_CATCH_JUMP,
    eAC_FLY_CATCH_STAND,
    eAC_FLY_CATCH_RUN,
    eAC_MID_GROUND_CATCH_STAND,
    eAC_MID_GROUND_CATCH_RUN,
    eAC_MID_GROUND_CATCH_SLIDING,
    eAC_GROUND_TRACE,
    eAC_POSITION_TRACE,
}

/// <summary>Where an umpire stands. Calls that belong to no single umpire have <c>eUPT_CALL</c> instead.</summary>
public enum UMPIRE_TYPE
{
    eUPT_NONE = -1,
    eUPT_MAIN,
    eUPT_1B,
    eUPT_2B,
    eUPT_3B,
    eUPT_MAX,
    eUPT_CALL = 101,
}

/// <summary>The fielding and running values in <see cref="AIStat"/>.</summary>
public enum SI_PLAYER_AI_STAT
{
    E_NONE = -1,
    E_DEF_WAIT_TIME,
    E_DEF_WAIT_TIME_OUTFIELDER,
    E_JUMPCATCH_HEIGHT,
    E_MOVESPEED_TIME,
    E_OF_THROW_POWER,
    E_OF_THROW_POWER2,
    E_IF_THROW_POWER,
    E_SLID_CATCH_RATE,
    E_JUMP_CATCH_RATE,
    E_ERROR_CATCH_RATE,
    E_MAX,
}
