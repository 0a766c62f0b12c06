namespace Longball.Game.Cards;

/// <summary>The counters of a player: sixteen for batters, then sixteen for pitchers.</summary>
public enum PLAYER_RECORD_TYPE
{
    ePRT_B_GAMES,
    ePRT_B_BATS,
    ePRT_B_HIT1,
    ePRT_B_HIT2,
    ePRT_B_HIT3,
    ePRT_B_HOMERUN,
    ePRT_B_BALLS,
    ePRT_B_STRIKEOUTS,
    ePRT_B_RBI,
    ePRT_B_RUNS,
    ePRT_B_STEAL_SUCCESS,
    ePRT_B_SACRIFICE_HIT,
    ePRT_B_WINNING_HIT,
    ePRT_B_DOUBLE_PLAY,
    ePRT_B_POINT,
    ePRT_B_BALL_COUNT,
    ePRT_P_GAMES,
    ePRT_P_OUTS,
    ePRT_P_QS,
    ePRT_P_WIN,
    ePRT_P_LOSE,
    ePRT_P_SAVE,
    ePRT_P_HOLD,
    ePRT_P_CG,
    ePRT_P_SHO,
    ePRT_P_HITS,
    ePRT_P_HOMERUN,
    ePRT_P_BALLS,
    ePRT_P_STRIKEOUTS,
    ePRT_P_RUNS,
    ePRT_P_POINT,
    ePRT_P_BALL_COUNT,
}

/// <summary>The columns by which a team's players can be sorted: fourteen for batters, then fourteen for pitchers.</summary>
public enum SEASON_PERSONAL_RECORD_TYPE
{
    E_B_GAMES,
    E_B_BA,
    E_B_BATS,
    E_B_HIT1,
    E_B_HIT2,
    E_B_HIT3,
    E_B_HR,
    E_B_BALLS,
    E_B_RBI,
    E_B_RUNS,
    E_B_STEAL,
    E_B_OBP,
    E_B_SLG,
    E_B_OPS,
    E_P_GAMES,
    E_P_ERA,
    E_P_INNING,
    E_P_WIN,
    E_P_LOSE,
    E_P_HOLD,
    E_P_SAVE,
    E_P_SOUTS,
    E_P_RUNS,
    E_P_BALLS,
    E_P_HITS,
    E_P_HR,
    E_P_WHIP,
    E_P_QS,
}

/// <summary>The counters of a team. A streak is positive for wins and negative for losses.</summary>
public enum TEAM_RECORD_TYPE
{
    eTRT_GAMES,
    eTRT_WIN,
    eTRT_DRAW,
    eTRT_LOSE,
    eTRT_STREAK,
    eTRT_RP,
    eTRT_MAX,
}

/// <summary>The counters of a batter's card.</summary>
public enum BATTER_RECORD_TYPE
{
    E_GAMES,
    E_BATS,
    E_HIT1,
    E_HIT2,
    E_HIT3,
    E_HOMERUN,
    E_BALLS,
    E_STRIKEOUTS,
    E_RBI,
    E_RUNS,
    E_STEAL_SUCCESS,
    E_POINT,
    E_HITS,
}

/// <summary>The counters of a pitcher's card. Innings are in thousandths: 6333 is six and a third.</summary>
public enum PITCHER_RECORD_TYPE
{
    E_GAMES,
    E_OUTS,
    E_WIN,
    E_LOSE,
    E_HITS,
    E_HOMERUN,
    E_BALLS,
    E_STRIKEOUTS,
    E_RUNS,
    E_POINT,
    E_PICKOFF_SUCCESS,
    E_REVERSAL_WIN,
    E_THROW_INNING,
}

/// <summary>The tables of card records, alternately for batters and for pitchers.</summary>
public enum RECORD_DATA_TYPE
{
    E_TOTAL_BATTER,
    E_TOTAL_PITCHER,
    E_SEASON_BATTER,
    E_SEASON_PITCHER,
    E_TODAY_BATTER,
    E_TODAY_PITCHER,
    E_VSTEAM_SEASON_BATTER,
    E_VSTEAM_SEASON_PITCHER,
    E_VSTEAM_TODAY_BATTER,
    E_VSTEAM_TODAY_PITCHER,
    E_MAX,
}
