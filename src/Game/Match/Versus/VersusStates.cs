namespace Longball.Game.Match;

/// <summary>Whether the versus opponent is played by the computer or by another user.</summary>
public enum VSPLAY_BATTLE_TYPE
{
    eVBT_VSPLAY_QUICK_AI,
    eVBT_VSPLAY_QUICK,
}

/// <summary>The phase of a versus contest.</summary>
public enum VSPLAY_BATTLE_STATUS
{
    eVBS_NONE,
    eVBS_LOBBY_WAIT,
    eVBS_MATCH_WAIT,
    eVBS_PLAY,
    eVBS_PLAY_END,
}
