namespace Longball.Game.Players;

/// <summary>The task that a player does, or waits to do, in the current play.</summary>
public enum PLAYER_STATUS
{
    ePS_NONE,
    ePS_CATCHER_ITN_4BALL,
    ePS_PITCHER_THOW_START,
    ePS_PITCHER_PICK_OFF_1B,
    ePS_PITCHER_PICK_OFF_2B,
    ePS_PITCHER_PICK_OFF_3B,
    ePS_PITCHER_DODGE_CALC,
    ePS_BATTER_WAIT,
    ePS_RUNNER_BASE_WAIT,
    ePS_BUNT_START,
    ePS_HIT_WAIT,
    ePS_HIT_POWER_WAIT,
    ePS_BUNT_WAIT,
    ePS_FOUL_HIT_WAIT,
    ePS_RUNNER_BASE_RUN_SLOW_START,
    ePS_RUNNER_BASE_RUN_START,
    ePS_RUNNER_BASE_RUN,
    ePS_RUNNER_BACK_BASE_RUN_START,
    ePS_RUNNER_BASE_STAY,
    ePS_RUNNER_FLYBALL_LEAD,
    ePS_RUNNER_LEAD_RETURN,
    ePS_RUNNER_LEAD_SURFFLE,
    ePS_RUNNER_LEAD_RETURN_PICKOFF,
    ePS_RUNNER_LEAD_RETURN_FLYBALL_BOUND,
    ePS_DEF_WAIT,
    ePS_CALC_DEF_MOVE_WAIT,
    ePS_RUNNER_STEAL_BASE,
    ePS_DEF_STEALBASE_COVER,
    ePS_DEF_FBMAN_POSITION,
    ePS_DEF_PICKOFF_SETBASE,
}

/// <summary>The last order or event for a player in the current play.</summary>
public enum NOTIFY_COMMAND
{
    eNC_NONE,
    eNC_RECV_BALL,
    eNC_TAG_WAIT,
    eNC_TAG_START,
    eNC_TAG_COMPLETE,
    eNC_TAG_BLOCK,
    eNC_MOTION_OVERRUN,
    eNC_MOTION_OVERRUN_END,
    eNC_MOTION_OVERRUN_COMPLETE,
    eNC_MOTION_HSLIDING_END,
    eNC_MOTION_RSLIDING_END,
    eNC_MOTION_RUNNER_OUT,
    eNC_DEF_REACHED,
    eNC_DEF_BASE_REACHED,
    eNC_DEF_MOVE_STOP,
    eNC_DEF_MOTION_MOVE,
    eNC_DEF_MOVE_STOP_HOME_RUN,
    eNC_DEF_MOVE_THROW_1B,
    eNC_DEF_MOVE_THROW_2B,
    eNC_DEF_MOVE_THROW_3B,
    eNC_DEF_MOVE_THROW_HOME,
    eNC_ACTIVE_STEALBASE,
    eNC_ACTTION_STEALBASE,
    eNC_ADVANCE_CALC,
    eNC_ACTIVE_ADVANCE,
    eNC_ACTIVE_ADVANCE_STOP,
    eNC_FORCEPLAY_READY,
    eNC_BACK_BASE,
    eNC_RUNNER_SLIDING1,
    eNC_RUNNER_SLIDING2,
    eNC_RUNNER_1B_FINISH,
    eNC_RUNNER_BASE_STOP,
    eNC_RUNNER_OUT,
    eNC_RUNNER_REOUTCH,
    eNC_RUNNER_SLIDING1_ACTION,
    eNC_RUNNER_SLIDING2_ACTION,
    eNC_SLOW_MOVE,
}

/// <summary>Whether a fielder is busy: with the ball, or running to take over a base.</summary>
public enum LOCK_SATTE
{
    eLS_NONE,
    eLS_THROW_LOCK,
}

/// <summary>A base: one that a fielder covers, or that a runner holds or runs to.</summary>
public enum BASE_ROLE
{
    eBR_NONE = -1,
    eBR_1BASE,
    eBR_2BASE,
    eBR_3BASE,
    eBR_HOME_BASE,
    eBR_MAX,
}
