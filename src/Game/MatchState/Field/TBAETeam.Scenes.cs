namespace Longball.Game.MatchState;

// Finds the players whom the cut scenes of a match show.
public sealed partial class TBAETeam
{
    private static readonly DEFENSE_ROLE[] s_firstCompanions =
    [
        DEFENSE_ROLE.eDR_PITCHER, DEFENSE_ROLE.eDR_CATCHER, DEFENSE_ROLE.eDR_SBMAN, DEFENSE_ROLE.eDR_SSMAN,
        DEFENSE_ROLE.eDR_SSMAN, DEFENSE_ROLE.eDR_SBMAN, DEFENSE_ROLE.eDR_CFMAN, DEFENSE_ROLE.eDR_LFMAN, DEFENSE_ROLE.eDR_CFMAN,
    ];

    private static readonly DEFENSE_ROLE[] s_secondCompanions =
    [
        DEFENSE_ROLE.eDR_FBMAN, DEFENSE_ROLE.eDR_FBMAN, DEFENSE_ROLE.eDR_PITCHER, DEFENSE_ROLE.eDR_FBMAN,
        DEFENSE_ROLE.eDR_PITCHER, DEFENSE_ROLE.eDR_TBMAN, DEFENSE_ROLE.eDR_RFMAN, DEFENSE_ROLE.eDR_RFMAN, DEFENSE_ROLE.eDR_LFMAN,
    ];

    public static BATTER_LINEUP FindPrevRunner(BATTER_LINEUP eSlot) => eSlot switch
    {
        BATTER_LINEUP.eBL_NUM_1 => BATTER_LINEUP.eBL_NUM_9,
        > BATTER_LINEUP.eBL_NUM_1 and <= BATTER_LINEUP.eBL_NUM_9 => eSlot - 1,
        _ => BATTER_LINEUP.eBL_NUM_2,
    };

    /// <summary>Returns the first of the two fielders shown beside <paramref name="eMain"/> in a cut scene.</summary>
    public static DEFENSE_ROLE GetTimeLineSubPlayer1(DEFENSE_ROLE eMain) => Companion(s_firstCompanions, eMain);

    public static DEFENSE_ROLE GetTimeLineSubPlayer2(DEFENSE_ROLE eMain) => Companion(s_secondCompanions, eMain);

    /// <summary>The first batter of the order who does not bat left-handed or, if there is none, its first batter.</summary>
    public BATTER_LINEUP FindRightHandBatter() =>
        (BATTER_LINEUP)Math.Max(0, Array.FindIndex(m_BatterLineupList, batter => !batter.PLAYER_CARD.IS_LEFTHITTER));

    /// <summary>Finds the first batter with <c>eRole</c> and changes his role, so that the next call finds another man.</summary>
    public TBAEPlayer? GetBatterDugoutPlayer(SIPLAYER_ROLE eRole, SIPLAYER_ROLE eMarkRole)
    {
        TBAEPlayer? player = Array.Find(m_BatterLineupList, batter => batter.PLAYER_ROLE == eRole);
        player?.PLAYER_ROLE = eMarkRole;
        return player;
    }

    /// <summary>Clears the roles that <see cref="GetBatterDugoutPlayer"/> gave, so that it finds those batters again.</summary>
    public void LeaveDugout()
    {
        while (GetBatterDugoutPlayer(SIPLAYER_ROLE.eSR_DUGOUT_PLAYER, SIPLAYER_ROLE.eSR_NONE) is not null)
        {
        }
    }

    private static DEFENSE_ROLE Companion(DEFENSE_ROLE[] companions, DEFENSE_ROLE main) =>
        (int)main >= 0 && (int)main < companions.Length ? companions[(int)main] : DEFENSE_ROLE.eDR_PITCHER;
}
