namespace Longball.Game.Match;

public enum E_GAME_MODE
{
    eGM_NONE = -1,
    eGM_QRZ7_SINGLE,
    eGM_QRZ7_PRACTICE_PITCHER,
    eGM_QRZ7_HOMERUN_DERBY_BATTLE,
    eGM_QRZ7_HOMERUN_DERBY_SINGLE,
    eGM_QRZ7_HOMERUN_DERBY_RANK,
    eGM_QRZ7_HOMERUN_DERBY_PRACTICE,
    eGM_QRZ7_HOMERUN_DERBY_VSBATTLE_AI,
    eGM_QRZ7_HOMERUN_DERBY_VSBATTLE,
    eGM_MAX,
}

/// <summary>The kind of <c>TMatchPlayer</c> that runs a match.</summary>
public enum TPMATCHPLAYER_TYPE
{
    eTPMT_NONE,
    eTPMT_QRZ7_PRACTICE_PITCHER,
    eTPMT_QRZ7_HOMERUN_DERBY,
    eTPMT_QRZ7_HOMERUN_DERBY_VS_PLAY,
    eTPMT_QRZ7_HOMERUN_DERBY_VS_PLAY_AI,
}

/// <summary>The kind of opponent.</summary>
public enum MATCH_TYPE
{
    eMT_NONE,
    eMT_AIPLAY,
    eMT_VSPLAY,
    eMT_VSPLAY_AI,
    eSMT_MAX,
}

/// <summary>The controller of a side. Only <c>eCT_USER</c> stands for the local user.</summary>
public enum CONTROL_TYPE
{
    eCT_NONE,
    eCT_DATA,
    eCT_NETWORK,
    eCT_USER,
    eCT_USER_DATA,
}

/// <summary>A side of a match, and its index in arrays of the two teams.</summary>
public enum TEAM_TYPE
{
    eTM_AWAY,
    eTM_HOME,
}

/// <summary>The kind of event a match belongs to.</summary>
public enum EVENT_MATCH_TYPE
{
    E_NONE,
    E_CHALLENGE,
    E_MAX,
}

/// <summary>How a game ended: played out against the computer or another person, or cut short because somebody left.</summary>
public enum PLAY_END_TYPE
{
    E_PET_NONE,
    E_PET_LOCAL,
    E_PET_NETWORK,
    E_PET_LOST_WIN,
    E_PET_GIVE_UP,
    E_PET_LOST_DRAW,
}

/// <summary>The presets for the speed of the game clock.</summary>
public enum E_TIME_SCALE
{
    eTS_NORMAL,
    eTS_STOP,
    eTS_SLOW,
    eTS_FAST,
    eTS_SYNC,
    eTS_DERBY_VIEW,
    eTS_MAIN_UI,
}
