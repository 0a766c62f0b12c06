namespace Longball.Game.Sim;

/// <summary>Where an umpire runs to see a play: the umpire points of <see cref="OBJECT_POSITION"/>, in the same order.</summary>
public enum UMPIRE_TARGET
{
    eUT_BASE1B_1,
    eUT_BASE1B_2,
    eUT_BASE2B_1,
    eUT_BASE2B_2,
    eUT_BASE2B_3,
    eUT_BASE3B_1,
    eUT_BASE3B_2,
}

/// <summary>The calls of an umpire.</summary>
public enum UMPIRE_JUDGE_TYPE
{
    eUPJT_M_STRIKE1,
    eUPJT_M_STRIKE2,
    eUPJT_M_BALL,
    eUPJT_M_FOUL,
    eUPJT_M_STRIKE_OUT1,
    eUPJT_M_STRIKE_OUT2,
    eUPJT_S_BASE_OUT,
    eUPJT_S_BASE_SAFE,
    eUPJT_S_FAIR,
    eUPJT_S_FOUL,
    eUPJT_S_HITBYPITCH,
}
