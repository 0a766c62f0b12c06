namespace Longball.Game.Actions;

/// <summary>The next step after a turn at bat, or a pitch.</summary>
public enum TURN_RESULT
{
    eTR_NONE,
    eTR_CHANGE_INNING,
    eTR_GAME_START,
    eTR_GAME_END,
    eTR_NEXT_BATTER,
    eTR_GET_POINT,
    eTR_GET_POINT_BATTER_ALIVE,
    eTR_GET_POINT_CHANGE_INNING,
    eTR_NEXT_BALL,
    eTR_SOUT_CHANGE_INNING,
    eTR_SOUT_NEXT_BATTER,
    eTR_TARGET_INNING,
    eTR_START_SETTING,
}
