namespace Longball.Game.Ball;

/// <summary>How the batter approaches a pitch: with a normal swing, a guess at its course, or a bunt.</summary>
public enum BATTER_SWING_MODE
{
    eBST_NORMAL_SWING,
    eBST_PREDICT_SWING,
    eBST_BUNT_SWING,
    eBST_BUNT_SUDDEN_SWING,
    eBST_BUNT_RETURN_SWING,
}

/// <summary>The kinds of swing.</summary>
public enum BATTER_SWING_TYPE
{
    eBST_NONE,
    eBST_SLASH_SWING,
    eBST_SWING,
    eBST_BUNT_SWING,
    eBST_BUNT_SUDDEN_SWING,
    eBST_FULL_AUTO_SWING,
    eBST_MANUAL_AUTO_SWING,
}

/// <summary>Whether the batter aims the bat. Only <c>eBHD_NORMAL</c> means that he does not.</summary>
public enum BATTER_HIT_DEFINE
{
    eBHD_NORMAL,
    eBHD_PRECISE,
    eBHD_BUNT,
    eBHD_NORMAL_HIT,
    eBHD_PRECISE_HIT,
    eBHD_BUNT_HIT,
}

/// <summary>The verdict on a swing's timing.</summary>
public enum BATTER_SWING_JUDGMENT
{
    eBSJ_NONE,
    eBSJ_LATE,
    eBSJ_FAST,
    eBSJ_GOOD,
}

/// <summary>The outcome that the computer batter has planned for a pitch.</summary>
public enum AI_DERBY_BATTER_CALC_RESULT
{
    eABCR_NONE,
    eABCR_HUTSWING_RESULT,
    eABCR_HIGH_BALL_RESULT,
    eABCR_HIGH_BALL_RESULT_NOT_FOUL,
    eABCR_MID_BALL_RESULT,
    eABCR_MID_BALL_RESULT_NOT_FOUL,
    eABCR_PERFECT_BALL_RESULT,
    eABCR_PERFECT_BALL_RESULT_NOT_FOUL,
    eABCR_LOW_BALL_RESULT,
    eABCR_LOW_BALL_RESULT_NOT_FOUL,
}

/// <summary>How far inside or outside a pitch passes the batter.</summary>
public enum E_THROWBALL_BATTERSIDE
{
    E_TB_NORMAL,
    E_TB_IN_1,
    E_TB_IN_2,
    E_TB_OUT_1,
    E_TB_OUT_2,
}
