namespace Longball.Game.MatchState;

public enum BALL_COUNT_TYPE
{
    E_STRIKE,
    E_BALL,
    E_OUT,
    E_PICKOFF,
    E_FOUL,
    E_STREAK_FOUL,
    E_PITCHING_1TURN,
    E_KKK_COUNT,
    E_MAX,
}

/// <summary>Which players of a team are updated each frame.</summary>
public enum E_TEAM_UPDATE_TYPE
{
    eTUT_NORMALL,
    eTUT_DERBY,
    eTUT_PITCHER_PRACTICE,
}

/// <summary>A slot of the batting order.</summary>
public enum BATTER_LINEUP
{
    eBL_NUM_1,
    eBL_NUM_2,
    eBL_NUM_3,
    eBL_NUM_4,
    eBL_NUM_5,
    eBL_NUM_6,
    eBL_NUM_7,
    eBL_NUM_8,
    eBL_NUM_9,
}

/// <summary>A slot of the fielding line-up.</summary>
public enum DEFENSE_ROLE
{
    eDR_CATCHER,
    eDR_PITCHER,
    eDR_FBMAN,
    eDR_SBMAN,
    eDR_TBMAN,
    eDR_SSMAN,
    eDR_LFMAN,
    eDR_CFMAN,
    eDR_RFMAN,
}

/// <summary>The batter, or a runner named by the base on which he starts the play.</summary>
public enum RUNNER_TYPE
{
    eRT_NONE = -1,
    eRT_BATTER,
    eRT_1ST_BASE,
    eRT_2ST_BASE,
    eRT_3ST_BASE,
    eRT_MAX,
}

/// <summary>Whether the next player of the batting order comes up, or the current batter again.</summary>
public enum BATTING_ORDER_STATUS
{
    eBOS_NEXT_BATTER,
    eBOS_CURR_BATTER,
}

/// <summary>The role last taken over by a substitute, or eCPT_PITCHER_REQUIRE if the pitcher should be replaced.</summary>
public enum CHANGED_PLAYER_TYPE
{
    eCPT_NONE,
    eCPT_PITCHER_REQUIRE,
    eCPT_PITCHER2,
    eCPT_BATTER,
    eCPT_RUNNER_1B,
    eCPT_RUNNER_2B,
    eCPT_RUNNER_3B,
    eCPT_DEFENCE_CATCHER,
    eCPT_DEFENCE_FB,
    eCPT_DEFENCE_SB,
    eCPT_DEFENCE_TB,
    eCPT_DEFENCE_SS,
    eCPT_DEFENCE_LF,
    eCPT_DEFENCE_CF,
    eCPT_DEFENCE_RF,
}

/// <summary>Which bases are occupied.</summary>
public enum RUNNER_EXIST_TYPE
{
    eRET_NONE = -1,
    eRET_RUNNER_1B,
    eRET_RUNNER_2B,
    eRET_RUNNER_3B,
    eRET_RUNNER_1B_3B,
    eRET_RUNNER_1B_2B,
    eRET_RUNNER_2B_3B,
    eRET_RUNNER_1B_2B_3B,
}
