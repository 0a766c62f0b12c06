namespace Longball.Game.Ball;

/// <summary>The kind of one segment of a ball's path.</summary>
public enum BBALL_TYPE
{
    eBBT_BALL_ITEM,
    eBBT_HIT_BALL_BOUND,
    eBBT_HIT_BALL_ROLL,
    eBBT_THROW_BALL_BOUND,
    eBBT_THROW_BALL_ROLL,
}

/// <summary>Whether a ball is in use in a simulated play.</summary>
public enum BBALL_STATUS
{
    eBBS_SIMUL_UNUSE,
    eBBS_SIMUL_LIVEUSE,
}

/// <summary>The object that advances a ball: itself, the match, the playback of a computed turn or the replayer.</summary>
public enum BALL_UPDATE_TYPE
{
    e_BUT_NORMAL,
    e_BUT_OUTSIDE,
    e_BUT_TBEPLAYER,
    e_BUT_TBAPLAYER,
}

/// <summary>How one segment of a path ends.</summary>
public enum IMPACT_RESULT
{
    eIR_NONE,
    eIR_IMPACT_GROUND,
    eIR_IMPACT_NONE,
    eIR_IMPACT_MESH,
    eIR_IMPACT_FENSE,
    eIR_IMPACT_STAND,
    eIR_IMPACT_DERBY_OBJECT,
    eIR_IMPACT_ESCRREN_OBJECT,
}

/// <summary>The last reported stage of a home run. START: nothing reported yet. NONE: the ball is no home run.</summary>
public enum EREPORT_HOMERUN
{
    eRH_NONE,
    eRH_START,
    eRH_WALL_IMPACT,
    eRH_LAST_IMPACT,
}

/// <summary>Why a player gets the ball. The reason decides which hand holds the ball and which sound is played.</summary>
public enum E_ATTACH_TYPE
{
    eAT_PTHROW_PITCHER_THROW,
    eAT_PTHROW_CATCHER_CATCH,
    eAT_PTHROW_CATCHER_THROW,
    eAT_THROW,
    eAT_RECV,
    eAT_FLYBALL_CATCH,
    eAT_NORMAL_CATCH,
    eAT_GROUNDBALL_CATCH,
    eAT_NORMAL,
}

/// <summary>The marker objects of the match scene, named as in the scene.</summary>
public enum GOB
{
    THPoint,
    IKPicker,
    Mark,
    eGOMax,
}
