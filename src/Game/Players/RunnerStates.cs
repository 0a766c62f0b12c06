namespace Longball.Game.Players;

/// <summary>Where a runner is, and which way he runs.</summary>
public enum RUNNER_STATE
{
    eRRE_NONE,
    eRRE_BATTER,
    eRRE_TO_1B,
    eRRE_BACK_TO_1B,
    eRRE_1B,
    eRRE_TO_2B,
    eRRE_BACK_TO_2B,
    eRRE_2B,
    eRRE_TO_3B,
    eRRE_BACK_TO_3B,
    eRRE_3B,
    eRRE_TO_HOME,
    eRRE_HOME,
    eRRE_HOME_GET_POINT,
    eRRE_OUT_BATTER,
    eRRE_OUT_T_1B,
    eRRE_OUT_T_2B,
    eRRE_OUT_T_3B,
    eRRE_OUT_B_1B,
    eRRE_OUT_B_2B,
    eRRE_OUT_B_3B,
    eRRE_OUT_HOME,
}

/// <summary>A runner's decision about the next base.</summary>
public enum RUNNER_ADVANCE_TYPE
{
    eRAT_NONE,
    eRAT_BEFORE_CALC_ADVANCE,
    eRAT_STOP,
    eRAT_ADVANCE,
    eRAT_RETURN,
    eRAT_RETOUCH,
}

/// <summary>Why a runner goes back.</summary>
public enum RUNNER_RETURN_CASE
{
    eRRC_NORMAL,
    eRRC_FLYBALL,
}

/// <summary>How far a runner leads off.</summary>
public enum RUNNER_LEAD_DIST
{
    eRLD_NONE = -1,
    eRLD_B_NONE,
    eRLD_F_1ST,
    eRLD_F_2ST,
    eRLD_F_3ST,
    eRLD_B_2ST,
    eRLD_B_1ST,
    eRLD_MAX,
}
