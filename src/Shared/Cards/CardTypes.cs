namespace Longball.Game.Cards;

/// <summary>
/// Index of the bonuses that a card has from skills and boosts. The first eight entries are as in <see cref="NMPLAYER_STAT"/>.
/// </summary>
public enum NMPLAYER_SKILL_STAT
{
    E_CONTACT,
    E_POWER,
    E_SPEED,
    E_DEFENSE,
    E_THROW,
    E_CONTROL,
    E_MENTAL,
    E_PACE,
    E_CHANGE_BALL_MOVEMENT,
    E_DEFENCE_SPEED,
    E_DEFENCE_JUMP_HEIGHT,
    E_PITCHER_LINE_BALL_SPEED,
    E_PITCHER_CHANGE_BALL_SPEED,
    E_BATTER_LINE_BALL_CONTACK,
    E_HOMERUN_JUMSU_2,
    E_IMPACT_JUMSU_2,
    E_FOCUS_HIT_JUMSU_2,
    E_MAX,
}

/// <summary>How a player feels today.</summary>
public enum PLAYER_CONDITION_TYPE
{
    E_NORMAL = 2,
}

/// <summary>The focus stat and the values of all eight pitches to be set on a pitcher's card.</summary>
public struct HDERBY_PITCHER_STAT
{
    public int iMental;
    public int iPitch1, iPitch2, iPitch3, iPitch4, iPitch5, iPitch6, iPitch7, iPitch8;
}
