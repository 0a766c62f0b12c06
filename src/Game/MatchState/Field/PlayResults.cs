namespace Longball.Game.MatchState;

/// <summary>The kind of batted ball for the fielders: a fly to catch, a caught fly, a foul or any other ball.</summary>
public enum BALL_RESULT
{
    eBR_NONE,
    eBR_FLY_RESULT,
    eBR_GROUND_RESULT,
    eBR_FLY_CATCH_RESULT,
    eBR_FOUL_RESULT,
}

/// <summary>The kind of play for the fielding side, such as a home run, a foul, a pick-off or a steal.</summary>
public enum DTEAM_RESULT
{
    eDR_NORMAL,
    eDR_HOME_RUN,
    eDR_2BASE,
    eDR_FOUL_BALL,
    eDR_FOUL_FLY_BALL,
    eDR_CALL_FOUL_BALL,
    eDR_PICK_OFF_1B,
    eDR_PICK_OFF_2B,
    eDR_PICK_OFF_3B,
    eDR_STEAL_BASE,
    eDR_FOUL_BALL_RETOUCH,
}

/// <summary>The base to which the pitcher throws in place of a pitch.</summary>
public enum E_PICK_OFF_TYPE
{
    ePOT_NONE,
    ePOT_PICKOFF_1B,
    ePOT_PICKOFF_2B,
    ePOT_PICKOFF_3B,
}

/// <summary>How deep a batted ball is fielded.</summary>
public enum CATCH_RANGE_TYPE
{
    eCRT_NONE,
    eCRT_INFIELDER,
    eCRT_OUT_SHORT,
    eCRT_OUT_MIDDLE,
    eCRT_OUT_LONG,
}

/// <summary>The throw that a user orders.</summary>
public enum DEFENCE_THROW_EVENT
{
    eDTE_NONE,
    eDTE_THROW_1B,
    eDTE_THROW_2B,
    eDTE_THROW_3B,
    eDTE_THROW_HOME,
    eDTE_THROW_RELAY,
}

/// <summary>The run that a user orders.</summary>
public enum ATTACK_RUNNER_EVENT
{
    eARE_NONE,
    eARE_RUN_TO_2B,
    eARE_RUN_TO_3B,
    eARE_RUN_TO_HOME,
    eARE_BACK_TO_1B,
    eARE_BACK_TO_2B,
    eARE_BACK_TO_3B,
    eARE_RUN_TO_ALL,
    eARE_BACK_TO_ALL,
}

/// <summary>How a player was put out.</summary>
public enum PLAYER_OUT_TYPE
{
    ePOT_NONE,
    ePOT_FLY_BALL,
    ePOT_BASE,
    ePOT_BATTER,
    ePOT_BUNT_OUT,
}

/// <summary>The kind of out that a throw to a base can make.</summary>
public enum BASE_REACH_RESULT
{
    eBR_NONE,
    eBR_FORCE_OUT,
    eBR_TAG_OUT,
}

/// <summary>The base of the first recorded out on the bases; eDPT_DOUBLE_PLAY once there is a second.</summary>
public enum DBPLAY_TYPE
{
    eDPT_NONE,
    eDPT_1B,
    eDPT_2B,
    eDPT_3B,
    eDPT_HOME,
    eDPT_DOUBLE_PLAY,
}
