namespace Longball.Game.Players;

/// <summary>A person's position or role on the field.</summary>
public enum SIPLAYER_ROLE
{
    eSR_NONE = -1,
    eSR_CATCHER,
    eSR_PITCHER,
    eSR_FBMAN,
    eSR_SBMAN,
    eSR_TBMAN,
    eSR_SSMAN,
    eSR_LFMAN,
    eSR_CFMAN,
    eSR_RFMAN,
    eSR_BATTER,
    eSR_1ST_RUNNER,
    eSR_2ST_RUNNER,
    eSR_3ST_RUNNER,
    eSR_HOME_RUNNER,
    eSR_OUTER,
    eSR_UMPIRE_MAIN,
    eSR_UMPIRE_1B,
    eSR_UMPIRE_2B,
    eSR_UMPIRE_3B,
    eSR_DERBY_BATTER,
    eSR_DEFENDER,
    eSR_ATTACKER,
    eSR_DUGOUT_PLAYER,
    eSR_TRADE_BATTER,
    eSR_PRACTICE_PITCHER,
    eSR_MAX,

    // Ends of ranges: each is the first value after its group
    eSR_ROLE_DEFENSE = 9,
    eSR_ROLE_OFFENSE = 15,
    eSR_ROLE_UMPIRE = 19,
    eSR_ROLE_TBEPLAYER = 13,
}
