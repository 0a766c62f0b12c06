namespace Longball.Game.Match;

/// <summary>The phases of fever time: off, earned, running, run out. Fever never starts or ends during a pitch.</summary>
public enum E_HDERBY_OVERDERIVE_STATE
{
    eODR_NORMAL,
    eODR_START_OVERDRIVE,
    eODR_OVERDRIVE,
    eODR_END_OVERDRIVE,
}

/// <summary>Power mode: off, on, or just spent on a hit.</summary>
public enum E_HDERBY_POWER_STATE
{
    ePS_NORMAL,
    ePS_POWER,
    ePS_POWER_END,
}

/// <summary>The result of the last pitch; a focus hit is a hit made in power mode.</summary>
public enum E_PREV_BALL_RESULT
{
    ePBR_NONE,
    ePBR_NOT_HIT,
    ePBR_HIT,
    ePBR_FOCUS_HIT,
}

/// <summary>The grade of a finished derby game.</summary>
public enum E_GAME_END_STATUS
{
    eGS_BAD,
    eGS_NORMAL,
    eGS_GOOD,
    eGS_PERFECT,
}

/// <summary>The two profiles on the stadium board.</summary>
public enum CHANGE_PLAYER_TYPE
{
    E_PITCHER,
    E_BATTER,
}
