namespace Longball.Game.Match;

/// <summary>How a match ended for one side.</summary>
public enum GAME_RESULT_TYPE
{
    eGRT_WIN,
    eGRT_LOSE,
    eGRT_DRAW,
}
